/*
 * Draws one button per customer with the order count, status and amount owed, and emits the whole
 * customer when it is tapped. It does no searching itself: the typed text goes out through
 * `searchText`, and whoever hosts the list passes in the customers to draw.
 */
import { Component, input, model, output } from '@angular/core';
import { formatMoney } from '../../core/text/plain';
import { MarkupPipe } from '../../core/text/texts';
import { CustomerPendingPayment } from '../../services/table/table-payment';
import { countOrders } from './pending-payments';
import { SearchBar } from '../../shared/search-bar/search-bar';

/** Who owes how much. */
@Component({
  selector: 'customer-list',
  template: `
    <header>
      <h2>Pedidos por Cliente</h2>
      <search-bar [(text)]="searchText" />
    </header>
    <div class="entries">
      @for (customer of customers(); track customer.customerId) {
        <button type="button" (click)="selected.emit(customer)">
          <span>
            <strong class="name">{{ customer.customerName }}</strong>
            <span class="orders">{{ countOrders(customer.orders.length) }}</span>
            <span class="status" [innerHTML]="customer.orderStatusDescription | markup"></span>
          </span>
          <span class="total">
            <span>Total</span>
            <strong>{{ money(customer.totalPayment) }}</strong>
          </span>
        </button>
      }
    </div>
  `,
  styleUrl: './customer-list.css',
  imports: [MarkupPipe, SearchBar],
})
export class CustomerList {
  readonly customers = input.required<readonly CustomerPendingPayment[]>();
  /**
   * Bound both ways: typing in the search bar updates the host, and the host can clear the bar by
   * setting its own text.
   */
  readonly searchText = model.required<string>();
  readonly selected = output<CustomerPendingPayment>();
  /**
   * A template reaches only members of its class, so the imported functions are put on fields.
   */
  protected readonly money = formatMoney;
  protected readonly countOrders = countOrders;
}
