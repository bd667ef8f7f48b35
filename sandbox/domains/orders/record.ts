/*
 * Turns an order into the plain object that the console reads, with one entry for each part below
 * it. An order may be a whole purchase or the view of a single store, and the record follows that:
 * number, place and parts depend on it, while customer, table and reservation come from the
 * purchase. Absent things are left undefined or not spread in at all, so that missing stores,
 * places or reservations do not stop the record.
 */
import { iso } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { Places } from '../places.ts';
import { Stores } from '../stores.ts';
import { productsTotal, type Order, type Part } from './order.ts';
import { Ratings } from './ratings.ts';

/**
 * Lets an absent time through as undefined; 0 is still a time and gets converted.
 */
const date = (ms: number | undefined): string | undefined => (ms === undefined ? undefined : iso(ms));

/** An order as the console reads it: who, how and how much outside, what to prepare in its parts. */
export function orderRecord(world: World, order: Order): Record<string, unknown> {
  const { purchase, counted } = order;
  const { customer, reservation, table } = purchase;
  // The place is looked up only for a whole purchase, not for one store's view.
  const place = order.part ? undefined : world.use(Places).places.maybe(purchase.placeId);
  // Document, payment method, card brand and reject reason come from this one part, and are
  // undefined if nothing is counted.
  const [first] = counted;
  // An order has ended when its last part has: parts ended at 20:10 and 20:45 give 20:45, while
  // one still open leaves the end undefined. The check on every part means that the 0 below is
  // never used.
  const last = order.parts.every(({ endedAt }) => endedAt !== undefined)
    ? Math.max(...order.parts.map(({ endedAt }) => endedAt ?? 0))
    : undefined;
  return {
    id: order.id,
    orderNumber: order.part?.orderNumber ?? purchase.orderNumber,
    orderDate: date(purchase.orderedAt),
    orderEndDate: date(last),
    status: order.status,
    userId: customer.id,
    customerName: customer.name,
    customerPhone: customer.phone,
    customerCountryPhoneCode: customer.ddiPhone,
    userDocument: first?.userDocument,
    pickupOption: purchase.pickupOption,
    deliveryAddress: purchase.deliveryAddress,
    table: table && {
      id: table.id,
      establishmentId: table.establishmentId,
      sector: table.sector,
      mainIdentification: table.mainIdentification,
    },
    paymentMethod: first?.paymentMethod,
    paymentStatus: order.paymentStatus,
    cardBrand: first?.cardBrand,
    changeFor: order.changeFor,
    total: order.total,
    discount: order.discount,
    couponCode: purchase.couponCode,
    deliveryFee: order.deliveryFee,
    rejectReason: first?.rejectReason,
    ...(place && { place: { id: place.id, tradeName: place.tradeName, phone: place.phone } }),
    ...(reservation && {
      fromReservation: true,
      orderReservation: {
        id: reservation.id,
        type: reservation.type,
        reservationDate: reservation.date,
        reservationTime: reservation.time,
        startedAt: date(reservation.startedAt),
      },
    }),
    ...groupOf(order),
    subOrders: order.parts.map((part) => partRecord(world, order, part)),
  };
}

function partRecord(world: World, order: Order, part: Part): Record<string, unknown> {
  const store = world.use(Stores).stores.maybe(part.storeId);
  // Stars are looked up by the part's id, under which they were saved, and only once the part is
  // RATED. Before that each item's productRate is undefined.
  const stars = part.status === 'RATED' ? world.use(Ratings).starsOf(part.id) : undefined;
  return {
    id: part.id,
    orderNumber: part.orderNumber,
    status: part.status,
    pickupOption: order.purchase.pickupOption,
    store: store && { id: store.id, tradeName: store.tradeName, establishmentPhone: store.establishmentPhone },
    productsTotal: productsTotal(part),
    delayToDelivery: part.delayToDelivery,
    rejectReason: part.rejectReason,
    ...groupOf(order),
    orderItems: part.items.map((item) => ({ ...item, productRate: stars?.get(item.productId) })),
  };
}

/** Tells that other stores take part in the same purchase. */
function groupOf({ purchase: { id, parts } }: Order): Record<string, unknown> {
  // Counts the parts of the purchase, not those of the order's view, so a store that sees only its
  // own part still learns of the others.
  return parts.length > 1 ? { ordersGroup: id, ordersGroupCounter: parts.length } : {};
}
