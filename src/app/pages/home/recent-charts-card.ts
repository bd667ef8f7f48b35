/*
 * Loads a store's billing and orders of the last seven days and offers one of them at a time as a
 * chart. Each set of figures has its own loader; shown decides which of the two feeds load and
 * days, while the sums read their own loader whichever is on show. A new visit refreshes both, and
 * switching the segment loads again only when the chosen one has nothing to show.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { latest } from '../../core/latest';
import { formatMoney } from '../../core/text/plain';
import { dayLabel } from '../../services/chart/chart-data';
import { ChartService, StatusOrders } from '../../services/chart/chart.service';
import { ChartCard } from '../../shared/chart-card/chart-card';
import { lastDays } from '../../shared/period-filter/period';
import { CardEnd } from '../../shared/chart-card/card-end';
import { RefreshButton } from '../../shared/chart-card/refresh-button';
import { onVisit, Visit } from './visit';

/**
 * Adds up the totals under the given statuses: FINISHED with 3 and 2 plus RATED with 1 makes 6. No
 * lines, or none that match, give 0.
 */
const countOrders = (lines: readonly StatusOrders[], ...statuses: StatusOrders['status'][]): number =>
  lines
    .filter(({ status }) => statuses.includes(status))
    .flatMap(({ orders }) => orders)
    .reduce((count, { total }) => count + total, 0);

/** The last days' billing, and their orders by outcome. */
@Component({
  selector: 'recent-charts-card',
  templateUrl: './recent-charts-card.html',
  styleUrl: './recent-charts-card.css',
  imports: [CardEnd, ChartCard, RefreshButton],
})
export class RecentChartsCard {
  private readonly charts = inject(ChartService);
  private readonly attempts = inject(Attempts);
  readonly visit = input.required<Visit>();
  readonly details = output();

  /**
   * Stands above the two loaders because fields are set up in order and both take it by value.
   */
  private readonly onError = (error: unknown) => this.attempts.treatError(error, 'Home');
  /**
   * The days are worked out at each load, not once for the life of the card.
   */
  protected readonly billing = latest((storeId: number) => this.charts.getBiiling(lastDays(7), storeId), this.onError);
  protected readonly orders = latest((storeId: number) => this.charts.getOrders(lastDays(7), storeId), this.onError);

  protected readonly shown = signal<'billing' | 'orders'>('billing');
  /**
   * Holds the chosen loader itself, not its figures; reading it starts no request.
   */
  protected readonly load = computed(() => (this.shown() === 'billing' ? this.billing : this.orders));
  protected readonly days = computed(() =>
    this.shown() === 'billing'
      ? (this.billing.value() ?? []).map(({ date, billing }) => ({ name: dayLabel(date), value: billing }))
      : this.charts.buildLineOrderChartData(this.orders.value() ?? []),
  );
  protected readonly total = computed(() => (this.billing.value() ?? []).reduce((sum, { billing }) => sum + billing, 0));
  protected readonly finished = computed(() => countOrders(this.orders.value() ?? [], 'FINISHED', 'RATED', 'DELIVERED'));
  protected readonly cancelled = computed(() =>
    countOrders(this.orders.value() ?? [], 'CANCELED_BY_CUSTOMER', 'CANCELED_BY_ESTABLISHMENT'),
  );
  protected readonly formatMoney = formatMoney;
  protected readonly formatCount = String;

  constructor() {
    onVisit(this.visit, () => this.refresh());
  }

  protected refresh(): void {
    const { storeId } = this.visit();
    // Both start at once and neither is awaited, so slow orders don't hold back the billing.
    void this.billing.load(storeId);
    void this.orders.load(storeId);
  }

  /** A chart without figures gets another try. */
  protected segmentChanged(shown: 'billing' | 'orders'): void {
    // Has to come first, as load() picks its loader by shown.
    this.shown.set(shown);
    const chart = this.load();
    // A load under way is left alone; undefined and an empty list both count as no figures.
    if (chart.state().face !== 'loading' && !chart.value()?.length) {
      void chart.reload();
    }
  }
}
