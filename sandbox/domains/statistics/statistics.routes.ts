/*
 * Serves the dashboard, chart, report and CSV figures of a store or place. Billing, orders and the
 * report get their data from `sales`, which applies the period and status filters to what
 * `salesOf` returns, oldest first, and then group it by day or status. The order summary goes
 * straight to `Orders` instead, so it counts open orders too and knows no period.
 */
import { staff } from '../../access.ts';
import { csv } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../../world/accounts.ts';
import { iso } from '../../world/clock.ts';
import type { Domain } from '../domain.ts';
import { cents } from '../orders/order.ts';
import { Orders } from '../orders/orders.ts';
import { Stores } from '../stores.ts';
import { bookingsChart } from './bookings.ts';
import { salesChart, salesOf, total, type Period, type Sale } from './sales.ts';

const period = (input: Fields): Period => ({ startDate: input.text('startDate'), endDate: input.text('endDate') });
const managers = staff({ store: 'establishmentId' }, ADMIN, MANAGER);

/** Those of the named store that have one of the named statuses. */
const sales = ({ world, input }: Call): Sale[] => {
  const statuses = input.texts('orderStatus');
  const found = salesOf(world, { store: input.number('establishmentId') }, period(input));
  // No status sent means all of them. Open orders are already gone by now, so naming an open
  // status finds nothing.
  return found.filter(({ order }) => statuses.length === 0 || statuses.includes(order.status));
};
/**
 * Days come out in the order they first appear, so the result runs the same way as the sales
 * passed in.
 */
const byDay = (all: Sale[]): [string, Sale[]][] => [...Map.groupBy(all, ({ day }) => day)];

function chart({ world, input }: Call): unknown[] {
  const type = input.text('type');
  const place = input.maybeNumber('place');
  // Reservations are looked up by store, so this branch reads `stores` even when a `place` was
  // sent.
  if (type.startsWith('RESERVATION_')) {
    const statuses = input.texts('status');
    return bookingsChart(world, type, input.number('stores'), period(input), statuses, input.flag('addPresent'));
  }
  // A `place` wins over `stores`, and the chart then gets the sales of each store in it.
  const owner = place === undefined ? { store: input.number('stores') } : { place };
  return salesChart(world, type, salesOf(world, owner, period(input)));
}

/** A row for each day or order, the newest first. Whoever doesn't ask for the count is told 0. */
function report(call: Call): object {
  const { input } = call;
  // Reversed before grouping and paging, so that days as well as orders start with the newest and
  // page one holds the latest.
  const found = sales(call).toReversed();
  // A day's row counts all its orders but splits the money: a finished 30 and a cancelled 20 give
  // totalOrders 2, total 30 and totalCanceled 20. A single order's row shows its amount even when
  // cancelled.
  const rows = input.flag('groupByDay')
    ? byDay(found).map(([dateGroup, day]) => ({
        dateGroup,
        totalOrders: day.length,
        total: total(day.filter(({ finished }) => finished)),
        totalCanceled: total(day.filter(({ finished }) => !finished)),
      }))
    : found.map(({ order, amount }) => ({
        orderId: order.id,
        date: iso(order.purchase.orderedAt),
        status: order.status,
        customer: order.purchase.customer.name,
        total: amount,
      }));
  // The count is of all rows, not just those on the page.
  return { ordersReport: pageOf<object>(input, rows), count: input.flag('count') ? rows.length : 0 };
}

export const statistics: Domain = {
  routes: [
    route(
      'GET v1/protected/dashboard/orderSummary',
      staff({ store: 'establishmentId' }, ADMIN, MANAGER, ATTENDANT),
      ({ world, input }) => {
        // Each status asked for gets a row, with a total of 0 when no order has it.
        const orders = world.use(Orders).of({ store: input.number('establishmentId') });
        return input
          .texts('orderStatus')
          .map((status) => ({ status, total: orders.filter((order) => order.status === status).length }));
      },
    ),
    route('GET v1/protected/dashboard/billing', managers, (call) =>
      byDay(sales(call).filter(({ finished }) => finished)).map(([date, day]) => ({ date, billing: total(day) })),
    ),
    route('GET v1/protected/dashboard/orders', managers, (call) =>
      [...Map.groupBy(sales(call), ({ order }) => order.status)].map(([status, group]) => ({
        status,
        orders: byDay(group).map(([date, day]) => ({ date, total: day.length })),
      })),
    ),
    route('GET v1/protected/graphics', staff({ store: 'stores', place: 'place' }, ADMIN, MANAGER), chart),
    route('GET v1/protected/report/statistics', managers, report),
    route(
      'GET v1/protected/report/export/places/{placeId}/orders',
      staff({ place: 'placeId' }, ADMIN, MANAGER),
      ({ world, input }) => {
        // For a place each store's part of an order is a sale of its own, so an order from two
        // stores fills two rows.
        const found = salesOf(world, { place: input.number('placeId') }, period(input));
        // The sales arrive oldest first, so anything but `asc`, a missing value included, turns
        // them round.
        if (input.maybeText('orderType') !== 'asc') found.reverse();
        // Dates and money take the Brazilian form: 2024-03-05 becomes 05/03/2024 and 12.5 becomes
        // 12,50. The total adds the delivery fee, which `amount` leaves out.
        return csv(
          ['Data', 'Hora', 'Loja', 'Pedido', 'Cliente', 'Situação', 'Produtos (R$)', 'Taxa de entrega (R$)', 'Total (R$)'],
          found.map(({ order, storeId, day, finished, amount, deliveryFee }) => [
            day.split('-').reverse().join('/'),
            iso(order.purchase.orderedAt).slice(11, 16),
            world.use(Stores).stores.get(storeId).tradeName,
            order.part?.orderNumber,
            order.purchase.customer.name,
            finished ? 'Finalizado' : 'Cancelado',
            ...[amount, deliveryFee, cents(amount + deliveryFee)].map((money) => money.toFixed(2).replace('.', ',')),
          ]),
        );
      },
    ),
  ],
};
