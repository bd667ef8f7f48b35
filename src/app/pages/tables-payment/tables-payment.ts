/*
 * Keeps two live lists of open bills, one by customer and one by table, and shows one at a time.
 * The slide number is the one source for the current view: tabs and swipes both change it, and the
 * list to load is derived from it. Search text and filters are applied on top of the loaded lists,
 * without another read. Tapping a customer opens the bill directly, while tapping a table first
 * asks whose bill is meant; after a payment both lists are read again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { funnel } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { LiveList, liveList } from '../../core/live-list';
import { StoreTable } from '../../services/store/store-table';
import { CustomerPendingPayment, TablePayment, TablePendingPayment } from '../../services/table/table-payment';
import { TableService } from '../../services/table/table.service';
import { EmptyState } from '../../shared/empty-state/empty-state';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { NetworkBanner } from '../../shared/network-banner/network-banner';
import { PageHeader } from '../../shared/page-header/page-header';
import { SwipeViews } from '../../shared/swipe-views/swipe-views';
import { Tab, TabBar } from '../../shared/tab-bar/tab-bar';
import { CustomerList } from './customer-list';
import { filterTables, searchCustomers, TablesPaymentFilters } from './pending-payments';
import { TableList } from './table-list';

/**
 * The position is the slide number, 'users' 0 and 'tables' 1, so reordering the views moves the
 * slides as well.
 */
const VIEWS = ['users', 'tables'] as const;
type View = (typeof VIEWS)[number];

/** What customers still owe the store, by customer and by table. */
@Component({
  selector: 'page-tables-payment',
  templateUrl: './tables-payment.html',
  styleUrl: './tables-payment.css',
  imports: [
    CustomerList,
    EmptyState,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    NetworkBanner,
    PageHeader,
    PullRefresh,
    SwipeViews,
    TabBar,
    TableList,
  ],
})
export class TablesPayment extends BasePage {
  private readonly tableService = inject(TableService);

  /** A place has no bills of its own. */
  protected readonly store = this.userService.estabSelected();
  /**
   * Declared after `store`, which the read uses.
   */
  protected readonly customers = this.follow((storeId) => this.tableService.getCustomerOrdersPaymentPending(storeId));
  protected readonly tables = this.follow((storeId) => this.tableService.getTablesPayments(storeId));

  protected readonly tabs: readonly Tab<View>[] = [
    { value: 'users', title: 'Controle por Cliente' },
    { value: 'tables', title: 'Controle por QR Code' },
  ];
  /**
   * Stores that serve at the table start on slide 1; others, and a missing store, start on slide
   * 0.
   */
  protected readonly slide = signal(VIEWS.indexOf(this.store?.businessType === 'ORDER_TABLE' ? 'tables' : 'users'));
  protected readonly segment = computed(() => VIEWS[this.slide()]);
  /**
   * Holds the live list itself, not its content, so that `loadSegment` can load whichever is
   * current.
   */
  protected readonly shown = computed(() => (this.segment() === 'users' ? this.customers : this.tables));

  protected readonly searchUserText = signal('');
  /**
   * Before the first read there is no value, and the search runs over an empty list.
   */
  protected readonly customersFound = computed(() => searchCustomers(this.customers.value() ?? [], this.searchUserText()));
  protected readonly filters = signal<TablesPaymentFilters>({ onlyPending: false });
  protected readonly tablesFiltered = computed(() => filterTables(this.tables.value() ?? [], this.filters()));

  constructor() {
    super();
    addIcons({ funnel });
    this.bus.on('tables-filters:update', (filters) => this.filters.set(filters), this.destroyRef);
    // an order opened from a bill was cancelled, or paid on delivery
    this.bus.on('orders:cancel', () => void this.reload(), this.destroyRef);
    this.bus.on('orders:refreshOrders', () => void this.reload(), this.destroyRef);
  }

  /**
   * Both lists share these settings: a read every 60,000 ms and errors handled by the page.
   * Without a store id the result is an empty list and `read` is not called.
   */
  private follow<T>(read: (storeId: number) => Promise<T[]>): LiveList<T[]> {
    return liveList({
      read: async () => (this.store?.id ? read(this.store.id) : []),
      every: 60_000,
      retryAfterFailure: false,
      onError: (error) => this.treatError(error, 'TablesPayment', undefined, true),
    });
  }

  /**
   * Ionic calls this each time the page is about to appear, not just the first time.
   */
  ionViewWillEnter(): void {
    this.loadSegment();
  }

  /**
   * Both are stopped, as the user may have loaded either one by switching views.
   */
  ionViewWillLeave(): void {
    this.customers.stop();
    this.tables.stop();
  }

  protected selectSegment(view: View): void {
    this.changeSlide(VIEWS.indexOf(view));
  }

  /**
   * A slide that is already current is ignored, so reporting the same one twice does not start a
   * second load.
   */
  protected changeSlide(slide: number): void {
    if (slide !== this.slide()) {
      this.slide.set(slide);
      this.loadSegment();
    }
  }

  /** A list that was read once keeps itself up to date. */
  private loadSegment(): void {
    // Only a missing value triggers a load; an empty array is truthy and counts as read.
    if (!this.shown().value()) {
      void this.shown().load();
    }
  }

  /**
   * One bill appears in both views, so the hidden list is renewed too.
   */
  private async reload(): Promise<void> {
    await Promise.all([this.tables.load(), this.customers.load()]);
  }

  /**
   * The popover gets the current filters but returns nothing here; its changes arrive through
   * 'tables-filters:update'.
   */
  protected async showFilterOptions(event: Event): Promise<void> {
    await this.navigator.openPopover('PopoverFilter', event, { filters: this.filters() });
  }

  protected async selectTable({ event, table }: { event: Event; table: TablePayment }): Promise<void> {
    if (table.pendingPayments.length === 0) {
      this.showToast('Nenhum pagamento pendente para esta mesa');
      return;
    }
    // Nothing comes back when the popover is closed without a choice, and then no bill opens.
    const entry = await this.navigator.openPopover('PopoverOrdersTable', event, { tablePayments: table });
    if (entry) {
      await this.showModalCustomerOrders(entry, table.table);
    }
  }

  protected async selectCustomer(customer: CustomerPendingPayment): Promise<void> {
    // The search is cleared only after a payment; closing the bill unpaid keeps the customers
    // found.
    if (await this.showModalCustomerOrders(customer)) {
      this.searchUserText.set('');
    }
  }

  /**
   * `table` is given only on the way through a table, and it limits the bill to what was ordered
   * there.
   */
  private async showModalCustomerOrders(
    orderCustomer: CustomerPendingPayment | TablePendingPayment,
    table?: StoreTable,
  ): Promise<boolean> {
    const result = await this.navigator.openModal('ModalCustomerOrders', { orderCustomer, table });
    if (result?.paid) {
      // covered meanwhile: a bill that was just paid must not be opened again
      await this.busy.read(() => this.reload(), this.destroyRef);
    }
    // Reached after the lists are renewed, so callers go on with fresh data; a dialog closed
    // without a result gives false.
    return !!result?.paid;
  }
}
