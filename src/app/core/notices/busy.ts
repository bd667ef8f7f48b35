import { computed, Injectable, signal } from '@angular/core';

interface Work {
  text?: string;
  silent: boolean;
}

/**
 * The loading overlay. It covers the console while work runs, so that nothing can be pressed twice;
 * several runs share it, and it goes with the last one, whatever their outcome.
 * @example await this.busy.run(() => this.orders.startOrder(order.id));
 */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly works = signal<readonly Work[]>([]);
  private readonly shown = computed(() => this.works().filter(({ silent }) => !silent));
  readonly active = computed(() => this.shown().length > 0);
  readonly text = computed(() => this.shown().findLast(({ text }) => text)?.text);

  /** @param options `silent`: no overlay, for a list under its own pull-to-refresh */
  async run<T>(
    work: (say: (text: string) => void) => Promise<T>,
    { text, silent = false }: { text?: string; silent?: boolean } = {},
  ): Promise<T> {
    let entry: Work = { text, silent };
    const replace = (next?: Work) =>
      this.works.update((works) => works.flatMap((other) => (other === entry ? (next ?? []) : other)));
    this.works.update((works) => [...works, entry]);
    try {
      return await work((said) => {
        const next = { ...entry, text: said };
        replace(next);
        entry = next;
      });
    } finally {
      replace();
    }
  }
}
