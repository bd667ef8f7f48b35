import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { startOfDay } from './local-date';
import { onReturn } from './on-return';

/** The day on this device: it changes under pages that stay open overnight. */
@Injectable({ providedIn: 'root' })
export class Today {
  private readonly day = signal(startOfDay(new Date()), { equal: (a, b) => a.getTime() === b.getTime() });
  /** Its first moment. */
  readonly start = this.day.asReadonly();

  constructor() {
    const look = () => this.day.set(startOfDay(new Date()));
    // a single timer to midnight would stand still while the device sleeps
    const timer = setInterval(look, 60_000);
    onReturn(look);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }
}
