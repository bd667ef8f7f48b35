/*
 * Holds what the table of customers needs: its columns, the rows of the page and the order they
 * are in. Rows and order are inputs and are not changed here; a wish to sort or to write to
 * somebody leaves through the outputs, and the parent answers with new inputs.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { caretDown, caretUp, logoWhatsapp } from 'ionicons/icons';
import type { Customer, CustomerReportItem } from '../../services/customer/customer';
import type { CustomerFilter, CustomerOrderBy } from '../../services/customer/customer-filter';
import { EmailText } from '../../shared/email-text';
import { IconButton } from '../../shared/icon-button/icon-button';
import { Tooltip } from '../../shared/tooltip/tooltip';

/**
 * Only a column with a `key` can be sorted by; the key is what the order is compared with.
 */
interface Column {
  title: string;
  key?: CustomerOrderBy;
  class?: string;
}

/** A page of customers where there is room; a press on a heading sorts. */
@Component({
  selector: 'customer-table',
  templateUrl: './customer-table.html',
  styleUrl: './customer-table.css',
  imports: [EmailText, IconButton, IonIcon, Tooltip],
})
export class CustomerTable {
  readonly rows = input.required<readonly CustomerReportItem[]>();
  readonly order = input.required<Pick<CustomerFilter, 'orderBy' | 'orderType'>>();
  readonly sorted = output<CustomerOrderBy>();
  /** A conversation with the customer is to open. */
  readonly written = output<Customer>();

  protected readonly columns: readonly Column[] = [
    { title: 'Nome', key: 'name' },
    { title: 'Telefone', class: 'phone' },
    { title: 'E-mail', class: 'email' },
    { title: 'Cliente desde', key: 'firstDate', class: 'date first' },
    { title: 'Último atendimento', key: 'lastDate', class: 'date' },
    { title: 'Serviços consumidos', class: 'date' },
    { title: 'Ações', class: 'actions' },
  ];

  constructor() {
    addIcons({ caretDown, caretUp, logoWhatsapp });
  }

  /**
   * Gives the words that `aria-sort` knows, or null for a column that is not sorted by. With the
   * order `name`/`asc`, `name` gives "ascending" and `lastDate` gives null.
   */
  protected direction(key: CustomerOrderBy): 'ascending' | 'descending' | null {
    const { orderBy, orderType } = this.order();
    return orderBy !== key ? null : orderType === 'asc' ? 'ascending' : 'descending';
  }
}
