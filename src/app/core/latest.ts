import { computed, DestroyRef, inject, signal, Signal } from '@angular/core';

export type LoadState<T> =
  | { readonly face: 'loading'; readonly value?: T }
  | { readonly face: 'ready'; readonly value: T }
  | { readonly face: 'failed'; readonly error: unknown; readonly value?: T };

export interface Latest<Args extends unknown[], T> {
  /** One value with three faces; while loading or failed, `value` is what the same arguments gave before. */
  readonly state: Signal<LoadState<T>>;
  readonly value: Signal<T | undefined>;
  /** Yields the value, or nothing when a newer load has begun, the page is gone or the load failed. */
  load(...args: Args): Promise<T | undefined>;
  /** The last load once more; nothing before the first one. */
  reload(): Promise<T | undefined>;
  /** Puts a changed value in place, as after an edit; running loads are dropped. */
  set(value: T): void;
}

/**
 * A load of which only the newest answer counts; everything older, or later than its page, is dropped. What was read for
 * other arguments is dropped at once, so that no category shows the products of another. Lists have `pageList`.
 * Made in a field or constructor.
 * @example
 * readonly customers = latest((search: string) => this.service.search(search), (error) => this.treatError(error, 'Customers'));
 * search(text: string) { void this.customers.load(text); }
 */
export function latest<Args extends unknown[], T>(
  read: (...args: Args) => Promise<T>,
  onError?: (error: unknown) => void,
): Latest<Args, T> {
  const state = signal<LoadState<T>>({ face: 'loading' });
  let newest = 0;
  let lastArgs: Args | undefined;
  let gone = false;
  inject(DestroyRef).onDestroy(() => {
    gone = true;
    newest++;
  });

  async function load(...args: Args): Promise<T | undefined> {
    if (gone) {
      return undefined;
    }
    const request = ++newest;
    const isSame = lastArgs?.every((arg, index) => arg === args[index]) ?? true;
    lastArgs = args;
    state.update(({ value }) => ({ face: 'loading', value: isSame ? value : undefined }));
    try {
      const value = await read(...args);
      if (request === newest) {
        state.set({ face: 'ready', value });
        return value;
      }
    } catch (error) {
      if (request === newest) {
        state.update(({ value }) => ({ face: 'failed', error, value }));
        onError?.(error);
      }
    }
    return undefined;
  }

  return {
    state: state.asReadonly(),
    value: computed(() => state().value),
    load,
    reload: async () => lastArgs && load(...lastArgs),
    set: (value) => {
      newest++;
      state.set({ face: 'ready', value });
    },
  };
}
