/*
 * Checks the three kinds of list loads against late answers, failures, page turns and the passing
 * of time. Reads are local functions whose answers, failures and row counts the tests steer
 * through shared variables, so nothing goes over the network. Lists are made inside an injection
 * context because `latest` injects its `DestroyRef` as it is created. The timed tests run on a
 * fake clock, and `beforeEach` resets the shared variables before a list is made.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { latest } from './latest';
import { liveList } from './live-list';
import { PagedList, pagedList } from './paged-list';
import { NetworkStatus } from './platform/network-status';

/** Answers that come when the test lets them. */
function answersByHand<T>() {
  const waiting: { resolve: (value: T) => void; reject: (error: unknown) => void }[] = [];
  // The executor runs at once, so `waiting[n]` belongs to the n-th call of `read`, counted from 0,
  // whatever order the test settles them in.
  const read = () => new Promise<T>((resolve, reject) => waiting.push({ resolve, reject }));
  return { read, waiting };
}

describe('latest', () => {
  it('drops an older answer that arrives last, and its failure', async () => {
    const { read, waiting } = answersByHand<string>();
    const failures: unknown[] = [];
    const list = TestBed.runInInjectionContext(() => latest(read, (error) => failures.push(error)));
    // All three begin before any answer, as `load` runs up to its `await` synchronously; they
    // become requests 1, 2 and 3, and `waiting` already holds three entries.
    const loads = [list.load(), list.load(), list.load()];
    waiting[2].resolve('newest');
    waiting[0].resolve('oldest');
    // Request 2 is no longer the newest, so `load` swallows the error and yields undefined;
    // otherwise `Promise.all` would reject here.
    waiting[1].reject(new Error());
    expect(await Promise.all(loads)).toEqual([undefined, undefined, 'newest']);
    expect(list.state()).toEqual({ face: 'ready', value: 'newest' });
    expect(failures).toEqual([]);
  });
});

describe('liveList', () => {
  const online = signal(true);
  let reads: number;
  let fails: boolean;
  const errors: unknown[] = [];

  const make = (retryAfterFailure = true) =>
    TestBed.runInInjectionContext(() =>
      liveList({
        read: async () => {
          reads++;
          if (fails) {
            throw new Error('down');
          }
          return reads;
        },
        every: 60_000,
        onError: (error) => errors.push(error),
        retryAfterFailure,
      }),
    );

  beforeEach(() => {
    // Has to come before a list is made, so that its timers and `Date` are the fake ones.
    vi.useFakeTimers();
    reads = 0;
    fails = false;
    // Emptied in place, since the array is a constant that `make` pushes to.
    errors.length = 0;
    online.set(true);
    TestBed.configureTestingModule({ providers: [{ provide: NetworkStatus, useValue: { online } }] });
  });
  afterEach(() => vi.useRealTimers());

  it('reads again a minute after each load, and never after its page', async () => {
    const list = make();
    await list.load();
    await vi.advanceTimersByTimeAsync(59_000);
    // Starts the minute over at 59 s, so the next read is due at 119 s: none yet at 118 s, the
    // second one a second later.
    list.postpone();
    await vi.advanceTimersByTimeAsync(59_000);
    expect(reads).toBe(1);
    await vi.advanceTimersByTimeAsync(1_000);
    expect(reads).toBe(2);
    const late = list.load();
    // Destroys the injector while the third read is still unanswered; its late answer must not
    // start another minute.
    TestBed.resetTestingModule();
    await late;
    await vi.advanceTimersByTimeAsync(600_000);
    expect(reads).toBe(3);
  });

  it('reads at once when its device wakes after the minute', async () => {
    const visible = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('visible');
    const list = make();
    await list.load();
    const wakeAfter = (seconds: number) => {
      // Moves the clock without firing timers, as on a sleeping device, so a read can only come
      // from the event below.
      vi.setSystemTime(Date.now() + seconds * 1000);
      document.dispatchEvent(new Event('visibilitychange'));
    };
    wakeAfter(59);
    expect(reads).toBe(1);
    wakeAfter(1);
    expect(reads).toBe(2);
    visible.mockRestore();
  });

  it('goes on after a failure only when told to', async () => {
    fails = true;
    const list = make(false);
    await list.load();
    await vi.advanceTimersByTimeAsync(120_000);
    expect(reads).toBe(1);
    expect(errors).toHaveLength(1);
  });

  it('shows a lost connection by its banner alone, and reads when it is back', async () => {
    const list = make();
    await list.load();
    const change = (now: boolean) => {
      online.set(now);
      // Runs the pending effects, which setting the signal alone leaves waiting.
      TestBed.tick();
    };
    change(false);
    await vi.advanceTimersByTimeAsync(500);
    expect(list.banner()).toBe('offline');
    change(true);
    await vi.advanceTimersByTimeAsync(3_000);
    // Only 3.5 s have passed since the first load, so the second read comes from the reconnection
    // and not from the minute.
    expect([list.banner(), reads]).toEqual(['back', 2]);
    change(false);
    await vi.advanceTimersByTimeAsync(2_000);
    expect(list.banner()).toBe('offline');
  });
});

describe('pagedList', () => {
  const reads: [page: number, query: string][] = [];
  let fails: boolean;
  let total: number | undefined;
  const rowsOf = (list: PagedList<[string], { id: number }>) => list.rows()?.map(({ id }) => id);

  /** 25 rows, newest first, to which `added` ones come. */
  let added: number;
  const make = (grows = false) =>
    TestBed.runInInjectionContext(() =>
      pagedList({
        read: async (page, size, query: string) => {
          reads.push([page, query]);
          if (fails) {
            throw new Error('down');
          }
          // Ids fall from `25 + added` to 1. With pages of 10, page 2 starts at id 15, or at 16
          // once one row was added.
          const rows = Array.from({ length: 25 + added }, (_, index) => ({ id: 25 + added - index }));
          return { rows: rows.slice((page - 1) * size, page * size), total: page === 1 ? total : undefined };
        },
        onError: () => undefined,
        grows,
      }),
    );

  beforeEach(() => {
    reads.length = 0;
    [fails, total, added] = [false, undefined, 0];
  });

  it.each([undefined, 25])('turns its pages and asks for each once, total: %s', async (known) => {
    total = known;
    const list = make();
    // Nothing is loaded yet, so this must not read; the list of reads at the end would show it.
    await list.nextPage();
    await list.load('a');
    await list.nextPage();
    await list.nextPage();
    // Page 3 holds just 5 rows and is the last, so this turn neither moves nor reads, even when no
    // total is known.
    await list.nextPage();
    expect([list.currentPage(), list.rangeFrom(), list.rangeTo(), list.canLoadMore()]).toEqual([3, 21, 25, false]);
    expect(list.pageNumbers()).toEqual(known ? [1, 2, 3] : []);
    await list.previousPage();
    expect([list.currentPage(), list.canLoadMore(), rowsOf(list)?.[0]]).toEqual([2, true, 15]);
    await list.goTo(1);
    await list.previousPage();
    expect(list.currentPage()).toBe(1);
    expect(reads.map(([page]) => page)).toEqual([1, 2, 3]);
  });

  it('keeps page and rows when a turn fails, and repeats the turn', async () => {
    const list = make();
    await list.load('a');
    fails = true;
    await list.nextPage();
    expect([list.state().face, list.currentPage(), rowsOf(list)?.[0]]).toEqual(['failed', 1, 25]);
    fails = false;
    // Repeats the failed turn to page 2 rather than the load of page 1 that had succeeded.
    await list.retry();
    expect([list.currentPage(), rowsOf(list)?.[0]]).toEqual([2, 15]);
    added = 1;
    await list.reload();
    expect([list.currentPage(), rowsOf(list)?.[0]]).toEqual([2, 16]);
  });

  it('turns to no page as it was before a reload that is still running', async () => {
    const list = make();
    await list.load('a');
    await list.nextPage();
    added = 1;
    const reload = list.reload();
    // Page 1 was kept from before the added row and began with 25; showing 26 proves that it was
    // read anew, and the reload of page 2 must not turn the list back.
    await list.previousPage();
    await reload;
    expect([list.currentPage(), rowsOf(list)?.[0]]).toEqual([1, 26]);
    await list.nextPage();
    expect(rowsOf(list)?.[0]).toBe(16);
  });

  it('never shows the rows of another search', async () => {
    const list = make();
    await list.load('a');
    fails = true;
    await list.load('b');
    // Unlike a failed page turn, a failed load for another query leaves no rows, as those of 'a'
    // would pass for results of 'b'.
    expect([list.state().face, list.rows()]).toEqual(['failed', undefined]);
  });

  it('grows by rows that were not there yet, and starts anew', async () => {
    const list = make(true);
    await list.load('a');
    added = 2;
    // Two new rows shift page 2 to ids 17 to 8. As 17 and 16 are already shown, only 8 rows are
    // added to the 10, giving 25 down to 8.
    await list.nextPage();
    expect(rowsOf(list)).toEqual(Array.from({ length: 18 }, (_, index) => 25 - index));
    // a refresh overtakes the next page
    const more = list.nextPage();
    await list.refresh();
    await more;
    // Ten rows mean that the refresh began again with the first page and that the overtaken page
    // was not appended.
    expect([rowsOf(list)?.length, list.canLoadMore()]).toEqual([10, true]);
  });
});
