/*
 * Charges a single recharge by Pix, card or bank slip and keeps what became of it. A charge ends
 * in one of three ways: an invoice is kept, the outcome is marked as unsure, or it surely failed
 * and the form can be sent again. The last invoice is read before the charge, so that an unsure
 * outcome can later be compared with it. If the dialog is gone when the answer comes, an alert
 * tells the outcome instead, and closing hands the opener whether to expect a change.
 */
import { Component, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { barcodeOutline, cardOutline, qrCodeOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { findCardRefusal } from '../../../core/card-refusal';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { mayHaveActed } from '../../../core/saving';
import { TranslatePipe } from '../../../core/text/texts';
import { ApiPaymentType, MIN_RECHARGE, StoreWallet, WalletInvoice } from '../../../services/wallet/store-wallet';
import { WalletService } from '../../../services/wallet/wallet.service';
import { MoneyField } from '../../../shared/fields/money-field/money-field';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { CreditCards } from '../credit-cards/credit-cards';
import { isAtLeast } from '../is-at-least';
import { RechargeDoubt } from './recharge-doubt';
import { CARD_FAILED, RechargeResult } from './recharge-result';

/** Adds credit to the wallet once. After a charge, or one that may have gone through, there is no way to send another. */
@Component({
  selector: 'page-modal-manual-recharge',
  templateUrl: './modal-manual-recharge.html',
  styleUrl: './modal-manual-recharge.css',
  imports: [
    CreditCards,
    IonButton,
    IonContent,
    IonIcon,
    MoneyField,
    PageFooter,
    PageHeader,
    PageSheet,
    RechargeDoubt,
    RechargeResult,
    TranslatePipe,
  ],
})
export class ModalManualRecharge extends BasePage<{ rechargeSuccess: boolean | undefined }> implements OnInit {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  private readonly wallets = inject(WalletService);
  /** As it was before the recharge. */
  readonly wallet = input<StoreWallet>();
  /**
   * Optional, as the list may not be on the page; the code that reads it has to bear undefined.
   */
  private readonly cardsComp = viewChild(CreditCards);

  protected readonly types = [
    { value: ApiPaymentType.PIX, text: 'Pix', icon: 'qr-code-outline' },
    { value: ApiPaymentType.CREDIT_CARD, text: 'Cartão de crédito', icon: 'card-outline' },
    { value: ApiPaymentType.BANK_SLIP, text: 'Boleto', icon: 'barcode-outline' },
  ];
  protected readonly ApiPaymentType = ApiPaymentType;
  protected readonly paymentType = signal(ApiPaymentType.PIX);
  protected readonly amount = signal<number | null>(null);
  /**
   * The model is the bare amount, not an object, so the form itself is the field.
   */
  protected readonly form = form(this.amount, (amount) => validate(amount, isAtLeast(MIN_RECHARGE)));
  protected readonly formSubmit = signal(false);
  /**
   * Set once a charge was made and not refused. Together with the unsure mark it decides what the
   * dialog answers when it closes.
   */
  protected readonly invoice = signal<WalletInvoice | undefined>(undefined);
  /** The last charge before this one, once that is known. */
  protected readonly lastInvoice = signal<{ invoice?: WalletInvoice } | undefined>(undefined);
  /** The charge failed, or only its answer did. */
  protected readonly isUnsure = signal(false);

  constructor() {
    super();
    addIcons({ barcodeOutline, cardOutline, qrCodeOutline });
    // whoever opened it has to hear of the charge on every way out
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    this.isStoreDataComplete();
  }

  /**
   * Choosing the card type doubles as a retry: cards that could not be read before are loaded
   * again, while a list that is loaded or still loading is left alone.
   */
  protected setPaymentType(type: ApiPaymentType): void {
    this.paymentType.set(type);
    const list = this.cardsComp()?.list;
    if (type === ApiPaymentType.CREDIT_CARD && list?.state().face === 'failed') {
      void list.load();
    }
  }

  protected async save(): Promise<void> {
    this.formSubmit.set(true);
    const storeId = this.userService.estabSelected()?.id;
    // Taken once, before anything is awaited, so that the checks, the charge and the message after
    // it speak of the same amount and type even if the form changes meanwhile.
    const [amount, type] = [this.amount() ?? 0, this.paymentType()];
    // Cards matter for this type alone; Pix and bank slip go on without one.
    if (type === ApiPaymentType.CREDIT_CARD && !this.cardsComp()?.list.value()?.length) {
      void this.showOKAlert('WALLET.CARD_TO_PAY', 'WALLET.CARD_TO_PAY_MANUAL_RECHARGE_MESSAGE');
    } else if (amount < MIN_RECHARGE) {
      // A second tap during a charge ends here with no effect, which keeps it from being sent
      // twice. The same happens when no store is selected.
      void this.showOKAlert('WALLET.MANUAL_RECHARGE', 'WALLET.MIN_AMOUNT_TO_RECHARGE_MESSAGE');
    } else if (storeId && !this.busy.active()) {
      await this.attempt(() => this.charge(storeId, amount, type), 'ModalManualRecharge');
    }
  }

  /**
   * The order matters: the earlier invoice has to be read before the deposit, or the new charge
   * itself could be taken for the earlier one.
   */
  private async charge(storeId: number, amount: number, type: ApiPaymentType): Promise<void> {
    let invoice: WalletInvoice;
    // Tells two cases apart: an object, even with no invoice in it, means the read worked, and
    // undefined means it failed. A failed read doesn't stop the recharge.
    const last = await this.wallets.getLastInvoice(storeId).then(
      (invoice) => ({ invoice }),
      () => undefined,
    );
    this.lastInvoice.set(last);
    try {
      invoice = await this.wallets.deposit(storeId, amount, type);
    } catch (error) {
      // The request may have reached the platform although no answer came. It is marked and not
      // thrown, so that it isn't treated as a plain failure.
      if (mayHaveActed(error)) {
        this.isUnsure.set(true);
        this.tellIfLeft('A recarga pode ter sido feita. Confira o saldo antes de tentar de novo, para não pagar duas vezes.');
        return;
      }
      // Here nothing was charged, so the error goes on to the attempt in save and the form stays
      // open for another try.
      throw error;
    }
    // A refused card leaves the invoice unset, so the form stays for another try and closing
    // reports no recharge. A card payment in any other state is kept as the result.
    if (type === ApiPaymentType.CREDIT_CARD && invoice.payment?.status === 'UNAUTHORIZED') {
      this.showRefusal(invoice.payment.errorMessageCode);
    } else {
      this.invoice.set(invoice);
      this.tellIfLeft(this.describe(invoice, type));
    }
  }

  /** Another page may have opened while the charge was on its way. */
  private tellIfLeft(outcome: string): void {
    if (this.destroyRef.destroyed) {
      void this.showOKAlert('WALLET.MANUAL_RECHARGE', outcome);
    }
  }

  /**
   * Pix and bank slip are merely issued at this point and still have to be paid, so their text
   * doesn't speak of a payment. For a card, any state but "PAID" gives the failure text.
   */
  private describe({ payment }: WalletInvoice, type: ApiPaymentType): string {
    if (type !== ApiPaymentType.CREDIT_CARD) {
      return 'Cobrança gerada com sucesso! Para pagar, abra a Carteira.';
    }
    return payment?.status === 'PAID' ? 'Pagamento efetuado com sucesso!' : CARD_FAILED;
  }

  private showRefusal(code: string | undefined): void {
    // A code without a known refusal falls back to the general failure text; the request to check
    // the card follows in both cases.
    const reason = this.texts.translate(findCardRefusal(this.texts, code) ?? CARD_FAILED);
    void this.showOKAlert('Erro ao realizar o pagamento', `${reason} Confira os dados do cartão e tente novamente.`);
  }

  protected dismiss(): void {
    // Answers true or undefined, not false: an invoice or an unsure charge gives true, and with
    // neither the false of both turns into undefined.
    void this.close({ rechargeSuccess: !!this.invoice() || this.isUnsure() || undefined });
  }
}
