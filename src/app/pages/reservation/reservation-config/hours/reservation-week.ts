import type { Texts } from '../../../../core/text/texts';
import type { BusinessHour } from '../../../../services/business-hour/business-hour';
import { DAYS_OF_WEEK, findHourFault, ReservationDay, ReservationHour } from '../../../../services/reservation/reservation-hours';
import type { ReservationPeriodType } from '../../../../services/reservation/reservation-settings';
import type { RowFault } from '../../../../shared/fields/field-rows/field-rows';
import { HoursWeek } from '../../../../shared/week-hours/hours-week';

export const SMALL_FEE = 'O valor deve ser maior que R$ 1,00. Caso não deseje cobrar, insira o valor de R$ 0,00.';

/** No payment is that small; 0 is no fee. */
export const isFeeTooSmall = ({ reservationFee }: { reservationFee: number | null }): boolean =>
  Number(reservationFee) > 0 && Number(reservationFee) < 1;

interface WeekCheck {
  quantityRequired: boolean;
  periodType: ReservationPeriodType;
  /** What else may be wrong with a row. */
  findOwnFault: (row: ReservationHour, day: string) => string | undefined;
}

/** The hours of the week while they are edited. Made in a field. */
export class ReservationWeek extends HoursWeek<ReservationHour> {
  /** Where nothing is saved yet, each day on which the store opens gets a row to fill in. */
  show(openDays: readonly BusinessHour[] | undefined, saved: readonly ReservationDay[]): void {
    this.showBusinessHours(openDays);
    if (saved.length > 0) {
      const named = saved.map(({ id, dayOfWeek, hours }) => ({
        idDayOfWeek: DAYS_OF_WEEK.findIndex((day) => day === dayOfWeek) + 1,
        id,
        hourList: hours,
      }));
      this.fill(named);
    } else {
      this.startRows();
    }
  }

  read(): ReservationDay[] {
    return this.days().map(
      ({ idDayOfWeek, id, enable, hourList }) =>
        new ReservationDay({ ...(id && { id }), dayOfWeek: DAYS_OF_WEEK[idDayOfWeek - 1], enable, hours: hourList }),
    );
  }

  /** The first fault of the days that are on. */
  findFault(texts: Texts, { findOwnFault, ...check }: WeekCheck): RowFault | undefined {
    for (const day of this.read().filter(({ enable }) => enable)) {
      for (const row of day.hours) {
        const text = findHourFault(texts, day, row, check) ?? findOwnFault(row, texts.translate(`DAYOFWEEK.${day.dayOfWeek}`));
        if (text) {
          return { row, text };
        }
      }
    }
    return undefined;
  }
}
