/*
 * Makes up a plausible customer order from a few wishes and hands it to Orders. `placeOrder`
 * settles the customer, table or pickup option and payment method once for the whole purchase,
 * then builds one part for each store with its own items, fee and payment status. `soldBy` narrows
 * the menu to what can be sold that way, `itemOf` prices a product with its complements, and
 * `paymentOf` fits the payment to the order status. The choices left open come from
 * `world.random`, and a refusal from a helper stops everything before `receive` is called.
 */
import { refused } from '../../http/answers.ts';
import { dayOf, iso } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { chargeOptions, Menu, type Product } from '../menu/menu.ts';
import { Stores } from '../stores.ts';
import { StoreTables, type StoreTable } from '../tables.ts';
import { Customers, type Customer } from '../customers.ts';
import type { OrderStatus, PaymentStatus, PickupOption, Purchase } from './order.ts';
import { Orders, type NewPurchase } from './orders.ts';
import { Scheduling } from './scheduling.ts';

/** What is set about an order that a make-believe customer places; the rest is left to chance. */
export interface Wish {
  /** More than one for a purchase from several stores of a place. */
  storeIds: number[];
  status: OrderStatus;
  /**
   * Defaults to the world's present moment; `endedAt` is counted from it.
   */
  at?: number;
  customer?: Customer;
  /** A table of the first store, or how else the order is handed over. */
  how?: PickupOption | 'TABLE';
  /**
   * Wins over `how`: once a table is named, the order has no pickup option, and the table must
   * belong to the first store.
   */
  tableId?: number;
  paymentMethod?: string;
  /** Still owed although it was delivered. */
  unpaid?: boolean;
  /**
   * Takes 10 off in each part, so a purchase from two stores carries the discount twice.
   */
  coupon?: boolean;
  /** The instant it is ordered for; a pre-sale has a day only. */
  scheduledFor?: number;
  preSale?: boolean;
}

/**
 * DELIVERY stands twice to make it more frequent; with two TABLE entries added, each of the two
 * fills 2 of 6 places in the draw.
 */
const elsewhere = ['DELIVERY', 'DELIVERY', 'TO_GO', 'FOR_HERE'] as const;
/**
 * Besides filling the draw for deliveries, this list tells `paymentOf` which methods are paid
 * before the store hands anything over.
 */
const online = ['APP_PIX', 'APP_CREDIT_CARD'];
const atStore = ['LOCAL_CREDIT_CARD', 'LOCAL_DEBIT_CARD', 'LOCAL_MONEY', 'LOCAL_PIX', 'LOCAL_MEAL_TICKET'];
const brands = ['visa', 'mastercard', 'elo'];
const notes = ['Sem cebola, por favor', 'Bem quente', 'Pode caprichar no molho', 'Talheres para dois'];
const streets = ['Rua das Palmeiras', 'Rua do Mercado', 'Avenida dos Ipês', 'Travessa da Fonte'];
/**
 * The keys double as the test for a refused order: `status in refusals` decides on `endedAt`, a
 * reason and the payment status, so a status added here changes all three.
 */
const refusals = {
  CANCELED_BY_ESTABLISHMENT: ['PRODUCT_UNAVAILABLE', 'SUSPECT_ORDER', 'CLIENT_NOT_FOUND'],
  CANCELED_BY_CUSTOMER: ['ORDER_MISTAKE', 'DELAYED_ORDER'],
};

/** A make-believe customer orders. */
export function placeOrder(world: World, wish: Wish): Purchase {
  const { random } = world;
  const at = wish.at ?? world.clock.now();
  const customer = wish.customer ?? random.pick(world.use(Customers).customers.all());
  // The first store stands for the whole purchase: its place and its tables are the ones used,
  // even when several stores take part.
  const store = world.use(Stores).stores.get(wish.storeIds[0] ?? 0);
  const tables = world.use(StoreTables).of(store.id);
  const how = wish.how ?? random.pick(tables.length > 0 ? ['TABLE', 'TABLE', ...elsewhere] : elsewhere);
  // Ends up as false when the order is not for a table, which is why the later spreads test
  // `table` for truth.
  const table = wish.tableId === undefined ? how === 'TABLE' && random.pick(tables) : tableWithId(tables, wish.tableId);
  const pickupOption = table || how === 'TABLE' ? undefined : how;
  // Deliveries can be paid online or at the door by cash or credit card; all other orders draw
  // from the methods taken at the store.
  const methods = pickupOption === 'DELIVERY' ? [...online, 'LOCAL_MONEY', 'LOCAL_CREDIT_CARD'] : atStore;
  const paymentMethod = wish.paymentMethod ?? random.pick(methods);

  const parts = wish.storeIds.map((storeId): NewPurchase['parts'][number] => {
    // Throws when a store has nothing to sell this way, so one such store keeps the whole purchase
    // from being received.
    const products = soldBy(world, storeId, pickupOption);
    // The set drops repeated picks, so a part may hold fewer items than the cut below allows, down
    // to a single one when all four draws agree.
    const chosen = new Set(Array.from({ length: 4 }, () => random.pick(products)));
    const items = [...chosen].slice(0, random.whole(2, 3)).map((product) => itemOf(world, product));
    // The sum before any discount. For cash, it and the fee are rounded up to the next multiple of
    // 50: items of 54 with a fee of 8 make 62, so the customer wants change for 100.
    const price = items.reduce((sum, { total }) => sum + total, 0);
    // A fee of 8.00 is shared among the stores and rounded to cents: two stores get 4.00 each,
    // three get 2.67 each, which adds up to 8.01.
    const deliveryFee = pickupOption === 'DELIVERY' ? Math.round(800 / wish.storeIds.length) / 100 : undefined;
    return {
      storeId,
      status: wish.status,
      items,
      discount: wish.coupon ? 10 : 0,
      deliveryFee,
      paymentMethod,
      paymentStatus: paymentOf(wish, paymentMethod),
      ...(paymentMethod.includes('CARD') && { cardBrand: random.pick(brands) }),
      ...(paymentMethod === 'LOCAL_MONEY' && { changeFor: Math.ceil((price + (deliveryFee ?? 0)) / 50) * 50 }),
      ...(customer.document !== undefined && { userDocument: customer.document }),
      ...(wish.scheduledFor !== undefined && {
        delayToDelivery: world.use(Scheduling).forOrder(storeId, pickupOption)?.delayToDelivery,
      }),
      ...(['DELIVERED', 'RATED'].includes(wish.status) && { endedAt: at + random.whole(25, 45) * 60_000 }),
      ...(wish.status in refusals && {
        endedAt: at + random.whole(3, 15) * 60_000,
        rejectReason: { reason: random.pick(refusals[wish.status as keyof typeof refusals]) },
      }),
    };
  });

  // A pre-sale gets no `time`, and a reservation gets the hour and minute cut out of the ISO text,
  // such as 18:30.
  return world.use(Orders).receive({
    placeId: store.placeId,
    orderedAt: at,
    customer,
    ...(table && { table }),
    pickupOption,
    ...(pickupOption === 'DELIVERY' && { deliveryAddress: address(world) }),
    ...(pickupOption === 'DRIVE_IN' && { deliveryAddress: { car: 'Hatch prata', description: 'Placa TAV1A23' } }),
    ...(wish.coupon && { couponCode: 'BEMVINDO10' }),
    ...(wish.scheduledFor !== undefined && {
      reservation: {
        type: wish.preSale ? 'PRE_SALE' : 'RESERVE',
        date: dayOf(wish.scheduledFor),
        ...(!wish.preSale && { time: iso(wish.scheduledFor).slice(11, 16) }),
      },
    }),
    parts,
  });
}

/**
 * Refuses an id that belongs to another store's table, because only the tables of the first store
 * are searched.
 */
function tableWithId(tables: StoreTable[], id: number): StoreTable {
  const table = tables.find((candidate) => candidate.id === id);
  if (!table) throw refused('Esta loja não tem essa mesa.');
  return table;
}

type NewItem = NewPurchase['parts'][number]['items'][number];

function soldBy(world: World, storeId: number, pickupOption: PickupOption | undefined): Product[] {
  const menu = world.use(Menu);
  // An active product in an inactive category is not for sale, so the categories are filtered
  // first.
  const categories = new Set(menu.categoriesOf(storeId).flatMap(({ id, status }) => (status === 'ACTIVE' ? id : [])));
  // Table orders, FOR_HERE and DRIVE_IN all fall through to `localOrder`.
  const channel = pickupOption === 'DELIVERY' ? 'delivery' : pickupOption === 'TO_GO' ? 'takeaway' : 'localOrder';
  // Only a quota of exactly 0 counts as sold out; a product without a quota passes. Any
  // `startSale` keeps a product out, whatever its value.
  const products = menu.products.filter(
    (product) =>
      categories.has(product.categoryId) &&
      product.status === 'ACTIVE' &&
      product[channel] &&
      product.quota !== 0 &&
      product.startSale === undefined,
  );
  if (products.length === 0) throw refused('Esta loja não tem nada à venda.');
  return products;
}

function itemOf(world: World, product: Product): NewItem {
  const { random } = world;
  const menu = world.use(Menu);
  const quantity = random.pick([1, 1, 1, 1, 2]);
  let price = product.mainPrice;
  const complements: NewItem['complements'] = [];
  // Each complement adds its options to the price of one unit, so the quantity later multiplies
  // them too.
  for (const { id, name, min, chargeOption } of menu.complementsOf(product.id)) {
    const offered = menu.optionsOf(id).filter(({ status }) => status === 'ACTIVE');
    const start = random.whole(0, Math.max(0, offered.length - 1));
    // Starts at a random option and wraps round: from a, b, c with start 2 and `min` 2 it takes c
    // and a. With a `min` of 0 it takes one option or none.
    const chosen = [...offered.slice(start), ...offered].slice(0, min || random.whole(0, 1));
    // Must come before the pricing, since `reduce` without a start value throws on an empty list
    // and `Math.max` would give -Infinity.
    if (chosen.length === 0) continue;
    const prices = chosen.map((option) => option.price);
    // Options at 3 and 5 add 5 under HIGHEST_VALUE and 8 under any other charge option.
    price += chargeOption === chargeOptions.HIGHEST_VALUE ? Math.max(...prices) : prices.reduce((a, b) => a + b);
    complements.push({ name, complementOptions: chosen.map((option) => ({ name: option.name, quantity: 1 })) });
  }
  return {
    productId: product.id,
    productName: product.name,
    quantity,
    total: Math.round(price * quantity * 100) / 100,
    ...(random.next() < 0.15 && { note: random.pick(notes) }),
    complements,
  };
}

/**
 * The order of the checks matters: `unpaid` has to be tested before the delivered statuses, or a
 * delivered order would come out as PAID.
 */
function paymentOf({ status, unpaid }: Wish, method: string): PaymentStatus {
  if (status === 'WAITING_PAYMENT' || unpaid) return 'PENDING';
  if (status === 'NON_PAYMENT') return 'CANCELLED';
  // Money already taken online goes back, while a payment due at the store is merely dropped.
  if (status in refusals) return online.includes(method) ? 'REVERSED' : 'CANCELLED';
  return status === 'DELIVERED' || status === 'RATED' || online.includes(method) ? 'PAID' : 'PENDING';
}

/**
 * Spreads the coordinates at most 0.009 degrees around one point, whatever street is drawn.
 */
function address({ random }: World): Record<string, string | number> {
  return {
    street: random.pick(streets),
    number: String(random.whole(10, 990)),
    complement: random.pick(['Casa', 'Apto 12', 'Apto 84', 'Fundos']),
    neighborhood: 'Centro',
    city: 'São Paulo',
    state: 'SP',
    zipCode: '01001000',
    lat: -23.55 + random.whole(-90, 90) / 10_000,
    lon: -46.63 + random.whole(-90, 90) / 10_000,
  };
}
