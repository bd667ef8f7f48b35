/*
 * Holds the purchases and guards how their parts move between statuses. Callers fetch an `Order`,
 * a view of a whole purchase or of one store's part, and pass it to `move` or `cancel`, which
 * write to the shared parts in place. Changes asked for by staff or customers are checked first,
 * then recorded through `beforeChange`, and only then written. That order keeps a refused change
 * from leaving traces and lets `read` show the earlier copy for `settleMs`.
 */
import { refused } from '../../http/answers.ts';
import type { Owner } from '../../world/accounts.ts';
import { Table } from '../../world/table.ts';
import type { World } from '../../world/world.ts';
import type { StoreTable } from '../tables.ts';
import {
  isCancelled,
  isOwed,
  Order,
  rank,
  type Cancelled,
  type Item,
  type OrderStatus,
  type Part,
  type Purchase,
} from './order.ts';

/**
 * Leaves out what `receive` assigns itself: the ids, the order numbers and the status of the
 * items.
 */
export type NewPurchase = Omit<Purchase, 'id' | 'orderNumber' | 'parts' | 'reservation'> & {
  reservation?: Omit<NonNullable<Purchase['reservation']>, 'id'>;
  parts: (Omit<Part, 'id' | 'orderNumber' | 'items'> & { items: Omit<Item, 'id' | 'status'>[] })[];
};

/** From where each status can be reached. */
const steps = {
  NON_PAYMENT: ['WAITING_PAYMENT'],
  RESERVED: ['WAITING_PAYMENT'],
  IN_QUEUE: ['WAITING_PAYMENT', 'RESERVED'],
  IN_PRODUCTION: ['RESERVED', 'IN_QUEUE'],
  FINISHED: ['IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED'],
  DELIVERED: ['IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED', 'FINISHED'],
  RATED: ['DELIVERED'],
} as const satisfies Partial<Record<OrderStatus, OrderStatus[]>>;
/**
 * The statuses that `move` accepts as a target. Cancelling is not among them and goes through
 * `cancel`.
 */
export type Step = keyof typeof steps;

/**
 * What `cancel` can end and `changeTable` takes along. WAITING_PAYMENT is absent, so an order
 * awaiting payment is refused by `cancel` and leaves that status through `move`.
 */
const open: OrderStatus[] = ['RESERVED', 'IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED', 'FINISHED'];
const outdated = (): Error => refused('A situação deste pedido mudou e não permite mais esta ação. Atualize a lista.');

export class Orders {
  /** How long readers go on seeing an order as it was before a change. */
  settleMs = 0;
  private readonly purchases = new Table<Purchase>(30_001);
  private readonly numbers = new Map<string, number>();
  /**
   * Copies from before each change, oldest first; `read` depends on that order. `until` is in real
   * time from `performance.now()`, not in the time of the world's clock.
   */
  private settling: { purchase: Purchase; until: number }[] = [];
  private nextPartId = 9001;
  private nextItemId = 50_001;
  private nextReservationId = 70_001;
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /**
   * Numbers the purchase for its place and each part for its store, so one purchase carries
   * several order numbers. Without a place its own number is 0. Items start with the status of
   * their part.
   */
  receive({ parts, reservation, ...details }: NewPurchase): Purchase {
    return this.purchases.add({
      ...details,
      ...(reservation && { reservation: { ...reservation, id: this.nextReservationId++ } }),
      orderNumber: details.placeId === undefined ? 0 : this.nextNumber(`place ${details.placeId}`),
      parts: parts.map((part) => ({
        ...part,
        id: this.nextPartId++,
        orderNumber: this.nextNumber(`store ${part.storeId}`),
        items: part.items.map((item) => ({ ...item, id: this.nextItemId++, status: part.status })),
      })),
    });
  }

  /** Every purchase, as readers see it. */
  read(): Purchase[] {
    const now = performance.now();
    this.settling = this.settling.filter(({ until }) => until > now);
    if (this.settling.length === 0) return this.purchases.all();
    // A Map keeps the last value set for a key, so reversing makes the oldest unexpired copy win.
    // With `settleMs` 1000 and changes at 0 and 400, readers see the original until 1000, the
    // result of the first change until 1400, and then the current state.
    const earlier = new Map(this.settling.toReversed().map(({ purchase }) => [purchase.id, purchase]));
    return this.purchases.all().map((purchase) => earlier.get(purchase.id) ?? purchase);
  }

  /** The orders of a store or place, oldest first. */
  of(owner: Owner): Order[] {
    // To a place a purchase is one order, however many stores took part. To a store it is only the
    // part with its `storeId`.
    if ('place' in owner) {
      return this.read().flatMap((purchase) => (purchase.placeId === owner.place ? new Order(purchase) : []));
    }
    return this.read().flatMap((purchase) =>
      purchase.parts.flatMap((part) => (part.storeId === owner.store ? new Order(purchase, part) : [])),
    );
  }

  /** The order that a store or a place knows by this id. */
  find(id: number, purchases = this.purchases.all()): Order | undefined {
    // Ids of purchases and parts are searched together, so the two number ranges must not meet.
    for (const purchase of purchases) {
      if (purchase.id === id) return new Order(purchase);
      const part = purchase.parts.find((candidate) => candidate.id === id);
      if (part) return new Order(purchase, part);
    }
    return undefined;
  }

  get(id: number): Order {
    const order = this.find(id);
    if (!order) throw refused('Pedido não encontrado.');
    return order;
  }

  scheduled(reservationId: number): Purchase {
    const purchase = this.purchases.find(({ reservation }) => reservation?.id === reservationId);
    if (!purchase) throw refused('Pedido não encontrado.');
    return purchase;
  }

  withItem(itemId: number): Order | undefined {
    for (const purchase of this.purchases.all()) {
      const part = purchase.parts.find(({ items }) => items.some(({ id }) => id === itemId));
      if (part) return new Order(purchase, part);
    }
    return undefined;
  }

  /** Takes an order to a status and yields the parts that moved: none when it was there already. */
  move(order: Order, to: Step): Part[] {
    const going = order.parts.filter((part) => !isCancelled(part));
    const from: readonly OrderStatus[] = steps[to];
    const moving = going.filter(({ status }) => from.includes(status));
    // Repeating a request is harmless: an order that already has the status returns no parts
    // instead of an error.
    if (moving.length === 0 && order.status === to) return [];
    // A store may finish its own part straight from the queue, but a place may not finish on
    // behalf of stores that have yet to accept.
    if (to === 'FINISHED' && !order.part && going.some(({ status }) => status === 'IN_QUEUE')) {
      throw refused('Existem lojas que ainda não aceitaram este pedido.');
    }
    // Parts already at the target or beyond it are left alone, but one that is behind and cannot
    // make the step blocks the whole move. For DELIVERED, a FINISHED part beside a RESERVED one is
    // refused, since RESERVED ranks lower and is no valid start.
    const leftBehind = going.some((part) => !moving.includes(part) && rank(part.status) < rank(to));
    if (moving.length === 0 || leftBehind) throw outdated();

    this.beforeChange(order.purchase);
    const { reservation } = order.purchase;
    // Must run before `enter`, which overwrites the RESERVED status tested here.
    if (reservation?.type === 'PRE_SALE' && moving.some(({ status }) => status === 'RESERVED')) {
      reservation.startedAt = this.world.clock.now();
    }
    for (const part of moving) this.enter(part, to);
    return moving;
  }

  /** Cancels what is still open of an order. */
  cancel(order: Order, by: Cancelled, rejectReason: Part['rejectReason']): void {
    const leaving = order.parts.filter(({ status }) => open.includes(status));
    if (leaving.length === 0) {
      // Cancelling again by the same side passes silently. An order that ended in another way is
      // refused as outdated.
      if (order.status === by) return;
      throw outdated();
    }
    this.beforeChange(order.purchase);
    for (const part of leaving) {
      this.enter(part, by);
      part.rejectReason = rejectReason;
      // Nothing was collected for a pending part, so its payment is dropped and not reversed.
      if (part.paymentStatus === 'PENDING') part.paymentStatus = 'CANCELLED';
      // Money taken at the store is handed back there.
      else if (!part.paymentMethod.startsWith('LOCAL_')) part.paymentStatus = 'REVERSED';
    }
  }

  /** Ticks an item done or not done. The last one done makes its store's part ready. */
  setItem(itemId: number, status: 'IN_PRODUCTION' | 'FINISHED'): void {
    const order = this.withItem(itemId);
    const item = order?.part?.items.find(({ id }) => id === itemId);
    if (!order?.part || !item) throw refused('Item não encontrado.');
    if (item.status === status) return;
    // Items can be ticked only while their part is in production. Once the last tick has made the
    // part FINISHED, returning an item is refused.
    if (order.part.status !== 'IN_PRODUCTION') throw outdated();
    this.beforeChange(order.purchase);
    item.status = status;
    // Setting the status directly is enough here: all items are FINISHED already, and `enter`
    // fills `endedAt` only from DELIVERED on.
    if (order.part.items.every((each) => each.status === 'FINISHED')) order.part.status = 'FINISHED';
  }

  /** Notes that a customer paid these orders at the store: all of them or none. */
  payAtStore(storeId: number, ids: number[], paymentMethod: string, userDocument: string | undefined): void {
    // The Set counts a repeated id once, and `get` throws for an unknown one before anything is
    // changed.
    const orders = [...new Set(ids)].map((id) => this.get(id));
    // The id of a whole purchase gives an order without a `part`, so only ids of this store's
    // parts are payable.
    const payable = (order: Order): boolean => order.part?.storeId === storeId && isOwed(order);
    if (orders.length === 0 || !orders.every(payable)) {
      throw refused('Há pedidos já pagos ou cancelados nesta conta. Atualize a lista e confira o total.');
    }
    for (const { purchase, parts } of orders) {
      this.beforeChange(purchase);
      for (const part of parts) {
        // Card brand and change belong to the payment method being replaced, so they are cleared
        // with it. An earlier document stays unless a new one is given.
        Object.assign(part, { paymentMethod, paymentStatus: 'PAID', cardBrand: undefined, changeFor: undefined });
        part.userDocument = userDocument ?? part.userDocument;
      }
    }
  }

  /** Moves what is open or unpaid at one table to another. */
  changeTable(from: StoreTable, to: StoreTable): void {
    for (const purchase of this.purchases.all()) {
      const order = new Order(purchase);
      // `isOwed` adds orders that are no longer open but still unpaid, such as a DELIVERED one.
      // The table belongs to the purchase, so the parts of all its stores move together.
      if (purchase.table?.id !== from.id || !(open.includes(order.status) || isOwed(order))) continue;
      this.beforeChange(purchase);
      purchase.table = to;
    }
  }

  /** Puts scheduled orders into the queue when it is time to begin. */
  queueDue(startsAt: (purchase: Purchase, part: Part) => number): void {
    for (const purchase of this.purchases.all()) {
      // A PRE_SALE has no time at which it falls due here; it waits until somebody starts it.
      if (purchase.reservation?.type !== 'RESERVE') continue;
      // Each part is tested by itself, since `startsAt` may give the stores of one purchase
      // different times.
      for (const part of purchase.parts) {
        if (part.status === 'RESERVED' && startsAt(purchase, part) <= this.world.clock.now()) {
          this.enter(part, 'IN_QUEUE');
        }
      }
    }
  }

  /**
   * Gives all items the status of the part, replacing single ticks. `??=` keeps the first end
   * time, so a rating after delivery does not shift it.
   */
  private enter(part: Part, status: OrderStatus): void {
    part.status = status;
    for (const item of part.items) item.status = status;
    if (rank(status) >= rank('DELIVERED')) part.endedAt ??= this.world.clock.now();
  }

  /**
   * Has to be called before the first write. The copy must be deep, because parts and items are
   * changed in place and a shallow copy would show the change at once.
   */
  private beforeChange(purchase: Purchase): void {
    if (this.settleMs === 0) return;
    this.settling.push({ purchase: structuredClone(purchase), until: performance.now() + this.settleMs });
  }

  /**
   * Counts from 1 for each owner. The key includes the kind, so 'place 7' and 'store 7' have
   * separate counts.
   */
  private nextNumber(owner: string): number {
    const number = (this.numbers.get(owner) ?? 0) + 1;
    this.numbers.set(owner, number);
    return number;
  }
}
