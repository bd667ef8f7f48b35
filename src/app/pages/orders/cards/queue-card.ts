/*
 * Shows a new order with its items, coupon, total and the buttons to accept or reject it. The
 * items are taken from subOrders, and a heading stands above each part only when atPlace is set.
 * The card decides nothing: clicks are emitted, and the parent carries them out.
 */
import { Component, input, output } from '@angular/core';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import { ItemLines } from '../../../shared/order/item-lines';
import { OrderCardHead } from './order-card-head';
import { Tooltip } from '../../../shared/tooltip/tooltip';
import { CardFacts } from './card-facts';
import { PartHeading } from './part-heading';

/** A new order, to be accepted or rejected. */
@Component({
  selector: 'queue-card',
  template: `
    <order-card-head [order]="order()" />
    <hr />
    @for (part of order().subOrders; track part.id) {
      @if (atPlace()) {
        <part-heading [part]="part" />
      }
      <ul>
        @for (item of part.orderItems; track item.id) {
          <li><item-lines [item]="item" /></li>
        }
      </ul>
    }
    @if (order().discount && order().couponCode) {
      <p class="sum">
        <span>Cupom</span>
        <span>{{ money(-(order().discount ?? 0)) }}</span>
      </p>
    }
    <p class="sum">
      <span>Total</span>
      <strong class="total">{{ money(order().total) }}</strong>
    </p>
    <card-facts [order]="order()" />
    <footer>
      <button type="button" class="details" (click)="details.emit()">{{ 'ORDERS.SEE_MORE_DETAILS' | translate }}</button>
      <button type="button" (click)="rejected.emit()">{{ 'ORDERS.REJECT' | translate }}</button>
      <button type="button" class="main" (click)="accepted.emit()">{{ 'ORDERS.ACCEPT' | translate }}</button>
      @if (order().table && !atPlace()) {
        <button type="button" class="options" tooltip="GENERAL.MORE_OPTIONS" (click)="options.emit($event)">⋮</button>
      }
    </footer>
  `,
  host: { role: 'article', '[attr.aria-label]': "'Pedido #' + order().orderNumber" },
  styleUrl: './card.css',
  styles: `
    :host {
      --state: var(--red);
    }
  `,
  imports: [CardFacts, ItemLines, OrderCardHead, PartHeading, Tooltip, TranslatePipe],
})
export class QueueCard {
  readonly order = input.required<Order>();
  /** Whether it may hold the parts of several stores. */
  readonly atPlace = input(false);
  readonly details = output();
  /**
   * Like accepted, it concerns the whole order and carries no payload, so the parent must know
   * which order it bound to this card.
   */
  readonly rejected = output();
  readonly accepted = output();
  /**
   * Fires only for an order with a table while atPlace is false, because the button is not
   * rendered otherwise.
   */
  readonly options = output<Event>();
  /**
   * Also used for the coupon line, where the discount is negated: 5 is passed on as -5. That line
   * needs both a couponCode and a discount other than 0.
   */
  protected readonly money = formatMoney;
}
