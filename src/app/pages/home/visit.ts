import { effect, Signal, untracked } from '@angular/core';

/** One look at the page: a new one comes with each entry and each pull, and every card reads its figures for it. */
export interface Visit {
  readonly storeId: number;
}

/** In a constructor. */
export function onVisit(visit: Signal<Visit>, load: (storeId: number) => unknown): void {
  effect(() => {
    const { storeId } = visit();
    untracked(() => void load(storeId));
  });
}
