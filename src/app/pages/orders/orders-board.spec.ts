/*
 * Runs OrdersBoard on a fake clock against a fake order service and bell, then checks
 * isLastOpenItem on its own. Tests reassign the variables behind the service between refreshes, to
 * change the answer, hold it back or make it fail, and then read the board's lists and the bell.
 * The state is reset before each test, and the clock is set there too, so dates must be made
 * inside a test.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Authority } from '../../core/model/authority';
import { NetworkStatus } from '../../core/platform/network-status';
import { UserService } from '../../core/session/user.service';
import { Order } from '../../services/order/order';
import { OrderStatus } from '../../services/order/order-status';
import { OrderService } from '../../services/order/order.service';
import { isLastOpenItem } from './last-open-item';
import { OrdersBoard } from './orders-board';

const MINUTE = 60_000;
/**
 * Counts back from the faked clock, so the same call gives another date once a test has moved the
 * time.
 */
const ago = (minutes: number): string => new Date(Date.now() - minutes * MINUTE).toISOString();
const order = (id: number, status: string, more: object = {}): Order => new Order({ id, status, orderDate: ago(5), ...more });
/**
 * Passes undefined through, which keeps a list that is not loaded apart from an empty one.
 */
const ids = (orders: readonly Order[] | undefined) => orders?.map(({ id }) => id);

type Workplace = 'store' | 'place' | 'deliveryman';

describe('OrdersBoard', () => {
  let open: Order[];
  // Counts requests for open orders, failed ones included; requests for ended orders are not
  // counted.
  let reads: number;
  /** While set, the open orders answer when a test lets them. */
  let held: ((orders: Order[]) => void)[] | undefined;
  let fails: boolean;
  let ended: Order[];
  // Logs single rings and rests. The continuous ring shows in bell.ringing instead.
  let rung: string[];

  const service: Partial<OrderService> = {
    getOrders: async (_store, _place, pending, page = 1) => {
      if (!pending) {
        // Pages hold 20 orders and start at 1, so page 2 is the slice from 20 to 40.
        return ended.slice((page - 1) * 20, page * 20);
      }
      reads++;
      if (fails) {
        throw new Error('down');
      }
      // Waiting answers are stored in the order of the requests, so held[0] belongs to the first
      // request made after held was set.
      return held ? new Promise((resolve) => held?.push(resolve)) : [...open];
    },
  };
  const bell = {
    ringing: false,
    ring() {
      this.ringing = true;
    },
    ringOnce: () => rung.push('once'),
    rest() {
      rung.push('rest');
      this.ringing = false;
    },
  };

  // Selects either a store or a place, never both. The board injects its services in field
  // initialisers, so it has to be made within an injection context; errors it reports are ignored
  // here.
  function make(workplace: Workplace = 'store'): OrdersBoard {
    const authority = workplace === 'deliveryman' ? Authority.DELIVERYMAN : Authority.MANAGER;
    const users = {
      estabSelected: signal(workplace === 'place' ? undefined : { id: 101, authority }),
      placeSelected: signal(workplace === 'place' ? { id: 11, authority } : undefined),
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: UserService, useValue: users },
        { provide: OrderService, useValue: service },
        { provide: NetworkStatus, useValue: { online: signal(true) } },
      ],
    });
    return TestBed.runInInjectionContext(() => new OrdersBoard(bell, () => undefined));
  }

  beforeEach(() => {
    // 6 March 2026, 20:00 local time. The reservation cases further down are measured against this
    // moment.
    vi.useFakeTimers({ now: new Date(2026, 2, 6, 20) });
    open = [];
    ended = [];
    reads = 0;
    held = undefined;
    fails = false;
    rung = [];
    bell.ringing = false;
  });
  afterEach(() => vi.useRealTimers());

  it('sorts the open orders by what is to be done', async () => {
    // The index becomes the id, so the expected lists can be read off this line. The unknown
    // status, id 6, must not turn up in any list.
    const statuses = ['FINISHED', 'IN_QUEUE', 'PARTIAL_DELIVERED', 'RESERVED', 'IN_PRODUCTION', 'IN_QUEUE', 'SOMETHING_NEW'];
    open = statuses.map((status, index) => order(index, status));
    const board = make();
    expect(board.queuedOrders()).toBeUndefined();
    await board.refreshOrders();
    const lists = [board.queuedOrders(), board.productionOrders(), board.pendingDeliveryOrders(), board.reservedOrders()];
    expect(lists.map(ids)).toEqual([[1, 5], [2, 4], [0], [3]]);
  });

  it('rings from the refresh that brings an order until the queue is empty, also through failures', async () => {
    const board = make();
    await board.refreshOrders();
    expect(bell.ringing).toBe(false);
    open = [order(1, 'IN_QUEUE')];
    // One minute is the board's refresh interval, so the timer alone fetches the new order.
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(bell.ringing).toBe(true);
    fails = true;
    await vi.advanceTimersByTimeAsync(MINUTE);
    // A failed refresh keeps the last known orders, and with them the reason to ring.
    expect(ids(board.queuedOrders())).toEqual([1]);
    fails = false;
    open = [order(1, 'IN_PRODUCTION')];
    await board.updateOrderStatus(order(1, 'IN_QUEUE'), 'START');
    expect(bell.ringing).toBe(false);
  });

  it('rings without a pause while a store of the place has not accepted its part', async () => {
    // The order itself is already in production; the queued part 7 is the sole reason to ring.
    const parts = (status: string) => ({
      subOrders: [
        { id: 7, status },
        { id: 8, status: 'IN_PRODUCTION' },
      ],
    });
    open = [order(1, 'IN_PRODUCTION', parts('IN_QUEUE'))];
    const board = make('place');
    const heard: boolean[] = [];
    for (let check = 0; check < 3; check++) {
      await board.getOpenOrders();
      heard.push(bell.ringing);
    }
    open = [order(1, 'IN_PRODUCTION', parts('IN_PRODUCTION'))];
    await board.getOpenOrders();
    expect([...heard, bell.ringing]).toEqual([true, true, true, false]);
  });

  it('rings a deliveryman once for each delivery that gets ready', async () => {
    const ready = (id: number, pickupOption: string) => order(id, 'FINISHED', { pickupOption });
    const board = make('deliveryman');
    // Order 2 is picked up at the counter and does not concern a deliveryman. In the third round
    // order 4 replaces order 1, so two deliveries are ready as before: comparing counts would miss
    // it, comparing ids does not.
    const rounds = [
      [ready(1, 'DELIVERY'), ready(2, 'TO_GO'), ready(3, 'DRIVE_IN'), order(9, 'IN_QUEUE')],
      [ready(1, 'DELIVERY'), ready(2, 'TO_GO'), ready(3, 'DRIVE_IN')],
      // one was delivered by somebody else while the next got ready
      [ready(3, 'DRIVE_IN'), ready(4, 'DELIVERY')],
      [ready(3, 'DRIVE_IN')],
      // a bell that the browser kept silent has nothing left to ring for
      [],
    ];
    const heard = [];
    // The loop assigns the shared variable open, so each round becomes the service's next answer.
    for (open of rounds) {
      await board.refreshOrders();
      // Emptying the log while reading it keeps the rounds apart.
      heard.push(rung.splice(0).join());
    }
    expect(heard).toEqual(['once', '', 'once', '', 'rest']);
    expect(bell.ringing).toBe(false);
  });

  it('drops an answer that was under way when an order was accepted', async () => {
    open = [order(1, 'IN_QUEUE'), order(2, 'IN_QUEUE')];
    const board = make();
    await board.refreshOrders();
    held = [];
    // This request goes out before the order is accepted, and its answer, which still has order 1
    // in the queue, is released after that.
    const slow = board.getOpenOrders();
    const stale = open;
    open = [order(1, 'IN_PRODUCTION'), order(2, 'IN_QUEUE')];
    const moved = board.updateOrderStatus(stale[0], 'START');
    await vi.advanceTimersByTimeAsync(0);
    held[0](stale);
    await slow;
    // The late answer must not put order 1 back into the queue, where staff could accept it a
    // second time.
    expect([ids(board.queuedOrders()), ids(board.productionOrders())]).toEqual([[2], [1]]);
    held[1](open);
    await moved;
    expect([ids(board.queuedOrders()), ids(board.productionOrders())]).toEqual([[2], [1]]);
  });

  it('moves orders by their change and never holds one twice', async () => {
    open = [order(1, 'IN_PRODUCTION'), order(2, 'FINISHED'), order(3, 'IN_QUEUE')];
    const board = make();
    await board.refreshOrders();
    // From here on no answer arrives, so the lists show what the board moved by itself. The calls
    // are not awaited: each move is made before the method first waits.
    held = [];
    const before = open;
    open = [order(1, 'FINISHED'), order(2, 'DELIVERED'), order(3, 'CANCELED_BY_ESTABLISHMENT')];
    void board.updateOrderStatus(before[0], 'FINISHED');
    // Repeating the change must not list order 1 twice, which holds because the board removes the
    // id before adding the changed order.
    void board.updateOrderStatus(before[0], 'FINISHED');
    void board.updateOrderStatus(before[1], 'DELIVERED');
    void board.updateOrderStatus(before[2], 'CANCELED');
    expect([board.queuedOrders(), board.productionOrders(), board.pendingDeliveryOrders()].map(ids)).toEqual([[], [], [1]]);
  });

  it("leaves a store's cancelled part cancelled when the rest is accepted", async () => {
    const subOrders = [
      { id: 7, status: 'IN_QUEUE' },
      { id: 8, status: 'CANCELED_BY_ESTABLISHMENT' },
    ];
    open = [order(1, 'IN_QUEUE', { subOrders })];
    const board = make('place');
    await board.refreshOrders();
    held = [];
    void board.updateOrderStatus(open[0], 'START');
    // Part 7 is behind the new status and moves up with the order, while the cancelled part keeps
    // its own status.
    expect(board.productionOrders()?.[0].subOrders?.map(({ status }) => status?.code)).toEqual([
      'IN_PRODUCTION',
      'CANCELED_BY_ESTABLISHMENT',
    ]);
  });

  it('keeps the records that read as before, until the day changes', async () => {
    vi.setSystemTime(new Date(2026, 2, 6, 23, 58));
    // Fixed once, because calling ago again after the clock has moved would give another date and
    // make unchanged orders look changed.
    const received = { orderDate: ago(5) };
    open = [order(1, 'IN_QUEUE', received), order(2, 'IN_QUEUE', received)];
    const board = make();
    await board.refreshOrders();
    const shown = board.queuedOrders();
    open = [order(1, 'IN_QUEUE', received), order(2, 'IN_QUEUE', { ...received, total: 5 })];
    await vi.advanceTimersByTimeAsync(MINUTE);
    // At 23:59 order 1 reads the same and stays the same object; order 2 now has a total and is
    // replaced.
    expect(board.queuedOrders()?.map((each, index) => each === shown?.[index])).toEqual([true, false]);
    open = [order(1, 'IN_QUEUE', received)];
    // Takes the clock to 00:01. The refresh at midnight sees a new day and reuses no record,
    // though order 1 itself has not changed.
    await vi.advanceTimersByTimeAsync(2 * MINUTE);
    expect(board.queuedOrders()?.[0]).not.toBe(shown?.[0]);
  });

  // The limit is exactly one day: 1439 minutes give no hint, 1440 do. A reservation counts from
  // its own time instead of the order date, so one for 21:00 today is still ahead at 20:00, and
  // one for 20:00 yesterday is just old enough.
  it.each([
    [23 * 60 + 59, 'IN_QUEUE', undefined],
    [24 * 60, 'IN_QUEUE', 'NOVOS'],
    // placed days ago for later today
    [72 * 60, 'IN_QUEUE', undefined, { reservationDate: '2026-03-06', reservationTime: '21:00' }],
    [72 * 60, 'IN_QUEUE', 'NOVOS', { reservationDate: '2026-03-05', reservationTime: '20:00' }],
    [24 * 60, 'IN_PRODUCTION', 'EM PRODUÇÃO'],
    [24 * 60, 'FINISHED', 'ENTREGA PENDENTE'],
  ])('minds an order of %i minutes in %s', async (minutes, status, hint, orderReservation?: object) => {
    open = [order(1, status, { orderDate: ago(minutes), orderReservation })];
    const board = make();
    await board.getOpenOrders();
    // The bold words tell the hints apart; without a hint the result is undefined.
    expect(board.pendingOrdersHint()?.html.match(/<b>(.*?)<\/b>/)?.[1]).toBe(hint);
  });

  it('asks and rings no more once its page is gone', async () => {
    held = [];
    const board = make();
    const loading = board.refreshOrders();
    // Destroys the injector, and with it the board's DestroyRef, while the first request is still
    // waiting.
    TestBed.resetTestingModule();
    held[0]([order(1, 'IN_QUEUE')]);
    await loading;
    await board.updateOrderStatus(order(1, 'IN_QUEUE'), 'START');
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    // The one read is the request from before. The late answer rings nothing, and neither the
    // status change nor ten minutes of timer ask again.
    expect([reads, bell.ringing]).toEqual([1, false]);
  });
});

describe('isLastOpenItem', () => {
  // Each inner list is one store's items. Work left in the same store or in another one makes the
  // result false; finished and cancelled items do not count as open.
  it.each([
    [[['FINISHED', 'IN_PRODUCTION']], true],
    [[['IN_PRODUCTION', 'IN_PRODUCTION']], false],
    [[['IN_PRODUCTION'], ['IN_QUEUE']], false],
    [[['IN_PRODUCTION'], ['FINISHED', 'FINISHED'], ['CANCELED_BY_CUSTOMER']], true],
  ])('with items %j (the last of the first store is ticked): %s', (stores, expected) => {
    // Ids run 0, 1 for the first store and 10, 11 for the second, so no two items share one.
    const subOrders = stores.map((items, part) => ({
      orderItems: items.map((status, index) => ({ id: part * 10 + index, status })),
    }));
    const whole = new Order({ subOrders });
    const ticked = whole.subOrders?.[0].orderItems?.at(-1);
    // Makes sure that the case ticks an item in production, and that it exists, which the cast
    // below relies on.
    expect(ticked?.status).toBe(OrderStatus.IN_PRODUCTION);
    expect(isLastOpenItem(whole, ticked as NonNullable<typeof ticked>)).toBe(expected);
  });
});
