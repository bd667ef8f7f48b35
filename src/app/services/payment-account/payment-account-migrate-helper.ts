import { DestroyRef, inject } from '@angular/core';
import type { Received } from '../../core/model/record-enum';
import { Navigator } from '../../core/navigation/navigator';
import { Busy } from '../../core/notices/busy';
import { Notices } from '../../core/notices/notices';
import { ApiError } from '../../core/rest/api-error';
import { UserService } from '../../core/session/user.service';
import { AppSettings } from '../../core/settings';
import { BankAccountDetails } from './bank-account-details';
import { BankAccountService } from './bank-account.service';

/** Where a store's payment account stands; a store has none of them while it has no such account. */
export type PaymentProviderStatus = 'ACTIVE' | 'WAITING_APPROVAL' | 'WAITING_KYC' | 'KYC_IN_ANALYSIS' | 'BLOCKED' | 'UNDEFINED';

const USABLE: readonly string[] = ['ACTIVE', 'WAITING_KYC', 'KYC_IN_ANALYSIS'] satisfies PaymentProviderStatus[];
const EXPLAINED: readonly string[] = ['WAITING_APPROVAL', 'BLOCKED'] satisfies PaymentProviderStatus[];
const TITLE = 'Conta de Pagamento';
const REGISTER = 'É necessário primeiro cadastrar os dados bancários por onde receberá seus pagamentos. Deseja cadastrar agora?';
const REVIEW = 'Para continuar, precisamos que revise seus dados bancários.';
const NOT_CHECKED =
  'Ocorreu um erro ao obter os dados da sua conta bancária, e não foi possível verificar a situação da Conta de Pagamentos.';

/**
 * Tells whether the selected store may take online payments; if not, it says why and leads to the bank account.
 * Made in a field or constructor.
 * @example private readonly migrateHelper = new PaymentAccountMigrateHelper(() => undefined);
 */
export class PaymentAccountMigrateHelper {
  private readonly bankAccounts = inject(BankAccountService);
  private readonly users = inject(UserService);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly busy = inject(Busy);
  private readonly owner = inject(DestroyRef);

  /**
   * @param dismissCallback what declining leads to; home unless told otherwise
   * @param activated follows when the bank details that were asked for made the account usable
   */
  constructor(
    private readonly dismissCallback: () => unknown = () => this.navigator.goHome(),
    private readonly activated?: () => unknown,
  ) {}

  /** Fails when that can't be known, which says nothing of the account. */
  async isPaymentAccountActive(): Promise<boolean> {
    if (this.users.placeSelected()?.id) {
      return true;
    }
    if (!this.status) {
      return this.busy.run(() => this.openPaymentAccount());
    }
    if (this.status !== 'ACTIVE') {
      // the provider may have decided since
      await this.busy.read(() => this.users.loadUser(true), this.owner);
    }
    return this.isUsable(this.status);
  }

  private get status(): string | undefined {
    return this.users.estabSelected()?.paymentProviderStatus;
  }

  /** Saving the bank account again opens the payment account of a store that has none yet. */
  private async openPaymentAccount(): Promise<boolean> {
    const account = await this.getBankAccount();
    if (!account) {
      this.askForBankAccount(REGISTER);
      return false;
    }
    try {
      await this.bankAccounts.updateBankAccount(new BankAccountDetails(account));
    } catch (error) {
      if (!isRefusal(error)) {
        throw error;
      }
      this.askForBankAccount(REVIEW, account);
      return false;
    }
    const before = this.users.user();
    if ((await this.users.loadUser(true)) === before) {
      throw new ApiError(AppSettings.ERRORS.TREATED, NOT_CHECKED);
    }
    return this.isUsable(this.status);
  }

  private async getBankAccount(): Promise<Received<BankAccountDetails> | undefined> {
    try {
      return await this.bankAccounts.getBankAccount();
    } catch (error) {
      if (error instanceof ApiError) {
        error.message = NOT_CHECKED;
      }
      throw error;
    }
  }

  private isUsable(status = ''): boolean {
    if (USABLE.includes(status)) {
      return true;
    }
    const text = `PAYMENT.ACCOUNT.STATUS_${EXPLAINED.includes(status) ? status : 'UNDEFINED'}`;
    void this.notices.openAlert(TITLE, text, [
      { text: 'Ok, entendi', role: 'cancel', handler: () => void this.dismissCallback() },
    ]);
    return false;
  }

  /** Checks again once the dialog is closed, for what there is to say then. */
  private askForBankAccount(message: string, bankAccount?: Received<BankAccountDetails>): void {
    const enter = async () => {
      await this.navigator.openModal('ModalBankDetails', { bankAccount });
      if (await this.isPaymentAccountActive().catch(() => false)) {
        await this.activated?.();
      }
    };
    void this.notices.openAlert(TITLE, message, [
      { text: 'Agora não', role: 'cancel', handler: () => void this.dismissCallback() },
      { text: 'Continuar', handler: () => void enter() },
    ]);
  }
}

/** The data were looked at and not taken, other than by a lost connection or an expired sign-in. */
const isRefusal = (error: unknown): boolean =>
  error instanceof ApiError && error.status >= 400 && error.status < 500 && error.status !== 401;
