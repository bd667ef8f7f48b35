/*
 * Shows the chosen bank's name in a field and lets the user pick another in a dialog. The choice
 * is written to the form field's own value, from which the shown text is computed again.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { Navigator } from '../../../core/navigation/navigator';
import { TranslatePipe } from '../../../core/text/texts';
import type { Bank } from '../../../services/payment-account/bank-account-details';
import { ChosenField } from '../../../shared/fields/text-field/chosen-field';
import { Failed } from '../../../shared/fields/text-field/failed';

/** A bank, chosen from the list of all. */
@Component({
  selector: 'bank-field',
  templateUrl: '../../../shared/fields/text-field/chosen-field.html',
  styleUrl: '../../../shared/fields/text-field/chosen-field.css',
  imports: [Failed, IonIcon, IonInput, TranslatePipe],
})
export class BankField extends ChosenField<Bank | null> {
  private readonly navigator = inject(Navigator);
  /** The account's bank as stored, which the list marks. */
  readonly stored = input<Bank>();

  /**
   * Empty while no bank is chosen.
   */
  readonly text = computed(() => this.state().value()?.name ?? '');

  protected async choose(): Promise<void> {
    const bank = await this.navigator.openModal('ModalBanks', { bankSelected: this.stored() });
    // A dialog closed without a choice yields nothing, and the earlier bank stays. The field can
    // therefore be changed here but not emptied.
    if (bank) {
      this.state().value.set(bank);
    }
  }
}
