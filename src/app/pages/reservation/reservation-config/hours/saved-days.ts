import { ApiError } from '../../../../core/rest/api-error';
import { ReservationDay, ReservationHour } from '../../../../services/reservation/reservation-hours';

const CHOICE = 'Nada foi salvo. Para ficar com os horários da tela, salve novamente. Para ver os atuais, volte sem salvar.';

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

/**
 * Days of hours that are saved all at once. The hours of a day are one value: those that were edited go on top of the days
 * as they are by then. A day that somebody else has changed too is written over only by who knows it.
 * @example
 * private readonly saved = new SavedDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));
 * this.saved.take(await this.service.get());
 * await this.saved.save(this.week.read(), () => this.service.get(), (days) => this.service.post(days));
 */
export class SavedDays {
  /** How each day may be stored, for all that is known here: as it was read, then as it was sent. */
  private known = new Map<string | undefined, readonly string[]>();

  constructor(private readonly nameOf: (day: string | undefined) => string) {}

  /** Remembers what was read. */
  take(days: readonly ReservationDay[]): void {
    this.known = new Map(days.map(({ dayOfWeek, hours }) => [dayOfWeek, [describe(hours)]]));
  }

  /** @param load reads the days anew */
  async save<Answer>(
    edited: readonly ReservationDay[],
    load: () => Promise<readonly ReservationDay[]>,
    send: (days: ReservationDay[]) => Promise<Answer>,
  ): Promise<Answer> {
    const now = await load();
    const conflicts: string[] = [];
    const days = edited.map((day) => {
      const { dayOfWeek } = day;
      const stored = now.find((other) => other.dayOfWeek === dayOfWeek);
      const [mine, theirs] = [describe(day.enable ? day.hours : []), describe(stored?.hours)];
      const known = this.known.get(dayOfWeek) ?? [''];
      if (known.length === 1 && mine === known[0]) {
        return new ReservationDay({ ...day, ...stored, enable: !!stored });
      }
      const isConflict = ![...known, mine].includes(theirs);
      if (isConflict) {
        conflicts.push(this.nameOf(dayOfWeek));
      }
      this.known.set(dayOfWeek, isConflict ? [theirs] : [...known, mine]);
      return new ReservationDay({ ...day, id: stored?.id });
    });
    if (conflicts.length > 0) {
      throw new ApiError(412, `Outra pessoa alterou estes horários enquanto isso: ${conflicts.join(', ')}. ${CHOICE}`);
    }
    return send(days);
  }
}
