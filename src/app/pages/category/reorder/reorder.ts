import { inject, linkedSignal, Signal, signal, untracked, WritableSignal } from '@angular/core';
import { Attempts } from '../../../core/attempts';
import { Notices } from '../../../core/notices/notices';
import { html } from '../../../core/text/markup';

interface Row {
  id?: number;
  name?: string;
}

/** The rows as they were arranged before, new ones at the end. */
function arrange<T extends Row>(rows: readonly T[] | undefined, before: readonly T[] = []): readonly T[] | undefined {
  const places = new Map(before.map(({ id }, index) => [id, index]));
  return rows?.toSorted((a, b) => (places.get(a.id) ?? places.size) - (places.get(b.id) ?? places.size));
}

interface NewOrder<T> {
  /** Which rows there are by now: colleagues may have removed some. */
  read: () => Promise<readonly T[]>;
  store: (rows: readonly T[]) => Promise<unknown>;
  /** See `Attempts.treatError`. */
  context: string;
  /** Without a toast when it is stored. */
  quiet?: boolean;
}

/**
 * The mode in which the rows of a list are dragged into a new order. The records stay as they are: only their order on
 * screen changes, until it is stored. A list that is loaded anew while the mode is on keeps that order.
 * Made in a field or constructor.
 * @example
 * readonly list = pageList(…);
 * readonly reorder = new Reorder(this.list, {
 *   context: 'Category',
 *   read: () => this.service.get(),
 *   store: (rows) => this.service.updateOrder(rows),
 * });
 *
 * <list-heading heading="CATEGORY.CATEGORIES" [reorder]="reorder" (add)="add()" />
 * <reorder-list [reorder]="reorder">
 *   @for (category of reorder.rows(); track category.id) {
 *     <category-row [category]="category" [reorder]="reorder.active()" />
 *   }
 * </reorder-list>
 */
export class Reorder<T extends Row> {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly on = signal(false);
  /** The last try to store an order failed: it may hold all the same. */
  private failed = false;
  readonly active = this.on.asReadonly();
  private readonly moved: WritableSignal<readonly T[] | undefined>;
  /** What a cancel goes back to. */
  private readonly before: WritableSignal<readonly T[] | undefined>;
  /** What the screen shows, in this mode or not. */
  readonly rows: Signal<readonly T[] | undefined>;

  /** @param list read again once a new order is stored, or given up after that failed */
  constructor(
    private readonly list: { value: Signal<readonly T[] | undefined>; reload(): Promise<unknown> },
    private readonly order: NewOrder<T>,
  ) {
    this.moved = linkedSignal({
      source: list.value,
      computation: (rows, previous) => (untracked(this.on) ? arrange(rows, previous?.value) : rows),
    });
    this.before = linkedSignal(list.value);
    this.rows = this.moved.asReadonly();
  }

  start(): void {
    this.before.set(this.moved());
    this.on.set(true);
  }

  /** For the end of a drag, as `ion-reorder-group` tells it. */
  drop(event: CustomEvent<{ from: number; to: number; complete: (moveElements: boolean) => unknown }>): void {
    const { from, to, complete } = event.detail;
    this.move(from, to);
    complete(false);
  }

  move(from: number, to: number): void {
    const rows = [...(this.moved() ?? [])];
    if (to >= 0 && to < rows.length) {
      rows.splice(to, 0, ...rows.splice(from, 1));
      this.moved.set(rows);
    }
  }

  cancel(): void {
    this.moved.set(this.before());
    this.on.set(false);
    if (this.failed) {
      this.failed = false;
      void this.list.reload();
    }
  }

  async save(): Promise<void> {
    const { read, store, context, quiet } = this.order;
    let gone: readonly T[] = [];
    const save = async () => {
      const rows = this.moved() ?? [];
      const known = new Set((await read()).map(({ id }) => id));
      // with them the platform would refuse the others too
      gone = rows.filter(({ id }) => !known.has(id));
      await store(rows.filter((row) => !gone.includes(row)));
    };
    this.failed = !(await this.attempts.run(save, context));
    if (this.failed) {
      return;
    }
    this.on.set(false);
    if (gone.length > 0) {
      const names = gone.map(({ name }) => name).join(', ');
      this.notices.showToast(html`Não está mais nesta lista: <b>${names}</b>. O restante foi salvo na nova ordem.`, 8000);
    } else if (!quiet) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    }
    void this.list.reload();
  }

  /**
   * Whether the rest of the page may go on; tells to finish first when not.
   * @example if (this.reorder.isFinished()) await this.navigator.push('Products', { category });
   */
  isFinished(): boolean {
    if (this.on()) {
      this.notices.showToast('GENERAL.FINISH_REORDER_FIRST_TO_CONTINUE');
    }
    return !this.on();
  }
}

/** For what shows or moves the rows of any list. */
export type ReorderMode = Omit<Reorder<Row>, never>;
