import { ApiError } from '../../core/rest/api-error';
import type { BusinessHour } from '../../services/business-hour/business-hour';

const CHOICE = 'Nada foi salvo. Para ficar com os horários da tela, salve novamente. Para ver os atuais, volte sem salvar.';

/**
 * A week as `FormChanges` takes it: the hours of a day are one value, as those of two people don't mix.
 * @param hoursOf nothing for a day that is off
 */
export const toDayValues = <Day extends { idDayOfWeek: number }>(
  week: readonly Day[],
  hoursOf: (day: Day) => unknown,
): Record<string, unknown> => Object.fromEntries(week.map((day) => [day.idDayOfWeek, hoursOf(day) || false]));

/** `toDayValues` of a timetable. */
export const toWeekValues = (week: readonly BusinessHour[]): Record<string, unknown> =>
  toDayValues(week, ({ selected, schedules }) => selected && schedules);

const write = (hours: unknown): string => JSON.stringify(hours || false);

type Days = Readonly<Record<string, unknown>>;

/**
 * The hours of each day as they are known here. A day that somebody else has changed meanwhile is written over only by who
 * knows it.
 * @example
 * private readonly known = new KnownDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));
 * this.known.take(toValues(await this.service.get()));
 * this.known.check(toValues(merged), toValues(await this.service.get()));   // fails, and names the days
 */
export class KnownDays {
  /** How a day may be stored, for all that is known here: as it was read, then as it was sent. */
  private known = new Map<string, readonly unknown[]>();

  constructor(private readonly nameOf: (day: string) => string) {}

  /** Remembers what was read or stored. */
  take(days: Days): void {
    this.known = new Map(Object.entries(days).map(([day, hours]) => [day, [hours]]));
  }

  isEdited(day: string, hours: unknown): boolean {
    const known = this.read(day);
    return known.length > 1 || write(known[0]) !== write(hours);
  }

  /**
   * @param sent what is to be saved
   * @param stored what is there by now
   * @param describe what two values of a day differ in
   */
  check(sent: Days, stored: Days, describe: (hours: unknown) => string = write): void {
    const conflicts = Object.keys(sent).filter((day) => {
      const known = [...this.read(day), sent[day]];
      const isConflict = !known.map(describe).includes(describe(stored[day]));
      this.known.set(day, isConflict ? [stored[day]] : [...known, stored[day]]);
      return isConflict;
    });
    if (conflicts.length > 0) {
      const names = conflicts.map(this.nameOf).join(', ');
      throw new ApiError(412, `Outra pessoa alterou estes horários enquanto isso: ${names}. ${CHOICE}`);
    }
  }

  private read(day: string): readonly unknown[] {
    return this.known.get(day) ?? [undefined];
  }
}
