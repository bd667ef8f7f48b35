/*
 * Lists who owes at one table and closes with the entry that was tapped. The entries come ready in
 * `tablePayments`, so the popover reads no bills itself; the table service only words the order
 * status. `TablesPayment` waits for the entry and opens that customer's bill with it.
 */
import { Component, ElementRef, inject, input } from '@angular/core';
import { Navigator } from '../../../core/navigation/navigator';
import { formatMoney } from '../../../core/text/plain';
import { Markup } from '../../../core/text/markup';
import { MarkupPipe } from '../../../core/text/texts';
import { TablePayment, TablePendingPayment } from '../../../services/table/table-payment';
import { TableService } from '../../../services/table/table.service';
import { countOrders } from '../pending-payments';

/** The customers who owe at a table; hands back the tapped one, or nothing. */
@Component({
  selector: 'page-popover-orders-table',
  template: `
    <h2>Selecione</h2>
    @for (entry of tablePayments()?.pendingPayments; track entry.customerId) {
      <button type="button" (click)="selectCustomer(entry)">
        <strong class="name">{{ entry.customerName }}</strong>
        <span class="bill">
          <span>{{ countOrders(entry.ordersCount) }}</span>
          <strong>{{ money(entry.totalPayment) }}</strong>
        </span>
        <span class="status" [innerHTML]="describe(entry) | markup"></span>
      </button>
    }
  `,
  styleUrls: ['../../../shared/popover/menu.css', './popover-orders-table.css'],
  imports: [MarkupPipe],
})
export class PopoverOrdersTable {
  /**
   * `declare` makes this a type only: no field exists at run time, it just states what the popover
   * closes with.
   */
  declare readonly handsBack?: TablePendingPayment;
  private readonly navigator = inject(Navigator);
  private readonly tableService = inject(TableService);
  /**
   * Passed to the navigator when closing, together with the result.
   */
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly tablePayments = input<TablePayment>();
  protected readonly money = formatMoney;
  protected readonly countOrders = countOrders;

  /**
   * The wording depends on the number of orders as well as on their status, so both are handed
   * over.
   */
  protected describe({ orderStatus, ordersCount }: TablePendingPayment): Markup {
    return this.tableService.getOrderStatusDescription(orderStatus, ordersCount);
  }

  protected selectCustomer(entry: TablePendingPayment): void {
    void this.navigator.close(this.host.nativeElement, entry);
  }
}
