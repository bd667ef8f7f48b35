/*
 * Loads eight sales charts for the selected store and turns their raw answers into the series and
 * totals that the template binds to. Everything starts in search(), which stores the period and
 * tells the charts to load it; the computed signals follow as answers arrive. The store is read
 * once, when the page is created, and without one nothing is requested. Until a chart has
 * answered, its value is undefined, so the derived signals fall back to empty lists.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { formatMoney } from '../../../core/text/plain';
import { fillDays, fillWeek, GREEN, namePoints, RED, salesOf, sumOf } from '../../../services/chart/chart-data';
import { ChartService, DayRange, SalesChart } from '../../../services/chart/chart.service';
import { ChartCard } from '../../../shared/chart-card/chart-card';
import { ListButton } from '../../../shared/chart-card/list-button';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { lastDays, Period } from '../../../shared/period-filter/period';
import { PeriodFilter } from '../../../shared/period-filter/period-filter';
import { OrdersReport } from './orders-report/orders-report';

/** What the store sold in a period. */
@Component({
  selector: 'page-statistics',
  templateUrl: './statistics.html',
  styleUrl: '../../../shared/chart-card/chart-grid.css',
  imports: [ChartCard, IonContent, ListButton, OrdersReport, PageHeader, PageSheet, PeriodFilter],
})
export class Statistics extends BasePage {
  private readonly chartService = inject(ChartService);
  protected readonly storeId = this.userService.estabSelected()?.id;
  protected readonly period = signal<Period>(lastDays(7));

  protected readonly averageTicket = this.chart('AVERAGE_TICKET');
  protected readonly deliveryFee = this.chart('DELIVERY_FEE');
  protected readonly orders = this.chart('ORDERS_BY_DATE');
  protected readonly sales = this.chart('SALES_BY_STORE');
  protected readonly pickupOptions = this.chart('BY_PICKUP_OPTION');
  protected readonly payments = this.chart('BY_PAYMENT_TYPE');
  protected readonly products = this.chart('SALES_BY_PRODUCT');
  protected readonly topDays = this.chart('TOP_DAYS_SALES');
  /**
   * search() loads what is listed here, so a chart left out would stay empty. The list has to come
   * after the chart fields, because field initialisers run from top to bottom.
   */
  private readonly all = [
    this.averageTicket,
    this.deliveryFee,
    this.orders,
    this.sales,
    this.pickupOptions,
    this.payments,
    this.products,
    this.topDays,
  ];

  /**
   * Stays undefined until the chart has answered, and also when the answer holds no point.
   */
  protected readonly fees = computed(() => this.deliveryFee.value()?.[0]?.value);
  protected readonly revenue = computed(() => sumOf(salesOf(this.sales.value() ?? [], 'FINISHED')));
  protected readonly salesColumns = computed(() =>
    this.name(this.sales.value()?.[0]?.series, 'STATISTICS', { FINISHED: GREEN, CANCELED: RED }),
  );
  protected readonly pickupSlices = computed(() => this.name(this.pickupOptions.value()?.[0]?.series, 'ORDERS'));
  protected readonly paymentSlices = computed(() => this.name(this.payments.value()?.[0]?.series, 'PAYMENT'));
  protected readonly soldProducts = computed(() =>
    (this.products.value() ?? []).map(({ name, series = [] }) => ({ name, series })),
  );
  /**
   * Takes the first ten in the order received, without sorting: of 14 products the last four are
   * dropped.
   */
  protected readonly topProducts = computed(() => this.soldProducts()[0]?.series.slice(0, 10) ?? []);
  protected readonly week = computed(() => fillWeek(this.topDays.value() ?? [], this.chartService.nameOf('STATISTICS')));
  protected readonly days = computed(() =>
    fillDays(this.orders.value() ?? []).map((line) => ({ ...line, name: 'Pedidos finalizados' })),
  );
  /**
   * Adds up the points of the filled days, so the total agrees with the days that are drawn.
   */
  protected readonly orderCount = computed(() => sumOf(this.days().flatMap(({ series }) => series)));

  protected readonly formatMoney = formatMoney;
  /**
   * A template sees the members of its class but not the globals, hence this field.
   */
  protected readonly String = String;

  constructor() {
    super();
    // The first load needs no action from the user. The chart fields are initialised by now, since
    // they run right after super().
    this.search(this.period());
  }

  protected search(period: Period): void {
    this.period.set(period);
    // This check is what makes the cast of storeId in chart() hold. The period has changed even
    // when nothing is loaded.
    if (this.storeId) {
      this.all.forEach((chart) => void chart.load(period));
    }
  }

  private chart(type: SalesChart) {
    return latest(
      (range: DayRange) => this.chartService.getChartsData(range, type, { store: this.storeId as number }),
      (error) => this.treatError(error, 'Statistics'),
    );
  }

  /**
   * The default for points covers a chart without an answer yet, whose series is undefined.
   */
  private name(points: Parameters<typeof namePoints>[0] = [], group: string, colors?: Record<string, string>) {
    return namePoints(points, this.chartService.nameOf(group), colors);
  }
}
