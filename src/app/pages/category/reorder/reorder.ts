import { inject, linkedSignal, Signal, signal, WritableSignal } from '@angular/core';
import { Notices } from '../../../core/notices/notices';

/**
 * The mode in which the rows of a list are dragged into a new order. The records stay as they are: only their order on
 * screen changes, until `store` has sent it. A list that is loaded anew while the mode is on replaces the moved rows.
 * Made in a field or constructor.
 * @example
 * readonly list = pageList(…);
 * readonly reorder = new Reorder(this.list, (rows) => this.attempt(() => this.service.updateOrder(rows)));
 *
 * <list-heading heading="CATEGORY.CATEGORIES" [reorder]="reorder" (add)="add()" />
 * <reorder-list [reorder]="reorder">
 *   @for (category of reorder.rows(); track category.id) {
 *     <category-row [category]="category" [reorder]="reorder.active()" />
 *   }
 * </reorder-list>
 */
export class Reorder<T> {
  private readonly notices = inject(Notices);
  private readonly on = signal(false);
  /** A colleague may have removed one of the rows, with which no order can be stored. */
  private refused = false;
  readonly active = this.on.asReadonly();
  private readonly moved: WritableSignal<readonly T[] | undefined>;
  /** What a cancel goes back to. */
  private readonly before: WritableSignal<readonly T[] | undefined>;
  /** What the screen shows, in this mode or not. */
  readonly rows: Signal<readonly T[] | undefined>;

  /**
   * @param list read again when a new order is stored, or given up after it was refused
   * @param store sends the new order; yields false when it failed, which leaves the mode on
   * @param options `quiet`: without a toast when it is stored
   */
  constructor(
    private readonly list: { value: Signal<readonly T[] | undefined>; reload(): Promise<unknown> },
    private readonly store: (rows: readonly T[]) => Promise<boolean>,
    private readonly options: { quiet?: boolean } = {},
  ) {
    this.moved = linkedSignal(list.value);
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
    if (this.refused) {
      this.refused = false;
      void this.list.reload();
    }
  }

  async save(): Promise<void> {
    this.refused = !(await this.store(this.moved() ?? []));
    if (!this.refused) {
      this.on.set(false);
      if (!this.options.quiet) {
        this.notices.showToast('GENERAL.SAVED_SUCCESS');
      }
      void this.list.reload();
    }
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
export type ReorderMode = Omit<Reorder<unknown>, never>;
