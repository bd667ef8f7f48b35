import { Component, input } from '@angular/core';
import { Order } from '../../services/order/order';
import { formatOrderTime } from './order-dates';
import { TableLabel } from './table-label';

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
      <span class="time">
        @if (order().fromReservation) {
          <b>Agendado:</b>
        }
        <time>{{ time(order().orderDate) }}</time>
      </span>
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-xs);
    }
    div {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: var(--space-s);
    }
    .customer {
      overflow: hidden;
      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      overflow-wrap: anywhere;
    }
    .number {
      font-size: var(--font-xl);
      line-height: 1.1;
    }
    table-label,
    time {
      font-size: var(--font-l);
      line-height: 1.2;
    }
    time {
      font-weight: 700;
    }
    .time {
      flex: none;
      margin-inline-start: auto;
    }
  `,
  imports: [TableLabel],
})
export class OrderCardHead {
  readonly order = input.required<Order>();
  protected readonly time = formatOrderTime;
}
