/*
 * Shows the payment section of an order, worked out from one required input. Computed values
 * supply a translation key, a card brand and a line about change, so a new order object brings
 * them up to date together. The status 'PENDING' decides both the badge and the wording, and a
 * paragraph whose key or line is empty is left out.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { changeText } from './change-text';

/** Whether and how an order is paid. */
@Component({
  selector: 'order-payment',
  template: `
    <h3>
      Pagamento
      @if (order().paymentStatus === 'PENDING') {
        <span class="pending">pendente</span>
      }
    </h3>
    @if (text(); as key) {
      <p>
        @if (order().paymentStatus === 'PENDING') {
          Receber depois com {{ key | translate }} {{ cardBrand() }}
        } @else {
          {{ key | translate }}
          @if (cardBrand()) {
            <br />
            {{ cardBrand() }}
          }
        }
      </p>
    }
    @if (change(); as line) {
      <p>
        <strong>{{ line }}</strong>
      </p>
    }
  `,
  styles: `
    .pending {
      margin-inline-start: var(--space-s);
      padding: 2px 10px;
      border-radius: 999px;
      background: var(--red);
      color: white;
      font-size: var(--font-s);
      font-weight: 500;
    }
    p {
      margin: 0 0 var(--space-xs);
    }
  `,
  styleUrl: './section.css',
  imports: [TranslatePipe],
})
export class OrderPayment {
  readonly order = input.required<Order>();

  /**
   * Gives a key for the translate pipe, not finished text. A status 'FAILED' would give
   * 'PAYMENT.PAYMENT_FAILED'; a missing status, or a missing method while pending or paid, hides
   * the paragraph.
   */
  protected readonly text = computed(() => {
    const { paymentStatus, paymentMethod } = this.order();
    switch (paymentStatus) {
      case 'PENDING':
        return paymentMethod?.description;
      case 'PAID':
        return paymentMethod?.descriptionPaid;
      default:
        return paymentStatus && `PAYMENT.PAYMENT_${paymentStatus}`;
    }
  });
  /**
   * Lowercases before raising the first character of each word, so 'MASTER CARD' reads 'Master
   * Card'.
   */
  protected readonly cardBrand = computed(() =>
    this.order()
      .cardBrand?.toLowerCase()
      .replace(/(^|\s)\S/g, (start) => start.toUpperCase()),
  );
  protected readonly change = computed(() => (this.order().paymentStatus === 'PENDING' ? changeText(this.order()) : undefined));
}
