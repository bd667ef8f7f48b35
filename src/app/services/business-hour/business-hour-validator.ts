import { Schedule } from './business-hour';

const TIME = /^([01]\d|2[0-3]):[0-5]\d$/;
/** The latest closing time of a span that runs past midnight. */
const NIGHT_END = '06:00';

export const isTime = (text: string | null | undefined): text is string => TIME.test(text ?? '');

const isSpan = (span: Schedule): span is { from: string; to: string } =>
  isTime(span.from) && isTime(span.to) && !BusinessHourValidator.beforeAfterTimeValidator(span);

/** The rules of a timetable. "HH:mm" texts compare like the times they name. */
export const BusinessHourValidator = {
  hoursValidator: (time: string | null): { timeInvalid: true } | null => (isTime(time) ? null : { timeInvalid: true }),

  /** A span ends after it begins, unless it runs past midnight. */
  beforeAfterTimeValidator({ from, to }: Schedule): { aftertime: true } | null {
    return !from || !to || from < to || to <= NIGHT_END ? null : { aftertime: true };
  },

  /** The second span begins once the first has ended; only the second may run past midnight. */
  betweenSchedulesValidator([first, second]: readonly Schedule[]): { betweenError: true } | null {
    if (!first || !second || !isSpan(first) || !isSpan(second)) {
      return null;
    }
    const overnight = second.from >= second.to;
    const apart = first.from < first.to && first.to <= second.from && (!overnight || second.to <= first.from);
    return apart ? null : { betweenError: true };
  },
};
