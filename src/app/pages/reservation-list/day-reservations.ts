/*
 * Shows one day of a reservation book that its parent hands in. The day, the sort order and the
 * report are read from the book, and a newly chosen order is written back to it, so this component
 * holds no copy that could drift. Adding, checking in and the menu of a reservation are passed to
 * the parent as outputs. Only the short report, the choice of order and the export are handled
 * here.
 */
import { Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  add,
  arrowDown,
  calendarOutline,
  checkmark,
  chevronDown,
  chevronUp,
  close,
  downloadOutline,
  listOutline,
} from 'ionicons/icons';
import { Attempts } from '../../core/attempts';
import { formatDate, toDay } from '../../core/local-date';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Device } from '../../core/platform/device';
import { ScreenWidth } from '../../core/screen-width';
import { UserService } from '../../core/session/user.service';
import { MarkupPipe } from '../../core/text/texts';
import { TableReservation } from '../../services/reservation/table-reservation';
import { ReservationReportFilter } from '../../services/statistics/reservation-report';
import { StatisticsService } from '../../services/statistics/statistics.service';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { CalendarDay, MonthCalendar } from '../../shared/month-calendar/month-calendar';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { ReservationSortType } from './day-list';
import { ReservationBook } from './reservation-book';
import { ReservationCard } from './reservation-card';

/**
 * One table for the menu's titles, the heading's suffix and the column of the exported report. An
 * order missing here could not be chosen, and sort would find nothing for it.
 */
const SORTS = [
  { type: ReservationSortType.HOUR, title: 'Por horário', suffix: ': Horário', column: 'time' },
  { type: ReservationSortType.NUMBER, title: 'Por número da reserva', suffix: ': Número', column: 'number' },
  { type: ReservationSortType.NAME, title: 'Por nome', suffix: ': Nome', column: 'name' },
] as const;

/** The confirmed reservations of a day, beside the month that it is chosen from. */
@Component({
  selector: 'day-reservations',
  templateUrl: './day-reservations.html',
  styleUrl: './day-reservations.css',
  imports: [IonButton, IonIcon, ListFaces, MarkupPipe, MonthCalendar, ReservationCard, SearchBar],
})
export class DayReservations {
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly statistics = inject(StatisticsService);
  private readonly users = inject(UserService);
  protected readonly isNative = inject(Device).isNative;
  protected readonly narrow = inject(ScreenWidth).narrow;
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Required, because the computed values and the methods below read it without a check.
   */
  readonly book = input.required<ReservationBook>();
  readonly add = output();
  readonly menu = output<{ event: Event; reservation: TableReservation }>();
  readonly checkin = output<TableReservation>();

  /**
   * The brackets keep the word "de" as it is; its d would otherwise be taken as part of the date
   * format.
   */
  protected readonly dayTitle = computed(() => formatDate(this.book().selectedDate(), 'dddd, D [de] MMMM [de] YYYY'));
  /**
   * Undefined as long as the book has no sort type. The export then names no column.
   */
  protected readonly sort = computed(() => SORTS.find(({ type }) => type === this.book().sortType()));

  constructor() {
    addIcons({
      add,
      arrowDown,
      calendarOutline,
      checkmark,
      chevronDown,
      chevronUp,
      close,
      downloadOutline,
      listOutline,
    });
  }

  /** Past days too: the book is also looked up. */
  protected readonly isOpen = ({ events: [event] }: CalendarDay): boolean =>
    !event || !!event.available || event.status === 'SPECIAL_DATE';

  /**
   * The report is read once, at the press, so the subtitle and the figures come from the same
   * state of the book.
   */
  protected showShortReport(): void {
    const data = this.book().report();
    const title = 'Resumo das reservas do dia';
    void this.navigator.openModal('ModalReportReservation', { title, subtitle: data.countDescription, data });
  }

  protected async showSortOptions(event: Event): Promise<void> {
    // The sort types serve as the options' ids, which is why the chosen id can go straight back to
    // the book. With no order set, the one by hour is marked, the same that sortReservations falls
    // back to.
    const chosen = await this.navigator.choose(event, {
      actionOptions: SORTS.map(({ type, title }) => new PopoverOption(type, title)),
      itemSelected: { id: this.book().sortType() ?? ReservationSortType.HOUR },
    });
    // Closing the menu without a choice leaves the order alone.
    if (chosen) {
      this.book().sort(chosen.id);
    }
  }

  protected async export(): Promise<void> {
    const filter = new ReservationReportFilter(this.users.estabSelected()?.id as number);
    // The same day is start and end, so the report covers just the selected one.
    const day = toDay(this.book().selectedDate());
    // Only approved reservations are asked for, ordered by the column of the current sort: sorting
    // by name sends "name". The filter carries no search text, so a search does not narrow the
    // export.
    Object.assign(filter, { startDate: day, endDate: day, status: ['APPROVED'], orderType: 'asc', orderBy: this.sort()?.column });
    await this.attempts.read(() => this.statistics.exportReport(filter), this.destroyRef, 'ReservationList');
  }
}
