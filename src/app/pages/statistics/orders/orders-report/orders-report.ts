/*
 * Lists the days of a period in pages, with at most one day open to its orders. A new period
 * starts a fresh load, and whenever the rows change, the open day and the set of days opened so
 * far are both reset. Toggling changes these two together: the first tells which day is open, the
 * second which days have been opened since the rows arrived.
 */
import { Component, effect, inject, input, linkedSignal, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { pagedList } from '../../../../core/paged-list';
import { formatAmount } from '../../../../core/text/plain';
import type { DayRange } from '../../../../services/chart/chart.service';
import { StatisticsService } from '../../../../services/statistics/statistics.service';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { ListPager } from '../../../../shared/list-faces/list-pager';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { DayOrders } from './day-orders';

/** The days of a period with what each brought in; a day opens to its orders. */
@Component({
  selector: 'orders-report',
  templateUrl: './orders-report.html',
  styleUrls: ['../../../../shared/figures-table.css', './orders-report.css'],
  imports: [CardSection, DayOrders, IonIcon, ListFaces, ListPager],
})
export class OrdersReport {
  private readonly statistics = inject(StatisticsService);
  private readonly attempts = inject(Attempts);
  readonly storeId = input.required<number>();
  readonly period = input.required<DayRange>();

  /**
   * The period comes in as an argument of load and is handed to each read. The total is counted
   * with page 1 only.
   */
  protected readonly days = pagedList({
    read: (page, size, range: DayRange) =>
      this.statistics.getTotalOrdersReport(
        { ...range, grouped: true, establishmentId: this.storeId(), count: page === 1 },
        page,
        size,
      ),
    onError: (error) => this.attempts.treatError(error, 'Statistics'),
    quiet: true,
  });
  /** Closed again by each page that arrives. */
  protected readonly openDay = linkedSignal<unknown, string | undefined>({
    source: this.days.rows,
    // The rows serve only as a trigger; their content does not matter.
    computation: () => undefined,
  });
  /** Those that were open since then keep their page. */
  protected readonly openedDays = linkedSignal<unknown, ReadonlySet<string | undefined>>({
    source: this.days.rows,
    computation: () => new Set(),
  });

  protected readonly formatAmount = formatAmount;

  constructor() {
    addIcons({ chevronDown });
    effect(() => {
      const period = this.period();
      // Only the period is tracked. Signals read while loading, such as the store id or the list's
      // own state, don't start another load.
      untracked(() => void this.days.load(period));
    });
  }

  protected toggle(day: string | undefined): void {
    // A second tap on the open day closes it; a tap on another day moves the opening there.
    this.openDay.update((open) => (open === day ? undefined : day));
    // A closed day stays in the set. The set is made anew because a signal would not notice a
    // change inside the old one.
    this.openedDays.update((days) => new Set([...days, day]));
  }
}
