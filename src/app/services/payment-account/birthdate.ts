/** Two digits of a year from here on belong to the last century. */
const OLDEST_SHORT_YEAR = 69;

function readYear(text: string): number {
  const year = Number(text);
  return text.length === 2 ? year + (year >= OLDEST_SHORT_YEAR ? 1900 : 2000) : year;
}

/** The day that a typed "DD/MM/YYYY" means. The year may be short; what is missing at the end is that of today. */
export function readBirthdate(text: string | undefined, today = new Date()): Date | undefined {
  const [, day, month, year] = /(\d{1,2})(?:\D*(\d{1,2})(?:\D*(\d{1,4}))?)?/.exec(text ?? '') ?? [];
  if (!day) {
    return undefined;
  }
  const monthIndex = month ? Number(month) - 1 : today.getMonth();
  const date = new Date(2000, 0, 1);
  date.setFullYear(year ? readYear(year) : today.getFullYear(), monthIndex, Number(day));
  // the 30th of February would be another day
  return date.getMonth() === monthIndex && date.getDate() === Number(day) ? date : undefined;
}
