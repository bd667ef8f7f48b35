/*
 * Derives icon and text from the same option, so a new option needs both a custom icon and a
 * translation under ORDERS.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../../core/text/texts';
import { PickupOption } from '../../../services/order/order';
import { customIcons } from '../../../shared/custom-icons/custom-icons';

/** How an order is handed over. */
@Component({
  selector: 'pickup-line',
  template: `
    <ion-icon [src]="icon()" aria-hidden="true" />
    {{ 'ORDERS.' + option() | translate }}
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      font-weight: 500;
    }
    ion-icon {
      flex: none;
      font-size: 22px;
      color: var(--primary-text);
    }
  `,
  imports: [IonIcon, TranslatePipe],
})
export class PickupLine {
  readonly option = input.required<PickupOption>();
  /**
   * Only the case changes: DRIVE_IN becomes custom-drive_in, underscore included. The cast keeps
   * the literal type, as toLowerCase() returns a plain string.
   */
  protected readonly icon = computed(() => customIcons[`custom-${this.option().toLowerCase() as Lowercase<PickupOption>}`]);
}
