/*
 * Keeps the business model picked in the dialog and works out which explanations belong beside it.
 * The pick starts from the `businessType` input; the explanations follow the pick or, with
 * `showOnlyHint`, the whole list of models.
 */
import { Component, computed, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import { BusinessType } from '../../../services/order/business-type';
import { customIcons } from '../../../shared/custom-icons/custom-icons';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { CancelButton } from '../../../shared/page-footer/cancel-button';

/** Explains how a store may mainly work and, unless `showOnlyHint` is set, hands back the chosen way. */
@Component({
  selector: 'page-modal-business-type',
  templateUrl: './modal-business-type.html',
  styleUrl: './modal-business-type.css',
  imports: [CancelButton, HintBox, IonButton, IonIcon, TranslatePipe],
})
export class ModalBusinessType extends BasePage<BusinessType> {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false };

  readonly businessType = input<BusinessType>();
  readonly showOnlyHint = input(false);

  /**
   * The codes end up inside translation keys, so a new model here also needs a text under its
   * `BUSINESS_` key.
   */
  protected readonly models = [
    { code: 'ORDER_TABLE', icon: customIcons['custom-waiter'] },
    { code: 'ORDER_COUNTER', icon: customIcons['custom-order-counter'] },
  ] as const;
  /**
   * Can be written like a plain signal, but falls back to the input whenever that changes.
   */
  protected readonly selected = linkedSignal(() => this.businessType());
  /**
   * 'ORDER_TABLE' gives 'ESTABLISHMENT_GENERAL.BUSINESS_ORDER_TABLE'. With nothing picked the list
   * is `[undefined]`, which the filter empties, so no key ends in "undefined".
   */
  protected readonly hints = computed(() =>
    (this.showOnlyHint() ? this.models.map(({ code }) => code) : [this.selected()])
      .filter((code) => code)
      .map((code) => `ESTABLISHMENT_GENERAL.BUSINESS_${code}`),
  );

  protected explain(): void {
    void this.showOKAlert('', 'ESTABLISHMENT_GENERAL.BUSINESS_MODEL_HINT');
  }
}
