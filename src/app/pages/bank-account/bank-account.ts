/*
 * Shows the stored bank account as three lists of facts and opens the dialog that edits it. The
 * constructor starts the first read; its result lands in `account`, and the lists are computed
 * from that signal, so a later read refreshes them all. The dialog gets the details that were
 * read, and when it closes with a result the account is read again instead of being patched here.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { CNPJ_MASK, CPF_MASK, mask } from '../../core/text/masks';
import { BankAccountDetails } from '../../services/payment-account/bank-account-details';
import { BankAccountService } from '../../services/payment-account/bank-account.service';
import { Fact, FactList } from '../../shared/fact-list/fact-list';
import { HintBox } from '../../shared/hint-box/hint-box';
import { RetryHint } from '../../shared/hint-box/retry-hint';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';

/** The account to which the selected store or place gets what customers paid online. */
@Component({
  selector: 'bank-account-page',
  templateUrl: './bank-account.html',
  styles: `
    h2 {
      margin: 0 0 var(--space-xs);
      font-size: var(--font-l);
      font-weight: 700;
    }
    p {
      margin: 0;
      color: var(--text-soft);
    }
  `,
  imports: [CardSection, FactList, HintBox, IonButton, IonContent, PageFooter, PageHeader, PageSheet, RetryHint],
})
export class BankAccount extends BasePage {
  private readonly bankAccounts = inject(BankAccountService);

  /** Without an id where there is none yet. */
  protected readonly account = latest(
    async () => new BankAccountDetails(await this.bankAccounts.getBankAccount()),
    (error) => this.treatError(error, 'BankAccount'),
  );
  protected readonly bankAccount = this.account.value;
  /**
   * False as well when no store is selected.
   */
  protected readonly lacksStoreData = computed(() => !!this.userService.estabSelected()?.isDataIncomplete());

  /**
   * Before anything is read, the empty object stands in for the account, so the rows exist with
   * undefined values.
   */
  protected readonly manager = computed<Fact[]>(() => {
    const { name, cellPhone, email } = this.bankAccount()?.managingPartner ?? {};
    return [
      { label: 'ACCOUNT.FULLNAME', value: name },
      { label: 'ACCOUNT.CONTACT_CELLPHONE', value: cellPhone },
      { label: 'E-mail', value: email },
    ];
  });

  /**
   * A document gets a row only if it belongs to the owner's type and has a value: for an
   * 'INDIVIDUAL' a stored CNPJ stays out of the list.
   */
  protected readonly owner = computed<Fact[]>(() => {
    const { companyType, cpf, cnpj, accountOwner } = this.bankAccount() ?? {};
    return [
      this.describeType('ACCOUNT.OWNER_TYPE', companyType),
      ...(companyType === 'INDIVIDUAL' && cpf ? [{ label: 'CPF', value: mask(cpf, CPF_MASK) }] : []),
      ...(companyType === 'COMPANY' && cnpj ? [{ label: 'CNPJ', value: mask(cnpj, CNPJ_MASK) }] : []),
      { label: 'ACCOUNT.ACCOUNT_OWNER', value: accountOwner },
    ];
  });

  /**
   * The digit of the agency is optional: '1234' with digit '5' reads '1234-5', and without one
   * just '1234'.
   */
  protected readonly details = computed<Fact[]>(() => {
    const { bank, accountType, agency = '', agencyDigit, accountNumber = '', accountNumberId = '' } = this.bankAccount() ?? {};
    return [
      { label: 'ACCOUNT.BANK', value: bank?.name },
      this.describeType('ACCOUNT.ACCOUNT_TYPE', accountType),
      { label: 'ACCOUNT.AGENCY', value: agencyDigit ? `${agency}-${agencyDigit}` : agency },
      { label: 'ACCOUNT.ACCOUNT_NUMBER', value: `${accountNumber}-${accountNumberId}` },
    ];
  });

  constructor() {
    super();
    if (this.device.isAndroid) {
      this.navigator.onBack(() => this.goToHome(), this.destroyRef);
    }
    // The fields are set up once `super()` has returned, so `account` exists by now. A constructor
    // can't wait for the promise, hence `void`.
    void this.loadAccountBank();
  }

  /**
   * The text's key is made of label and type: 'ACCOUNT.OWNER_TYPE' with 'COMPANY' gives
   * 'ACCOUNT.OWNER_TYPE_COMPANY'. A new type therefore needs an entry of that form in the language
   * file, or the key itself shows.
   */
  private describeType(label: string, type: string | undefined): Fact {
    return { label, value: type ? this.texts.translate(`${label}_${type}`) : 'Não definido', missing: !type };
  }

  /**
   * Both the first read and the later ones go through here. The result may be undefined, which
   * callers have to expect.
   */
  protected loadAccountBank(): Promise<BankAccountDetails | undefined> {
    return this.busy.read(() => this.account.load(), this.destroyRef);
  }

  /** What wasn't read may exist: it is read first, so that no second account is begun. */
  protected async showModalBankDetails(): Promise<void> {
    const isRead = this.account.state().face === 'ready';
    const bankAccount = isRead ? this.bankAccount() : await this.loadAccountBank();
    // An account that doesn't exist yet is still an object, only without an id, so the dialog
    // opens for it too. It stays closed only when the read gave nothing, and a dialog left without
    // a result causes no new read.
    if (bankAccount && (await this.navigator.openModal('ModalBankDetails', { bankAccount }))) {
      await this.loadAccountBank();
    }
  }

  protected resolvePendencyStoreData(): Promise<void> {
    return this.goTo('StoreDetails', { segment: 'general', scrollToElement: 'card-store-data' });
  }
}
