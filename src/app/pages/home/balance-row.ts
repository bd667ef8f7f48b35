/*
 * Loads the balances of the visited store and shows them as cards that lead to the matching page.
 * A new visit starts the wallet's loading and, for managers, the payment account's, without either
 * waiting for the other. The template tells a missing answer from an answer without an amount: the
 * first shows a dash, the second counts as 0. Explanations open as alerts that receive the click
 * event.
 */
import { Component, inject, input } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { latest } from '../../core/latest';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { UserService } from '../../core/session/user.service';
import { PaymentAccountBalance, PaymentAccountService } from '../../services/payment-account/payment-account.service';
import { WalletService } from '../../services/wallet/wallet.service';
import { RunningBar } from '../../shared/running-bar/running-bar';
import { BalanceCard } from './balance-card';
import { onVisit, Visit } from './visit';

/** The store's money at a glance: for managers what was paid online, for all the wallet that pays for messages. */
@Component({
  selector: 'balance-row',
  template: `
    @if (wallet.state().face === 'loading' && wallet.value() === undefined) {
      <running-bar />
    }
    @if (isManager()) {
      @let money = account.value();
      <balance-card
        picture="bank"
        label="Saldo disponível"
        [amount]="money && (money.balance ?? 0)"
        (opened)="navigator.push('PaymentAccount')"
        (explained)="notices.showOKAlert('', 'WALLET.BALANCA_AVAILABLE_DIGITAL_ACCOUNT_HINT', '', $event)"
      />
      <balance-card
        picture="save-money"
        label="Saldo a receber"
        [amount]="money && (money.waitingFundsAmount ?? 0)"
        (opened)="navigator.push('PaymentAccount')"
        (explained)="notices.showOKAlert('', 'WALLET.WAITING_FUNDS_DIGITAL_ACCOUNT_HINT', '', $event)"
      />
    }
    @let credit = wallet.value();
    <balance-card
      picture="wallet"
      label="Carteira (para SMS)"
      [amount]="credit && (credit.balance ?? 0)"
      [low]="!!credit && (credit.balance ?? 0) <= 1"
      (opened)="navigator.push('Wallet')"
      (explained)="explainWallet($event)"
    />
  `,
  styles: `
    :host {
      display: flex;
      position: relative;
      flex-wrap: wrap;
      gap: 12px;
    }
    balance-card {
      flex: 1 0 min(260px, 100%);
      box-sizing: border-box;
    }
    running-bar {
      position: absolute;
      inset: 0 0 auto;
    }
  `,
  imports: [BalanceCard, RunningBar],
})
export class BalanceRow {
  private readonly users = inject(UserService);
  private readonly wallets = inject(WalletService);
  private readonly accounts = inject(PaymentAccountService);
  private readonly attempts = inject(Attempts);
  protected readonly navigator = inject(Navigator);
  protected readonly notices = inject(Notices);
  readonly visit = input.required<Visit>();
  /**
   * Governs both the two account cards and the request behind them, so others cause no call for
   * the account.
   */
  readonly isManager = input(false);

  /**
   * Errors are treated under the name of the page, unlike those of the account below. A wallet
   * without a balance counts as 0 and is thus low; so is exactly 1, while 1.01 is not. Until a
   * wallet is there, its card shows a dash and isn't low.
   */
  protected readonly wallet = latest(
    (storeId: number) => this.wallets.getWallet(storeId),
    (error) => this.attempts.treatError(error, 'Home'),
  );
  /** Its failures show as missing amounts. A store that takes no money online has none there. */
  protected readonly account = latest(async (storeId: number): Promise<PaymentAccountBalance> =>
    this.users.estabSelected()?.paymentProviderStatus ? this.accounts.getPaymentAccount(storeId) : {},
  );

  constructor() {
    // The promises are dropped on purpose: the template reads the results from the value signals
    // once they arrive.
    onVisit(this.visit, (storeId) => {
      void this.wallet.load(storeId);
      if (this.isManager()) {
        void this.account.load(storeId);
      }
    });
  }

  protected explainWallet(event: Event): void {
    // The answer's key is the title's key with _ANSWER appended, so both texts must keep that
    // pairing.
    const title = 'QUESTIONS.HOW_WALLET_WORKS_AND_WHY';
    void this.notices.showOKAlert(title, `${title}_ANSWER`, undefined, event);
  }
}
