/*
 * Turns one store's reservations into chart figures. `bookingsChart` narrows them by date, status
 * and whether their time has passed, then hands them to the function that `charts` holds for the
 * type.
 */
import { at, weekday, weekdays } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { type Reservation, Reservations } from '../reservations/reservations.ts';
import { count, type Period, type Point } from './sales.ts';

/** By the chart's type. */
const charts: Record<string, (bookings: Reservation[]) => (Point | { name: string; series: Point[] })[]> = {
  RESERVATION_TOTAL: (bookings) => count(bookings, ({ status }) => status),
  RESERVATION_CREATED_BY: (bookings) => count(bookings, ({ createdBy }) => `CREATED_BY_${createdBy}`),
  // Weekdays count from 1, so day 1 reads `weekdays[0]`.
  RESERVATION_TOP_DAYS: (bookings) => count(bookings, ({ date }) => weekdays[weekday(date) - 1] ?? ''),
  // Two series at most: APPROVED, and CANCELED for every other status, each with a count per date.
  RESERVATION_BY_DATE: (bookings) =>
    [...Map.groupBy(bookings, ({ status }) => (status === 'APPROVED' ? status : 'CANCELED'))]
      .toSorted(([a], [b]) => a.localeCompare(b))
      .map(([name, group]) => ({ name, series: count(group, ({ date }) => date) })),
};

/** Of those whose time has come: a guest who is still expected hasn't stayed away. */
export function bookingsChart(
  world: World,
  type: string,
  storeId: number,
  { startDate, endDate }: Period,
  statuses: string[],
  addPresent: boolean,
): unknown[] {
  const now = world.clock.now();
  // Without a filter, reservations in any status but these three are left out.
  const counted = statuses.length > 0 ? statuses : ['APPROVED', 'CANCELED_BY_STORE', 'CANCELED_BY_CUSTOMER'];
  const bookings = world
    .use(Reservations)
    .of(storeId)
    .filter(
      ({ date, time, status }) => date >= startDate && date <= endDate && at(date, time) <= now && counted.includes(status),
    );
  const present = { name: 'PRESENT', value: bookings.filter((booking) => booking.present).length };
  // An unknown type gives no points instead of an error, so PRESENT may stand alone.
  return [...(charts[type]?.(bookings) ?? []), ...(addPresent ? [present] : [])];
}
