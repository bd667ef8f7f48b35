/*
 * Draws a button for each order and marks the selected one. A click only emits the order, so the
 * mark moves when the parent sets `selected`. The row of tags is left out unless the payment is
 * pending or the order still has to be handed over.
 */
import { Component, input, output } from '@angular/core';
import { MarkupPipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { OrderStatus } from '../../../services/order/order-status';
import { formatOrderTime } from '../order-dates';
import { PaymentTag } from '../labels/payment-tag';
import { TableLabel } from '../labels/table-label';

/** The rows of the finished orders. */
@Component({
  selector: 'finished-list',
  template: `
    @for (order of orders(); track order.id) {
      <button
        type="button"
        [class.selected]="order.id === selected()?.id"
        [attr.aria-current]="order.id === selected()?.id || null"
        (click)="chosen.emit(order)"
      >
        <span class="line">
          <span class="customer">{{ order.customerName }}</span>
          <strong class="number">#{{ order.orderNumber }}</strong>
        </span>
        @if (order.table; as table) {
          <table-label prefix="QR Code " [table]="table" />
        }
        <span class="line">
          <span [innerHTML]="order.status?.description | markup"></span>
          <time>{{ time(order) }}</time>
        </span>
        @if (order.paymentStatus === 'PENDING' || isUndelivered(order)) {
          <span class="tags">
            <payment-tag [status]="order.paymentStatus" />
            @if (isUndelivered(order)) {
              <b>● Entrega pendente</b>
            }
          </span>
        }
      </button>
    }
  `,
  styleUrl: './finished-list.css',
  imports: [MarkupPipe, PaymentTag, TableLabel],
})
export class FinishedList {
  readonly orders = input<readonly Order[]>();
  /**
   * Compared by id, so the mark survives a reload that brings new objects for the same orders.
   */
  readonly selected = input<Order>();
  readonly chosen = output<Order>();
  protected readonly time = formatOrderTime;

  /**
   * An order eaten at its table needs no hand-over. When FINISHED, a table with FOR_HERE gives
   * false, a table with DELIVERY gives true, and an order without a table gives true whatever its
   * pickupOption.
   */
  protected isUndelivered({ status, table, pickupOption }: Order): boolean {
    return status === OrderStatus.FINISHED && (!table || pickupOption !== 'FOR_HERE');
  }
}
