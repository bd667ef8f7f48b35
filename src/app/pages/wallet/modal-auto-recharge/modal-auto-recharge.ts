/*
 * Edits the two amounts of automatic recharge in a dialog and stores them with the switch turned
 * on. The fields are filled from the wallet handed in; saving checks the cards of the embedded
 * list and then both amounts, and sends a changed copy of the wallet. That same copy is the
 * dialog's answer, so the opener can go on with it without another read. Leaving without saving
 * answers nothing.
 */
import { Component, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import type { CreditCard } from '../../../services/wallet/credit-card';
import { MIN_BALANCE, MIN_RECHARGE, StoreWallet } from '../../../services/wallet/store-wallet';
import { WalletService } from '../../../services/wallet/wallet.service';
import { MoneyField } from '../../../shared/fields/money-field/money-field';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { CreditCards } from '../credit-cards/credit-cards';
import { isAtLeast } from '../is-at-least';

/** Sets how much is charged to the saved card, and at which balance. Saving it switches automatic recharge on. */
@Component({
  selector: 'page-modal-auto-recharge',
  templateUrl: './modal-auto-recharge.html',
  styles: `
    p {
      margin: 0;
      color: var(--text-soft);
    }
  `,
  imports: [
    CardSection,
    CreditCards,
    FieldGrid,
    IonButton,
    IonContent,
    MoneyField,
    PageFooter,
    PageHeader,
    PageSheet,
    TranslatePipe,
  ],
})
export class ModalAutoRecharge extends BasePage<{ wallet: StoreWallet }> implements OnInit {
  static readonly dialog: DialogLook = { dismissible: false };
  /** Without a wallet, as when opened by its own route, there is nothing to set. */
  static accepts = ({ wallet }: { wallet?: unknown }): boolean => !!wallet;

  private readonly wallets = inject(WalletService);
  readonly wallet = input.required<StoreWallet>();
  /** The store's cards, where they are known already. */
  readonly cards = input<readonly CreditCard[]>();
  /**
   * Saving asks this list and not the cards input, since cards may be read, added or deleted in it
   * while the dialog is open.
   */
  private readonly cardsComp = viewChild.required(CreditCards);

  /**
   * An empty field is null, which differs from a typed 0. Both are judged as 0 by the rules.
   */
  protected readonly form = form(
    signal({ rechargeValue: null as number | null, minValueAutoRecharge: null as number | null }),
    ({ rechargeValue, minValueAutoRecharge }) => {
      validate(rechargeValue, isAtLeast(MIN_RECHARGE));
      validate(minValueAutoRecharge, isAtLeast(MIN_BALANCE));
    },
  );
  protected readonly formSubmit = signal(false);

  /**
   * The required wallet input can't be read before this point, so the form starts empty and is
   * filled here. An amount of 0 is kept; a missing one becomes null.
   */
  ngOnInit(): void {
    const { rechargeValue, minValueAutoRecharge } = this.wallet();
    this.form().value.set({ rechargeValue: rechargeValue ?? null, minValueAutoRecharge: minValueAutoRecharge ?? null });
  }

  /**
   * The checks run in a fixed order and the first that fails shows its alert, so there is one
   * message at a time. They use the same bounds as the form's rules, and an amount equal to its
   * bound passes.
   */
  protected async save(): Promise<void> {
    // Set before the checks, so that a refused attempt is marked too.
    this.formSubmit.set(true);
    const [rechargeValue, minValueAutoRecharge] = [
      this.form.rechargeValue().value() ?? 0,
      this.form.minValueAutoRecharge().value() ?? 0,
    ];
    // Stops for an empty list as well as for one that is still loading or could not be read, as
    // its value is then undefined or has no length.
    if (!this.cardsComp().list.value()?.length) {
      void this.showOKAlert('WALLET.CARD_TO_PAY', 'WALLET.CARD_TO_PAY_AUTO_RECHARGE_MESSAGE');
    } else if (rechargeValue < MIN_RECHARGE) {
      void this.showOKAlert('WALLET.AUTO_RECHARGE', 'WALLET.MIN_AMOUNT_TO_RECHARGE_MESSAGE');
    } else if (minValueAutoRecharge < MIN_BALANCE) {
      void this.showOKAlert('WALLET.MIN_BALANCE', 'WALLET.MIN_BALANCE_AUTO_RECHARGE_MESSAGE');
    } else {
      // The later properties win over the spread ones, so the amounts and the switch are replaced
      // and the rest of the wallet is carried along. The wallet of the opener stays as it was if
      // the request fails.
      const wallet = new StoreWallet({ ...this.wallet(), rechargeValue, minValueAutoRecharge, autoRecharge: true });
      await this.attempt(async () => {
        // Has to be awaited first: when it rejects, neither the success message nor the closing is
        // reached, and the typed amounts stay in the dialog.
        await this.wallets.updateRechargeConfig(wallet);
        this.showToast('Configurações salvas com sucesso!');
        await this.close({ wallet });
      }, 'ModalAutoRecharge');
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
