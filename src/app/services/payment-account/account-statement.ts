/*
 * Turns a received statement record into a line with corrected amounts and a Portuguese
 * description. The constructor copies the record, restores the fixed fee on card payments and only
 * then builds the text, which depends on the copied type and amount. Lines with a movementObject
 * are described from it, the others from their own type.
 */
import type { Received } from '../../core/model/record-enum';
import { AppSettings } from '../../core/settings';

interface Movement {
  type?: string;
  status?: string;
  paymentMethod?: string;
  anticipationFee?: number;
}

const TYPES: Readonly<Record<string, string>> = {
  CHARGEBACK: 'Disputa',
  REFUND: 'Estorno',
  CHARGEBACK_REFUND: 'Estorno da disputa',
};
const METHODS: Readonly<Record<string, string>> = { CREDIT_CARD: 'Cartão de crédito', DEBIT_CARD: 'Cartão de débito' };

const upper = (code: string | undefined): string => code?.toUpperCase() ?? '';
/**
 * Sums of decimals leave tiny binary remainders, so each result is rounded to two places.
 */
const cents = (amount: number): number => Math.round(amount * 100) / 100;

/** A line of a payment account's statement: money that came in (`amount` above 0) or went out. */
export class AccountStatement {
  type?: string;
  amount = 0;
  fee = 0;
  paymentType?: string;
  createdAt?: string;
  /** When the money is free to be withdrawn. */
  paymentDate?: string;
  movementObject?: Movement;
  /** What it was, as it is shown. */
  readonly description: string;

  constructor(received: Received<AccountStatement>) {
    Object.assign(this, received);
    // A received null replaces the field's default while copying, hence the second default here.
    this.amount ??= 0;
    this.fee ??= 0;
    const isCard = !this.movementObject && upper(this.paymentType) === 'CREDIT_CARD';
    if (isCard) {
      // the provider has taken its fixed fee off already
      const fixedFee = Math.sign(this.amount || 1) * AppSettings.FEES.CREDIT_CARD_FIXED_FEE;
      // The fixed fee follows the amount's sign: with a fee of 0.99, 10 becomes 10.99 and -10
      // becomes -10.99. An amount of 0 counts as positive.
      this.amount = cents(this.amount + fixedFee);
      this.fee = cents(this.fee + fixedFee);
    }
    this.description = this.movementObject
      ? this.describe(this.movementObject)
      : TYPES[upper(this.type)] || (isCard ? 'Cartão de Crédito' : '');
  }

  get total(): number {
    return cents(this.amount - this.fee);
  }

  private describe({ type, status, paymentMethod, anticipationFee }: Movement): string {
    if (this.type === 'TRANSFER') {
      // A failed transfer with a negative amount is still shown as the transfer; only the money
      // coming back is the reversal.
      return this.amount > 0 && upper(status) === 'FAILED'
        ? 'Estorno por falha na transferência'
        : `Transferência ${upper(type) === 'INTER_RECIPIENT' ? 'entre Contas' : upper(type)}`;
    }
    if (this.type === 'FEE_COLLECTION') {
      return 'Serviços de gateway';
    }
    const method = METHODS[upper(paymentMethod)] ?? (upper(paymentMethod) || '-');
    // A dispute or refund wins over the payment method. An unlisted method shows its code in
    // capitals, and a missing one "-".
    return TYPES[upper(type)] ?? (anticipationFee ? `${method} (antecipação)` : method);
  }
}
