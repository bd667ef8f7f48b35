/*
 * Makes up a fixed run of past orders for a store or a place and tells what each one brings in.
 * The first request of an owner places the orders in the world and keeps the rows; later requests
 * get the same array back. Each order becomes a row with its own payment status and amount.
 */
import type { Owner } from '../../world/accounts.ts';
import { addDays, at, dayOf, iso } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { Stores } from '../stores.ts';
import { Order, type Purchase } from './order.ts';
import { placeOrder } from './shopping.ts';

interface Receivable {
  orderId?: number;
  orderDate: string;
  customerName: string;
  total: number;
  totalToReceive: number;
  estimatedPaymentDate: string;
  status: string;
}

const firstDay = '2024-01-07';
const statuses = ['PAID', 'PAID', 'PAID_TO_PLACE', 'CANCELED', 'PENDING'];

/** What stores got for their orders before there were payment accounts. */
export class Receivables {
  private readonly sold = new Map<string, Receivable[]>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** The old orders come into being when somebody asks for them, so that they push nobody else's aside. */
  of(owner: Owner): Receivable[] {
    // The JSON text serves as key because two equal owner objects would not match in a Map.
    // Without a hit, 23 more orders would be placed.
    const key = JSON.stringify(owner);
    const known = this.sold.get(key) ?? this.sell(owner);
    this.sold.set(key, known);
    return known;
  }

  private sell(owner: Owner): Receivable[] {
    const storeIds =
      'store' in owner
        ? [owner.store]
        : this.world
            .use(Stores)
            .stores.filter(({ placeId }) => placeId === owner.place)
            .map(({ id }) => id);
    // The days after firstDay are index * 1.35 rounded down: 0, 1, 2, 4, 5 and so on up to 29,
    // which is 2024-02-05. Statuses repeat every five, so index 3 is the first canceled one.
    return Array.from({ length: 23 }, (_, index) => {
      const status = statuses[index % statuses.length] ?? 'PAID';
      const purchase = placeOrder(this.world, {
        storeIds,
        how: 'DELIVERY',
        paymentMethod: 'APP_PIX',
        at: at(addDays(firstDay, Math.floor(index * 1.35)), '20:00'),
        status: status === 'CANCELED' ? 'CANCELED_BY_ESTABLISHMENT' : 'DELIVERED',
      });
      // A store gets the view of its own part, a place that of the whole purchase.
      return describe(new Order(purchase, 'store' in owner ? purchase.parts[0] : undefined), purchase, status, index);
    });
  }
}

/**
 * A canceled order brings 0, any other 95% rounded to the cent: 80.50 * 95 = 7647.5, rounded 7648,
 * gives 76.48.
 */
function describe(order: Order, { orderedAt, customer }: Purchase, status: string, index: number): Receivable {
  return {
    // one whose order was never found again
    ...(index !== 4 && { orderId: order.id }),
    orderDate: iso(orderedAt),
    customerName: customer.name,
    total: order.total,
    totalToReceive: status === 'CANCELED' ? 0 : Math.round(order.total * 95) / 100,
    estimatedPaymentDate: addDays(dayOf(orderedAt), 30),
    status,
  };
}
