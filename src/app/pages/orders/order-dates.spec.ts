/*
 * Checks the texts that order-dates makes for plain, scheduled and pre-sale orders against a fixed
 * clock. Each table row overrides parts of a base order, and the results are compared in the order
 * in which the formatters are called.
 */
import { Order } from '../../services/order/order';
import { formatDue, formatDueDay, formatDueTime, formatDueWindow, formatOrderTime } from './order-dates';

/**
 * Months count from zero, so 2 is March. The time is built in local time and then written in UTC,
 * which lets the expected texts hold in any time zone.
 */
const at = (day: number, hour: number, minute = 0): string => new Date(2026, 2, day, hour, minute).toISOString();

describe('times of orders', () => {
  // Now is 21:00 local time on 6 March. At UTC-3 that is already the 7th in UTC, so a day taken
  // from UTC would fail the 'Hoje' rows.
  beforeEach(() => vi.useFakeTimers({ now: new Date(2026, 2, 6, 21) }));
  // Without this the fixed clock would leak into later tests.
  afterEach(() => vi.useRealTimers());

  const scheduled = { type: 'RESERVE', reservationDate: '2026-03-07', reservationTime: '15:00:00' };
  it.each([
    [{ orderDate: at(6, 9, 5) }, '09:05', 'Hoje', '09:05', '06/03 às 09:05'],
    [{ orderDate: '2026-03-06 09:05:00' }, '09:05', 'Hoje', '09:05', '06/03 às 09:05'],
    [{ orderDate: Date.parse(at(6, 9, 5)) }, '09:05', 'Hoje', '09:05', '06/03 às 09:05'],
    [{ orderDate: at(5, 23, 50) }, '05/03 às 23:50', '05/03/26', '23:50', '05/03 às 23:50'],
    [{ orderReservation: scheduled }, '07/03 às 15:00', '07/03/26', '15:00', '07/03 às 15:00'],
    [{ orderReservation: { ...scheduled, reservationDate: '2026-03-06' } }, '15:00', 'Hoje', '15:00', '06/03 às 15:00'],
    [{ orderReservation: { type: 'PRE_SALE', reservationDate: '2026-03-07' } }, '07/03', '07/03/26', '-', '07/03'],
    [
      { orderReservation: { type: 'PRE_SALE', reservationDate: '2026-03-05', startedAt: at(6, 11) } },
      '11:00',
      'Hoje',
      '11:00',
      '06/03 às 11:00',
    ],
  ])('name when %o is due, not when it was placed', (received, ...texts) => {
    // The base order was placed on the 4th, and rows with only a reservation keep that date. A
    // formatter that used the placing time for them would show 04/03 and fail.
    const order = new Order({ orderDate: at(4, 10, 47), ...received });
    expect([formatOrderTime(order), formatDueDay(order, new Date()), formatDueTime(order), formatDue(order)]).toEqual(texts);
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
    // The placing time, 12:30 on the 6th, stands in for what a row leaves out. The window adds the
    // first part's delay in minutes: 23:50 plus 30 ends at 00:20, past midnight.
    const order = new Order({ orderDate: at(6, 12, 30), ...received });
    expect([formatDueDay(order, new Date(), 'ddd DD/MM'), formatDueWindow(order)]).toEqual([day, time]);
  });
});
