import { malformed } from '../../http/answers.ts';
import type { Fields } from '../../http/fields.ts';
import type { World } from '../../world/world.ts';
import { Customers } from '../customers.ts';
import { orderStatuses, type Order } from './order.ts';
import { Orders } from './orders.ts';
import { Ratings } from './ratings.ts';
import { placeOrder } from './shopping.ts';

const handOvers = ['TABLE', 'DELIVERY', 'TO_GO', 'FOR_HERE', 'DRIVE_IN'] as const;

/**
 * What customers do: `arrive` (no id needed; see `arrive` below), `pay` or `expire` while the payment is awaited,
 * `start` (the scheduled time comes, or the customer starts a pre-sale), `cancel { reason?, note? }` and
 * `rate { star?, comment? }`.
 */
export function orderEvent(world: World, id: string, event: string, details: Fields): unknown {
  if (event === 'arrive') return arrive(world, details);
  const orders = world.use(Orders);
  const order = orders.get(Number(id));
  switch (event) {
    case 'pay':
      for (const part of orders.move(order, order.purchase.reservation ? 'RESERVED' : 'IN_QUEUE')) {
        part.paymentStatus = 'PAID';
      }
      return;
    case 'expire':
      for (const part of orders.move(order, 'NON_PAYMENT')) part.paymentStatus = 'CANCELLED';
      return;
    case 'start':
      orders.move(order, 'IN_QUEUE');
      return;
    case 'cancel':
      orders.cancel(order, 'CANCELED_BY_CUSTOMER', {
        reason: details.maybeText('reason') ?? 'ORDER_MISTAKE',
        note: details.maybeText('note'),
      });
      return;
    case 'rate':
      rate(world, order, details);
      return;
    default:
      throw malformed(`Evento desconhecido: ${event}`);
  }
}

/**
 * A new order: `{ storeIds?, how?, tableId?, paymentMethod?, customerId?, scheduledFor?, preSale?, status? }`, by
 * default one in the queue of the main store. `status` lets it come as far as a test needs.
 */
function arrive(world: World, details: Fields): object {
  const scheduledFor = details.maybeText('scheduledFor');
  const statusSent = details.maybeText('status') ?? (scheduledFor ? 'RESERVED' : 'IN_QUEUE');
  const status = orderStatuses.find((known) => known === statusSent);
  const how = handOvers.find((known) => known === details.maybeText('how'));
  if (!status || (details.has('how') && !how)) throw malformed('Pedido inválido.');
  const storeIds = details.texts('storeIds').map(Number);
  const customerId = details.maybeNumber('customerId');
  const purchase = placeOrder(world, {
    storeIds: storeIds.length > 0 ? storeIds : [101],
    status,
    how,
    tableId: details.maybeNumber('tableId'),
    paymentMethod: details.maybeText('paymentMethod'),
    customer: customerId === undefined ? undefined : world.use(Customers).customers.get(customerId),
    scheduledFor: scheduledFor === undefined ? undefined : Date.parse(scheduledFor),
    preSale: details.flag('preSale'),
  });
  return {
    purchaseId: purchase.id,
    orderIds: purchase.parts.map(({ id }) => id),
    orderNumber: purchase.parts[0]?.orderNumber,
  };
}

function rate(world: World, order: Order, details: Fields): void {
  const star = details.maybeNumber('star') ?? 5;
  if (star < 1 || star > 5) throw malformed('Campo inválido: star');
  const comment = details.maybeText('comment');
  for (const part of world.use(Orders).move(order, 'RATED')) {
    world.use(Ratings).rate(part, star, comment, comment ? 'WAITING_APPROVAL' : 'PUBLISH', world.clock.now());
  }
}
