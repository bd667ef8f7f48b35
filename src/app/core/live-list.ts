import { DestroyRef, effect, inject, signal, Signal, untracked } from '@angular/core';
import { latest, Latest } from './latest';
import { onReturn } from './on-return';
import { NetworkStatus } from './platform/network-status';

export interface LiveListOptions<T> {
  read: () => Promise<T>;
  /** Milliseconds from the end of one load to the next. */
  every: number;
  /** Not called for failures while there is no connection: the banner tells of it. */
  onError: (error: unknown) => void;
  /** What happens by itself, each time and when the connection `isBack`, in place of a mere `load`. */
  refresh?: (isBack: boolean) => unknown;
  /** Whether the list goes on by itself after a failed load; yes unless told otherwise. */
  retryAfterFailure?: boolean;
}

export interface LiveList<T> extends Omit<Latest<[], T>, 'reload'> {
  /** Whether to show the banner: shortly after the connection goes, until a while after it is back. */
  readonly banner: Signal<'offline' | 'back' | undefined>;
  /** No overlay covers the page while it loads: `list-faces` shows a thin bar. */
  readonly quiet: true;
  /** As `load`, for `list-faces` and `pull-refresh`. */
  retry(): Promise<T | undefined>;
  refresh(): Promise<T | undefined>;
  /** Counts the time to the next load anew, as when a question opens over the list. */
  postpone(): void;
  /** For a page that is left but lives on; `load` takes it up again. */
  stop(): void;
}

const BANNER_DELAY = 500;
const BANNER_REST = 4000;

/**
 * A list that keeps itself up to date while its page lives. Made in a field or constructor.
 * @example
 * readonly queue = liveList({ read: () => this.service.getQueue(id), every: 60_000, onError: (e) => this.treatError(e, 'Queue') });
 * ionViewDidEnter() { void this.queue.load(); }
 */
export function liveList<T>({ read, every, onError, refresh, retryAfterFailure = true }: LiveListOptions<T>): LiveList<T> {
  const network = inject(NetworkStatus);
  const banner = signal<'offline' | 'back' | undefined>(network.online() ? undefined : 'offline');
  let running = false;
  let gone = false;
  let loads = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let due = Infinity;
  let bannerTimer: ReturnType<typeof setTimeout> | undefined;

  const list = latest(read, (error) => {
    if (network.online()) {
      onError(error);
    }
  });

  const reload = (isBack = false) => (refresh ?? load)(isBack);
  const stopTimer = () => {
    clearTimeout(timer);
    due = Infinity;
  };
  const postpone = () => {
    stopTimer();
    if (running) {
      timer = setTimeout(() => void reload(), every);
      due = Date.now() + every;
    }
  };
  const stop = () => {
    running = false;
    loads++;
    stopTimer();
  };

  async function load(): Promise<T | undefined> {
    if (gone) {
      return undefined;
    }
    running = true;
    stopTimer();
    const own = ++loads;
    const value = await list.load();
    if (own === loads && (retryAfterFailure || list.state().face !== 'failed')) {
      postpone();
    }
    return value;
  }

  let wasOnline = network.online();
  effect(() => {
    const online = network.online();
    if (online === wasOnline) {
      return;
    }
    wasOnline = online;
    clearTimeout(bannerTimer);
    untracked(() => {
      if (online) {
        banner.update((shown) => shown && 'back');
        bannerTimer = setTimeout(() => banner.set(undefined), BANNER_REST);
        if (running) {
          void reload(true);
        }
      } else {
        bannerTimer = setTimeout(() => banner.set('offline'), BANNER_DELAY);
      }
    });
  });
  // timers stand still while the device sleeps
  onReturn(() => Date.now() >= due && reload());
  inject(DestroyRef).onDestroy(() => {
    gone = true;
    stop();
    clearTimeout(bannerTimer);
  });

  return {
    state: list.state,
    value: list.value,
    set: list.set,
    quiet: true,
    banner: banner.asReadonly(),
    load,
    retry: load,
    refresh: load,
    postpone,
    stop,
  };
}
