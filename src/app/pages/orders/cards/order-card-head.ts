/*
 * Forms the top of the order cards: customer and number first, then table and time. The table
 * label appears only for an order that has a table, and "Agendado:" precedes the time when the
 * order came from a reservation. The name is cut after two lines, and automatic margins keep
 * number and time at the end of their lines, even when they wrap.
 */
import { Component, input } from '@angular/core';
import { Order } from '../../../services/order/order';
import { formatOrderTime } from '../order-dates';
import { TableLabel } from '../labels/table-label';

/** Whose order it is: what staff look for first, from across the kitchen. */
@Component({
  selector: 'order-card-head',
  template: `
    <div>
      <span class="customer">{{ order().customerName }}</span>
      <strong class="number">#{{ order().orderNumber }}</strong>
    </div>
    <div>
      @if (order().table; as table) {
        <table-label prefix="QR Code " [table]="table" />
      }
      <span class="when">
        @if (order().fromReservation) {
          <b>Agendado:</b>
          &ngsp;
        }
        <time>{{ formatTime(order()) }}</time>
      </span>
    </div>
  `,
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 var(--space-s);
    }
    .customer {
      overflow: hidden;
      display: -webkit-box;
      flex: 1 0 min(100%, 5em);
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow-wrap: anywhere;
      font-size: 1.375rem;
      font-weight: 500;
      line-height: 1.2;
    }
    .number {
      margin-inline-start: auto;
      font-size: 2.25rem;
      line-height: 1.1;
    }
    table-label,
    time {
      font-size: 1.25rem;
    }
    .when {
      margin-inline-start: auto;
    }
    time {
      font-weight: 700;
    }
  `,
  imports: [TableLabel],
})
export class OrderCardHead {
  readonly order = input.required<Order>();
  /**
   * Receives the whole order, so which time is shown is settled in formatOrderTime, which the
   * finished list uses too.
   */
  protected readonly formatTime = formatOrderTime;
}
