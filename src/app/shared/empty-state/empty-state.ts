import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '../../core/text/texts';

/**
 * Stands where a list that was loaded has nothing to show; buttons may follow its text.
 * @example
 * <empty-state icon="restaurant-outline" text="PRODUCT.NO_PRODUCTS_FOUND">
 *   <ion-button (click)="add()">{{ 'GENERAL.ADD' | translate }}</ion-button>
 * </empty-state>
 */
@Component({
  selector: 'empty-state',
  template: `
    @if (icon(); as name) {
      <ion-icon [name]="name" aria-hidden="true" />
    }
    <p>{{ text() | translate }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--space-m);
      padding: var(--space-xl) var(--space-m);
      text-align: center;
    }
    ion-icon {
      padding: var(--space-m);
      border-radius: 50%;
      background: var(--primary-soft);
      color: var(--ion-color-primary);
      font-size: 40px;
    }
    p {
      max-width: 360px;
      margin: 0;
      color: var(--text-soft);
      text-wrap: balance;
    }
  `,
  imports: [IonIcon, TranslatePipe],
})
export class EmptyState {
  readonly text = input.required<string>();
  /** The name of an icon that the page added. */
  readonly icon = input<string>();
}
