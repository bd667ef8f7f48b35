import { Component, input } from '@angular/core';
import { PaymentStatus } from '../../../services/order/payment-method';

/** Warns of an order that is not paid yet. */
@Component({
  selector: 'payment-tag',
  template: `
    @if (status() === 'PENDING') {
      ● Pagamento pendente
    }
  `,
  styles: `
    :host {
      color: var(--red);
      font-size: var(--font-s);
      font-weight: 700;
    }
  `,
})
export class PaymentTag {
  readonly status = input<PaymentStatus>();
}
