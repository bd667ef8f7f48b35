/*
 * Shows one product as a table row and turns presses on its controls into outputs: act emits an
 * action, toggle a channel. Both stop the event before they emit, so that a press on a control
 * does not also reach a listener on the row around it. The product itself is not changed here.
 */
import { Component, input, output } from '@angular/core';
import { addIcons } from 'ionicons';
import { copyOutline, folderOpenOutline, trashOutline } from 'ionicons/icons';
import { TranslatePipe } from '../../../../core/text/texts';
import { Product } from '../../../../services/menu/product';
import { IconButton } from '../../../../shared/icon-button/icon-button';
import { ItemStatus } from '../../item-status/item-status';
import { Photo } from '../../../../shared/photo/photo';
import { ReorderHandle } from '../../reorder/reorder-list';
import { Tooltip } from '../../../../shared/tooltip/tooltip';
import { Channel, CHANNELS } from '../channels';
import { ProductOptionAction } from '../product-option-action';
import { ProductPrice } from '../product-price/product-price';
import { ProductSummary } from '../product-summary/product-summary';

/** A product in the table of wide screens; the columns are those of the table. */
@Component({
  selector: 'product-row',
  templateUrl: './product-row.html',
  styleUrls: ['./columns.css', './product-row.css'],
  imports: [IconButton, ItemStatus, Photo, ProductPrice, ProductSummary, ReorderHandle, Tooltip, TranslatePipe],
})
export class ProductRow {
  readonly product = input.required<Product>();
  readonly reorder = input(false);
  /** There is another category to move it to. */
  readonly movable = input(false);
  /**
   * DUPLICATE has the value 0, so a listener must not test the action for being truthy.
   */
  readonly action = output<ProductOptionAction>();
  readonly channelSwitched = output<Channel>();
  protected readonly channels = CHANNELS;
  /**
   * A template sees the members of its class but no imports, so the enum is made a member.
   */
  protected readonly Action = ProductOptionAction;

  constructor() {
    addIcons({ copyOutline, folderOpenOutline, trashOutline });
  }

  /** The press is not for the row. */
  protected act(event: Event, action: ProductOptionAction): void {
    event.stopPropagation();
    this.action.emit(action);
  }

  /**
   * Emits which channel was pressed but not its new state, which the listener has to work out from
   * the product.
   */
  protected toggle(event: Event, channel: Channel): void {
    event.stopPropagation();
    this.channelSwitched.emit(channel);
  }
}
