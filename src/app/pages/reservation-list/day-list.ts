/*
 * Sorts and searches the reservations of a day, returning new lists and leaving the given one as
 * it was.
 */
import { simplify } from '../../core/text/plain';
import { TableReservation } from '../../services/reservation/table-reservation';

export enum ReservationSortType {
  HOUR = 1,
  NUMBER = 2,
  NAME = 3,
}

/**
 * Times compare as text, which follows the clock as long as hours have two digits. Numbers are
 * converted, since as text 120 would come before 45. A missing time or name becomes empty text and
 * sorts first.
 */
const KEYS: Readonly<Record<ReservationSortType, (reservation: TableReservation) => string | number>> = {
  [ReservationSortType.HOUR]: ({ reservationTime }) => reservationTime ?? '',
  [ReservationSortType.NUMBER]: ({ reservationNumber }) => Number(reservationNumber),
  [ReservationSortType.NAME]: ({ customer }) => customer?.name ?? '',
};

export function sortReservations(
  reservations: readonly TableReservation[],
  type = ReservationSortType.HOUR,
): readonly TableReservation[] {
  const key = KEYS[type];
  // Gives -1, 0 or 1 for text and numbers alike: 12:00 against 19:30 is 0 - 1. Equal keys keep
  // their given order.
  return reservations.toSorted((a, b) => Number(key(a) > key(b)) - Number(key(a) < key(b)));
}

/** By the customer's name, whatever its accents and case, or a part of the reservation's number. */
export function searchReservations(reservations: readonly TableReservation[], text: string): readonly TableReservation[] {
  const wanted = simplify(text).trim();
  return reservations.filter(
    ({ customer, reservationNumber }) =>
      simplify(customer?.name ?? '').includes(wanted) || String(reservationNumber ?? '').includes(wanted),
  );
}
