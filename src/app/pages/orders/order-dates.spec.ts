import { Order } from '../../services/order/order';
import { formatOrderTime, formatReservedOrderDate, formatReservedOrderTime } from './order-dates';

const at = (day: number, hour: number, minute = 0): string => new Date(2026, 2, day, hour, minute).toISOString();

describe('times of orders', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 6, 21) }));
  afterEach(() => vi.useRealTimers());

  it('name the day of older orders alone', () => {
    expect([at(6, 9, 5), at(5, 23, 50)].map(formatOrderTime)).toEqual(['09:05', '05/03 às 23:50']);
  });

  it.each([
    [{ orderReservation: { reservationDate: '2026-03-06', reservationTime: '20:00' } }, 'Hoje', '20:00'],
    [
      { orderReservation: { reservationDate: '2026-03-12', reservationTime: '20:00:00' }, subOrders: [{ delayToDelivery: 30 }] },
      'qui 12/03',
      '20:00 - 20:30',
    ],
    [
      { orderReservation: { reservationDate: '2026-03-12', reservationTime: '23:50' }, subOrders: [{ delayToDelivery: 30 }] },
      'qui 12/03',
      '23:50 - 00:20',
    ],
    [{ orderReservation: { reservationTime: '20:00' }, subOrders: [{ delayToDelivery: 0 }] }, 'Hoje', '20:00'],
    [{ orderReservation: { type: 'PRE_SALE', reservationDate: '2026-03-12' } }, 'qui 12/03', 'Pré-venda'],
    [{}, 'Hoje', '12:30'],
  ])('tell when %o is due', (received, day, time) => {
    const order = new Order({ orderDate: at(6, 12, 30), ...received });
    expect([formatReservedOrderDate(order), formatReservedOrderTime(order)]).toEqual([day, time]);
  });
});
