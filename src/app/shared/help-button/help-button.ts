import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { Notices } from '../../core/notices/notices';
import { Markup } from '../../core/text/markup';
import { TranslatePipe } from '../../core/text/texts';

/**
 * A question mark beside a field; a tap explains the field.
 * @example <help-button about="PRODUCTS_REGISTRATION.CODE" text="PRODUCT.CODE_HINT" />
 */
@Component({
  selector: 'help-button',
  template: `
    <ion-button fill="clear" type="button" [attr.aria-label]="'Ajuda: ' + (about() | translate)" (click)="explain($event)">
      <ion-icon slot="icon-only" name="help-circle-outline" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    ion-button {
      --padding-start: 10px;
      --padding-end: 10px;
      margin: 0;
    }
  `,
  imports: [IonButton, IonIcon, TranslatePipe],
})
export class HelpButton {
  private readonly notices = inject(Notices);
  /** What it explains, for screen readers. */
  readonly about = input.required<string>();
  readonly text = input.required<string | Markup>();
  /** The title of the explanation; most have none. */
  readonly heading = input<string>();

  constructor() {
    addIcons({ helpCircleOutline });
  }

  protected explain(event: Event): void {
    // in the label of a checkbox the tap must not tick it
    event.preventDefault();
    void this.notices.showOKAlert(this.heading(), this.text(), undefined, event);
  }
}
