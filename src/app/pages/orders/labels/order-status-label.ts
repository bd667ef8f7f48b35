/*
 * Shows a status as a coloured icon with its item description, which goes through the markup pipe
 * because it is set as HTML. Both depend on the icon: without a status, or with one that has no
 * icon, the label stays empty, word included.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MarkupPipe } from '../../../core/text/texts';
import { OrderStatus } from '../../../services/order/order-status';
import { customIcons } from '../../../shared/custom-icons/custom-icons';

/** The status of an item, or of one store's part of an order, as icon and word. */
@Component({
  selector: 'order-status-label',
  template: `
    @let shown = status();
    @if (shown?.icon; as icon) {
      <ion-icon [src]="icons[icon]" [class]="shown?.color" aria-hidden="true" />
      <span [innerHTML]="shown?.itemDescription | markup"></span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: var(--space-xs);
      font-size: var(--font-s);
      font-weight: 500;
    }
    ion-icon {
      flex: none;
      font-size: 18px;
    }
  `,
  imports: [IonIcon, MarkupPipe],
})
export class OrderStatusLabel {
  readonly status = input<OrderStatus>();
  /**
   * Looked up by the icon name that the status carries.
   */
  protected readonly icons = customIcons;
}
