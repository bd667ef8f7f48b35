/*
 * Asks for an amount, checks it against the balance less the fee, and sends the withdrawal. The
 * bank account is read on entry and only feeds the facts about the destination; sending does not
 * depend on it. One set of rules, in findFault, serves both the field's validator and the final
 * check before sending. The dialog closes with a result once the money was sent or may have been;
 * after an error that rules this out it stays open for another try.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { BasePage } from '../../../../core/base-page';
import type { DialogLook } from '../../../../core/navigation/page-contracts';
import { mayHaveActed } from '../../../../core/saving';
import { formatMoney } from '../../../../core/text/plain';
import { BankAccountDetails } from '../../../../services/payment-account/bank-account-details';
import { BankAccountService } from '../../../../services/payment-account/bank-account.service';
import { PaymentAccountService } from '../../../../services/payment-account/payment-account.service';
import { PaymentAccountFee } from '../../../../services/payment-account/withdrawal-config';
import { FactList } from '../../../../shared/fact-list/fact-list';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { MoneyField } from '../../../../shared/fields/money-field/money-field';
import { PageHeader } from '../../../../shared/page-header/page-header';

/**
 * The smallest amount, in reais, that may be transferred; exactly this much is accepted.
 */
const LEAST = 1;
const WHEN =
  'Transferências solicitadas em dia útil até às 15h do horário de Brasília são encaminhadas no mesmo dia. Após esse horário, serão encaminhadas somente no próximo dia útil.';

/**
 * Sends money from the payment account to the store's bank account. Hands back whether it did; `false` when the answer
 * got lost and nobody can tell, so that the balance has to be read again before another try.
 */
@Component({
  selector: 'modal-withdraw',
  templateUrl: './modal-withdraw.html',
  styleUrl: './modal-withdraw.css',
  imports: [FactList, HintBox, IonButton, MoneyField, PageHeader],
})
export class ModalWithdraw extends BasePage<{ success: boolean }> {
  static readonly dialog: DialogLook = { size: 'fitted' };
  private readonly bankAccounts = inject(BankAccountService);
  private readonly accounts = inject(PaymentAccountService);
  /** The account's balance. The address alone opens the dialog without one. */
  readonly amountAvailable = input<number>();

  protected readonly when = WHEN;
  protected readonly withdrawFee = PaymentAccountFee.WITHDRAW_FEE;
  protected readonly amountInAccount = computed(() => this.amountAvailable() ?? 0);
  /**
   * Rounded to whole cents, because subtracting decimals leaves traces: 0.3 - 0.1 gives
   * 0.19999999999999998, which becomes 0.2 here. Without it, an amount equal to the maximum could
   * be refused. A balance below the fee makes this negative, and findFault then refuses every
   * positive amount.
   */
  protected readonly withdrawable = computed(() => Math.round((this.amountInAccount() - this.withdrawFee) * 100) / 100);
  private readonly bankAccount = signal<BankAccountDetails | undefined>(undefined);
  /**
   * Undefined until the bank account has been read. The agency's digit is joined only where there
   * is one: 1234 and 5 give 1234-5, while 1234 alone stays 1234.
   */
  protected readonly accountFacts = computed(() => {
    const account = this.bankAccount();
    return (
      account && [
        { label: 'ACCOUNT.ACCOUNT_OWNER', value: account.accountOwner },
        { label: 'ACCOUNT.BANK', value: account.bank?.name },
        { label: 'ACCOUNT.AGENCY', value: [account.agency, account.agencyDigit].filter(Boolean).join('-') },
        { label: 'ACCOUNT.ACCOUNT_NUMBER', value: `${account.accountNumber ?? ''}-${account.accountNumberId ?? ''}` },
      ]
    );
  });
  /**
   * An empty field is null and counts as 0, which findFault reports as missing. The rule reads
   * signals, so the field is judged again when the available balance changes, not only when the
   * amount does.
   */
  protected readonly form = form(signal<{ amount: number | null }>({ amount: null }), ({ amount }) =>
    validate(amount, ({ value }) => this.findFault(value() ?? 0)),
  );
  /**
   * Set at the first try to send, valid or not, and not reset while the dialog lives.
   */
  protected readonly formSubmit = signal(false);
  private isSending = false;

  protected readonly formatMoney = formatMoney;

  ionViewWillEnter(): void {
    void this.attemptRead(() => this.loadAccountBank(), 'ModalWithdraw');
  }

  private async loadAccountBank(): Promise<void> {
    this.bankAccount.set(new BankAccountDetails(await this.bankAccounts.getBankAccount()));
  }

  protected dismiss(): void {
    void this.close();
  }

  protected async withdraw(): Promise<void> {
    const amount = this.form.amount().value() ?? 0;
    const storeId = this.userService.estabSelected()?.id;
    // Set before the check, so that a refused try counts as a submission too.
    this.formSubmit.set(true);
    // Checked here directly and not through the form's state, since the toast needs the full
    // reason and the form's error is made for the short message.
    const fault = this.findFault(amount);
    if (fault) {
      this.showToast(fault.reason);
    } else if (storeId && !this.isSending) {
      // Raised before the request starts: a second press meanwhile finds it set and sends nothing,
      // so the money does not leave twice.
      this.isSending = true;
      // Lowered after a failure as well, or the dialog left open by an error could not send again.
      await this.send(amount, storeId).finally(() => (this.isSending = false));
    }
  }

  /** With a reason in full, and in short for the field. */
  private findFault(amount: number): { kind: string; message: string; reason: string } | undefined {
    // Comes first so that 0 is reported as missing and not as below the minimum.
    if (!amount) {
      return { kind: 'required', message: 'GENERAL.MANDATORY_FIELD', reason: 'Insira um valor para transferir.' };
    }
    // The maximum is tested before the minimum: with 0.50 available, 0.80 is too much, while 0.40
    // passes here and is then too little.
    if (amount > this.withdrawable()) {
      const message = `Máximo ${formatMoney(this.withdrawable())}`;
      return { kind: 'max', message, reason: 'Valor para transferir é superior ao valor disponível.' };
    }
    return amount < LEAST
      ? { kind: 'min', message: `Mínimo ${formatMoney(LEAST)}`, reason: 'Valor mínimo para transferir é de R$ 1,00.' }
      : undefined;
  }

  private async send(amount: number, storeId: number): Promise<void> {
    try {
      await this.busy.run(() => this.accounts.withdraw(amount, storeId));
    } catch (error) {
      // An error that excludes a withdrawal is shown, and the dialog stays open with its amount.
      // Any other must not invite a simple retry, as that could pay out twice.
      if (!mayHaveActed(error)) {
        this.treatError(error, 'ModalWithdraw');
        return;
      }
      void this.showOKAlert(
        'Não foi possível confirmar o saque',
        'A resposta não chegou, e o dinheiro pode já ter saído da sua conta. Confira o saldo e o extrato antes de transferir novamente.',
      );
      // The result differs from closing by hand, which gives none, so the opener can tell that the
      // balance may be out of date.
      await this.close({ success: false });
      return;
    }
    void this.showOKAlert('Solicitação de saque realizada com sucesso!', WHEN);
    await this.close({ success: true });
  }
}
