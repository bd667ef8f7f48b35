import { DestroyRef, inject } from '@angular/core';
import { Latest, latest } from './latest';
import { Busy } from './notices/busy';

export interface PageList<Query extends unknown[], T> extends Latest<Query, T> {
  /** The page can be used while it loads: `list-faces` shows a thin bar. */
  readonly quiet: boolean;
  /** After a failed load: the same again. */
  retry(): Promise<unknown>;
  /** The same again without the overlay, for a pull. */
  refresh(): Promise<unknown>;
}

/**
 * The list that a page shows whole. While it loads the page can only be left; `quiet` is for a search, which must not hold up
 * the typing. Made in a field or constructor. Lists that come page by page are a `pagedList`, those that keep themselves
 * up to date a `liveList`.
 * @example
 * readonly list = pageList((storeId: number) => this.customers.get(storeId), (error) => this.treatError(error, 'Customers'));
 * ionViewWillEnter() { void this.list.load(storeId); }
 * async remove(…) { … await this.list.reload(); }
 *
 * <ion-content>
 *   <pull-refresh [list]="list" />
 *   <list-faces [list]="list" icon="people-outline" empty="CUSTOMER.NONE">
 *     @for (customer of list.value(); track customer.id) { <customer-row [customer]="customer" /> }
 *   </list-faces>
 * </ion-content>
 */
export function pageList<Query extends unknown[], T>(
  read: (...query: Query) => Promise<T>,
  onError: (error: unknown) => void,
  { quiet = false } = {},
): PageList<Query, T> {
  const busy = inject(Busy);
  const owner = inject(DestroyRef);
  const list = latest(read, onError);
  const run = <R>(work: () => Promise<R>) => (quiet ? work() : busy.read(work, owner));
  const reload = () => run(() => list.reload());
  return {
    ...list,
    quiet,
    load: (...query) => run(() => list.load(...query)),
    reload,
    retry: reload,
    refresh: () => list.reload(),
  };
}
