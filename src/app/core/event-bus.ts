import { DestroyRef, Injectable } from '@angular/core';
import type { PageName } from './navigation/page-names';
import type { UserInfo } from './session/user-info';

export interface MenuPageRequest {
  page: PageName;
  options?: Record<string, unknown>;
}

/** Every topic with its payload. A page that brings a topic adds it here. */
export interface Topics {
  'user:login': void;
  'user:sessionExpired': void;
  'user:updated': UserInfo;
  'user:showModalStores': void;
  changeMenuPage: PageName;
  'reservation:goTo': MenuPageRequest;
  /** What the tables with pending payments are narrowed to. */
  'tables-filters:update': { onlyPending: boolean };
  /** The set-up of scheduled orders is finished. */
  'orders-config:reloadOrderReservationConfig': void;
  /** A product was changed in the editor. */
  'products:reload': void;
  /** The selected store's data were changed elsewhere, as on the map. */
  'store-details:reloadData': void;
  'app:checkVersionNews': void;
  'app:showModalMaintenance': void;
  'app:openMenuPage': MenuPageRequest & { isSubmenu?: boolean };
}

type Handler = (payload: never) => void;

/** Lets pages and the root screen tell each other what happened, at once and in the order they subscribed. */
@Injectable({ providedIn: 'root' })
export class EventBus {
  private readonly handlers = new Map<keyof Topics, Set<Handler>>();

  /**
   * Subscribes and yields the release of this one subscription; with an owner it is released with it.
   * @example this.bus.on('orders:refreshOrders', () => this.board.refresh(), this.destroyRef);
   */
  on<T extends keyof Topics>(topic: T, handler: (payload: Topics[T]) => void, owner?: DestroyRef): () => void {
    const subscription: Handler = (payload) => handler(payload);
    const handlers = this.handlers.get(topic) ?? new Set();
    this.handlers.set(topic, handlers.add(subscription));
    const release = () => void handlers.delete(subscription);
    owner?.onDestroy(release);
    return release;
  }

  publish<T extends keyof Topics>(topic: T, ...payload: Topics[T] extends void ? [] : [Topics[T]]): void {
    [...(this.handlers.get(topic) ?? [])].forEach((handler) => handler(payload[0] as never));
  }

  /** Whether anybody would hear a topic now. */
  isHeard(topic: keyof Topics): boolean {
    return (this.handlers.get(topic)?.size ?? 0) > 0;
  }
}
