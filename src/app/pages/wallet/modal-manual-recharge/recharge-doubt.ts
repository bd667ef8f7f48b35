import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircleOutline } from 'ionicons/icons';
import { latest } from '../../../core/latest';
import { UserService } from '../../../core/session/user.service';
import { formatMoney } from '../../../core/text/plain';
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
  readonly closed = output();

  protected readonly facts = latest(async () => {
    const [wallet, invoice] = await Promise.all([
      this.wallets.getWallet(this.storeId),
      this.wallets.getLastInvoice(this.storeId),
    ]);
    return { wallet, invoice };
  });
  protected readonly lastPayment = computed(() => this.facts.value()?.invoice?.payment);
  protected readonly status = computed(() => STATUSES[this.lastPayment()?.status ?? ''] ?? 'não concluída');
  protected readonly seeInvoice = openInvoice(computed(() => this.facts.value()?.invoice));
  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ alertCircleOutline });
    void this.facts.load();
  }
}
