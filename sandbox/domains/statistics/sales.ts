import { dayOf, weekday, weekdays } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { cents, Order, productsTotal } from '../orders/order.ts';
import { Orders } from '../orders/orders.ts';
import { Stores } from '../stores.ts';

/** What every chart, summary and report of orders counts: those that are over, each on the day it was placed. */
export interface Sale {
  order: Order;
  storeId: number;
  day: string;
  /** Handed over and paid; else cancelled. */
  finished: boolean;
  /** Without the delivery fee. */
  amount: number;
  deliveryFee: number;
}

export interface Period {
  startDate: string;
  endDate: string;
}

const finished = ['DELIVERED', 'RATED'];
const cancelled = ['CANCELED_BY_ESTABLISHMENT', 'CANCELED_BY_CUSTOMER'];

/** Oldest first. A bill that is still open is no sale yet. */
export function salesOf(world: World, owner: { store: number } | { place: number }, period: Period): Sale[] {
  const owned = world.use(Orders).of(owner);
  const orders =
    'store' in owner ? owned : owned.flatMap(({ purchase, parts }) => parts.map((part) => new Order(purchase, part)));
  return orders
    .flatMap((order) => {
      const [part] = order.parts;
      const day = dayOf(order.purchase.orderedAt);
      const isFinished = finished.includes(order.status) && order.paymentStatus === 'PAID';
      const counts = isFinished || cancelled.includes(order.status);
      if (!part || !counts || day < period.startDate || day > period.endDate) return [];
      const amount = cents(productsTotal(part) - part.discount);
      return { order, storeId: part.storeId, day, finished: isFinished, amount, deliveryFee: part.deliveryFee ?? 0 };
    })
    .toSorted((a, b) => a.order.purchase.orderedAt - b.order.purchase.orderedAt);
}

export const total = (sales: Sale[]): number => cents(sales.reduce((sum, { amount }) => sum + amount, 0));

export interface Point {
  name: string;
  value: number;
}
interface Item {
  name: string;
  value?: number;
  series?: Point[];
}

export const count = <T>(items: T[], keyOf: (item: T) => string): Point[] =>
  [...Map.groupBy(items, keyOf)].map(([name, group]) => ({ name, value: group.length }));

function products(sales: Sale[]): Point[] {
  const sold = new Map<string, number>();
  for (const { productName, quantity } of sales.flatMap(({ order }) => order.parts.flatMap(({ items }) => items))) {
    sold.set(productName, (sold.get(productName) ?? 0) + quantity);
  }
  return [...sold].map(([name, value]) => ({ name, value })).toSorted((a, b) => b.value - a.value);
}

/** By the chart's type: the figure of one store. */
const values: Record<string, (sales: Sale[]) => number> = {
  AVERAGE_TICKET: (sales) => cents(total(sales) / sales.length),
};

/** By the chart's type: the figures of one store; `all` holds the cancelled ones too. */
const series: Record<string, (sales: Sale[], all: Sale[]) => Point[]> = {
  ORDERS_BY_DATE: (sales) => count(sales, ({ day }) => day),
  SALES_BY_STORE: (sales, all) => [
    { name: 'FINISHED', value: total(sales) },
    { name: 'CANCELED', value: total(all.filter((sale) => !sale.finished)) },
  ],
  // whoever orders at a table eats there
  BY_PICKUP_OPTION: (sales) => count(sales, ({ order }) => order.purchase.pickupOption ?? 'FOR_HERE'),
  BY_PAYMENT_TYPE: (sales) => count(sales, ({ order }) => order.parts[0]?.paymentMethod ?? 'UNINFORMED'),
  SALES_BY_PRODUCT: products,
};

/** What a chart of sales shows: an item for each store that sold something, or one for all of them. */
export function salesChart(world: World, type: string, sales: Sale[]): Item[] {
  const done = sales.filter((sale) => sale.finished);
  if (type === 'DELIVERY_FEE') {
    return [{ name: type, value: cents(done.reduce((sum, { deliveryFee }) => sum + deliveryFee, 0)) }];
  }
  if (type === 'TOP_DAYS_SALES') return count(done, ({ day }) => weekdays[weekday(day) - 1] ?? '');
  return [...Map.groupBy(sales, ({ storeId }) => storeId)].flatMap(([storeId, all]): Item[] => {
    const name = world.use(Stores).stores.get(storeId).tradeName ?? '';
    const own = all.filter((sale) => sale.finished);
    if (values[type]) return own.length > 0 ? [{ name, value: values[type](own) }] : [];
    return [{ name, series: series[type]?.(own, all) ?? [] }];
  });
}
