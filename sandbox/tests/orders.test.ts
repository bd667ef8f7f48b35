/*
 * Exercises orders over HTTP: their steps, items, bills, split purchases, schedules, ratings and
 * scheduling settings. Orders mostly come in through the `advance` control, as if a customer had
 * placed them; staff accounts then act on them through the API, and `read` fetches the result.
 * Most refusals are checked twice, by their status and by what is stored afterwards. Each test
 * starts from a reset, which also separates the clock and delay settings that some of them change.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { NOW, startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

type Api = Awaited<ReturnType<typeof api.as>>;
/**
 * An order contains orders of the same shape, one for each store involved. Items are read from
 * `subOrders`, even when the purchase concerns a single store.
 */
interface Order {
  id: number;
  orderNumber: number;
  status: string;
  paymentStatus: string;
  paymentMethod: string;
  userId: number;
  total: number;
  orderEndDate?: string;
  table?: { id: number };
  place?: object;
  orderReservation?: { id: number; startedAt?: string };
  subOrders: Order[];
  ordersGroupCounter?: number;
  orderItems: { id: number; status: string; productId: number; productRate?: number }[];
}

/**
 * Insists on 200 before the cast, so that a refusal fails here with its body and not later on a
 * missing array method.
 */
const list = <T = Order>({ status, body }: Reply): T[] => {
  assert.equal(status, 200, JSON.stringify(body));
  return body as unknown as T[];
};
/**
 * The filter takes the id of a store's order or, for the place's account, that of the whole
 * purchase.
 */
const read = async (as: Api, id: number): Promise<Order> => {
  const [order] = list(await as('GET', `v2/protected/orders?orderId=${id}`));
  assert.ok(order);
  return order;
};
/**
 * Makes a customer's order appear; `details` refine it. With `storeIds: '103,104'` one purchase
 * arrives with two orders, their ids in the sequence of the stores. With a single store, use just
 * the first id.
 */
const arrive = async (details: object = {}): Promise<{ purchaseId: number; orderIds: [number, number] }> => {
  const reply = await api.control('advance', { entity: 'order', event: 'arrive', ...details });
  assert.equal(reply.status, 200, JSON.stringify(reply.body));
  return reply.body as never;
};
/**
 * Applies an event to an order through the control path, without any staff account: a payment, a
 * rating or a cancellation from the customer's side.
 */
const act = (id: number, event: string, details = {}): Promise<Reply> =>
  api.control('advance', { entity: 'order', id, event, ...details });
const move = (as: Api, orderId: number, status: string, more = {}): Promise<Reply> =>
  as('POST', 'v2/protected/orders/updateStatus', { orderId, status, isGroup: true, ...more });
/**
 * Cancelling has its own endpoint with a reason and a note, which is why the table of steps below
 * treats it apart from `move`.
 */
const cancel = (as: Api, orderId: number): Promise<Reply> =>
  as('POST', 'v3/protected/orders/cancel', { orderId, reason: 'OTHER', note: 'Fim do estoque' });

test('an order moves only along the allowed steps, and a refused one changes nothing', async () => {
  const kitchen = await api.as('cozinha');
  // The steps that must succeed from each status; the others must fail. Eleven statuses with four
  // steps each give 44 cases. Some statuses list themselves, such as DELIVERED, so repeating that
  // call is accepted.
  const allowed: Record<string, string[]> = {
    WAITING_PAYMENT: [],
    RESERVED: ['IN_PRODUCTION', 'CANCEL'],
    IN_QUEUE: ['IN_PRODUCTION', 'FINISHED', 'DELIVERED', 'CANCEL'],
    IN_PRODUCTION: ['IN_PRODUCTION', 'FINISHED', 'DELIVERED', 'CANCEL'],
    PARTIAL_DELIVERED: ['FINISHED', 'DELIVERED', 'CANCEL'],
    FINISHED: ['FINISHED', 'DELIVERED', 'CANCEL'],
    DELIVERED: ['DELIVERED'],
    RATED: [],
    CANCELED_BY_CUSTOMER: [],
    CANCELED_BY_ESTABLISHMENT: ['CANCEL'],
    NON_PAYMENT: [],
  };
  for (const [status, steps] of Object.entries(allowed)) {
    for (const step of ['IN_PRODUCTION', 'FINISHED', 'DELIVERED', 'CANCEL']) {
      // Each case gets a new order, because an allowed step would spoil the starting status for
      // the next.
      const { orderIds } = await arrive({ status });
      const before = await read(kitchen, orderIds[0]);
      const reply = step === 'CANCEL' ? await cancel(kitchen, orderIds[0]) : await move(kitchen, orderIds[0], step);
      const after = await read(kitchen, orderIds[0]);
      const name = `${status} → ${step}`;
      if (steps.includes(step)) {
        assert.equal(reply.status, 200, name);
        assert.equal(after.status, step === 'CANCEL' ? 'CANCELED_BY_ESTABLISHMENT' : step, name);
        // The items have to follow their order, also into cancellation.
        assert.ok(
          after.subOrders[0]?.orderItems.every((item) => item.status === after.status),
          name,
        );
      } else {
        assert.equal(reply.status, 412, name);
        // Compares the whole order, so a refusal that had already touched an item or the payment
        // would show.
        assert.deepEqual(after, before, name);
      }
    }
  }
});

test('items are ticked one by one; the last one makes the order ready', async () => {
  const kitchen = await api.as('cozinha');
  const { orderIds } = await arrive();
  const items = async () => (await read(kitchen, orderIds[0])).subOrders[0]?.orderItems ?? [];
  const [first, ...others] = await items();
  const finish = (id: number | undefined) => kitchen('POST', `v1/protected/orders/item/finish/${id}`, {});
  assert.equal((await finish(first?.id)).status, 412, 'not accepted yet');

  await move(kitchen, orderIds[0], 'IN_PRODUCTION');
  await finish(first?.id);
  // Accepting the order took all its items into production; finishing one must leave the others
  // there.
  assert.deepEqual(
    (await items()).map(({ status }) => status),
    ['FINISHED', ...others.map(() => 'IN_PRODUCTION')],
  );
  // Reopens the first item. Otherwise finishing the last of the others would complete the order,
  // and the check after the loop would have nothing to show.
  await kitchen('POST', `v1/protected/orders/item/returnStatusTo/${first?.id}/IN_PRODUCTION`, {});
  for (const { id } of others) await finish(id);
  assert.equal((await read(kitchen, orderIds[0])).status, 'IN_PRODUCTION', 'the returned item is still open');
  await finish(first?.id);
  assert.equal((await read(kitchen, orderIds[0])).status, 'FINISHED');
});

test('a bill is paid whole or not at all, and never twice', async () => {
  const waiter = await api.as('atendente');
  const [table] = list<{ id: number }>(await waiter('GET', 'v1/protected/tables?establishmentId=101')).slice(-1);
  const customerId = 80010;
  // Same table, same customer, cash: such an order joins the open bill unless its status rules
  // that out. One put in as DELIVERED counts as paid already, hence the entry `paid` below.
  const orderAtTable = async (status: string) =>
    (await arrive({ tableId: table?.id, customerId, paymentMethod: 'LOCAL_MONEY', status })).orderIds[0];
  const [open, ready] = [await orderAtTable('IN_QUEUE'), await orderAtTable('FINISHED')];
  // Four orders that cannot be part of this bill, each for another reason. The key becomes the
  // message of a failing check.
  const others = {
    cancelled: await orderAtTable('CANCELED_BY_CUSTOMER'),
    paid: await orderAtTable('DELIVERED'),
    'unpaid online': (await arrive({ status: 'WAITING_PAYMENT', customerId })).orderIds[0],
    'of another store': (await arrive({ storeIds: '105' })).orderIds[0],
  };
  // The open bills of this one table. After payment the table has to stay listed with an empty
  // array, since `undefined` would fail the last comparison.
  const bills = async () =>
    list<{ table: { id: number }; pendingPayments: object[] }>(
      await waiter('GET', 'v1/protected/tablesPayments?establishmentId=101'),
    ).find((entry) => entry.table.id === table?.id)?.pendingPayments;
  const pending = async () =>
    list(
      await waiter(
        'GET',
        `v2/protected/orders?establishmentId=101&userId=${customerId}&tableId=${table?.id}&paymentStatus=PENDING` +
          '&status=IN_QUEUE,IN_PRODUCTION,PARTIAL_DELIVERED,FINISHED,DELIVERED,RATED&orderByDtDesc=true',
      ),
    );
  const pay = (...ordersId: number[]) =>
    waiter('POST', 'v1/protected/payment/manual', {
      establishmentId: 101,
      paymentMethod: 'LOCAL_PIX',
      ordersId,
      userDocument: '',
    });

  const owed = await pending();
  // Both sides are sorted as text, which is enough to compare the ids whatever order the list has.
  assert.deepEqual(owed.map(({ id }) => id).toSorted(), [open, ready].toSorted());
  const [bill] = (await bills()) as { ordersCount: number; totalPayment: number; orderStatus: string }[];
  // Rounded to cents because sums of fractions drift: 0.1 + 0.2 gives 0.30000000000000004, which
  // becomes 0.3.
  const total = Math.round(owed.reduce((sum, order) => sum + order.total, 0) * 100) / 100;
  assert.deepEqual([bill?.ordersCount, bill?.totalPayment, bill?.orderStatus], [2, total, 'IN_QUEUE']);

  for (const [what, id] of Object.entries(others)) {
    // The wrong order stands between two good ones. Paying one by one would settle `open` before
    // the refusal, and fewer than two would remain pending.
    assert.equal((await pay(open, id, ready)).status, 412, what);
    assert.equal((await pending()).length, 2, what);
  }
  assert.equal((await pay(open, ready)).status, 200);
  assert.equal((await pay(open)).status, 412, 'paid twice');
  assert.deepEqual([await pending(), await bills()], [[], []]);
  const { paymentMethod, paymentStatus, status } = await read(waiter, open);
  // Payment replaces the method chosen at ordering but leaves the order's own status alone: it is
  // still in the queue.
  assert.deepEqual([paymentMethod, paymentStatus, status], ['LOCAL_PIX', 'PAID', 'IN_QUEUE']);
});

test('money follows delivery and cancellation', async () => {
  const waiter = await api.as('atendente');
  // Cash is settled when staff confirm it on delivery, stays owed when they do not, and lapses on
  // cancellation. A payment made in the app is reversed, whether the store or the customer
  // cancels.
  const cases: [method: string, end: (id: number) => Promise<Reply>, paymentStatus: string][] = [
    ['LOCAL_MONEY', (id) => move(waiter, id, 'DELIVERED', { confirmPayment: true }), 'PAID'],
    ['LOCAL_MONEY', (id) => move(waiter, id, 'DELIVERED', { confirmPayment: false }), 'PENDING'],
    ['LOCAL_MONEY', (id) => cancel(waiter, id), 'CANCELLED'],
    ['APP_PIX', (id) => cancel(waiter, id), 'REVERSED'],
    ['APP_PIX', (id) => act(id, 'cancel'), 'REVERSED'],
  ];
  for (const [index, [paymentMethod, end, expected]] of cases.entries()) {
    const { orderIds } = await arrive({ paymentMethod, how: 'DELIVERY' });
    assert.equal((await end(orderIds[0])).status, 200);
    const order = await read(waiter, orderIds[0]);
    assert.equal(order.paymentStatus, expected, `case ${index}`);
    // Delivery and cancellation both end an order, so each case must leave an end date.
    assert.ok(order.orderEndDate);
  }
});

test('a purchase from two stores: each sees its part, the place the whole', async () => {
  const [place, chain] = [await api.as('local'), await api.as('rede')];
  const { purchaseId, orderIds } = await arrive({ storeIds: '103,104' });
  const [first, second] = orderIds;
  const own = await read(chain, first);
  // The store gets its own part alone; the counter of 2 still tells it that the purchase has
  // another one.
  assert.deepEqual([own.subOrders.length, own.ordersGroupCounter, own.place], [1, 2, undefined]);
  // Oldest first, so the purchase just made is the last row.
  const board = list(await place('GET', 'v2/protected/orders?placeId=11&status=IN_QUEUE,IN_PRODUCTION&orderByDtDesc=false'));
  assert.deepEqual(
    board.at(-1)?.subOrders.map(({ id }) => id),
    orderIds,
  );
  const whole = await read(place, purchaseId);
  assert.equal(whole.total, Math.round((own.total + (await read(chain, second)).total) * 100) / 100);

  await move(chain, first, 'IN_PRODUCTION');
  // One store's acceptance is enough to put the whole purchase in production.
  assert.equal((await read(place, purchaseId)).status, 'IN_PRODUCTION');
  assert.equal((await read(chain, second)).status, 'IN_QUEUE', 'accepting concerns the own part alone');
  // A store may take its queued order straight to FINISHED, but the place may not finish a
  // purchase while one part waits for acceptance. The part already accepted must stay as it was.
  assert.equal((await move(place, purchaseId, 'FINISHED')).status, 412, 'a store has not accepted yet');
  assert.equal((await read(chain, first)).status, 'IN_PRODUCTION');

  await cancel(chain, second);
  // With the second part cancelled, status and total rest on the first alone, so the call that was
  // just refused now passes.
  const rest = await read(place, purchaseId);
  assert.deepEqual([rest.status, rest.total], ['IN_PRODUCTION', own.total], 'a cancelled part no longer counts');
  assert.equal((await move(place, purchaseId, 'FINISHED')).status, 200);
  assert.equal((await read(chain, first)).status, 'FINISHED');
});

test('only staff of the store or its place reach an order, by whichever id', async () => {
  const [chain, cook, place] = [await api.as('rede'), await api.as('cozinha'), await api.as('local')];
  const { orderIds } = await arrive();
  const { purchaseId, orderIds: placeOrders } = await arrive({ storeIds: '103,104' });
  // The cook of store 101 looks up the item, because the chain account is not allowed to read this
  // order.
  const item = (await read(cook, orderIds[0])).subOrders[0]?.orderItems[0]?.id;
  const bill = { establishmentId: 101, paymentMethod: 'LOCAL_PIX', ordersId: orderIds };
  // Naming an own store beside a foreign order id must not open that order. The kitchen belongs to
  // the right store, but taking payment is beyond its role. Although the chain account reaches
  // stores 103 and 104, their joint purchase is the place's to move.
  const denied: Record<string, Reply> = {
    read: await chain('GET', `v2/protected/orders?orderId=${orderIds[0]}`),
    list: await chain('GET', 'v2/protected/orders?establishmentId=101'),
    'read under an own store': await chain('GET', `v2/protected/orders?orderId=${orderIds[0]}&establishmentId=103`),
    move: await move(chain, orderIds[0], 'DELIVERED'),
    cancel: await cancel(chain, orderIds[0]),
    item: await chain('POST', `v1/protected/orders/item/finish/${item}`, {}),
    "the place's order": await move(chain, purchaseId, 'IN_PRODUCTION'),
    payment: await chain('POST', 'v1/protected/payment/manual', bill),
    'payment by the kitchen': await cook('POST', 'v1/protected/payment/manual', bill),
    ratings: await chain('GET', `v1/protected/rate/getRateByFilter?orderId=${orderIds[0]}&getAnswers=true`),
  };
  for (const [what, { status, body }] of Object.entries(denied)) {
    assert.deepEqual([status, body['message']], [412, 'ERRORS.ACCESS_DENIED'], what);
  }
  // Shows that none of the refused calls left a trace on the order.
  assert.equal((await read(cook, orderIds[0])).status, 'IN_QUEUE');
  assert.equal((await move(place, placeOrders[0], 'IN_PRODUCTION')).status, 200);
});

test('scheduled orders wait for their time, pre-sales for the customer or the staff', async () => {
  const kitchen = await api.as('cozinha');
  // 90 minutes ahead. The order is still reserved after 25 minutes and queued after 35, so its
  // release falls between 65 and 55 minutes before the scheduled time.
  const scheduledFor = new Date(NOW + 90 * 60_000).toISOString();
  const scheduled = (await arrive({ scheduledFor, how: 'DELIVERY' })).orderIds[0];
  const preSale = (await arrive({ scheduledFor, preSale: true })).orderIds[0];
  const paidLater = (await arrive({ scheduledFor, status: 'WAITING_PAYMENT' })).orderIds[0];
  assert.equal((await act(paidLater, 'pay')).status, 200);
  // Payment takes a scheduled order to RESERVED and not straight into the queue.
  assert.equal((await read(kitchen, paidLater)).status, 'RESERVED');

  await api.control('clock', { advanceMs: 25 * 60_000 });
  assert.equal((await read(kitchen, scheduled)).status, 'RESERVED');
  // Advances add up: 25 and 10 minutes make 35.
  await api.control('clock', { advanceMs: 10 * 60_000 });
  assert.equal((await read(kitchen, scheduled)).status, 'IN_QUEUE');

  // The same time has released the ordinary order by now, so a pre-sale does not start by the
  // clock.
  const { status, orderReservation } = await read(kitchen, preSale);
  assert.equal(status, 'RESERVED');
  // The path takes the id of the reservation, which differs in meaning from the order's own id.
  const start = `v1/protected/orderreservation/${orderReservation?.id}/start-order`;
  // The refusal is tried first, while the order can still be started; the kitchen's success then
  // shows that nothing but the account was wrong.
  assert.equal((await (await api.as('rede'))('POST', start, {})).status, 412);
  assert.equal((await kitchen('POST', start, {})).status, 200);
  const started = await read(kitchen, preSale);
  assert.equal(started.status, 'IN_PRODUCTION');
  assert.ok(started.orderReservation?.startedAt);
});

test('changing a table takes along what is open or unpaid there', async () => {
  const waiter = await api.as('atendente');
  const tables = list<{ id: number }>(await waiter('GET', 'v1/protected/tables?establishmentId=101'));
  const [from, to] = [tables.at(-1)?.id, tables.at(-2)?.id];
  const open = (await arrive({ tableId: from })).orderIds[0];
  const done = (await arrive({ tableId: from, status: 'DELIVERED' })).orderIds[0];
  const change = { establishmentId: 101, from, to };
  assert.equal((await waiter('PUT', 'v1/protected/orders/changeTable', change)).status, 200);
  // The queued order moves to the new table. The delivered one is neither open nor unpaid and
  // stays where it was served.
  assert.deepEqual([(await read(waiter, open)).table?.id, (await read(waiter, done)).table?.id], [to, from]);
});

test('readers see a change only after the settling time', async () => {
  const kitchen = await api.as('cozinha');
  const { orderIds } = await arrive();
  // From here on a read shows a change 150 ms late, while the steps themselves work on the current
  // state.
  await api.control('orders', { settleMs: 150 });
  await move(kitchen, orderIds[0], 'IN_PRODUCTION');
  assert.equal((await read(kitchen, orderIds[0])).status, 'IN_QUEUE');
  assert.equal((await move(kitchen, orderIds[0], 'FINISHED')).status, 200, 'the platform itself knows');
  // Counted from the reply to the second move, 170 ms leaves 20 to spare over the settling time.
  await new Promise((resolve) => setTimeout(resolve, 170));
  assert.equal((await read(kitchen, orderIds[0])).status, 'FINISHED');
});

test("a customer's rating reaches the order, the list, the store's average, and is answered once", async () => {
  const manager = await api.as('gerente');
  const store = async () => (await manager('GET', 'v1/protected/stores/101')).body;
  // Taken before the rating, because the check below looks for a rise by exactly one.
  const { numberReviews } = await store();
  const id = (await arrive({ status: 'DELIVERED' })).orderIds[0];
  await act(id, 'rate', { star: 3, comment: 'Faltou o suco.' });
  const order = await read(manager, id);
  assert.deepEqual([order.status, order.subOrders[0]?.orderItems[0]?.productRate], ['RATED', 3]);
  // Products are rated along with the store, yet the store's count rises by one and not by one for
  // each item.
  assert.equal((await store())['numberReviews'], Number(numberReviews) + 1);

  interface Rating {
    id: number;
    type: string;
    productId?: number;
    comment?: string;
    answers: object[];
  }
  const ratings = async (query: string) =>
    (await manager('GET', `v1/protected/rate/getRateByFilter?${query}&getAnswers=true`)).body as unknown as {
      ratings: Rating[];
      count?: number;
    };
  const ofOrder = (await ratings(`orderId=${id}`)).ratings;
  // The store's rating comes first, without a `productId`, followed by one for each item in the
  // order's sequence. The answer below relies on this when it takes `ofOrder[0]`.
  assert.deepEqual(
    ofOrder.map(({ productId }) => productId),
    [undefined, ...(order.subOrders[0]?.orderItems ?? []).map(({ productId }) => productId)],
  );
  const waiting = 'establishmentId=101&page=1&size=10&count=true&status=WAITING_APPROVAL&types=ESTABLISHMENT';
  const page = await ratings(waiting);
  assert.equal(page.ratings[0]?.comment, 'Faltou o suco.');
  // `count` covers all pages, whereas a page holds at most 10.
  assert.ok((page.count ?? 0) >= page.ratings.length);

  const answer = { rateId: ofOrder[0]?.id, userId: 1, orderId: id, comment: ' Desculpe! ' };
  assert.equal((await manager('POST', 'v1/protected/rate/saveRateResponse', answer)).status, 200);
  // The second answer is refused, and the single entry in the comparison below shows that it was
  // not added. The spaces around the comment must come back untrimmed.
  assert.equal((await manager('POST', 'v1/protected/rate/saveRateResponse', answer)).status, 412);
  const answers = (await ratings(`orderId=${id}`)).ratings[0]?.answers;
  assert.deepEqual(answers, [{ comment: ' Desculpe! ', userNameAnswer: 'Bruno Tavares' }]);
});

test('scheduling settings: one of each kind, a whole week at a time, days opened and blocked', async () => {
  const admin = await api.as('admin');
  const config = 'v1/protected/orderreservationconfig';
  // Settings are kept by store and type; a type without any gives an empty object.
  const read = async (type: string) => (await admin('GET', `v1/public/orderreservationconfig?storeId=102&type=${type}`)).body;
  assert.deepEqual(await read('DELIVERY'), {});
  const settings = { storeId: 102, timeInAdvance: 3, advancePeriod: 'DAYS', delayToDelivery: 30, timeToStartOrder: 60 };
  const draft = { id: null, ...settings, minimumAdvanceTime: 120, type: 'DELIVERY', status: 'DRAFT' };
  assert.equal((await admin('POST', config, draft)).status, 201);
  const { id } = await read('DELIVERY');
  await admin('PUT', `${config}/updatestatus`, { id, status: 'ACTIVE' });
  // The whole draft has to come back, with its new id and the status set by the separate call. The
  // other type must still be empty.
  assert.deepEqual(await read('DELIVERY'), { ...draft, id, status: 'ACTIVE' });
  assert.deepEqual(await read('TO_GO'), {});

  // 2025-03-10 is a Monday. The store has no business hours, so its days begin blocked.
  const hourList = [{ initialTime: '19:00', quantity: 4, delivery: true, takeaway: false }];
  await admin('POST', 'v1/protected/orderreservationhours', {
    storeId: 102,
    limitOrdersByDay: true,
    daysList: [2, 3].map((idDayOfWeek) => ({ id: null, idDayOfWeek, hourList })),
  });
  const day = '2025-03-10';
  // Start and end are the same day, so the range includes its end and opens exactly one day.
  await admin('PUT', 'v1/protected/orderreservation/availability', {
    store: { id: 102 },
    status: 'AVAILABLE',
    startDate: day,
    endDate: day,
  });
  const days = 'v1/public/orderreservation/availability?storeId=102&startDate=2025-03-10&endDate=2025-03-12';
  // Monday was opened, Tuesday has hours but is still blocked, and Wednesday has no hours at all.
  assert.deepEqual(
    list<{ status: string }>(await admin('GET', days)).map(({ status }) => status),
    ['AVAILABLE', 'BLOCKED', 'NOT_AVAILABLE'],
  );
});

test('the demonstration opens with an evening under way; other scenarios have the promised lengths', async () => {
  const open = 'RESERVED,IN_QUEUE,IN_PRODUCTION,PARTIAL_DELIVERED,FINISHED';
  const ended = 'DELIVERED,RATED,CANCELED_BY_ESTABLISHMENT,CANCELED_BY_CUSTOMER';
  // Signs in for each count, so no token has to outlast a `reset`.
  const count = async (status: string, more = ''): Promise<number> => {
    const path = `v2/protected/orders?establishmentId=101&status=${status}${more}`;
    return list(await (await api.as('admin'))('GET', path)).length;
  };
  const inProduction = 'IN_PRODUCTION,PARTIAL_DELIVERED';
  assert.deepEqual(
    [await count('IN_QUEUE'), await count(inProduction), await count('FINISHED'), await count('RESERVED')],
    [3, 4, 3, 3],
  );
  // A full third page of 20 means at least 60 ended orders.
  assert.equal(await count(ended, '&page=3&size=20'), 20);
  await api.control('reset', { scenario: 'busy' });
  // No page is asked for, so all 300 must come in one answer.
  assert.equal(await count(open), 300);
  await api.control('reset', { scenario: 'exactPages' });
  // Twenty ended orders fill one page of 20 with nothing left over; the ten rated ones are among
  // them.
  assert.deepEqual([await count(ended), await count('RATED')], [20, 10]);
});
