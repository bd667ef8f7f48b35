import type { SalesChannels } from '../../../services/menu/product.service';

export type Channel = keyof SalesChannels;

/** Where a product is offered, in the order shown. */
export const CHANNELS: readonly { key: Channel; short: string; available: string }[] = [
  { key: 'delivery', short: 'PRODUCT.SHORT_AVAILABLE_ON_DELIVERY', available: 'PRODUCT.AVAILABLE_ON_DELIVERY' },
  { key: 'takeaway', short: 'PRODUCT.SHORT_AVAILABLE_ON_TAKEAWAY', available: 'PRODUCT.AVAILABLE_ON_TAKEAWAY' },
  { key: 'localOrder', short: 'PRODUCT.SHORT_AVAILABLE_ON_LOCAL_ORDER', available: 'PRODUCT.AVAILABLE_ON_LOCAL_ORDER' },
];

/** Channels chosen in an alert: what is not among them is off. */
export const toChannels = (chosen: readonly string[]): Record<Channel, boolean> => ({
  delivery: chosen.includes('delivery'),
  takeaway: chosen.includes('takeaway'),
  localOrder: chosen.includes('localOrder'),
});

export const pickChannels = ({ delivery, takeaway, localOrder }: SalesChannels): Record<Channel, boolean> => ({
  delivery,
  takeaway,
  localOrder,
});
