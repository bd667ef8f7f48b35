import { computed, DestroyRef, inject, Signal } from '@angular/core';
import { latest, LoadState } from './latest';
import { Busy } from './notices/busy';

interface Pages<T> {
  /** Those read so far, by number. */
  readonly read: ReadonlyMap<number, readonly T[]>;
  readonly current: number;
  readonly total?: number;
}

export interface PagedListOptions<Query extends unknown[], T> {
  /** Yields the rows of a page, from 1 on, with their total number where the server tells it; once is enough. */
  read: (page: number, size: number, ...query: Query) => Promise<readonly T[] | { rows: readonly T[]; total?: number | null }>;
  onError: (error: unknown) => void;
  size?: number;
  /** Further pages join the rows on screen in place of taking turns with them. */
  grows?: boolean;
  /** The page can be used while it loads, as always with a list that grows. */
  quiet?: boolean;
}

export interface PagedList<Query extends unknown[], T> {
  readonly state: Signal<LoadState<unknown>>;
  readonly quiet: boolean;
  readonly grows: boolean;
  /** What is on screen; absent until the first load. */
  readonly rows: Signal<readonly T[] | undefined>;
  /** Changes together with the rows, so a failed turn leaves both. */
  readonly currentPage: Signal<number>;
  readonly canLoadMore: Signal<boolean>;
  /** Where the server tells it. */
  readonly totalSize: Signal<number | undefined>;
  readonly rangeFrom: Signal<number>;
  readonly rangeTo: Signal<number>;
  /** The numbers to choose from, where the total is known. */
  readonly pageNumbers: Signal<readonly number[]>;
  /** The first page, for a search or filter too. */
  load(...query: Query): Promise<readonly T[] | undefined>;
  /** After a change: the page on screen is read again, a list that grew from its start. */
  reload(): Promise<unknown>;
  refresh(): Promise<unknown>;
  /** After a failed load or turn: the same again. */
  retry(): Promise<unknown>;
  nextPage(): Promise<unknown>;
  previousPage(): Promise<unknown>;
  /** A page read before shows again without a request. */
  goTo(page: number): Promise<unknown>;
}

/** A row that others pushed on to the next page meanwhile stands once. */
const joinRows = <T>(pages: Iterable<readonly T[]>): readonly T[] => {
  const known = new Map<unknown, T>();
  for (const row of [...pages].flat()) {
    const { id, uuid } = row as { id?: unknown; uuid?: unknown };
    const key = id ?? uuid ?? row;
    known.set(key, known.get(key) ?? row);
  }
  return [...known.values()];
};

/**
 * A list that the server gives page by page: to turn the pages of, or to grow as it is scrolled. Made in a field or
 * constructor.
 * @example
 * readonly list = pagedList({
 *   read: (page, size, filter: Filter) => this.reports.getOrders(filter, page, size),
 *   onError: (error) => this.treatError(error, 'Report'),
 * });
 * search() { void this.list.load(this.filter()); }
 *
 * <list-faces [list]="list" empty="REPORT.NO_ORDERS">
 *   @for (order of list.rows(); track order.id) { <order-row [order]="order" /> }
 * </list-faces>
 * <list-pager [list]="list" />
 * // with `grows: true` there is no pager: `list-faces` asks for more when its end comes into view
 */
export function pagedList<Query extends unknown[], T>({
  read,
  onError,
  size = 10,
  grows = false,
  quiet = grows,
}: PagedListOptions<Query, T>): PagedList<Query, T> {
  const busy = inject(Busy);
  const owner = inject(DestroyRef);
  /** What the next load reads, and whether the pages read before stay. */
  let wanted = 1;
  let keeps = false;

  const list = latest(async (...query: Query): Promise<Pages<T>> => {
    const [page, before] = [wanted, list.value()];
    const kept = keeps && before ? before.read : [];
    const answer = await read(page, size, ...query);
    const { rows, total } = 'rows' in answer ? answer : { rows: answer };
    return { read: new Map([...kept, [page, rows]]), current: page, total: total ?? before?.total };
  }, onError);

  const currentPage = computed(() => list.value()?.current ?? 1);
  const totalSize = computed(() => list.value()?.total);
  const onPage = computed(() => list.value()?.read.get(currentPage()));
  const rows = computed(() => (grows ? list.value() && joinRows(list.value()?.read.values() ?? []) : onPage()));
  const canLoadMore = computed(() => {
    const [total, length] = [totalSize(), onPage()?.length ?? 0];
    return total === undefined ? length === size : length > 0 && currentPage() * size < total;
  });
  const rangeFrom = computed(() => (rows()?.length ? (grows ? 1 : (currentPage() - 1) * size + 1) : 0));

  const run = <R>(work: () => Promise<R>) => (quiet ? work() : busy.read(work, owner));
  const refresh = () => {
    [wanted, keeps] = [grows ? 1 : currentPage(), false];
    return list.reload();
  };
  const goTo = async (page: number) => {
    const value = list.value();
    // what is just being read anew, as in another order, goes on with that page
    const isOutdated = !keeps && list.state().face === 'loading';
    if (value?.read.has(page) && !isOutdated) {
      list.set({ ...value, current: page });
    } else {
      [wanted, keeps] = [page, !isOutdated];
      await run(() => list.reload());
    }
  };

  return {
    state: list.state,
    quiet,
    grows,
    rows,
    currentPage,
    canLoadMore,
    totalSize,
    rangeFrom,
    rangeTo: computed(() => Math.max(0, rangeFrom() + (rows()?.length ?? 0) - 1)),
    pageNumbers: computed(() => Array.from({ length: Math.ceil((totalSize() ?? 0) / size) }, (_, index) => index + 1)),
    load: async (...query) => {
      [wanted, keeps] = [1, false];
      return (await run(() => list.load(...query))) && rows();
    },
    reload: () => run(refresh),
    refresh,
    retry: () => run(() => list.reload()),
    nextPage: async () => {
      if (canLoadMore() && list.state().face !== 'loading') {
        await goTo(currentPage() + 1);
      }
    },
    previousPage: async () => {
      if (currentPage() > 1) {
        await goTo(currentPage() - 1);
      }
    },
    goTo,
  };
}
