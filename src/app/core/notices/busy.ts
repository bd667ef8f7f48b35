import { computed, DestroyRef, Injectable, signal } from '@angular/core';

interface Work {
  text?: string;
  /** Reading lets go of the page, writing holds it. */
  reads: boolean;
}

/**
 * What the console waits for. Several works share the ring on screen, and it goes with the last one, whatever their
 * outcome. While something is written the console is covered, so that nothing can be pressed twice; a page that only
 * reads can be left at once.
 * @example await this.busy.run(() => this.orders.startOrder(order.id));
 * @example const order = await this.busy.read(() => this.orders.getOrder(id), inject(DestroyRef));
 */
@Injectable({ providedIn: 'root' })
export class Busy {
  private readonly works = signal<readonly Work[]>([]);
  /** Something is written: nothing can be pressed, and no page be left. */
  readonly active = computed(() => this.works().some(({ reads }) => !reads));
  /** Nothing but reading: only what leads away can be pressed. */
  readonly reading = computed(() => this.works().length > 0 && !this.active());
  readonly text = computed(() => this.works().findLast(({ text }) => text)?.text);

  async run<T>(work: (say: (text: string) => void) => Promise<T>, { text }: { text?: string } = {}): Promise<T> {
    let entry: Work = { text, reads: false };
    this.works.update((works) => [...works, entry]);
    try {
      return await work((said) => {
        const next = { ...entry, text: said };
        this.works.update((works) => works.map((other) => (other === entry ? next : other)));
        entry = next;
      });
    } finally {
      this.end(entry);
    }
  }

  /**
   * Once its owner has been left, the answer comes to nobody: what follows it never runs.
   * @param owner whose reading it is: a page, dialog or component
   */
  read<T>(work: () => Promise<T>, owner: DestroyRef): Promise<T> {
    if (owner.destroyed) {
      return new Promise(() => undefined);
    }
    const entry: Work = { reads: true };
    this.works.update((works) => [...works, entry]);
    return new Promise((resolve, reject) => {
      const left = owner.onDestroy(() => this.end(entry));
      const settle = (then: () => void) => {
        if (!owner.destroyed) {
          left();
          this.end(entry);
          then();
        }
      };
      work().then(
        (value) => settle(() => resolve(value)),
        (error: unknown) => settle(() => reject(error as Error)),
      );
    });
  }

  private end(entry: Work): void {
    this.works.update((works) => works.filter((other) => other !== entry));
  }
}
