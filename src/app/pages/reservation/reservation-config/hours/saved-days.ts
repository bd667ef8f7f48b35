import { ReservationDay, ReservationHour } from '../../../../services/reservation/reservation-hours';
import { KnownDays } from '../../../../shared/week-hours/day-values';

/** What two lists of hours differ in, for who reserves. */
const describe = (hours: readonly ReservationHour[] = []): string =>
  hours
    .map(({ initialTime, endTime, quantity, reservationFee, minApprovalLimit, approvalLimit, sectors, charge }) => {
      const numbers = [quantity, reservationFee, minApprovalLimit, approvalLimit].map((value) => Number(value) || 0);
      const open = sectors?.map(({ id, active }) => [id, !!active]);
      return JSON.stringify([initialTime, endTime || '', numbers, open, !!open && !!charge]);
    })
    .sort()
    .join();

const describeDay = ({ enable, hours }: ReservationDay): string => describe(enable ? hours : []);
const toValues = (days: readonly ReservationDay[]): Record<string, unknown> =>
  Object.fromEntries(days.map((day) => [day.dayOfWeek, describeDay(day)]));

/**
 * Days of hours that are saved all at once. The hours of a day are one value: those that were edited go on top of the days
 * as they are by then. A day that somebody else has changed too is written over only by who knows it.
 * @example
 * private readonly saved = new SavedDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));
 * this.saved.take(await this.service.get());
 * await this.saved.save(this.week.read(), () => this.service.get(), (days) => this.service.post(days));
 */
export class SavedDays {
  private readonly known: KnownDays;

  constructor(nameOf: (day: string) => string) {
    this.known = new KnownDays(nameOf);
  }

  /** Remembers what was read. */
  take(days: readonly ReservationDay[]): void {
    this.known.take(toValues(days));
  }

  /** @param load reads the days anew */
  async save<Answer>(
    edited: readonly ReservationDay[],
    load: () => Promise<readonly ReservationDay[]>,
    send: (days: ReservationDay[]) => Promise<Answer>,
  ): Promise<Answer> {
    const now = await load();
    const own = edited.filter((day) => this.known.isEdited(String(day.dayOfWeek), describeDay(day)));
    const days = edited.map((day) => {
      const stored = now.find(({ dayOfWeek }) => dayOfWeek === day.dayOfWeek);
      return own.includes(day)
        ? new ReservationDay({ ...day, id: stored?.id })
        : new ReservationDay({ ...day, ...stored, enable: !!stored });
    });
    this.known.check(toValues(own), toValues(now));
    return send(days);
  }
}
