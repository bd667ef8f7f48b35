/*
 * Keeps the weekly hours of each store and works out whether it is open now. spans turns the
 * weekly pattern into points in time around today; status looks for the span that holds the
 * present moment, and override uses the same spans to decide how long a choice by hand lasts.
 * While it lasts, that choice goes before the weekly hours. Times and day numbers are checked in
 * dayHours, not in save.
 */
import { malformed } from '../http/answers.ts';
import type { Fields } from '../http/fields.ts';
import { addDays, at, dayOf, weekday } from '../world/clock.ts';
import type { World } from '../world/world.ts';

export interface DayHours {
  /** 1 = Sunday to 7 = Saturday. */
  idDayOfWeek: number;
  schedules: { from: string; to: string }[];
}

interface Span {
  from: number;
  to: number;
}

const closesSoonMs = 30 * 60_000;

/** The weekly hours of each store, and what the staff opened or closed by hand. */
export class Hours {
  private readonly weeks = new Map<number, DayHours[]>();
  private readonly byHand = new Map<number, { open: boolean; until: number }>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  week(storeId: number): DayHours[] {
    return this.weeks.get(storeId) ?? [];
  }

  save(storeId: number, week: DayHours[]): void {
    this.weeks.set(storeId, week);
  }

  /** Holds until the store would open next, so that "keep open" outlasts tonight's closing time. */
  override(storeId: number, open: boolean): void {
    const now = this.world.clock.now();
    const next = this.spans(storeId).find((span) => span.from > now);
    // No later opening is found for a store without hours or one open round the clock; the choice
    // then ends at the next midnight.
    this.byHand.set(storeId, { open, until: next?.from ?? at(addDays(dayOf(now), 1), '00:00') });
  }

  status(storeId: number): Record<string, unknown> {
    const now = this.world.clock.now();
    const byHand = this.byHand.get(storeId);
    if (byHand && byHand.until > now) {
      return byHand.open
        ? { openingStatus: 'OPEN', nextClosingDate: byHand.until }
        : { openingStatus: 'CLOSED', nextOpeningDate: byHand.until };
    }
    // The start belongs to the span and the end does not: a store that closes at 23:00 is closed
    // at 23:00 sharp.
    const current = this.spans(storeId).find((span) => span.from <= now && now < span.to);
    if (!current) return { openingStatus: 'CLOSED' };
    return { openingStatus: current.to - now <= closesSoonMs ? 'CLOSE_SOON' : 'OPEN' };
  }

  /** The opening spans around now, in order, joined where one ends as the next begins. */
  private spans(storeId: number): Span[] {
    const today = this.world.clock.today();
    const spans: Span[] = [];
    // Yesterday is included because its last span may run past midnight into today. Looking beyond
    // seven days finds the next opening even for a store that opens once a week and has already
    // opened today.
    for (let offset = -1; offset <= 8; offset++) {
      const day = addDays(today, offset);
      const hours = this.week(storeId).find(({ idDayOfWeek }) => idDayOfWeek === weekday(day));
      for (const { from, to } of hours?.schedules ?? []) {
        // An end not later than its start falls on the next day: 18:00 to 01:00 ends tomorrow, and
        // 00:00 to 00:00 lasts a whole day.
        const span = { from: at(day, from), to: at(to > from ? day : addDays(day, 1), to) };
        const last = spans.at(-1);
        // Joining keeps a store that is open round the clock from showing CLOSE_SOON before each
        // midnight. Only the last span is compared, so spans must come in order of their start,
        // which is why dayHours sorts them.
        if (last && last.to >= span.from) last.to = Math.max(last.to, span.to);
        else spans.push(span);
      }
    }
    return spans;
  }
}

export function dayHours(day: Fields): DayHours {
  const idDayOfWeek = day.number('idDayOfWeek');
  const schedules = day
    .records('schedules')
    .map((span) => ({ from: span.text('from'), to: span.text('to') }))
    .toSorted((a, b) => a.from.localeCompare(b.from));
  const valid = schedules.every(({ from, to }) => [from, to].every((time) => /^([01]\d|2[0-3]):[0-5]\d$/.test(time)));
  // A day with no schedules passes and counts as closed.
  if (!valid || schedules.length > 2 || idDayOfWeek < 1 || idDayOfWeek > 7) throw malformed('Horário inválido.');
  return { idDayOfWeek, schedules };
}
