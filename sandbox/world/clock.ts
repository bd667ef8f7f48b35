import { malformed } from '../http/answers.ts';

const dayMs = 86_400_000;
/** Brazil has had no daylight saving time since 2019. */
const zone = '-03:00';
const zoneMs = -3 * 3_600_000;

/** The platform's time, in São Paulo. It runs like any clock, from wherever a test sets it. */
export class Clock {
  private offset = 0;

  now(): number {
    return Date.now() + this.offset;
  }

  set(instant: string): void {
    this.offset = Date.parse(instant) - Date.now();
  }

  advance(ms: number): void {
    this.offset += ms;
  }

  /** "2025-03-10" */
  today(): string {
    return dayOf(this.now());
  }

  /** "2025-03-10T14:05:00-03:00" */
  nowIso(): string {
    return iso(this.now());
  }
}

export function iso(ms: number): string {
  return new Date(ms + zoneMs).toISOString().slice(0, 19) + zone;
}

export function dayOf(ms: number): string {
  return iso(ms).slice(0, 10);
}

/** The instant of "HH:mm" on a day. */
export function at(day: string, time: string): number {
  return Date.parse(`${day}T${time.slice(0, 5)}:00${zone}`);
}

export function addDays(day: string, days: number): string {
  return new Date(Date.parse(day) + days * dayMs).toISOString().slice(0, 10);
}

/** 1 = Sunday to 7 = Saturday. */
export function weekday(day: string): number {
  return new Date(day).getUTCDay() + 1;
}

export const weekdays = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

export const isDay = (text: string): boolean => /^\d{4}-\d\d-\d\d$/.test(text) && !Number.isNaN(Date.parse(text));

/** Every day from the first to the last; at most a year of them. */
export function daysBetween(first: string, last: string): string[] {
  if (!isDay(first) || !isDay(last) || last > addDays(first, 366)) throw malformed('Período inválido.');
  const days: string[] = [];
  for (let day = first; day <= last; day = addDays(day, 1)) days.push(day);
  return days;
}
