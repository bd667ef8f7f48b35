import { booleanAttribute, Component, computed, ElementRef, inject, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronBack, chevronForward } from 'ionicons/icons';
import { formatDate } from '../../core/local-date';
import { Today } from '../../core/today';
import { RetryHint } from '../hint-box/retry-hint';
import { RunningBar } from '../running-bar/running-bar';
import { CalendarEvent } from './calendar-event';
import { CalendarMonth } from './calendar-month';

export interface CalendarDay {
  date: Date;
  /** What is known of the day; the first one counts. */
  events: readonly CalendarEvent[];
}

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -7, ArrowDown: 7 };

/**
 * A month with its days. Every day can be tapped, also those that look closed: the page judges the tap.
 * @example <month-calendar [month]="month" [selected]="day()" legend="Possui reservas" specialDates (timeSelected)="show($event)" />
 */
@Component({
  selector: 'month-calendar',
  templateUrl: './month-calendar.html',
  styleUrl: './month-calendar.css',
  imports: [IonButton, IonIcon, RetryHint, RunningBar],
})
export class MonthCalendar {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly today = inject(Today).start;
  readonly month = input.required<CalendarMonth>();
  /** The day to highlight. */
  readonly selected = input<Date>();
  /** Whether a day looks open; days to come do unless they are known not to be. */
  readonly isOpen = input(({ date, events }: CalendarDay) => date >= this.today() && (events.at(0)?.available ?? true));
  /** What the green dot means. */
  readonly legend = input.required<string>();
  /** Marks special dates too, in blue. */
  readonly specialDates = input(false, { transform: booleanAttribute });
  readonly titlePattern = input('MMMM YYYY');
  /** The first moment of a day that was tapped. */
  readonly timeSelected = output<Date>();

  protected readonly weekdays = ['dom', 'seg', 'ter', 'qua', 'qui', 'sex', 'sáb'];
  protected readonly calendarTitle = computed(() => formatDate(this.month().currentDate(), this.titlePattern()));
  protected readonly days = computed(() => {
    const shown = this.month().currentDate();
    const [year, month] = [shown.getFullYear(), shown.getMonth()];
    const events = this.month().events();
    const length = new Date(year, month + 1, 0).getDate();
    return Array.from({ length }, (_, index) => {
      const date = new Date(year, month, index + 1);
      return this.describe({ date, events: events.filter(({ startTime }) => startTime.getTime() === date.getTime()) });
    });
  });
  /** The one day that the tab key reaches; arrow keys go on from there. */
  protected readonly reached = linkedSignal(() => {
    const time = (this.selected() ?? this.today()).getTime();
    return Math.max(
      this.days().findIndex(({ date }) => date.getTime() === time),
      0,
    );
  });

  constructor() {
    addIcons({ chevronBack, chevronForward });
  }

  private describe(day: CalendarDay) {
    const event = day.events.at(0);
    const open = this.isOpen()(day);
    const taken = !!event?.hasReservations;
    const special = this.specialDates() && event?.status === 'SPECIAL_DATE';
    const notes = [!open && 'indisponível', taken && this.legend().toLowerCase(), special && 'data especial'];
    const name = [formatDate(day.date, 'dddd, D [de] MMMM'), ...notes.filter((note) => !!note)].join(', ');
    return { ...day, open, taken, special, name };
  }

  protected moveFocus(event: KeyboardEvent): void {
    const target = this.reached() + (STEPS[event.key] ?? 0);
    if (event.key in STEPS) {
      event.preventDefault();
      if (target >= 0 && target < this.days().length) {
        this.reached.set(target);
        this.host.querySelectorAll<HTMLElement>('.days button')[target].focus();
      }
    }
  }
}
