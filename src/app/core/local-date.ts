import dayjs from 'dayjs';
import 'dayjs/locale/pt-br';
import customParseFormat from 'dayjs/plugin/customParseFormat';

// The only module that knows the date library. The shell and the login page must not import it.
dayjs.extend(customParseFormat);
dayjs.locale('pt-br');

const DAY = 'YYYY-MM-DD';

/** Any form in which a date is held: a day "YYYY-MM-DD" means that day on this device's calendar. */
export type DateLike = Date | string | number | null | undefined;

/** The date that a text gives in exactly this pattern, in local time. */
export function parseDate(text: string | null | undefined, pattern = DAY): Date | undefined {
  const parsed = dayjs(text ?? '', pattern, true);
  return parsed.isValid() ? parsed.toDate() : undefined;
}

/** A day's first moment, or the moment that a longer ISO text or a number of milliseconds names. */
export function toDate(value: DateLike): Date | undefined {
  if (typeof value === 'string' && value.length <= DAY.length) {
    return parseDate(value);
  }
  const date = dayjs(value ?? NaN);
  return date.isValid() ? date.toDate() : undefined;
}

/** @example formatDate(order.orderDate, 'DD/MM [às] HH:mm') */
export function formatDate(value: DateLike, pattern: string): string {
  const date = toDate(value);
  return date ? dayjs(date).format(pattern) : '';
}

/** "YYYY-MM-DD", as days travel. */
export const toDay = (value: DateLike): string | undefined => formatDate(value, DAY) || undefined;

/** "DD/MM/YYYY", as days are shown. */
export const formatDay = (value: DateLike): string => formatDate(value, 'DD/MM/YYYY');

/** "HH:mm" */
export const formatTime = (value: DateLike): string => formatDate(value, 'HH:mm');

/** The same day of another month, or the last one of a shorter month. */
export const addMonths = (date: Date, months: number): Date => dayjs(date).add(months, 'month').toDate();

export const startOfDay = (date: DateLike): Date => dayjs(date).startOf('day').toDate();
