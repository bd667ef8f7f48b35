import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/text/texts';
import { Order, OrderItem } from '../../../services/order/order';
import { OrderStatus } from '../../../services/order/order-status';
import { ItemLines } from '../../../shared/order/item-lines';
import { OrderCardHead } from '../../../shared/order/order-card-head';
import { OrderStatusLabel } from '../../../shared/order/order-status-label';
import { PaymentTag } from '../../../shared/order/payment-tag';
import { PickupLine } from '../../../shared/order/pickup-line';
import { Tooltip } from '../../../shared/tooltip/tooltip';

/** An order in the kitchen, whose items are ticked one by one. */
@Component({
  selector: 'production-card',
  template: `
    <order-card-head [order]="order()" />
    <hr />
    @for (part of order().subOrders; track part.id) {
      @if (atPlace()) {
        <div class="store">
          <strong>{{ part.store?.tradeName || '-' }}</strong>
          <order-status-label [status]="part.status" />
        </div>
      }
      <ul [class.queued]="part.status === OrderStatus.IN_QUEUE">
        @for (item of part.orderItems; track item.id) {
          <li>
            @if (part.status === OrderStatus.IN_PRODUCTION) {
              @let done = item.status === OrderStatus.FINISHED;
              <button
                type="button"
                class="item"
                role="checkbox"
                [attr.aria-checked]="done"
                [class.done]="done"
                (click)="ticked.emit({ item, part })"
              >
                <item-lines [item]="item" />
                <span class="box" aria-hidden="true"></span>
              </button>
            } @else {
              <item-lines [item]="item" [class.done]="part.status !== OrderStatus.IN_QUEUE" />
            }
          </li>
        }
      </ul>
    }
    <div class="facts">
      @if (order().pickupOption; as option) {
        <pickup-line [option]="option" />
      }
      <payment-tag [status]="order().paymentStatus" />
    </div>
    <footer>
      <button type="button" class="details" (click)="details.emit()">{{ 'ORDERS.SEE_MORE_DETAILS' | translate }}</button>
      <button type="button" class="main" (click)="finished.emit()">{{ 'ORDERS.READY_DELIVERY' | translate }}</button>
      <button type="button" class="options" tooltip="GENERAL.MORE_OPTIONS" (click)="options.emit($event)">⋮</button>
    </footer>
  `,
  host: { role: 'article', '[attr.aria-label]': "'Pedido #' + order().orderNumber" },
  styleUrls: ['./card.css', './production-card.css'],
  imports: [ItemLines, OrderCardHead, OrderStatusLabel, PaymentTag, PickupLine, Tooltip, TranslatePipe],
})
export class ProductionCard {
  protected readonly OrderStatus = OrderStatus;
  readonly order = input.required<Order>();
  /** Whether it may hold the parts of several stores. */
  readonly atPlace = input(false);
  readonly details = output();
  readonly ticked = output<{ item: OrderItem; part: Order }>();
  readonly finished = output();
  readonly options = output<Event>();
}
