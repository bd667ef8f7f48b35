import { computed, inject, linkedSignal, signal } from '@angular/core';
import { latest } from '../../core/latest';
import { toDay } from '../../core/local-date';
import { pageList } from '../../core/page-list';
import { pagedList } from '../../core/paged-list';
import { getCustomPrefs, setPrefs } from '../../core/platform/preferences';
import { Today } from '../../core/today';
import { describeOverbooking } from '../../services/reservation/reservation-availability';
import { buildList } from '../../services/reservation/reservation-day-report';
import { ReservationService } from '../../services/reservation/reservation.service';
import { TableReservation } from '../../services/reservation/table-reservation';
import { CalendarMonth } from '../../shared/month-calendar/calendar-month';
import { ReservationSortType, searchReservations, sortReservations } from './day-list';

export const CANCELLED = 'CANCELED_BY_STORE,CANCELED_BY_CUSTOMER';
/** A tab, named by the statuses it lists. */
export type Segment = 'APPROVED' | 'WAITING_APPROVAL' | typeof CANCELLED | 'WAITING_PAYMENT';

const SORT_KEY = 'sortReservationType';

/** The reservations of a store: a day's confirmed ones beside its month, and the waiting and cancelled ones of all days. */
export class ReservationBook {
  private readonly reservations = inject(ReservationService);
  private readonly fail = (error: unknown) => this.onError(error);

  readonly settings = latest(() => this.reservations.getReservationConfig(this.storeId), this.fail);
  readonly month = new CalendarMonth({
    read: (first, last) => this.reservations.getReservationAvailability(this.storeId, first, last),
    onError: this.fail,
    withPast: true,
  });

  private readonly today = inject(Today).start;
  /** Whoever follows today goes on with the next day. */
  readonly selectedDate = linkedSignal<Date, Date>({
    source: this.today,
    computation: (today, before) => (before && before.value.getTime() !== before.source.getTime() ? before.value : today),
  });
  readonly isPast = computed(() => this.selectedDate() < this.today());
  readonly approved = pageList(
    (date: string) => this.reservations.getReservationList(this.storeId, 'APPROVED', { date }),
    this.fail,
    { quiet: true },
  );
  private readonly hours = latest((date: string) => this.reservations.getReservationsHoursAvailability(this.storeId, date));
  readonly overbooking = computed(() => {
    const hours = this.hours.value();
    return hours && describeOverbooking(hours, this.selectedDate());
  });

  /** Both kinds at once, as the numbers of both are always on screen. */
  readonly waiting = pageList(
    () => this.reservations.getReservationList(this.storeId, 'WAITING_APPROVAL,WAITING_PAYMENT'),
    this.fail,
    { quiet: true },
  );
  readonly waitingApproval = computed(() => this.waiting.value()?.filter(({ status }) => status === 'WAITING_APPROVAL'));
  readonly waitingPayment = computed(() => this.waiting.value()?.filter(({ status }) => status === 'WAITING_PAYMENT'));

  readonly cancelled = pagedList({
    read: (page, size) => this.reservations.getReservationList(this.storeId, CANCELLED, { page, size }),
    onError: this.fail,
    grows: true,
  });

  readonly sortType = signal<ReservationSortType | undefined>(Number(getCustomPrefs(SORT_KEY)) || undefined);
  readonly searchText = signal('');
  /** Those who came are folded away until asked for. */
  readonly showPresentList = signal(false);
  /** What the list is narrowed to: a list read anew shows whole. */
  private readonly wanted = linkedSignal({ source: this.approved.value, computation: () => '' });
  private readonly found = computed(() =>
    sortReservations(searchReservations(this.approved.value() ?? [], this.wanted()), this.sortType()),
  );
  readonly present = computed(() => this.found().filter(({ present }) => present));
  readonly notPresent = computed(() => this.found().filter(({ present }) => !present));
  readonly report = computed(() => buildList(this.selectedDate(), this.approved.value() ?? []));

  /** Made in a field of its page. */
  constructor(
    private readonly storeId: number,
    private readonly onError: (error: unknown) => void,
  ) {}

  /** Reads what a tab shows, and how many are waiting. */
  async load(segment: Segment): Promise<void> {
    const shown =
      segment === 'APPROVED'
        ? [this.loadDay(), this.month.face() !== 'loading' && this.month.reload()]
        : [segment === CANCELLED && this.cancelled.load()];
    await Promise.all([this.waiting.load(), ...shown]);
  }

  async selectDay(date: Date): Promise<void> {
    this.selectedDate.set(date);
    await this.loadDay();
  }

  private async loadDay(): Promise<void> {
    const day = toDay(this.selectedDate()) as string;
    await Promise.all([this.approved.load(day), this.hours.load(day)]);
  }

  /** A reservation as it is by now; nothing unless it is confirmed. */
  async findApproved({ id, reservationDate: date }: TableReservation): Promise<TableReservation | undefined> {
    const approved = await this.reservations.getReservationList(this.storeId, 'APPROVED', { date: toDay(date) });
    return approved.find((reservation) => reservation.id === id);
  }

  search(text: string): void {
    this.searchText.set(text);
    this.wanted.set(text);
  }

  sort(type: ReservationSortType): void {
    this.sortType.set(type);
    setPrefs(SORT_KEY, type);
  }
}
