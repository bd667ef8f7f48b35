/*
 * Lays out the head of an order card from a single input: customer and table on the left, number
 * and time on the right. The table label appears only if the order has a table, and the mark for
 * scheduled orders only if it came from a reservation. The time's text decides its own size: more
 * than five characters get the smaller `long` style, so "12:30" stays large.
 */
import { Component, input } from '@angular/core';
import { Order } from '../../services/order/order';
import { formatOrderTime } from './order-dates';
import { TableLabel } from './table-label';

/** Whose order it is: what staff look for first, from across the kitchen. */
@Component({
  selector: 'order-card-head',
  template: `
    <div class="who">
      <span class="customer">{{ order().customerName }}</span>
      @if (order().table; as table) {
        <b>QR&nbsp;Code</b>
        &ngsp;
        <table-label [table]="table" />
      }
    </div>
    <div class="when">
      <strong>#{{ order().orderNumber }}</strong>
      @if (order().fromReservation) {
        <b>Agendado:</b>
      }
      @let time = formatTime(order().orderDate);
      <time [class.long]="time.length > 5">{{ time }}</time>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: space-between;
      gap: var(--space-s);
    }
    .who {
      flex: 1;
      min-width: 0;
      overflow-wrap: break-word;
    }
    .customer {
      overflow: hidden;
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }
    .when {
      display: grid;
      justify-items: end;
      align-content: start;
    }
    strong {
      font-size: 2.25rem;
      line-height: 1;
    }
    table-label,
    time {
      font-size: 1.5rem;
      line-height: 1.25;
    }
    table-label {
      line-height: 1.1;
    }
    time {
      font-weight: 700;
    }
    .long {
      font-size: 1.125rem;
    }
  `,
  imports: [TableLabel],
})
export class OrderCardHead {
  /**
   * The whole order is required, and the head follows it when another one is set.
   */
  readonly order = input.required<Order>();
  /**
   * Templates reach only members of the class, so the imported function is held here.
   */
  protected readonly formatTime = formatOrderTime;
}
