import { Received, toMember } from '../../core/model/record-enum';

/** `color` is the class of its text. */
export const ReceivableStatus = {
  PENDING: { code: 'PENDING', description: 'RECEIVABLE.PENDING', color: 'primary', icon: 'time' },
  CANCELED: { code: 'CANCELED', description: 'RECEIVABLE.CANCELED', color: 'dark', icon: 'close-circle' },
  PAID: { code: 'PAID', description: 'RECEIVABLE.PAID', color: 'green', icon: 'checkmark-circle' },
  PAID_TO_PLACE: { code: 'PAID_TO_PLACE', description: 'RECEIVABLE.PAID_TO_PLACE', color: 'green', icon: 'checkmark-circle' },
} as const;
export type ReceivableStatus = (typeof ReceivableStatus)[keyof typeof ReceivableStatus];

/** What a store or place gets for one order, from the time before it had a payment account. */
export class Receivable {
  orderId?: number;
  orderDate?: string;
  customerName?: string;
  total?: number;
  totalToReceive?: number;
  estimatedPaymentDate?: string;
  status?: ReceivableStatus;

  constructor(received: Received<Receivable>) {
    Object.assign(this, received);
    this.status = toMember(received.status, ReceivableStatus);
  }
}

/** What a place's stores get on one day. */
export interface ForecastDetail {
  name?: string;
  totalToReceive?: number;
}
