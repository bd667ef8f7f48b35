/*
 * Puts the pickup line and the payment tag side by side on the order cards. Without a pickupOption
 * the line is left out, while the tag is rendered for any status and shows its text only for
 * PENDING.
 */
import { Component, input } from '@angular/core';
import type { Order } from '../../../services/order/order';
import { PaymentTag } from '../labels/payment-tag';
import { PickupLine } from '../labels/pickup-line';

/** How an order leaves the store, and whether it is paid. */
@Component({
  selector: 'card-facts',
  template: `
    @if (order().pickupOption; as option) {
      <pickup-line [option]="option" />
    }
    <payment-tag [status]="order().paymentStatus" />
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-xs) var(--space-s);
    }
  `,
  imports: [PaymentTag, PickupLine],
})
export class CardFacts {
  readonly order = input.required<Order>();
}
