/*
 * Reads the ratings of one order when the page opens and matches them with the store and the
 * ordered items. The read fills the ratings signal; the computed values derive the store's rating,
 * the item pairs and the readiness from it and the order. A read that brings no ratings ends in a
 * toast and closes the page.
 */
import { Component, computed, inject, input, OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { formatMoney } from '../../../core/text/plain';
import { Order } from '../../../services/order/order';
import { CustomerRating } from '../../../services/rating/rating';
import { RatingService } from '../../../services/rating/rating.service';
import { ItemLines } from '../../../shared/order/item-lines';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { GivenRating } from './given-rating';

/** What a customer thought of the store and of each item of one order. */
@Component({
  selector: 'order-rating-page',
  templateUrl: './order-rating.html',
  styleUrl: './order-rating.css',
  imports: [CardSection, GivenRating, IonContent, ItemLines, PageHeader, PageSheet],
})
export class OrderRating extends BasePage implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall' };
  private readonly service = inject(RatingService);
  readonly order = input<Order>();
  private readonly ratings = signal<readonly CustomerRating[] | undefined>(undefined);

  protected readonly establishmentRating = computed(() => this.ratings()?.find(({ type }) => type === 'ESTABLISHMENT'));
  /**
   * Flattens the items of the order's parts and gives each the first PRODUCT rating with its
   * productId, or undefined. Two items of product 7 thus share one rating, even when a second
   * exists for it.
   */
  protected readonly items = computed(() => {
    const products = this.ratings()?.filter(({ type }) => type === 'PRODUCT') ?? [];
    const items = this.order()?.subOrders?.flatMap(({ orderItems }) => orderItems ?? []) ?? [];
    return items.map((item) => ({ item, rated: products.find(({ productId }) => productId === item.productId) }));
  });
  /**
   * An empty subOrders array passes, a missing one doesn't.
   */
  protected readonly isReady = computed(() => !!this.ratings()?.length && !!this.order()?.subOrders);
  protected readonly money = formatMoney;

  ngOnInit(): void {
    // Started here and not in the constructor, because the order input isn't set until then.
    void this.prepareRatings();
  }

  private async prepareRatings(): Promise<void> {
    const read = await this.attemptRead(async () => {
      const { id } = this.order() ?? {};
      if (id === undefined) {
        // Thrown inside the read, so a missing order takes the same way as a failed request.
        throw new Error('There is no order to show the ratings of.');
      }
      this.ratings.set(await this.service.getRatingsByOrderId(id));
    }, 'OrderRating');
    // A failed read is left out here, so this toast stands for an empty answer only.
    if (read && !this.ratings()?.length) {
      this.showToast('Falha ao obter as avaliações.');
      this.dismiss();
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
