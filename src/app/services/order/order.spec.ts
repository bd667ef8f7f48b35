/*
 * Checks how received order records, rejections, delivery addresses and the local sound settings
 * are turned into objects and back. Most cases follow one path: a plain record goes into a
 * constructor, which replaces codes by shared enum members and puts phones and numbers into their
 * shown form. Several feed the result in again, because copies of copies must not change. The last
 * group works on the browser's localStorage instead of on records.
 */
import { DeliveryAddress } from './delivery-address';
import { Order, OrderItem } from './order';
import { OrderLocalConfig } from './order-local-config';
import { OrderRejection, RejectReason } from './order-rejection';
import { OrderStatus } from './order-status';
import { PaymentMethod } from './payment-method';

describe('Order', () => {
  it("takes its number from its first part, unless it is a place's order", () => {
    const received = { orderNumber: 0, subOrders: [{ orderNumber: 812 }, { orderNumber: 813 }] };
    // Without a place, the 0 of the whole gives way to the first part's 812. With a place, its own
    // 40 stays.
    expect(new Order(received).orderNumber).toBe(812);
    expect(new Order({ ...received, orderNumber: 40, place: { id: 11 } }).orderNumber).toBe(40);
  });

  it.each([
    ['11987654321', '+55', '(11) 98765-4321', '55'],
    ['1134567890', undefined, '(11) 3456-7890', ''],
    ['(11) 3456-7890', '55', '(11) 3456-7890', '55'],
    ['2025550123', '+1', '2025550123', '1'],
  ])('shows the phone %s of country %s as %s', (customerPhone, customerCountryPhoneCode, shown, code) => {
    // The country code is reduced to digits before it is compared: "+55" becomes "55" and a
    // missing one "", and both get the Brazilian mask. "+1" becomes "1", so that phone stays as
    // received.
    const order = new Order({ customerPhone, customerCountryPhoneCode });
    expect([order.customerPhone, order.customerCountryPhoneCode]).toEqual([shown, code]);
    // A second pass starts from the masked phone and the bare code, so both steps must accept
    // their own output.
    expect(new Order(order)).toEqual(order);
  });

  it('reads codes of the order, its parts and items, and copes with unknown ones', () => {
    // Unknown codes end differently: a payment method becomes undefined, while a status becomes
    // the UNDEFINED member, so that a part or item with a strange status still has one to show.
    const order = new Order({
      status: 'IN_QUEUE',
      paymentMethod: 'BARTER',
      rejectReason: { reason: 'OTHER' },
      subOrders: [{ status: 'LOST_IN_SPACE', orderItems: [{ status: 'FINISHED' }, {}] }],
    });
    const [part] = order.subOrders ?? [];
    expect(order.status).toBe(OrderStatus.IN_QUEUE);
    expect(order.paymentMethod).toBeUndefined();
    expect(order.rejectReason?.reason).toBe(RejectReason.OTHER);
    expect(part.status).toBe(OrderStatus.UNDEFINED);
    expect(part.orderItems?.map(({ status }) => status)).toEqual([OrderStatus.FINISHED, OrderStatus.UNDEFINED]);
    // An order without any status keeps none; only a status that is present but unknown turns into
    // UNDEFINED.
    expect(new Order().status).toBeUndefined();
  });

  it('finds the members again in a copy that went through storage', () => {
    // Parsing yields new objects in place of the shared members. Comparisons by identity, such as
    // the one in hasQueuedPart, need the constructor to look the members up again.
    const copy = JSON.parse(JSON.stringify(new Order({ status: 'FINISHED', paymentMethod: 'APP_PIX' }))) as object;
    expect(new Order(copy)).toMatchObject({ status: OrderStatus.FINISHED, paymentMethod: PaymentMethod.APP_PIX });
  });

  it('leaves the received record as it was', () => {
    const received = { status: 'IN_QUEUE', subOrders: [{ orderItems: [{ status: 'FINISHED' }] }] };
    // A deep copy is needed for the comparison, since a change in a nested part would also show in
    // a shallow one. The constructor copies only the top level and must build new parts and items
    // instead of writing to the received ones.
    const before = structuredClone(received);
    new Order(received);
    expect(received).toEqual(before);
  });

  it.each([
    ['IN_QUEUE', true],
    ['PARTIAL_DELIVERED', true],
    ['FINISHED', false],
    [undefined, false],
  ])('with status %s can move on: %s', (status, expected) => {
    // The undefined row covers an order without a status: its code reads as undefined, which is
    // not among the open ones.
    expect(new Order({ status }).canMoveStatus()).toBe(expected);
  });

  it('knows a pre-sale', () => {
    expect(new Order({ orderReservation: { type: 'PRE_SALE' } }).isPreSale).toBe(true);
    // The flag is only ever set to true, so for other types it stays undefined and not false.
    expect(new Order({ orderReservation: { type: 'RESERVE' } }).isPreSale).toBeFalsy();
  });
});

it('an item without a status has one all the same', () => {
  // The received null overwrites the field's default, so the constructor has to restore UNDEFINED
  // after copying.
  expect(new OrderItem({ productName: 'Suco', status: null }).status).toBe(OrderStatus.UNDEFINED);
});

it("a rejection sends the reason's code, and a note only when there is one", () => {
  // The reason may be given as a code or as a member; both are sent as the code. An empty note is
  // left out.
  const sent = (rejection: object) => new OrderRejection(rejection).toJson();
  expect(sent({ reason: 'OTHER', note: '', orderId: 7 })).toEqual({ reason: 'OTHER', orderId: 7 });
  expect(sent({ reason: RejectReason.OTHER, note: 'Sem gás', orderId: 7 })).toEqual({
    reason: 'OTHER',
    note: 'Sem gás',
    orderId: 7,
  });
});

describe('DeliveryAddress', () => {
  const whole = {
    street: 'Rua A',
    number: '10',
    complement: 'Apto 3',
    neighborhood: 'Centro',
    city: 'Curitiba',
    state: 'PR',
    zipCode: '80000-000',
  };

  // The complement is joined to the neighborhood by " - ", but without one the neighborhood
  // follows a comma. Missing parts take their separators with them, down to an empty text.
  it.each([
    [whole, 'Rua A, 10, Apto 3 - Centro, Curitiba - PR, 80000-000'],
    [{ ...whole, complement: '' }, 'Rua A, 10, Centro, Curitiba - PR, 80000-000'],
    [{ ...whole, number: undefined }, 'Rua A, Apto 3 - Centro, Curitiba - PR, 80000-000'],
    [{ street: 'Rua A', city: 'Curitiba' }, 'Rua A, Curitiba'],
    [{}, ''],
  ])('%j reads %s', (address, text) => {
    expect(new DeliveryAddress(address).getFullFormattedAddress(true)).toBe(text);
  });

  it('is sent with a bare postal code and marks for what is empty', () => {
    const address = new DeliveryAddress({ ...whole, complement: '' });
    expect(address.toJson()).toMatchObject({
      zipCode: '80000000',
      complement: '-',
      landmark: '-',
      foreigner: false,
      country: 'BR',
    });
    // Preparing the data to send must leave the object itself alone, as its postal code is still
    // shown with the hyphen.
    expect(address.zipCode).toBe('80000-000');
  });
});

describe('OrderLocalConfig', () => {
  // Storage outlives a single test, and the first row expects the defaults 100 and true from an
  // empty one.
  beforeEach(() => localStorage.clear());

  // A stored "0" must stay 0 and not fall back to 100, as the unreadable "loud" does. "TRUE" in
  // capitals does not count as true.
  it.each([
    [{}, 100, true],
    [{ orderAudioVolume: '0', repeatOrderAudio: 'false' }, 0, false],
    [{ orderAudioVolume: 'loud', repeatOrderAudio: 'TRUE' }, 100, false],
  ])('reads %j as volume %i, repeat %s', (stored, orderAudioVolume, repeatOrderAudio) => {
    Object.entries(stored).forEach(([key, value]) => localStorage.setItem(key, value));
    expect(OrderLocalConfig.get()).toEqual({ orderAudioVolume, repeatOrderAudio });
  });

  it('reads back what it saved', () => {
    // Both values differ from the defaults, so a save that stored nothing would be noticed.
    const config = Object.assign(new OrderLocalConfig(), { orderAudioVolume: 40, repeatOrderAudio: false });
    config.save();
    expect(OrderLocalConfig.get()).toEqual(config);
  });
});
