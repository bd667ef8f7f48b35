/*
 * Edits a draft of the given legal representative and hands back a new record, without saving
 * anything itself. The input becomes `stored`, from which the draft is made that the form writes
 * into; `finish` merges the two once the form is valid. The address has a component of its own,
 * which has to settle before the check. Dismissing closes without a value, so the opener can keep
 * what it had.
 */
import { Component, computed, input, linkedSignal, signal, viewChild } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { CELLPHONE_MASK, CPF_MASK } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import { ManagerInfo } from '../../../services/payment-account/bank-account-details';
import { tellFaults } from '../../../shared/fields/fault-text';
import { AddressForm } from '../../../shared/address-form/address-form';
import { MoneyField } from '../../../shared/fields/money-field/money-field';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { cleanPhone } from '../../../shared/fields/phone-field/clean-phone';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { applyManager, draftManager, managerRules } from './manager-draft';

/** The legal representative of a bank account's owner; hands back the edited one, which is saved with the account. */
@Component({
  selector: 'page-modal-manager-info',
  templateUrl: './modal-manager-info.html',
  imports: [
    AddressForm,
    CardSection,
    FieldGrid,
    IonButton,
    IonContent,
    MoneyField,
    PageFooter,
    PageHeader,
    PageSheet,
    TextField,
    TranslatePipe,
  ],
})
export class ModalManagerInfo extends BasePage<ManagerInfo> {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  private readonly tellFaults = tellFaults();
  readonly managerInfo = input<ManagerInfo>();
  /**
   * The template reaches only members of the class, so the imported masks and `cleanPhone` are
   * repeated as fields.
   */
  protected readonly cpfMask = { mask: CPF_MASK };
  protected readonly cellphoneMask = { mask: CELLPHONE_MASK };
  protected readonly cleanPhone = cleanPhone;

  /**
   * The base of the draft and later of the merge; a blank representative takes its place when none
   * was given.
   */
  private readonly stored = computed(() => this.managerInfo() ?? new ManagerInfo());
  /**
   * Writable for the form, but drafted anew if another representative is passed in.
   */
  private readonly edited = linkedSignal(() => draftManager(this.stored()));
  protected readonly form = form(this.edited, managerRules);
  protected readonly formSubmit = signal(false);
  /**
   * Undefined while the address form isn't rendered, in which case `finish` has nothing to wait
   * for.
   */
  private readonly addressForm = viewChild(AddressForm);

  /**
   * The order matters: an address that arrives late changes the values that both the check and the
   * merge read, so waiting comes first.
   */
  protected async finish(): Promise<void> {
    // the street may still be that of the former postal code
    await this.busy.read(async () => this.addressForm()?.settled(), this.destroyRef);
    this.formSubmit.set(true);
    if (this.form().valid()) {
      await this.close(applyManager(this.stored(), this.edited()));
    } else {
      // The dialog stays open with the typed values, so they can be corrected and finished again.
      this.tellFaults();
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
