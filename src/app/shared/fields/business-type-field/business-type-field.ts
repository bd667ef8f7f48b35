/*
 * Shows the chosen business type as translated text and leaves both choosing and explaining to the
 * same dialog, `ModalBusinessType`. Opened from the text area, the dialog gets the present value
 * and its answer is written to the field; opened from the help button, it is asked for the hint
 * alone and its answer is ignored. The text follows the field's value, so nothing else has to be
 * updated after a choice.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { addIcons } from 'ionicons';
import { caretDown, helpCircleOutline } from 'ionicons/icons';
import { Navigator } from '../../../core/navigation/navigator';
import { TranslatePipe } from '../../../core/text/texts';
import type { BusinessType } from '../../../services/order/business-type';
import { FormField } from '../text-field/form-field';

/**
 * How a store mainly works, chosen in a dialog that explains the ways. Its field holds null while none is chosen.
 * @example <business-type-field label="Principal Modelo de Negócio *" [field]="form.businessType" />
 */
@Component({
  selector: 'business-type-field',
  template: `
    <ion-textarea
      fill="outline"
      labelPlacement="floating"
      autoGrow
      rows="1"
      readonly
      aria-haspopup="dialog"
      [label]="label() | translate"
      [value]="text() | translate"
      (click)="showModalBusiness()"
      (keydown.enter)="showModalBusiness()"
      (keydown.space)="$event.preventDefault(); showModalBusiness()"
    >
      <ion-icon slot="end" name="caret-down" aria-hidden="true" />
    </ion-textarea>
    <ion-button fill="clear" type="button" aria-label="Ajuda: modelos de negócio" (click)="showBusinessTypeHint()">
      <ion-icon slot="icon-only" name="help-circle-outline" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-xs);
    }
    /* the longest takes two lines on a phone */
    ion-textarea {
      --padding-top: 18px;
      --padding-bottom: 14px !important;
      min-height: 56px;
      flex: 1;
      cursor: pointer;
    }
    ion-textarea ion-icon {
      color: var(--text-soft);
    }
    ion-textarea ::ng-deep [readonly] {
      cursor: pointer;
    }
    ion-button {
      --padding-start: 10px;
      --padding-end: 10px;
      margin: 0;
    }
  `,
  imports: [IonButton, IonIcon, IonTextarea, TranslatePipe],
})
export class BusinessTypeField extends FormField<BusinessType | null> {
  private readonly navigator = inject(Navigator);
  /**
   * Gives a key for the template's translate pipe: a code "X" becomes "ESTABLISHMENT_GENERAL.X".
   * Null gives "Selecione", which goes through the same pipe.
   */
  protected readonly text = computed(() => {
    const code = this.state().value();
    return code ? `ESTABLISHMENT_GENERAL.${code}` : 'Selecione';
  });

  constructor() {
    super();
    addIcons({ caretDown, helpCircleOutline });
  }

  /**
   * Called for a click, Enter and Space alike, since a read-only text area opens nothing by
   * itself. For Space the template first prevents the default, which would scroll the page.
   */
  protected async showModalBusiness(): Promise<void> {
    // The field says null for "none chosen", whereas the dialog is given undefined.
    const businessType = this.state().value() ?? undefined;
    const chosen = await this.navigator.openModal('ModalBusinessType', { businessType });
    // A dialog closed without a choice leaves the earlier type in place; null can't be set from
    // here.
    if (chosen) {
      this.state().value.set(chosen);
    }
  }

  protected showBusinessTypeHint(): void {
    // Not awaited: the field's value stays untouched, whatever the dialog gives back.
    void this.navigator.openModal('ModalBusinessType', { showOnlyHint: true });
  }
}
