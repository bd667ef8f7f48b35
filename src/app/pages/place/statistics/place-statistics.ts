/*
 * Compares the stores of the selected place over a period, with one loader for each chart type. A
 * search decides which types to load, notes them and the period, and starts their requests; the
 * constructor runs the first one. Computed signals turn the loaded values into series, totals and
 * rankings, so changing the outcome or the product store needs no request. The export uses the
 * period of the last search that started loading. All requests depend on the place id taken at
 * construction.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { downloadOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { Latest, latest } from '../../../core/latest';
import { PopoverOption } from '../../../core/model/popover-option';
import { ScreenWidth } from '../../../core/screen-width';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { ChartDataItem, ChartSeries, fillDays, namePoints, salesOf, sumOf } from '../../../services/chart/chart-data';
import { ChartService, DayRange, SalesChart } from '../../../services/chart/chart.service';
import { StatisticsService } from '../../../services/statistics/statistics.service';
import { ChartCard } from '../../../shared/chart-card/chart-card';
import { ListButton } from '../../../shared/chart-card/list-button';
import { ChoiceField } from '../../../shared/fields/choice-field/choice-field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { lastDays, Period } from '../../../shared/period-filter/period';
import { PeriodFilter } from '../../../shared/period-filter/period-filter';
import { TabBar } from '../../../shared/tab-bar/tab-bar';
import { ShareGrid } from './share-grid';

/**
 * Source of both the PlaceChart type and the loaders below. The satisfies check admits only known
 * chart types yet keeps the literal names, from which the union is made; a type added here gets
 * its loader by itself.
 */
const TYPES = [
  'AVERAGE_TICKET',
  'DELIVERY_FEE',
  'SALES_BY_STORE',
  'ORDERS_BY_DATE',
  'BY_PICKUP_OPTION',
  'BY_PAYMENT_TYPE',
  'SALES_BY_PRODUCT',
] as const satisfies SalesChart[];
type PlaceChart = (typeof TYPES)[number];

/** What the stores of a place sold in a period, side by side. */
@Component({
  selector: 'page-place-statistics',
  templateUrl: './place-statistics.html',
  styleUrls: ['../../../shared/chart-card/chart-grid.css', './place-statistics.css'],
  imports: [
    ChartCard,
    ChoiceField,
    IonButton,
    IonCheckbox,
    IonContent,
    IonIcon,
    ListButton,
    PageHeader,
    PageSheet,
    PeriodFilter,
    ShareGrid,
    TabBar,
    TranslatePipe,
  ],
})
export class PlaceStatistics extends BasePage {
  private readonly chartService = inject(ChartService);
  private readonly statistics = inject(StatisticsService);
  /**
   * Read once, when the page is created. It may be undefined, so search and export each check it
   * before they send anything.
   */
  private readonly placeId = this.userService.placeSelected()?.id;
  protected readonly narrow = inject(ScreenWidth).narrow;

  protected readonly period = signal<Period>(lastDays(7));
  protected readonly types = TYPES;
  protected readonly information = [new PopoverOption('ALL', 'Todos os tipos'), new PopoverOption('CUSTOM', 'Customizado')];
  /**
   * Starting with ALL makes the constructor's search cover every type.
   */
  protected readonly form = form(signal({ information: 'ALL' }));
  protected readonly isCustom = computed(() => this.form.information().value() === 'CUSTOM');
  /**
   * The ticks of the custom mode. They don't touch the shown set until the next search.
   */
  protected readonly chosen = signal<ReadonlySet<PlaceChart>>(new Set());
  /** What the last search was for. */
  protected readonly shown = signal<ReadonlySet<PlaceChart>>(new Set());

  /**
   * The cast restores what Object.fromEntries loses: it knows only string keys, though there is
   * one loader for each entry of TYPES.
   */
  protected readonly charts = Object.fromEntries(TYPES.map((type) => [type, this.chart(type)])) as Record<
    PlaceChart,
    Latest<[DayRange], ChartDataItem[]>
  >;

  private readonly sales = computed(() => this.charts.SALES_BY_STORE.value() ?? []);
  protected readonly outcome = signal<'FINISHED' | 'CANCELED'>('FINISHED');
  protected readonly outcomes = [
    { value: 'FINISHED' as const, title: 'Finalizados' },
    { value: 'CANCELED' as const, title: 'Cancelados' },
  ];
  /**
   * Counts finished sales whatever outcome is chosen; storeSales and salesTotal follow the choice.
   */
  protected readonly revenue = computed(() => sumOf(salesOf(this.sales(), 'FINISHED')));
  protected readonly storeSales = computed(() => salesOf(this.sales(), this.outcome()));
  protected readonly salesTotal = computed(() => sumOf(this.storeSales()));

  /**
   * The points are named by store here, so the naming function passes the names through unchanged.
   */
  protected readonly tickets = computed(() => namePoints(this.charts.AVERAGE_TICKET.value() ?? [], (store) => store));
  protected readonly days = computed(() => fillDays(this.charts.ORDERS_BY_DATE.value() ?? []));
  /**
   * Flattens the series of all stores into one list of points and adds them up.
   */
  protected readonly orderCount = computed(() => sumOf(this.days().flatMap(({ series }) => series)));
  protected readonly pickupOptions = computed(() => this.byStore('BY_PICKUP_OPTION', 'ORDERS'));
  protected readonly payments = computed(() => this.byStore('BY_PAYMENT_TYPE', 'PAYMENT'));

  protected readonly products = computed(() => this.byStore('SALES_BY_PRODUCT'));
  /** Chosen by its place in the list: two stores may have one name. */
  protected readonly productStore = linkedSignal({ source: this.products, computation: () => 0 });
  /**
   * The first ten in the order they were delivered; nothing is sorted here. New products put the
   * chosen index back to 0, so an index from a longer, older list can't linger. Without stores the
   * result is an empty list.
   */
  protected readonly topProducts = computed(() => this.products()[this.productStore()]?.series.slice(0, 10) ?? []);

  protected readonly formatMoney = formatMoney;
  /**
   * Templates reach only members of the class, not globals, so the function is held here.
   */
  protected readonly String = String;

  constructor() {
    super();
    addIcons({ downloadOutline });
    // Comes last, since search reads the form and the loaders, which the field initialisers have
    // set up by now.
    this.search(this.period());
  }

  protected choose(type: PlaceChart, wanted: boolean): void {
    // Makes a new set, since a signal doesn't notice a change inside the old one. Filtering TYPES
    // also keeps their order instead of the order of ticking: with SALES_BY_PRODUCT chosen, adding
    // DELIVERY_FEE gives DELIVERY_FEE first.
    this.chosen.update((chosen) => new Set(TYPES.filter((each) => (each === type ? wanted : chosen.has(each)))));
  }

  protected search(period: Period): void {
    const types = this.isCustom() ? this.chosen() : new Set(TYPES);
    // Only possible in custom mode with nothing ticked. The period isn't stored then, so the
    // export stays with the one last searched.
    if (types.size === 0) {
      this.showToast('Selecione o tipo do relatório que deseja visualizar');
    } else if (this.placeId) {
      this.period.set(period);
      // In custom mode this is the very set held by chosen. That works because choose replaces its
      // set and doesn't alter it; changing it in place would change what counts as searched.
      this.shown.set(types);
      types.forEach((type) => void this.charts[type].load(period));
    }
  }

  /** Of the period on screen. */
  protected export(): void {
    const { startDate, endDate } = this.period();
    // The check sits inside the attempt so that a missing place is handled like a failed request.
    void this.attemptRead(async () => {
      if (!this.placeId) {
        // a store's manager came by the address
        throw new Error('No place is selected.');
      }
      await this.statistics.exportPlaceOrdersReport(this.placeId, startDate, endDate);
    }, 'PlaceStatistics');
  }

  private chart(type: PlaceChart) {
    // The cast relies on search, which starts no loader without a place id. The id is read when a
    // request runs.
    return latest(
      (range: DayRange) => this.chartService.getChartsData(range, type, { place: this.placeId as number }),
      (error) => this.treatError(error, 'PlaceStatistics'),
    );
  }

  /** A group for each store; with a group of texts its codes are named. */
  private byStore(type: PlaceChart, texts?: string): ChartSeries[] {
    // The naming function is fetched once and used for the points of every store. Without a text
    // group, as for products, the names stay as delivered.
    const nameOf = texts ? this.chartService.nameOf(texts) : (name: string) => name;
    return (this.charts[type].value() ?? []).map(({ name, series = [] }) => ({ name, series: namePoints(series, nameOf) }));
  }
}
