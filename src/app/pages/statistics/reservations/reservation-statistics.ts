/*
 * Loads five reservation charts for the selected store and derives counts, slices and lines from
 * them. They differ in the kind of data and the statuses they ask for, which each passes to
 * chart() as a small read function. search() stores the period and starts all five loads; the
 * computed signals then follow the answers. Without a selected store the page keeps its period but
 * requests nothing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { AMBER, fillDays, fillWeek, GREEN, namePoints, RED, valueOf, withoutZeros } from '../../../services/chart/chart-data';
import { ChartService, DayRange } from '../../../services/chart/chart.service';
import { ChartCard } from '../../../shared/chart-card/chart-card';
import { ListButton } from '../../../shared/chart-card/list-button';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { lastDays, Period } from '../../../shared/period-filter/period';
import { PeriodFilter } from '../../../shared/period-filter/period-filter';
import { ReservationReport } from './reservation-report/reservation-report';

/**
 * These statuses go into the requests as they are, and as const keeps their literal types instead
 * of widening them to string.
 */
const APPROVED = ['APPROVED'] as const;
const CANCELLED = ['CANCELED_BY_CUSTOMER', 'CANCELED_BY_STORE'] as const;

/** Who reserved tables in a period, who came and who cancelled. */
@Component({
  selector: 'page-reservation-statistics',
  templateUrl: './reservation-statistics.html',
  styleUrl: '../../../shared/chart-card/chart-grid.css',
  styles: `
    .confirmed {
      display: flex;
      align-items: center;
      gap: var(--space-m);
    }
    .confirmed > b {
      font-size: var(--font-xl);
    }
  `,
  imports: [ChartCard, IonContent, ListButton, PageHeader, PageSheet, PeriodFilter, ReservationReport, RetryHint],
})
export class ReservationStatistics extends BasePage {
  private readonly chartService = inject(ChartService);
  /**
   * Looked up once and shared by the computed signals below. It needs chartService, so it has to
   * stand after that field.
   */
  private readonly nameOf = this.chartService.nameOf('STATISTICS');
  protected readonly storeId = this.userService.estabSelected()?.id;
  protected readonly period = signal<Period>(lastDays(7));

  /**
   * One answer serves two figures: approved and present both read from it. It is the one request
   * here that passes true as its last argument.
   */
  protected readonly confirmed = this.chart((range, store) =>
    this.chartService.getReservationChartsData(range, 'RESERVATION_TOTAL', store, APPROVED, true),
  );
  protected readonly createdBy = this.chart((range, store) =>
    this.chartService.getReservationChartsData(range, 'RESERVATION_CREATED_BY', store, APPROVED),
  );
  protected readonly cancelled = this.chart((range, store) =>
    this.chartService.getReservationChartsData(range, 'RESERVATION_TOTAL', store, CANCELLED),
  );
  /**
   * Asks for approved and cancelled reservations together; spreading the two constants makes a new
   * list and leaves them untouched.
   */
  protected readonly topDays = this.chart((range, store) =>
    this.chartService.getReservationChartsData(range, 'RESERVATION_TOP_DAYS', store, [...APPROVED, ...CANCELLED]),
  );
  /**
   * Passes no statuses, unlike the other four requests.
   */
  protected readonly byDate = this.chart((range, store) =>
    this.chartService.getReservationChartsData(range, 'RESERVATION_BY_DATE', store),
  );

  protected readonly approved = computed(() => valueOf(this.confirmed.value() ?? [], 'APPROVED'));
  protected readonly present = computed(() => valueOf(this.confirmed.value() ?? [], 'PRESENT'));
  /**
   * Zeros are taken out before the points are named. The colours are keyed by the status codes,
   * not by the displayed names, so a changed translation does not affect them.
   */
  protected readonly makers = computed(() =>
    namePoints(withoutZeros(this.createdBy.value() ?? []), this.nameOf, { CREATED_BY_STORE: RED, CREATED_BY_CUSTOMER: AMBER }),
  );
  protected readonly cancellers = computed(() =>
    namePoints(withoutZeros(this.cancelled.value() ?? []), this.nameOf, { CANCELED_BY_STORE: RED, CANCELED_BY_CUSTOMER: AMBER }),
  );
  protected readonly week = computed(() => fillWeek(this.topDays.value() ?? [], this.nameOf));
  /**
   * Colours go by position here: the first line is green, the second orange, and a third would get
   * undefined. The order of the lines therefore matters.
   */
  protected readonly days = computed(() =>
    fillDays(this.byDate.value() ?? []).map((line, index) => ({
      ...line,
      name: this.nameOf(line.name),
      color: [GREEN, '#FFA726'][index],
    })),
  );

  constructor() {
    super();
    // Starts the first load with the last seven days. The charts are fields, so they exist before
    // this line runs.
    this.search(this.period());
  }

  protected search(period: Period): void {
    this.period.set(period);
    // Guards the cast in chart(): read functions are not called without a store id.
    if (this.storeId) {
      [this.confirmed, this.createdBy, this.cancelled, this.topDays, this.byDate].forEach((chart) => void chart.load(period));
    }
  }

  /**
   * The type parameter keeps the answer type of each read function, so value() of a chart stays
   * typed. The store id is added here, which leaves the callers to name the data and statuses.
   */
  private chart<T>(read: (range: DayRange, storeId: number) => Promise<T>) {
    return latest(
      (range: DayRange) => read(range, this.storeId as number),
      (error) => this.treatError(error, 'ReservationStatistics'),
    );
  }
}
