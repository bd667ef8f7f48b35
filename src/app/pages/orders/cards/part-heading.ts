import { Component, input } from '@angular/core';
import type { Order } from '../../../services/order/order';
import { OrderStatusLabel } from '../labels/order-status-label';

/** Which store of a place prepares the items below, and how far it is. */
@Component({
  selector: 'part-heading',
  template: `
    <strong>{{ part().store?.tradeName || '-' }}</strong>
    <order-status-label [status]="part().status" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 0 var(--space-s);
      padding-top: var(--space-xs);
    }
  `,
  imports: [OrderStatusLabel],
})
export class PartHeading {
  readonly part = input.required<Order>();
}
