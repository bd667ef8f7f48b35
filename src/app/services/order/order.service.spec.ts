/*
 * Runs OrderService against a fake request and checks which orders it asks for, what each action
 * sends and when its promise ends. Fake timers measure the second that a change is given to
 * settle, after success and after failure. The failure cases also listen on the EventBus for the
 * refresh that tells screens to read the orders again.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { EventBus } from '../../core/event-bus';
import { Establishment } from '../../core/session/establishment';
import { OrderRejection } from './order-rejection';
import { OrderService } from './order.service';

describe('OrderService', () => {
  let request: FakeRequest;
  let service: OrderService;

  beforeEach(() => {
    request = fakeRequest();
    service = TestBed.inject(OrderService);
  });
  // Runs after a failed test too, so that fake time does not reach the next one.
  afterEach(() => vi.useRealTimers());

  it.each([
    [101, 11, true, /status=RESERVED,.*&establishmentId=101$/],
    [undefined, 11, true, /status=RESERVED,.*&placeId=11$/],
    [101, undefined, false, /status=DELIVERED,.*&size=20&page=2&establishmentId=101$/],
  ])('asks for the orders of store %s, else of place %s (open: %s)', async (storeId, placeId, pending, url) => {
    expect(await service.getOrders(storeId, placeId, pending, 2, 20)).toEqual([]);
    // The $ in the patterns shows that the store wins: with both ids given, nothing follows
    // establishmentId=101.
    expect(request.calls[0]).toMatch(url);
  });

  it('yields one order out of the answered list, or nothing', async () => {
    request.answer = [{ id: 9001 }];
    expect((await service.getOrder(9001))?.id).toBe(9001);
    request.answer = [];
    expect(await service.getOrder(9001)).toBeUndefined();
  });

  const UPDATE = 'POST v2/protected/orders/updateStatus';
  // Each row runs through the same timing test below, so a new action needs just a row here.
  const actions: [string, (orders: OrderService) => Promise<void>, string, object][] = [
    ['accepting', (orders) => orders.startOrder(1, false), UPDATE, { status: 'IN_PRODUCTION', orderId: 1, isGroup: false }],
    ['finishing', (orders) => orders.finishOrder(1, true), UPDATE, { status: 'FINISHED', orderId: 1, isGroup: true }],
    [
      'delivering',
      (orders) => orders.confirmDelivered(1, 1001, true, false),
      UPDATE,
      { status: 'DELIVERED', orderId: 1, employeeId: 1001, confirmPayment: true, isGroup: false },
    ],
    ['finishing an item', (orders) => orders.finishOrderItem(5), 'POST v1/protected/orders/item/finish/5', {}],
    [
      'undoing an item',
      (orders) => orders.undoFinishedOrderItem(5),
      'POST v1/protected/orders/item/returnStatusTo/5/IN_PRODUCTION',
      {},
    ],
    ['starting a pre-sale', (orders) => orders.startPreSaleOrder(3), 'POST v1/protected/orderreservation/3/start-order', {}],
    [
      'rejecting',
      (orders) => orders.rejectOrder(new OrderRejection({ reason: 'OTHER', orderId: 1 })),
      'POST v3/protected/orders/cancel',
      { reason: 'OTHER', orderId: 1 },
    ],
    [
      'changing tables',
      (orders) => orders.changeTable(101, 1, 2),
      'PUT v1/protected/orders/changeTable',
      { establishmentId: 101, from: 1, to: 2 },
    ],
  ];
  it.each(actions)('%s ends a second after the server agreed', async (_, act, call, body) => {
    vi.useFakeTimers();
    let done = false;
    // Not awaited, since the promise can end only when the test moves the clock.
    void act(service).then(() => (done = true));
    await vi.advanceTimersByTimeAsync(999);
    expect(done).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect(done).toBe(true);
    // The list has to match in length too, so the action sends exactly one request.
    expect(request.sent).toMatchObject([{ call, body }]);
  });

  // A 412 is told at once, though the refresh still follows at 1000 ms. After a 502 the change may
  // have been made, so the error waits for the refresh. A 401 means that the change was not looked
  // at, so nothing is read again.
  it.each([
    ['a refusal', 412, { toldAt: 0, reads: 1 }],
    ['an answer that got lost', 502, { toldAt: 1000, reads: 1 }],
    ['a sign-in that ran out', 401, { toldAt: 0, reads: 0 }],
  ])('after %s screens read the orders again once they have settled', async (_, status, { toldAt, reads }) => {
    vi.useFakeTimers();
    Object.assign(request, { status, answer: { message: 'Pedido já cancelado' } });
    const read = vi.fn();
    TestBed.inject(EventBus).on('orders:refreshOrders', read);
    // The fake timers replace Date as well, so the difference is simulated time.
    const start = Date.now();
    let told: number | undefined;
    // Expecting the rejection before the clock moves gives it a handler in time; otherwise it
    // would count as unhandled.
    const refused = expect(service.startOrder(1, false).finally(() => (told = Date.now() - start))).rejects.toThrow(
      'Pedido já cancelado',
    );
    await vi.advanceTimersByTimeAsync(999);
    expect(read).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    await refused;
    expect(told).toBe(toldAt);
    expect(read).toHaveBeenCalledTimes(reads);
  });

  it('saves what kinds of orders and payments a store takes', async () => {
    const store = new Establishment({
      id: 101,
      businessType: 'ORDER_TABLE',
      acceptDelivery: true,
      allowPayLater: null,
      whatsappPhone: '(11) 98765-4321',
    });
    await service.updateOrdersConfig(store);
    await service.updateOrdersPayments(store);
    // Both the null and the absent payment flag go out as false, and the phone is reduced to its
    // digits.
    expect(request.sent.map(({ body }) => body)).toEqual([
      { id: 101, businessType: 'ORDER_TABLE', acceptDelivery: true, whatsappPhone: '11987654321', ddiWhatsappPhone: '55' },
      { id: 101, allowPayLater: false, allowOnlinePayment: false },
    ]);
  });
});
