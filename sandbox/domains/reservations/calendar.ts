/*
 * Works out one status for each day in a range, together with whether the day holds reservations.
 * A status set by hand wins; otherwise it follows from special-date settings, the weekly opening
 * hours and the free slots, in that order.
 */
import { refused } from '../../http/answers.ts';
import { daysBetween, weekday } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { Hours } from '../hours.ts';
import { slotsOn } from './capacity.ts';
import { Reservations } from './reservations.ts';
import { ReservationRules } from './rules.ts';

/** What each day of the calendar is to customers. A day that the staff set by hand stays so. */
export function calendar(
  world: World,
  storeId: number,
  first: string,
  last: string,
): { reservationDate: string; status: string }[] {
  const rules = world.use(ReservationRules);
  const opened = world.use(Hours).week(storeId);
  if (opened.length === 0) throw refused('TABLE_RESERVATION.BUSINESS_HOUR_NOT_FOUND');
  return daysBetween(first, last).map((day) => {
    // Serves twice: it reduces the free slots and gives hasReservations.
    const holding = world.use(Reservations).holding(storeId, day);
    const settings = rules.on(storeId, day);
    const config = settings?.configType === 'SPECIAL_DATE' ? settings : undefined;
    // A function, so that slots are computed only for days without a status set by hand. Special
    // dates are tested before the weekday, so one on a normally closed day still reads
    // SPECIAL_DATE.
    const status = (): string => {
      if (config) return 'SPECIAL_DATE';
      if (!opened.some(({ idDayOfWeek }) => idDayOfWeek === weekday(day))) return 'STORE_CLOSED';
      return slotsOn(rules, storeId, day, holding).some(({ quota }) => quota > 0) ? 'AVAILABLE' : 'NOT_AVAILABLE';
    };
    return {
      reservationDate: day,
      status: rules.days.get(`${storeId} ${day}`) ?? status(),
      hasReservations: holding.length > 0,
      config,
    };
  });
}
