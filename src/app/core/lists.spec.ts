import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { latest } from './latest';
import { liveList } from './live-list';
import { NumberedPagination, Pagination } from './paging';
import { NetworkStatus } from './platform/network-status';

/** Answers that come when the test lets them. */
function answersByHand<T>() {
  const waiting: { resolve: (value: T) => void; reject: (error: unknown) => void }[] = [];
  const read = () => new Promise<T>((resolve, reject) => waiting.push({ resolve, reject }));
  return { read, waiting };
}

describe('latest', () => {
  it('drops an older answer that arrives last, and its failure', async () => {
    const { read, waiting } = answersByHand<string>();
    const failures: unknown[] = [];
    const list = TestBed.runInInjectionContext(() => latest(read, (error) => failures.push(error)));
    const loads = [list.load(), list.load(), list.load()];
    waiting[2].resolve('newest');
    waiting[0].resolve('oldest');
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
    vi.useFakeTimers();
    reads = 0;
    fails = false;
    errors.length = 0;
    online.set(true);
    TestBed.configureTestingModule({ providers: [{ provide: NetworkStatus, useValue: { online } }] });
  });
  afterEach(() => vi.useRealTimers());

  it('reads again a minute after each load, and never after its page', async () => {
    const list = make();
    await list.load();
    await vi.advanceTimersByTimeAsync(59_000);
    list.postpone();
    await vi.advanceTimersByTimeAsync(59_000);
    expect(reads).toBe(1);
    await vi.advanceTimersByTimeAsync(1_000);
    expect(reads).toBe(2);
    const late = list.load();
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
      TestBed.tick();
    };
    change(false);
    await vi.advanceTimersByTimeAsync(500);
    expect(list.banner()).toBe('offline');
    change(true);
    await vi.advanceTimersByTimeAsync(3_000);
    expect([list.banner(), reads]).toEqual(['back', 2]);
    change(false);
    await vi.advanceTimersByTimeAsync(2_000);
    expect(list.banner()).toBe('offline');
  });
});

describe('paging', () => {
  class Pages extends Pagination<number> {
    asked: number[] = [];
    updateData(): void {
      this.asked.push(this.currentPage());
      const page = Array.from({ length: this.currentPage() === 1 ? 10 : 4 }, (_, index) => index);
      this.data.set(this.currentPage(), page);
      this.visibleData.set(page);
      this.canLoadMore.set(page.length === this.size());
    }
  }

  it('shows loaded pages again without asking, and ends at a short one', () => {
    const pages = new Pages();
    pages.nextPage();
    pages.updateData();
    pages.nextPage();
    pages.nextPage();
    expect([pages.currentPage(), pages.visibleData().length]).toEqual([2, 4]);
    pages.previousPage();
    expect(pages.canLoadMore()).toBe(true);
    pages.nextPage();
    expect(pages.canLoadMore()).toBe(false);
    expect(pages.asked).toEqual([1, 2]);
  });

  it('numbers the pages of a known total', () => {
    const pages = new (class extends NumberedPagination {
      updateData(): void {
        this.calculateRange();
      }
    })();
    expect(pages.getListOfPages()).toEqual([]);
    pages.totalSize.set(25);
    pages.nextPage();
    pages.nextPage();
    pages.nextPage();
    expect([pages.currentPage(), pages.rangeFrom(), pages.rangeTo(), pages.getListOfPages().length]).toEqual([3, 21, 25, 3]);
  });
});
