import { computed, Signal, signal } from '@angular/core';

/**
 * A long list of which only the top is built at first, and more as it is scrolled; `InView` tells when.
 * @example
 * readonly shown = inSteps(this.orders);
 * // @for (order of shown.items(); track order.id) { … @if ($last && shown.hasMore()) { <span class="more" (inView)="shown.more()"></span> } }
 */
export function inSteps<T>(list: Signal<readonly T[] | undefined>, step = 8) {
  const limit = signal(step);
  return {
    items: computed(() => list()?.slice(0, limit()) ?? []),
    hasMore: computed(() => (list()?.length ?? 0) > limit()),
    more: () => limit.update((count) => count + step),
  };
}
