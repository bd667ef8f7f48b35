import { signedIn, type Access } from '../../access.ts';
import { denied } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import { Accounts } from '../../world/accounts.ts';
import { Order, type Purchase } from './order.ts';
import { Orders } from './orders.ts';

/** Staff of the order's store, or of the place that the purchase was made at. */
function isOrderStaff({ world, user }: Call, { purchase, part }: Order): boolean {
  const works = (owner: { store: number } | { place: number }): boolean => world.use(Accounts).roleOf(user, owner) !== undefined;
  return (
    (part !== undefined && works({ store: part.storeId })) ||
    (purchase.placeId !== undefined && works({ place: purchase.placeId }))
  );
}

/** Staff of the order that a field names, or that holds the item it names. An unknown id is left to the handler. */
export function orderStaff(field: string, kind: 'order' | 'item' = 'order'): Access {
  return (call) => {
    signedIn(call);
    const id = call.input.number(field);
    const orders = call.world.use(Orders);
    const order = kind === 'order' ? orders.find(id) : orders.withItem(id);
    if (order && !isOrderStaff(call, order)) throw denied();
  };
}

/** The order that a purchase is to the caller: all of it to the place's staff, else their own store's part. */
export function ownOrder(call: Call, purchase: Purchase): Order {
  const orders = [new Order(purchase), ...purchase.parts.map((part) => new Order(purchase, part))];
  const own = orders.find((order) => isOrderStaff(call, order));
  if (!own) throw denied();
  return own;
}
