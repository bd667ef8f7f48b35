/*
 * Shows an order's items grouped by sub-order and lets staff tick them off. The status of the part
 * decides how its items appear: plain lines while IN_QUEUE, checkbox buttons while IN_PRODUCTION,
 * and lines marked as done for any other status. A tick changes nothing here; the box follows
 * item.status, so it moves only once the order input carries the new status.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../../core/text/texts';
import { Order, OrderItem } from '../../../services/order/order';
import { OrderStatus } from '../../../services/order/order-status';
import { ItemLines } from '../../../shared/order/item-lines';
import { OrderCardHead } from './order-card-head';
import { Tooltip } from '../../../shared/tooltip/tooltip';
import { CardFacts } from './card-facts';
import { PartHeading } from './part-heading';

/** An order in the kitchen, whose items are ticked one by one. */
@Component({
  selector: 'production-card',
  template: `
    <order-card-head [order]="order()" />
    <hr />
    @for (part of order().subOrders; track part.id) {
      @if (atPlace()) {
        <part-heading [part]="part" />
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
    <card-facts [order]="order()" />
    <footer>
      <button type="button" class="details" (click)="details.emit()">{{ 'ORDERS.SEE_MORE_DETAILS' | translate }}</button>
      <button type="button" class="main" (click)="finished.emit()">{{ 'ORDERS.READY_DELIVERY' | translate }}</button>
      <button type="button" class="options" tooltip="GENERAL.MORE_OPTIONS" (click)="options.emit($event)">⋮</button>
    </footer>
  `,
  host: { role: 'article', '[attr.aria-label]': "'Pedido #' + order().orderNumber" },
  styleUrls: ['./card.css', './production-card.css'],
  imports: [CardFacts, ItemLines, OrderCardHead, PartHeading, Tooltip, TranslatePipe],
})
export class ProductionCard {
  /**
   * The template compares statuses with ===, so they must be these very instances. A copy of
   * IN_PRODUCTION with equal fields would match neither case and show its items as done.
   */
  protected readonly OrderStatus = OrderStatus;
  readonly order = input.required<Order>();
  /** Whether it may hold the parts of several stores. */
  readonly atPlace = input(false);
  readonly details = output();
  /**
   * Also fires for an item that is already FINISHED, so a listener has to look at item.status to
   * tell ticking from unticking.
   */
  readonly ticked = output<{ item: OrderItem; part: Order }>();
  /**
   * Independent of the ticks: the button stays available while items are still open.
   */
  readonly finished = output();
  readonly options = output<Event>();
}
