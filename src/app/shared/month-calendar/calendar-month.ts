import { computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { addMonths, formatDate, toDay } from '../../core/local-date';
import { latest } from '../../core/latest';
import { Today } from '../../core/today';
import type { ReservationDate } from '../../services/reservation/reservation.service';
import { buildCalendarEvent, CalendarEvent } from './calendar-event';

export interface CalendarMonthOptions {
  /** Reads the days from the first to the last one, each "YYYY-MM-DD". */
  read: (first: string, last: string) => Promise<readonly ReservationDate[]>;
  onError: (error: unknown) => void;
  /** Which days take reservations or orders; those with the status "AVAILABLE" unless told otherwise. */
  isAvailable?: (entry: ReservationDate) => boolean;
  /** Whether months before this one are read too. */
  withPast?: boolean;
}

const firstOf = (date: Date): string => formatDate(date, 'YYYY-MM-01');

/**
 * The month that a calendar shows, with its days. Made in a field or constructor; it reads each month when it gets
 * there, and of overlapping reads the last one counts.
 * @example
 * protected readonly month = new CalendarMonth({
 *   read: (first, last) => this.service.getReservationAvailability(storeId, first, last),
 *   onError: (error) => this.treatError(error, 'ReservationList'),
 * });
 * // <month-calendar [month]="month" (timeSelected)="…" />; after a change of a day: void this.month.reload()
 */
export class CalendarMonth {
  private readonly today = inject(Today).start;
  /** Any date of the month. The current month gives way to the next one when it is over. */
  readonly currentDate = linkedSignal<Date, Date>({
    source: this.today,
    computation: (today, before) => (before && firstOf(before.value) !== firstOf(before.source) ? before.value : today),
  });
  private readonly first = computed(() => firstOf(this.currentDate()));
  private readonly isLeftOut = computed(() => !this.options.withPast && this.first() < firstOf(this.today()));

  private readonly days = latest(
    async (first: string) => {
      const last = new Date(Number(first.slice(0, 4)), Number(first.slice(5, 7)), 0);
      const entries = await this.options.read(first, toDay(last) as string);
      const isAvailable = this.options.isAvailable ?? (({ status }) => status === 'AVAILABLE');
      return { first, events: entries.map((entry) => buildCalendarEvent(entry, isAvailable(entry))) };
    },
    (error) => this.options.onError(error),
  );
  /** The days of the month read last. */
  readonly events = computed(() => this.days.value()?.events ?? []);
  /** Until a month is "ready" nothing is known of its days. */
  readonly face = computed(() =>
    this.isLeftOut() || this.days.value()?.first === this.first() ? 'ready' : this.days.state().face,
  );

  private reading?: Promise<unknown>;

  constructor(private readonly options: CalendarMonthOptions) {
    effect(() => {
      this.first();
      untracked(() => this.show());
    });
  }

  private show(): void {
    const known = this.days.value();
    if (known?.first === this.first()) {
      // what was asked for meanwhile is no longer on screen
      this.days.set(known);
    } else {
      void this.reload();
    }
  }

  /** Reads the month on screen again. */
  async reload(): Promise<void> {
    if (!this.isLeftOut()) {
      this.reading = this.days.load(this.first());
      await this.reading;
    }
  }

  /**
   * What is known of a day of the month on screen. A tap on a month that isn't read yet counts once it is; one on a month
   * that could not be read tries again. Yields nothing when that fails, or another month shows by then.
   */
  async learn(day: Date): Promise<readonly CalendarEvent[] | undefined> {
    const month = this.first();
    if (this.face() !== 'ready') {
      await (this.face() === 'loading' ? this.reading : this.reload());
    }
    const isKnown = this.face() === 'ready' && this.first() === month;
    return isKnown ? this.events().filter(({ startTime }) => startTime.getTime() === day.getTime()) : undefined;
  }

  navigateMonth(forward: boolean): void {
    this.currentDate.update((date) => addMonths(date, forward ? 1 : -1));
  }
}
