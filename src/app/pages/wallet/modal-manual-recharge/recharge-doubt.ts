import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircleOutline } from 'ionicons/icons';
import { latest } from '../../../core/latest';
import { UserService } from '../../../core/session/user.service';
import { formatMoney } from '../../../core/text/plain';
import type { WalletInvoice } from '../../../services/wallet/store-wallet';
import { WalletService } from '../../../services/wallet/wallet.service';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { RunningBar } from '../../../shared/running-bar/running-bar';
import { TakeFocus } from '../../../shared/take-focus';
import { openInvoice } from '../open-invoice';

const STATUSES: Readonly<Record<string, string>> = {
  PENDING: 'aguardando pagamento',
  PAID: 'paga',
  UNAUTHORIZED: 'recusada',
};

/** What stays the same while an invoice is paid. */
const identify = (invoice: WalletInvoice | undefined): string =>
  JSON.stringify([invoice?.providerInvoice?.providerInvoiceLink, invoice?.payment?.total, invoice?.payment?.dueDate]);

/** After a charge of which nobody knows the outcome: what the platform knows, so that nobody pays twice. */
@Component({
  selector: 'recharge-doubt',
  templateUrl: './recharge-doubt.html',
  styleUrl: './recharge-result.css',
  imports: [HintBox, IonButton, IonIcon, RunningBar, TakeFocus],
})
export class RechargeDoubt {
  private readonly wallets = inject(WalletService);
  private readonly storeId = inject(UserService).estabSelected()?.id as number;
  readonly amount = input.required<number | null>();
  /** The balance when the recharge began. */
  readonly before = input<number>();
  /** The last charge before that one; absent when it could not be read. */
  readonly lastInvoice = input<{ invoice?: WalletInvoice }>();
  readonly closed = output();

  protected readonly facts = latest(async () => {
    const [wallet, invoice] = await Promise.all([
      this.wallets.getWallet(this.storeId),
      this.wallets.getLastInvoice(this.storeId),
    ]);
    return { wallet, invoice };
  });
  /** An older charge, though of the same amount, tells nothing of this one. */
  protected readonly newInvoice = computed(() => {
    const [last, invoice] = [this.lastInvoice(), this.facts.value()?.invoice];
    return last && identify(invoice) !== identify(last.invoice) ? invoice : undefined;
  });
  protected readonly newPayment = computed(() => this.newInvoice()?.payment);
  protected readonly status = computed(() => STATUSES[this.newPayment()?.status ?? ''] ?? 'não concluída');
  protected readonly seeInvoice = openInvoice(this.newInvoice);
  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ alertCircleOutline });
    void this.facts.load();
  }
}
