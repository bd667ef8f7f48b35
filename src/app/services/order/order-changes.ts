import { inject, Injectable } from '@angular/core';
import { EventBus } from '../../core/event-bus';
import { ApiError } from '../../core/rest/api-error';
import { AppSettings } from '../../core/settings';
import './order-topics';

/** The server needs a moment until a changed order reads as changed. */
const SETTLING_TIME = 1000;
/** Failures before the server looked at the change. */
const UNSENT: readonly number[] = [AppSettings.ERRORS.OFFLINE, 401];

/** Changes of orders and their payments end once they can be read again. */
@Injectable({ providedIn: 'root' })
export class OrderChanges {
  private readonly bus = inject(EventBus);

  /** After a refusal, or an answer that got lost, the screens with orders read how things stand. */
  async settle(change: Promise<unknown>): Promise<void> {
    const failure = await change.then(
      () => undefined,
      (error: unknown) => ({ error }),
    );
    if (failure?.error instanceof ApiError && UNSENT.includes(failure.error.status)) {
      throw failure.error;
    }
    await new Promise((resolve) => setTimeout(resolve, SETTLING_TIME));
    if (failure) {
      this.bus.publish('orders:refreshOrders');
      throw failure.error;
    }
  }
}
