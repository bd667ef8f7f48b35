/** Below these the platform takes no recharge, and no balance at which it recharges by itself. */
export const MIN_RECHARGE = 10;
export const MIN_BALANCE = 1;

/** What a store paid in ahead for the messages to its customers, and how it is recharged by itself. */
export class StoreWallet {
  id?: number | string;
  balance?: number;
  autoRecharge?: boolean;
  /** Charged to the saved card at each automatic recharge. */
  rechargeValue?: number;
  /** The balance at which that happens. */
  minValueAutoRecharge?: number;

  constructor(received?: Partial<StoreWallet>) {
    Object.assign(this, received);
  }

  toJsonUpdate(): object {
    const { id, autoRecharge, minValueAutoRecharge, rechargeValue } = this;
    return { id, autoRecharge, minValueAutoRecharge, rechargeValue };
  }
}

export enum ApiPaymentType {
  CREDIT_CARD = 'credit_card',
  BANK_SLIP = 'bank_slip',
  PIX = 'pix',
}

/** A recharge by hand, as it was charged. */
export interface WalletInvoice {
  payment?: {
    /** "PENDING", "PAID", "UNAUTHORIZED", or any other for a card that was not charged. */
    status?: string;
    /** The card network's reason; its texts are `PAYMENT.LR_ERRORS`. */
    errorMessageCode?: string;
    total?: number;
    dueDate?: string | number;
  };
  /** Absent when the payment gateway made none. */
  providerInvoice?: {
    providerInvoiceLink?: string;
    pix?: { qrCodeImage?: string; qrCodeText?: string };
    bankSlip?: { barcodeImage?: string };
  };
}
