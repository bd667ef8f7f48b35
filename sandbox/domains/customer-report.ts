/*
 * Sums up, for each customer, the first and last day a store served them and the kinds of service
 * they used. visitsTo flattens orders, reservations and queue entries into one list of visits, and
 * customersServed folds that list into one row per customer. Days are compared as text, which
 * works because they are written year first with fixed widths.
 */
import { dayOf } from '../world/clock.ts';
import type { World } from '../world/world.ts';
import type { Customer } from './customers.ts';
import { Orders } from './orders/orders.ts';
import { Queue, statusOf } from './queue/queue.ts';
import { Reservations } from './reservations/reservations.ts';

type Module = 'ORDER' | 'BOOKING_TABLE' | 'QUEUE';

interface Visit {
  customer: Customer;
  module: Module;
  /** "2025-03-10" */
  day: string;
}

export interface ServedCustomer {
  customer: Customer;
  firstDate: string;
  lastDate: string;
  modules: Module[];
}

/** What a store did for its customers until now; what was cancelled served nobody. */
function visitsTo(world: World, storeId: number): Visit[] {
  const { clock } = world;
  // Matches by prefix, so a longer status that begins with one of these words is left out too.
  // Reservations do not pass through it: they count only when APPROVED and dated today or earlier.
  const isCancelled = (status: string): boolean => /^CANCELED|^NO_SHOW|^NON_PAYMENT/.test(status);
  return [
    ...world
      .use(Orders)
      .of({ store: storeId })
      .filter(({ status }) => !isCancelled(status))
      .map(({ purchase }): Visit => ({
        customer: purchase.customer,
        module: 'ORDER',
        day: dayOf(purchase.orderedAt),
      })),
    ...world
      .use(Reservations)
      .of(storeId)
      .filter(({ status, date }) => status === 'APPROVED' && date <= clock.today())
      .map(({ customer, date }): Visit => ({ customer, module: 'BOOKING_TABLE', day: date })),
    ...world
      .use(Queue)
      .of(storeId)
      .filter((entry) => !isCancelled(statusOf(entry)))
      .map(({ customer, joinedAt }): Visit => ({ customer, module: 'QUEUE', day: dayOf(joinedAt) })),
  ];
}

export function customersServed(world: World, storeId: number): ServedCustomer[] {
  // Keyed by the customer object, not its id: equal copies of one customer would get separate
  // rows.
  const served = new Map<Customer, ServedCustomer>();
  for (const { customer, module, day } of visitsTo(world, storeId)) {
    // A first visit sets both dates. An ORDER on 2025-03-10 followed by a QUEUE visit on
    // 2025-03-02 ends as firstDate 2025-03-02, lastDate 2025-03-10 and both modules.
    const known = served.get(customer) ?? { customer, firstDate: day, lastDate: day, modules: [] };
    served.set(customer, {
      customer,
      firstDate: day < known.firstDate ? day : known.firstDate,
      lastDate: day > known.lastDate ? day : known.lastDate,
      modules: [...new Set([...known.modules, module])],
    });
  }
  return [...served.values()];
}
