import type { Order } from './order';

/** What the ready orders of the board are narrowed to. */
export interface OrdersFilters {
  /** Those that leave the store: deliveries and drive-in. */
  onlyDeliveryOrders: boolean;
}

declare module '../../core/event-bus' {
  interface Topics {
    /** From the detail dialog to the board beneath it, which then acts. */
    'orders:finish': Order;
    'orders:cancel': Order;
    'orders:refreshOrders': void;
    'orders:filter': OrdersFilters;
  }
}
