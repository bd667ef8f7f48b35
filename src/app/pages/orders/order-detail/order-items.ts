/*
 * Works out the delivery fee and the session's view for the list of items. The fee is computed
 * first, and feeIsOfPlace builds on it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { UserService } from '../../../core/session/user.service';
import { formatMoney } from '../../../core/text/plain';
import { Order } from '../../../services/order/order';
import { findManagingPlace } from '../../../services/place/managing-place';
import { ItemLines } from '../../../shared/order/item-lines';
import { OrderStatusLabel } from '../labels/order-status-label';
import { RatingStars } from '../../../shared/rating-stars/rating-stars';

/** What was ordered, store by store, and what it costs. */
@Component({
  selector: 'order-items',
  templateUrl: './order-items.html',
  styleUrls: ['./section.css', './order-items.css'],
  imports: [ItemLines, OrderStatusLabel, RatingStars],
})
export class OrderItems {
  private readonly users = inject(UserService);
  readonly order = input.required<Order>();

  protected readonly money = formatMoney;
  /**
   * Turns the selected place into a plain yes or no for the template.
   */
  protected readonly ofPlace = computed(() => !!this.users.placeSelected());
  protected readonly deliveryFee = computed(() => {
    const { pickupOption, deliveryFee } = this.order();
    // Null becomes undefined, but a fee of 0 stays 0. Orders that are not delivered have no fee,
    // even if one is set.
    return pickupOption === 'DELIVERY' ? (deliveryFee ?? undefined) : undefined;
  });
  /** The place delivers for the store. */
  protected readonly feeIsOfPlace = computed(() => {
    const store = this.users.estabSelected();
    // Compared with undefined rather than tested for truth, so a fee of 0 still counts. It also
    // takes a selected store with a managing place.
    return this.deliveryFee() !== undefined && !!store && !!findManagingPlace(store);
  });
}
