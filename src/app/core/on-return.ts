import { DestroyRef, inject } from '@angular/core';

/**
 * Runs whenever somebody comes back to the console from another window, tab or app, or wakes the device. In a field or
 * constructor.
 * @example onReturn(() => this.isPending() && this.load());
 */
export function onReturn(action: () => unknown): void {
  const run = () => {
    if (document.visibilityState === 'visible') {
      action();
    }
  };
  document.addEventListener('visibilitychange', run);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('visibilitychange', run));
}
