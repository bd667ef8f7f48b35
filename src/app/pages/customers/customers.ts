/*
 * Lists the customers of the selected store page by page, with a search, a choice of order and an
 * export. The order and the search text are kept in signals, and each request builds its filter
 * from the order as it is at that moment. So a change of order has to be set first and the list
 * loaded after it. The paged list holds the rows and the page number, and its state tells whether
 * a load has failed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowDown, arrowUp, downloadOutline, peopleOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { PopoverOption } from '../../core/model/popover-option';
import { pagedList } from '../../core/paged-list';
import { ScreenWidth } from '../../core/screen-width';
import type { Customer } from '../../services/customer/customer';
import { CustomerContact } from '../../services/customer/customer-contact';
import { CustomerFilter, CustomerOrderBy } from '../../services/customer/customer-filter';
import { CustomerService } from '../../services/customer/customer.service';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { ListPager } from '../../shared/list-faces/list-pager';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { CustomerCard } from './customer-card';
import { CustomerTable } from './customer-table';

type Sort = Pick<CustomerFilter, 'orderBy' | 'orderType'>;

/**
 * The order at the start, and again whenever the search is emptied.
 */
const LATEST_FIRST: Sort = { orderBy: 'lastDate', orderType: 'desc' };
/**
 * Serves both the choice of an order and the title of the current one, so the two use the same
 * words.
 */
const SORT_OPTIONS = [
  new PopoverOption<CustomerOrderBy>('name', 'Nome'),
  new PopoverOption<CustomerOrderBy>('firstDate', 'Cliente desde'),
  new PopoverOption<CustomerOrderBy>('lastDate', 'Último atendimento'),
];

/** Everybody whom the store has served, by orders, reservations or the queue. */
@Component({
  selector: 'customers-page',
  templateUrl: './customers.html',
  styleUrl: './customers.css',
  imports: [CustomerCard, CustomerTable, IonButton, IonContent, IonIcon, ListFaces, ListPager, PageHeader, PageSheet, SearchBar],
})
export class Customers extends BasePage {
  private readonly customerService = inject(CustomerService);
  private readonly contact = inject(CustomerContact);
  /** The table needs more room than on most pages. */
  protected readonly narrow = inject(ScreenWidth).below(1201);

  protected readonly order = signal(LATEST_FIRST);
  private readonly search = signal('');
  protected readonly customers = pagedList({
    read: async (page, size, search: string) => {
      const storeId = this.userService.estabSelected()?.id;
      // Without a selected store the list is empty, and no request is made.
      if (!storeId) {
        return [];
      }
      const { data, totalRecords } = await this.customerService.getCustomers(storeId, this.buildFilter(page, size, search));
      return { rows: data, total: totalRecords };
    },
    onError: (error) => this.treatError(error, 'Customers'),
    quiet: true,
  });
  /**
   * Undefined when the order is by a key that the options don't have.
   */
  protected readonly sortDescription = computed(() => SORT_OPTIONS.find(({ id }) => id === this.order().orderBy)?.title);

  constructor() {
    super();
    addIcons({ arrowDown, arrowUp, downloadOutline, peopleOutline });
    // Starts the first load without waiting for it; the empty text means all customers.
    void this.customers.load('');
  }

  private buildFilter(page: number, size: number, search: string): CustomerFilter {
    // An empty text is left undefined in the filter instead of being sent as a search for nothing.
    return new CustomerFilter({ ...this.order(), page, size, search: search || undefined });
  }

  /** A search keeps the order; without one the latest customers come first again. */
  protected searchFromText(text: string): void {
    // Blanks alone count as no search, but a text with content is passed on as typed, outer blanks
    // included.
    const search = text.trim() ? text : '';
    if (!search) {
      this.order.set(LATEST_FIRST);
    }
    // Kept for the export, which has to build the same filter later.
    this.search.set(search);
    void this.customers.load(search);
  }

  /** The page on screen stays, in its new order; the same key again turns the order round. */
  protected async sort(orderBy: CustomerOrderBy): Promise<void> {
    const before = this.order();
    const turned = before.orderType === 'desc' ? 'asc' : 'desc';
    // From `lastDate`/`desc`, the same key gives `lastDate`/`asc`, while `name` gives
    // `name`/`desc`: a new key takes over the direction.
    const order: Sort = { orderBy, orderType: orderBy === before.orderBy ? turned : before.orderType };
    this.order.set(order);
    await this.customers.reload();
    // the rows on screen still have the former order
    if (this.customers.state().face === 'failed' && this.order() === order) {
      this.order.set(before);
    }
  }

  protected async showSortOptions(event: Event): Promise<void> {
    const { orderBy: key, orderType: order } = this.order();
    const chosen = await this.navigator.choose(event, {
      header: 'Ordenação',
      actionOptions: SORT_OPTIONS,
      orderBy: { key, order },
    });
    if (chosen) {
      // Choosing the current key again turns its direction, as `sort` does for any call with the
      // same key.
      await this.sort(chosen.id);
    }
  }

  protected sendWhats(customer: Customer): void {
    void this.contact.write(customer, 'Olá!');
  }

  protected async export(): Promise<void> {
    const storeId = this.userService.estabSelected()?.id;
    if (storeId) {
      // Takes the order, search and page number that the list has now, so the export follows what
      // is on screen.
      const filter = this.buildFilter(this.customers.currentPage(), 10, this.search());
      await this.attemptRead(() => this.customerService.exportCustomers(storeId, filter), 'Customers');
    }
  }
}
