/*
 * Shows a store's prepaid balance beside its last invoice and runs the ways to change them.
 * `load()` fills `wallet` and `lastInvoice` for the selected store; it runs on entering the page,
 * after a successful manual recharge, and on a return to the page while an invoice is pending.
 * Changes to automatic recharge start from the wallet as the server now has it, and `wallet` takes
 * the result only once it has been saved or the dialog has answered.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { onReturn } from '../../core/on-return';
import { formatMoney } from '../../core/text/plain';
import { TranslatePipe } from '../../core/text/texts';
import { StoreWallet } from '../../services/wallet/store-wallet';
import { WalletService } from '../../services/wallet/wallet.service';
import type {} from '../../services/wallet/wallet-topics';
import { HelpButton } from '../../shared/help-button/help-button';
import { RetryHint } from '../../shared/hint-box/retry-hint';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { RunningBar } from '../../shared/running-bar/running-bar';
import { CreditCards } from './credit-cards/credit-cards';
import { openInvoice } from './open-invoice';

/** The prepaid balance that pays for messages to customers, and the ways to recharge it. */
@Component({
  selector: 'wallet-page',
  templateUrl: './wallet.html',
  styleUrl: './wallet.css',
  imports: [
    CardSection,
    CreditCards,
    HelpButton,
    IonButton,
    IonContent,
    IonToggle,
    PageHeader,
    PageSheet,
    RetryHint,
    RunningBar,
    TranslatePipe,
  ],
})
export class Wallet extends BasePage {
  private readonly wallets = inject(WalletService);
  /** There while automatic recharge is on. */
  private readonly cardsComp = viewChild(CreditCards);

  /**
   * The read goes through `busy`, unlike that of the last invoice, which loads without it.
   */
  protected readonly wallet = latest(
    (storeId: number) => this.busy.read(() => this.wallets.getWallet(storeId), this.destroyRef),
    (error) => this.treatError(error, 'Wallet'),
  );
  protected readonly lastInvoice = latest(
    (storeId: number) => this.wallets.getLastInvoice(storeId),
    (error) => this.treatError(error, 'Wallet'),
  );
  /**
   * False as well while no invoice is loaded or the invoice carries no payment.
   */
  protected readonly isPending = computed(() => this.lastInvoice.value()?.payment?.status === 'PENDING');
  protected readonly seeLastInvoice = openInvoice(this.lastInvoice.value);
  protected readonly formatMoney = formatMoney;

  constructor() {
    super();
    // invoices are paid elsewhere
    onReturn(() => this.isPending() && this.load());
    // With cards in the message the list takes them as they are; without, it loads them again.
    // While automatic recharge is off there is no list on the page, and the message changes
    // nothing.
    this.bus.on(
      'wallet:addedCard',
      (cards) => {
        const list = this.cardsComp()?.list;
        if (cards) {
          list?.set(cards);
        } else {
          void list?.load();
        }
      },
      this.destroyRef,
    );
  }

  /**
   * Ionic calls this each time the page is about to show, also when it comes back from the stack,
   * so the balance is read anew then and not just once at creation.
   */
  ionViewWillEnter(): void {
    if (this.isStoreDataComplete()) {
      this.load();
    }
  }

  protected load(): void {
    const storeId = this.userService.estabSelected()?.id;
    if (storeId) {
      // Neither load waits for the other, so the balance can show before the invoice does.
      void this.wallet.load(storeId);
      void this.lastInvoice.load(storeId);
    }
  }

  /** In the end the switch shows what is stored, whatever came of it. */
  protected async autoRechargeChange(toggle: HTMLIonToggleElement): Promise<void> {
    // The toggle has already flipped when this runs: `checked` is what the user asks for, not what
    // is stored.
    if (!toggle.checked) {
      await this.showAlertDisableAutoRecharge();
    } else if (this.wallet.value()?.rechargeValue) {
      // An amount from earlier is enough to switch on at once. With none, or 0, the dialog has to
      // ask for it first.
      await this.attempt(() => this.updateRechargeConfig(true), 'Wallet');
    } else {
      await this.showModalAutoRecharge();
    }
    // Needed after a cancelled dialog or a failed save, where the toggle would otherwise stay on
    // the side the user flipped it to.
    toggle.checked = !!this.wallet.value()?.autoRecharge;
  }

  private showAlertDisableAutoRecharge(): Promise<boolean> {
    return this.confirm({
      title: 'WALLET.AUTO_RECHARGE',
      message: 'WALLET.DISABLE_AUTO_RECHARGE_ALERT_MESSAGE',
      accept: 'GENERAL.DISABLE',
      backdropDismiss: true,
      action: () => this.updateRechargeConfig(false),
    });
  }

  /**
   * Saves the whole wallet with only the switch changed. A failed read or save leaves by the
   * exception, before the page's own wallet is touched.
   */
  private async updateRechargeConfig(autoRecharge: boolean): Promise<void> {
    // read again: a colleague may have changed the amounts, which are saved along
    const current = await this.wallets.getWallet(this.userService.estabSelected()?.id as number);
    if (!current) {
      throw new Error('The store has no wallet any more.');
    }
    const wallet = new StoreWallet({ ...current, autoRecharge });
    await this.wallets.updateRechargeConfig(wallet);
    // Set after the save, because `autoRechargeChange` reads this value to put the toggle right.
    this.wallet.set(wallet);
    this.showToast(autoRecharge ? 'Recarga automática ativada' : 'Recarga automática desativada');
  }

  protected async showModalAutoRecharge(): Promise<void> {
    // a colleague may have changed the amounts, which are saved together
    const wallet = await this.wallet.reload();
    // `cards` is undefined while automatic recharge is off, since the list is then not on the
    // page.
    const params = { cards: this.cardsComp()?.list.value(), wallet };
    // If the reload brings no wallet, the dialog doesn't open and nothing changes.
    const answer = wallet && (await this.navigator.openModal('ModalAutoRecharge', params));
    if (answer) {
      this.wallet.set(answer.wallet);
    }
  }

  protected async addCredit(): Promise<void> {
    const answer = await this.navigator.openModal('ModalManualRecharge', { wallet: this.wallet.value() });
    // A dialog closed without a successful recharge leaves the figures as they are; otherwise both
    // the balance and the last invoice are read again.
    if (answer?.rechargeSuccess) {
      this.load();
    }
  }

  protected seeExtract(): void {
    void this.navigator.push('WalletStatement');
  }
}
