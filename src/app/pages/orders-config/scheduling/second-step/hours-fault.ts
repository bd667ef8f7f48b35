/*
 * Looks through the enabled days for the first row that can't be saved and tells its day and what
 * is wrong, so that the page can name both.
 */
import { isTime } from '../../../../services/business-hour/business-hour-validator';
import type { OrderReservationDay } from '../../../../services/order-reservation/order-reservation-config';

interface HoursFault {
  idDayOfWeek: number;
  kind: 'missing' | 'invalid' | 'duplicate';
}

/** The first row that can't be saved, if there is one. */
export function findFault(days: readonly OrderReservationDay[], limited: boolean): HoursFault | undefined {
  // Days that are off may hold unfinished rows without blocking a save.
  for (const { idDayOfWeek, hourList } of days.filter(({ enable }) => enable)) {
    for (const { initialTime, quantity } of hourList) {
      // Comes before the format check, so an empty time is reported as missing, not as invalid.
      // Under a limit, a quantity of 0 is missing too.
      if (!initialTime || (limited && !quantity)) {
        return { idDayOfWeek, kind: 'missing' };
      }
      if (!isTime(initialTime)) {
        return { idDayOfWeek, kind: 'invalid' };
      }
      // The row finds itself once, so a second match is needed. Other days aren't compared: 12:00
      // may occur on each.
      if (hourList.filter((hour) => hour.initialTime === initialTime).length > 1) {
        return { idDayOfWeek, kind: 'duplicate' };
      }
    }
  }
  return undefined;
}
