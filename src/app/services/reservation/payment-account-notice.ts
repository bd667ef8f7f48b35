import { Establishment } from '../../core/session/establishment';
import { Texts } from '../../core/text/texts';
import { ReservationSettings } from './reservation-settings';

/** Keys of the texts about a payment account that can't take the fees of reservations. */
export interface PaymentAccountNotice {
  shortMessage: string;
  fullMessage: string;
  /** Where a new reservation is made. */
  newMessage: string;
}

const WORKING = ['ACTIVE', 'WAITING_KYC', 'KYC_IN_ANALYSIS'];

export function findPaymentAccountNotice(
  texts: Texts,
  settings: ReservationSettings | undefined,
  store: Establishment | undefined,
): PaymentAccountNotice | undefined {
  const status = store?.paymentProviderStatus;
  if (!settings?.paymentRequired || !status || WORKING.includes(status)) {
    return undefined;
  }
  const own = `PAYMENT.ACCOUNT.STATUS_${status}`;
  // the text for a blocked account speaks of a problem, whichever it is
  const key = texts.has(`${own}_RESERVATION_HINT`) ? own : 'PAYMENT.ACCOUNT.STATUS_BLOCKED';
  return {
    shortMessage: `${key}_SHORT_RESERVATION_HINT`,
    fullMessage: `${key}_RESERVATION_HINT`,
    newMessage: `${key}_NEW_RESERVATION_HINT`,
  };
}
