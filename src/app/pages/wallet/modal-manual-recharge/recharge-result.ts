/*
 * Derives from an invoice and its payment type what is shown after a recharge: whether a card was
 * charged, why it was refused, or how to pay. It changes nothing itself; all its states are
 * computed from the two inputs and follow them. Leaving is told to the parent through an output,
 * and the invoice's page is opened by a shared helper.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircleOutline, checkmarkCircleOutline, copyOutline } from 'ionicons/icons';
import { findCardRefusal } from '../../../core/card-refusal';
import { formatDay } from '../../../core/local-date';
import { formatAmount } from '../../../core/text/plain';
import { Texts } from '../../../core/text/texts';
import { ApiPaymentType, WalletInvoice } from '../../../services/wallet/store-wallet';
import { copyText } from '../../../shared/copy-text';
import { TakeFocus } from '../../../shared/take-focus';
import { openInvoice } from '../open-invoice';

/**
 * Exported because the recharge dialog uses the same words in its alerts, for a card that failed.
 */
export const CARD_FAILED = 'Houve um erro ao tentar realizar a cobrança no seu cartão cadastrado.';

/** What became of a recharge: how to pay an invoice, or whether the card was charged. */
@Component({
  selector: 'recharge-result',
  templateUrl: './recharge-result.html',
  styleUrl: './recharge-result.css',
  imports: [IonButton, IonIcon, TakeFocus],
})
export class RechargeResult {
  private readonly texts = inject(Texts);
  readonly invoice = input.required<WalletInvoice>();
  readonly paymentType = input.required<ApiPaymentType>();
  readonly closed = output();

  protected readonly isCard = computed(() => this.paymentType() === ApiPaymentType.CREDIT_CARD);
  /**
   * Neither this nor the card flag is true for a bank slip, so that type is what remains when both
   * are false.
   */
  protected readonly isPix = computed(() => this.paymentType() === ApiPaymentType.PIX);
  /**
   * An invoice without a payment counts as unpaid.
   */
  protected readonly isPaid = computed(() => this.invoice().payment?.status === 'PAID');
  /**
   * Undefined when the code has no known refusal, so that the general text can take its place. A
   * refusal that is found is translated here.
   */
  protected readonly reason = computed(() => {
    const refusal = findCardRefusal(this.texts, this.invoice().payment?.errorMessageCode);
    return refusal && this.texts.translate(refusal);
  });
  /**
   * Gets the signal and not its value: a required input can't be read while fields are set up, and
   * the link is looked up at the moment of opening.
   */
  protected readonly seeInvoice = openInvoice(this.invoice);
  protected readonly cardFailed = CARD_FAILED;
  /**
   * A template reaches only members of its class, so imported functions and constants are repeated
   * as fields.
   */
  protected readonly formatAmount = formatAmount;
  protected readonly formatDay = formatDay;
  protected readonly pixCopyPaste = copyText('Código copiado!');

  constructor() {
    // Registers the icons, so that the template can ask for them by name.
    addIcons({ alertCircleOutline, checkmarkCircleOutline, copyOutline });
  }
}
