import { inject, Injectable } from '@angular/core';
import { EventBus } from '../../core/event-bus';
import { ApiError } from '../../core/rest/api-error';
import { mayHaveActed } from '../../core/saving';
import { AppSettings } from '../../core/settings';
import './order-topics';

/** The server needs a moment until a changed order reads as changed. */
const SETTLING_TIME = 1000;
/** Failures before the server looked at the change. */
const UNSENT: readonly number[] = [AppSettings.ERRORS.OFFLINE, 401];

interface Doubts {
  /** Reads whether the change was made though no good answer came: it then counts. */
  isDone?: () => Promise<boolean>;
  /** Whether a failure is told only once the screens read again, so that nobody tries before; others are told at once. */
  isDoubtful?: (error: unknown) => boolean;
}

/** Changes of orders and their payments end once they can be read again. */
@Injectable({ providedIn: 'root' })
export class OrderChanges {
  private readonly bus = inject(EventBus);

  /** After a failure the screens with orders read how things stand. */
  async settle(change: Promise<unknown>, { isDone, isDoubtful = mayHaveActed }: Doubts = {}): Promise<void> {
    try {
      await change;
    } catch (error) {
      if (!(error instanceof ApiError && UNSENT.includes(error.status))) {
        const read = this.pause().then(() => this.bus.publish('orders:refreshOrders'));
        if (isDoubtful(error)) {
          await read;
          if (mayHaveActed(error) && (await isDone?.().catch(() => false))) {
            return;
          }
        }
      }
      throw error;
    }
    await this.pause();
  }

  private pause(): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, SETTLING_TIME));
  }
}
