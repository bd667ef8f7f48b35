/*
 * Shows two charts of the last seven days for the stores of one place: sales by store and orders
 * by date. A parent calls load, which starts both requests and tells at once whether it did. The
 * answers land in the sales and orders loaders, and computed signals reshape them for the
 * template, so switching the outcome recalculates figures without a new request.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { pieChart, podium } from 'ionicons/icons';
import { Attempts } from '../../../core/attempts';
import { latest } from '../../../core/latest';
import { formatMoney } from '../../../core/text/plain';
import { fillDays, sumOf } from '../../../services/chart/chart-data';
import { ChartService, SalesChart } from '../../../services/chart/chart.service';
import { CardEnd } from '../../../shared/chart-card/card-end';
import { ChartCard } from '../../../shared/chart-card/chart-card';
import { RefreshButton } from '../../../shared/chart-card/refresh-button';
import { lastDays } from '../../../shared/period-filter/period';
import { TabBar } from '../../../shared/tab-bar/tab-bar';

const LINE_COLORS = ['#EE8471', '#F5BE31', '#A4D6C5', '#777777'];

/** What the stores of a place sold in the last days. */
@Component({
  selector: 'place-charts',
  templateUrl: './place-charts.html',
  styleUrls: ['../../../shared/chart-card/chart-grid.css', './place-charts.css'],
  imports: [CardEnd, ChartCard, IonButton, IonIcon, RefreshButton, TabBar],
})
export class PlaceCharts {
  private readonly chartService = inject(ChartService);
  private readonly attempts = inject(Attempts);
  readonly placeId = input.required<number>();
  readonly details = output();

  protected readonly sales = this.chart('SALES_BY_STORE');
  protected readonly orders = this.chart('ORDERS_BY_DATE');

  protected readonly graph = signal<'pie' | 'columns'>('pie');
  protected readonly outcome = signal<'FINISHED' | 'CANCELED'>('FINISHED');
  protected readonly outcomes = [
    { value: 'FINISHED' as const, title: 'Finalizados' },
    { value: 'CANCELED' as const, title: 'Cancelados' },
  ];
  /**
   * Keeps from each store the point named like the chosen outcome. With FINISHED chosen, a store
   * with FINISHED 120 and CANCELED 30 becomes its name with 120; a store without such a point
   * drops out, and before any data the list is empty.
   */
  protected readonly storeSales = computed(() =>
    (this.sales.value() ?? []).flatMap(({ name, series = [] }) =>
      series.filter((point) => point.name === this.outcome()).map(({ value }) => ({ name, value })),
    ),
  );
  protected readonly total = computed(() => sumOf(this.storeSales()));
  /**
   * Colours follow the position of the store and start over after four: index 4 gives 4 % 4 = 0,
   * the first colour again.
   */
  protected readonly days = computed(() =>
    fillDays((this.orders.value() ?? []).map((store, index) => ({ ...store, color: LINE_COLORS[index % LINE_COLORS.length] }))),
  );
  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ pieChart, podium });
  }

  /** Both again, unless they are there and needn't be `fresh`. Yields whether there was anything to load. */
  load(fresh: boolean): boolean {
    const charts = [this.sales, this.orders];
    // One chart that isn't ready is enough to load both again.
    const isWanted = fresh || charts.some((chart) => chart.state().face !== 'ready');
    if (isWanted) {
      charts.forEach((chart) => void chart.load());
    }
    // Given before the requests finish: it says that loading began, not that it succeeded.
    return isWanted;
  }

  /**
   * The place id is read inside the request and not here, because this runs while the fields are
   * being set up, when a required input has no value yet.
   */
  private chart(type: SalesChart) {
    return latest(
      () => this.chartService.getChartsData(lastDays(7), type, { place: this.placeId() }),
      (error) => this.attempts.treatError(error, 'PlaceHome'),
    );
  }
}
