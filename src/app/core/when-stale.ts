import { effect, inject, untracked } from '@angular/core';
import { onReturn } from './on-return';
import { NetworkStatus } from './platform/network-status';
import { Today } from './today';

const SOON = 5 * 60_000;

/**
 * For pages that are read when they are entered and then stay open for days: `read` runs when a new day has begun, and
 * when somebody comes back, or the connection does, some minutes after the last time. Yields what notes each reading. In
 * a field or constructor.
 * @example
 * private readonly noteReading = whenStale(() => this.refresh());
 * refresh() { this.noteReading(); … }
 */
export function whenStale(read: () => unknown): () => void {
  const { start } = inject(Today);
  const { online } = inject(NetworkStatus);
  let readAt = 0;
  const check = () => {
    if (readAt < start().getTime() || (online() && Date.now() - readAt > SOON)) {
      read();
    }
  };
  let isFirst = true;
  effect(() => {
    start();
    online();
    if (!isFirst) {
      untracked(check);
    }
    isFirst = false;
  });
  onReturn(check);
  // what was asked for without a connection is asked for again with one
  return () => (readAt = online() ? Date.now() : 0);
}
