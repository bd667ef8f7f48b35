import { Component, inject, output, ViewEncapsulation } from '@angular/core';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { ScreenWidth } from '../../core/screen-width';
import { TranslatePipe } from '../../core/text/texts';

/**
 * The round button that adds an item to a list on phones; wide screens have theirs beside the list's heading.
 * A direct child of `ion-content`, after the list, which it leaves room under.
 * @example <floating-add (pressed)="showAddCategory()" />
 */
@Component({
  selector: 'floating-add',
  template: `
    @if (narrow()) {
      <ion-fab-button [attr.aria-label]="'GENERAL.ADD' | translate" (click)="pressed.emit()">
        <ion-icon name="add" aria-hidden="true" />
      </ion-fab-button>
    }
  `,
  styles: `
    floating-add {
      right: calc(var(--space-m) + env(safe-area-inset-right));
      bottom: calc(var(--space-m) + env(safe-area-inset-bottom));
      z-index: 2;
    }
    /* whatever else the page says of its content */
    ion-content:has(> floating-add > ion-fab-button) {
      --padding-bottom: 88px !important;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  imports: [IonFabButton, IonIcon, TranslatePipe],
  host: { slot: 'fixed' },
})
export class FloatingAdd {
  protected readonly narrow = inject(ScreenWidth).narrow;
  readonly pressed = output();

  constructor() {
    addIcons({ add });
  }
}
