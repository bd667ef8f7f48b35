/*
 * Lets staff list orders, advance or cancel them, change tables and collect bills. Each route's
 * access rule decides whose orders the caller may touch, after which the handler checks the input
 * and leaves the status rules to `Orders`. Lists and bills come from the view that may lag by
 * `settleMs`, while changes look orders up in their current state. The domain also hooks in the
 * tick that queues scheduled orders, the customer events and the seed.
 */
import { anyone, signedIn, staff, type Access } from '../../access.ts';
import { denied, malformed } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../../world/accounts.ts';
import type { Domain } from '../domain.ts';
import { StoreTables } from '../tables.ts';
import { orderStaff, ownOrder } from './access.ts';
import { isOwed, type Order } from './order.ts';
import { Orders } from './orders.ts';
import { orderRecord } from './record.ts';
import { Scheduling } from './scheduling.ts';
import { seedOrders } from './seed.ts';
import { orderEvent } from './events.ts';

/**
 * Branches on `orderId` just as `read` does. The two must stay in step, or the access check would
 * cover something other than what is returned.
 */
const readers: Access = (call) => {
  if (call.input.has('orderId')) orderStaff('orderId')(call);
  else staff({ store: 'establishmentId', place: 'placeId' })(call);
};

function read({ world, input }: Call): object[] {
  const orders = world.use(Orders);
  if (input.has('orderId')) {
    // Searches the readers' view instead of the current state, so that a single order lags just
    // like the lists. An unknown id gives an empty list.
    const order = orders.find(input.number('orderId'), orders.read());
    return order ? [orderRecord(world, order)] : [];
  }
  const store = input.maybeNumber('establishmentId');
  const found = orders.of(store === undefined ? { place: input.number('placeId') } : { store }).filter(matcher(input));
  // Sorting has to precede `pageOf`, or the order would hold only within a page. `filter` made a
  // new array, so sorting it in place disturbs nothing else.
  found.sort((a, b) => a.purchase.orderedAt - b.purchase.orderedAt);
  if (input.flag('orderByDtDesc')) found.reverse();
  return pageOf(input, found).map((order) => orderRecord(world, order));
}

/**
 * Reads the filters once and returns a test that demands all of them; an absent filter lets every
 * order pass. An order without a `pickupOption`, such as one from a table, counts as '' and so
 * drops out when TO_GO is asked for.
 */
function matcher(input: Fields): (order: Order) => boolean {
  const [statuses, pickupOptions] = [input.texts('status'), input.texts('pickupOptions')];
  const [userId, tableId] = [input.maybeNumber('userId'), input.maybeNumber('tableId')];
  const paymentStatus = input.maybeText('paymentStatus');
  return (order) =>
    (statuses.length === 0 || statuses.includes(order.status)) &&
    (pickupOptions.length === 0 || pickupOptions.includes(order.purchase.pickupOption ?? '')) &&
    (userId === undefined || order.purchase.customer.id === userId) &&
    (tableId === undefined || order.purchase.table?.id === tableId) &&
    (paymentStatus === undefined || order.paymentStatus === paymentStatus) &&
    // The console shows every status that it does not expect among unpaid orders as delivered.
    (paymentStatus !== 'PENDING' || isOwed(order));
}

function updateStatus({ world, input }: Call): void {
  const orders = world.use(Orders);
  const status = input.text('status');
  // Staff can ask for these three statuses only. The other steps come from customer events, the
  // tick or a rating.
  if (status !== 'IN_PRODUCTION' && status !== 'FINISHED' && status !== 'DELIVERED') {
    throw malformed('Campo inválido: status');
  }
  // `move` returns just the parts that moved, so repeating DELIVERED yields none and the loop
  // below marks nothing as paid.
  const moved = orders.move(orders.get(input.number('orderId')), status);
  if (status !== 'DELIVERED' || !input.flag('confirmPayment')) return;
  for (const part of moved) if (part.paymentStatus === 'PENDING') part.paymentStatus = 'PAID';
}

const reasons = [
  'NA',
  'PRODUCT_UNAVAILABLE',
  'SUSPECT_ORDER',
  'OTHER',
  'ORDER_MISTAKE',
  'DELAYED_ORDER',
  'CLIENT_NOT_FOUND',
  'ADDRESS_NOT_FOUND',
  'ORDER_REJECT_BY_CUSTOMER',
  'ORDER_LOST',
];

function cancel({ world, input }: Call): void {
  const reason = input.text('reason');
  const note = input.maybeText('note');
  // A missing note counts as length 0, and a note of exactly 300 characters still passes.
  if (!reasons.includes(reason) || (note?.length ?? 0) > 300) throw malformed('Motivo inválido.');
  const orders = world.use(Orders);
  orders.cancel(orders.get(input.number('orderId')), 'CANCELED_BY_ESTABLISHMENT', { reason, note });
}

function changeTable({ world, input }: Call): void {
  const { tables } = world.use(StoreTables);
  const [from, to] = [tables.get(input.number('from')), tables.get(input.number('to'))];
  const storeId = input.number('establishmentId');
  // The access rule vouches for `establishmentId` alone, so both tables must be shown to belong to
  // that store.
  if (from.establishmentId !== storeId || to.establishmentId !== storeId) throw denied();
  world.use(Orders).changeTable(from, to);
}

/** Every table of a store with the customers who owe there. */
function tablesPayments({ world, input }: Call): object[] {
  const storeId = input.number('establishmentId');
  // `isOwed` would let a scheduled order with a pending payment through, so RESERVED is excluded
  // separately. Asking by store limits the sums to this store's parts of shared purchases.
  const owed = world
    .use(Orders)
    .of({ store: storeId })
    .filter((order) => isOwed(order) && order.status !== 'RESERVED');
  return world
    .use(StoreTables)
    .of(storeId)
    .map((table) => {
      const here = owed.filter(({ purchase }) => purchase.table?.id === table.id);
      // Groups by customer, so two orders of one person at a table make one bill. A table where
      // nobody owes stays in the result with an empty list.
      const bills = Map.groupBy(here, ({ purchase }) => purchase.customer.id);
      return { table, pendingPayments: [...bills.values()].map(bill) };
    });
}

const statusesShown = ['IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED', 'FINISHED', 'DELIVERED', 'RATED'];

/**
 * Expects the orders of one customer. The total is rounded to cents again because sums of decimals
 * drift: 0.1 + 0.2 gives 0.30000000000000004, which becomes 0.3. The status is the first of
 * `statusesShown` that any order has, so IN_QUEUE beside DELIVERED shows IN_QUEUE.
 */
function bill(orders: Order[]): object {
  const customer = orders[0]?.purchase.customer;
  return {
    customerId: customer?.id,
    customerName: customer?.name,
    ordersCount: orders.length,
    totalPayment: Math.round(orders.reduce((sum, { total }) => sum + total, 0) * 100) / 100,
    orderStatus: statusesShown.find((status) => orders.some((order) => order.status === status)),
  };
}

const cashiers = [ADMIN, MANAGER, ATTENDANT] as const;

export const orders: Domain = {
  routes: [
    route('GET v2/protected/orders', readers, read),
    route('POST v2/protected/orders/updateStatus', orderStaff('orderId'), updateStatus),
    route('POST v3/protected/orders/cancel', orderStaff('orderId'), cancel),
    route('POST v1/protected/orders/item/finish/{itemId}', orderStaff('itemId', 'item'), ({ world, input }) =>
      world.use(Orders).setItem(input.number('itemId'), 'FINISHED'),
    ),
    route(
      'POST v1/protected/orders/item/returnStatusTo/{orderItemId}/{status}',
      orderStaff('orderItemId', 'item'),
      ({ world, input }) => {
        if (input.text('status') !== 'IN_PRODUCTION') throw malformed('Campo inválido: status');
        world.use(Orders).setItem(input.number('orderItemId'), 'IN_PRODUCTION');
      },
    ),
    route('PUT v1/protected/orders/changeTable', staff({ store: 'establishmentId' }), changeTable),
    route('POST v1/protected/orderreservation/{orderReservationId}/start-order', signedIn, (call) => {
      const orders = call.world.use(Orders);
      // The path names a reservation, not an order, so the route asks only for a sign-in and
      // `ownOrder` does the real check. Staff of the place start the whole purchase, staff of a
      // store just their part.
      orders.move(ownOrder(call, orders.scheduled(call.input.number('orderReservationId'))), 'IN_PRODUCTION');
    }),

    route('GET v1/protected/tablesPayments', staff({ store: 'establishmentId' }, ...cashiers), tablesPayments),
    route('POST v1/protected/payment/manual', staff({ store: 'establishmentId' }, ...cashiers), ({ world, input }) => {
      const method = input.text('paymentMethod');
      // The prefix matters later: `Orders.cancel` uses it to tell money taken at the store from
      // payments to reverse.
      if (!method.startsWith('LOCAL_')) throw malformed('Campo inválido: paymentMethod');
      // Text that is no number becomes NaN, which matches no id, so `payAtStore` refuses the whole
      // request.
      const ids = input.texts('ordersId').map(Number);
      world.use(Orders).payAtStore(input.number('establishmentId'), ids, method, input.maybeText('userDocument'));
    }),

    /** `{ settleMs }`: how long changes of orders stay unseen, as on a platform whose readers lag behind. */
    route('POST /__test/orders', anyone, ({ world, input }) => {
      world.use(Orders).settleMs = input.number('settleMs');
    }),
  ],

  tick: (world) => world.use(Orders).queueDue((...order) => world.use(Scheduling).startOf(...order)),
  events: { order: orderEvent },
  seed: seedOrders,
};
