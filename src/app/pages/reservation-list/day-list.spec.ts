/*
 * Checks searching and sorting on three reservations whose given order, 312, 45, 120, differs from
 * every expected sorted order, so a sort that did nothing would fail.
 */
import { TableReservation } from '../../services/reservation/table-reservation';
import { ReservationSortType, searchReservations, sortReservations } from './day-list';

const reservations = [
  { reservationNumber: 312, reservationTime: '19:30', customerInfo: { name: 'José Silva' } },
  { reservationNumber: 45, reservationTime: '20:00', customerInfo: { name: 'Ana' } },
  { reservationNumber: 120, reservationTime: '12:00', customerInfo: { name: 'Rosa' } },
].map((received) => new TableReservation({ id: received.reservationNumber, ...received }));
/**
 * Reduces results to their numbers, so that a failure shows which reservations came and in what
 * order.
 */
const numbers = (found: readonly TableReservation[]) => found.map(({ reservationNumber }) => reservationNumber);

describe('the reservations of a day', () => {
  // The text 12 is part of both 312 and 120 but not of 45; blanks alone are trimmed away and find
  // everything.
  it.each([
    ['jose', [312]],
    [' JOSÉ ', [312]],
    ['12', [312, 120]],
    ['  ', [312, 45, 120]],
    ['zé', []],
  ])('are found by "%s"', (text, found) => {
    expect(numbers(searchReservations(reservations, text))).toEqual(found);
  });

  // Passing undefined makes the default parameter apply, hence the same order as by hour.
  it.each([
    [undefined, [120, 312, 45]],
    [ReservationSortType.HOUR, [120, 312, 45]],
    [ReservationSortType.NUMBER, [45, 120, 312]],
    [ReservationSortType.NAME, [45, 312, 120]],
  ])('are sorted by %s', (type, sorted) => {
    expect(numbers(sortReservations(reservations, type))).toEqual(sorted);
  });
});
