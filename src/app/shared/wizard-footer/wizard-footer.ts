import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowBack } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';
import { PageFooter } from '../page-footer/page-footer';

/**
 * The bar below a page that is a step of a first set-up ("Continuar") and later an editor by itself ("Salvar").
 * @example <wizard-footer [firstSetting]="firstSetting()" [withBack]="firstSetting()" (back)="back()" (next)="save()" />
 */
@Component({
  selector: 'wizard-footer',
  template: `
    <page-footer>
      @if (withBack()) {
        <ion-button leads-away start fill="outline" color="dark" type="button" (click)="back.emit()">
          <ion-icon slot="start" name="arrow-back" aria-hidden="true" />
          {{ 'GENERAL.BACK' | translate }}
        </ion-button>
      }
      <ion-button type="button" [disabled]="disabled()" (click)="next.emit()">{{ text() | translate }}</ion-button>
    </page-footer>
  `,
  imports: [IonButton, IonIcon, PageFooter, TranslatePipe],
})
export class WizardFooter {
  readonly firstSetting = input(false);
  readonly withBack = input(false, { transform: booleanAttribute });
  /** In place of "Continuar" or "Salvar", as on the last step. */
  readonly label = input<string>();
  /** What was not read can't be saved. */
  readonly disabled = input(false);
  readonly back = output();
  readonly next = output();
  protected readonly text = computed(() => this.label() ?? (this.firstSetting() ? 'GENERAL.NEXT' : 'GENERAL.SAVE'));

  constructor() {
    addIcons({ arrowBack });
  }
}
