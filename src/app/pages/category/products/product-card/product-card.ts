/*
 * Takes one product as input and leaves whatever is done with it to the parent, which gets the
 * event of a press through the output. The component keeps no state of its own, so a changed
 * product shows up here when the parent passes it in.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, closeCircle, ellipsisVertical } from 'ionicons/icons';
import { TranslatePipe } from '../../../../core/text/texts';
import { Product } from '../../../../services/menu/product';
import { IconButton } from '../../../../shared/icon-button/icon-button';
import { ItemStatus } from '../../item-status/item-status';
import { Photo } from '../../../../shared/photo/photo';
import { ReorderHandle } from '../../reorder/reorder-list';
import { CHANNELS } from '../channels';
import { ProductPrice } from '../product-price/product-price';
import { ProductSummary } from '../product-summary/product-summary';

/** A product in the list of narrow screens; what can be done with it is in a menu. */
@Component({
  selector: 'product-card',
  templateUrl: './product-card.html',
  styleUrl: './product-card.css',
  imports: [IconButton, IonIcon, ItemStatus, Photo, ProductPrice, ProductSummary, ReorderHandle, TranslatePipe],
})
export class ProductCard {
  readonly product = input.required<Product>();
  readonly reorder = input(false);
  /**
   * Carries the event and no chosen action, unlike the action output of ProductRow: what to do is
   * still open when this is emitted.
   */
  readonly options = output<Event>();
  protected readonly channels = CHANNELS;

  constructor() {
    // An icon that a template uses by name has to be registered before it is drawn.
    addIcons({ checkmarkCircle, closeCircle, ellipsisVertical });
  }
}
