/*
 * Renders one order with its address or vehicle, its total and the buttons to open it or confirm
 * its delivery. It changes nothing itself: clicks go out as events for the parent to act on. The
 * address block follows pickupOption: DELIVERY shows the short address, DRIVE_IN the car with its
 * description if there is one, and any other option shows nothing, even with a deliveryAddress.
 */
import { Component, input, output } from '@angular/core';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { OrderCardHead } from './order-card-head';
import { CardFacts } from './card-facts';

/** An order that is ready to be handed over. */
@Component({
  selector: 'delivery-card',
  template: `
    <order-card-head [order]="order()" />
    <hr />
    <card-facts [order]="order()" />
    @if (order().deliveryAddress; as address) {
      @if (order().pickupOption === 'DELIVERY') {
        <div>
          <small>Endereço de entrega</small>
          <div class="address">{{ address.getShortAddress() }}</div>
        </div>
      } @else if (order().pickupOption === 'DRIVE_IN') {
        <div>
          <small>Veículo</small>
          <div class="address">
            {{ address.car }}
            @if (address.description) {
              <small>●</small>
              {{ address.description }}
            }
          </div>
        </div>
      }
    }
    <p class="sum">
      <span>Total</span>
      <strong class="total">{{ money(order().total) }}</strong>
    </p>
    <footer>
      <button type="button" class="details" (click)="details.emit()">{{ 'ORDERS.SEE_MORE_DETAILS' | translate }}</button>
      @if (order().pickupOption === 'DELIVERY' && deliveredBy()) {
        <small>* Entrega será feita por {{ deliveredBy() }}</small>
      } @else {
        <button type="button" class="main" (click)="delivered.emit()">{{ 'ORDERS.CONFIRM_DELIVERED' | translate }}</button>
      }
    </footer>
  `,
  host: { role: 'article', '[attr.aria-label]': "'Pedido #' + order().orderNumber" },
  styleUrl: './card.css',
  styles: `
    :host {
      --state: var(--blue);
    }
    .address {
      font-size: 1.125rem;
      overflow-wrap: anywhere;
    }
  `,
  imports: [CardFacts, OrderCardHead, TranslatePipe],
})
export class DeliveryCard {
  readonly order = input.required<Order>();
  /** The place that brings the store's deliveries to the customers, where there is one. */
  readonly deliveredBy = input<string>();
  readonly details = output();
  /**
   * Cannot fire for a DELIVERY order while deliveredBy is set, as a note takes the button's place.
   * A DRIVE_IN order with the same deliveredBy keeps its button.
   */
  readonly delivered = output();
  /**
   * Templates reach class members, not imports, so the function is handed on as a field.
   */
  protected readonly money = formatMoney;
}
