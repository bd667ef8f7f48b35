/*
 * Edits a bank account in a dialog and saves it. The account comes from the `bankAccount` input
 * or, without one, from a read through the saver; the form's draft and the legal representative
 * both derive from it and start afresh when it changes. The representative is edited in a second
 * dialog and kept apart from the form until `save` joins both into one record. Reading, saving and
 * closing share one saver, whose `mayBeSaved` decides what a dismissal hands back.
 */
import { Component, computed, input, linkedSignal, OnInit, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import type { Received } from '../../../core/model/record-enum';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { AppSettings } from '../../../core/settings';
import { html } from '../../../core/text/markup';
import { TranslatePipe } from '../../../core/text/texts';
import { BankAccountDetails, ManagerInfo } from '../../../services/payment-account/bank-account-details';
import { tellFaults } from '../../../shared/fields/fault-text';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { buildAccountRules, draftAccount, findSettled } from './account-draft';
import { AccountForm } from './account-form';
import { AccountSaver } from './account-saver';
import { ManagerCard } from './manager-card';

/** Creates or changes the bank account of the selected store or place; hands back true when it may have changed. */
@Component({
  selector: 'page-modal-bank-details',
  templateUrl: './modal-bank-details.html',
  styles: `
    p {
      margin: 0;
    }
    p button {
      padding: 0;
      color: var(--primary-text);
      text-decoration: underline;
    }
  `,
  imports: [
    AccountForm,
    HintBox,
    IonButton,
    IonContent,
    ManagerCard,
    PageFooter,
    PageHeader,
    PageSheet,
    RetryHint,
    TranslatePipe,
  ],
})
export class ModalBankDetails extends BasePage<true> implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  private readonly tellFaults = tellFaults();
  /** As read; one without an id where there is none. The dialog reads it itself when it isn't given. */
  readonly bankAccount = input<Received<BankAccountDetails>>();

  private readonly saver = new AccountSaver();
  protected readonly stored = latest(
    async () => new BankAccountDetails(await this.saver.read()),
    (error) => this.treatError(error, 'ModalBankDetails'),
  );
  /**
   * Undefined when no account was given and none has been read yet. `canSave` and `save` test for
   * that, while the draft and the representative fall back to blank ones.
   */
  protected readonly account = computed(() => {
    const given = this.bankAccount();
    return given ? new BankAccountDetails(given) : this.stored.value();
  });
  /**
   * Writable, since `updateManagerData` replaces it; another account resets it to that account's
   * own representative.
   */
  protected readonly managingPartner = linkedSignal(() => this.account()?.managingPartner ?? new ManagerInfo());
  /**
   * An account alone isn't enough: its representative must have a street in the address as well.
   */
  protected readonly canSave = computed(() => !!this.account() && !!this.managingPartner().address.street);

  /**
   * The draft as the form starts, kept beside `edited` so that the rules find what is settled from
   * the opening values and not from what is being typed.
   */
  private readonly opened = computed(() => {
    const owner = this.userService.estabSelected() ?? this.userService.placeSelected();
    return draftAccount(this.account() ?? new BankAccountDetails(), owner?.cnpj);
  });
  private readonly edited = linkedSignal(() => this.opened());
  protected readonly form = form(
    this.edited,
    buildAccountRules(() => findSettled(this.opened())),
  );
  protected readonly formSubmit = signal(false);

  protected readonly notice = html`<b>Atenção!</b> Para atender as regras e normas do BACEN e Bandeiras, iremos solicitar novos
    dados mínimos para cadastro de recebedores.`;

  constructor() {
    super();
    // Going back takes the same way as `dismiss`, so the caller still learns of a save that may
    // have happened.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    // The input isn't set yet in the constructor, so the choice between given and read has to wait
    // until here.
    if (!this.bankAccount()) {
      void this.loadAccount();
    }
  }

  protected async loadAccount(): Promise<void> {
    await this.busy.read(() => this.stored.load(), this.destroyRef);
  }

  protected dismiss(): Promise<void> {
    // The dialog's result is `true` or nothing, so a false `mayBeSaved` becomes `undefined`.
    return this.close(this.saver.mayBeSaved || undefined);
  }

  protected openBCRules(): void {
    this.openBrowser(AppSettings.NORMA_BANCO_CENTRAL_URL);
  }

  protected async updateManagerData(): Promise<void> {
    const manager = await this.navigator.openModal('ModalManagerInfo', { managerInfo: this.managingPartner() });
    if (manager) {
      this.managingPartner.set(manager);
    }
  }

  protected async save(): Promise<void> {
    // Taken once at the press, so that the record built below and the one handed to the saver
    // beside it start from the same account.
    const opened = this.account();
    // a second press comes before the overlay does
    if (!opened || this.busy.active()) {
      return;
    }
    this.formSubmit.set(true);
    if (!this.form().valid()) {
      this.tellFaults();
      return;
    }
    // Later entries win: the form's values replace those of the same name, fields the form doesn't
    // have are carried over from the opened account, and the representative comes from its own
    // signal.
    const account = new BankAccountDetails({ ...opened, ...this.edited(), managingPartner: this.managingPartner() });
    // When saving or reading the user again throws, the closing step isn't reached, and what was
    // typed stays in the dialog.
    await this.attempt(async () => {
      if (await this.saver.save(account, opened)) {
        await this.userService.loadUser(true);
        this.showToast('GENERAL.SAVED_SUCCESS');
      } else {
        // Not awaited, so the dialog closes without waiting for the alert to be answered.
        void this.showOKAlert(
          'Dados bancários',
          'Estes dados foram alterados por outra pessoa e nada foi salvo. Confira os dados atuais antes de alterá-los.',
        );
      }
      // Also `true` when nothing was saved: a colleague's change means that the caller's data is
      // out of date too.
      await this.close(true);
    }, 'ModalBankDetails');
  }
}
