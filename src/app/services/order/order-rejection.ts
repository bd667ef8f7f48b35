/*
 * Lists the reasons for a rejection, each with its code and text key, and wraps a single
 * rejection. The constructor turns a received reason into a member of RejectReason, and toJson()
 * sends its code back.
 */
import { Received, toMember } from '../../core/model/record-enum';

/**
 * The type parameter keeps each code as a literal type, not a plain string.
 */
const reason = <C extends string>(code: C) => ({ code, description: `ORDERS.${code}` }) as const;

/** Why an order was rejected or cancelled. */
export const RejectReason = {
  NA: reason('NA'),
  PRODUCT_UNAVAILABLE: reason('PRODUCT_UNAVAILABLE'),
  SUSPECT_ORDER: reason('SUSPECT_ORDER'),
  OTHER: reason('OTHER'),
  ORDER_MISTAKE: reason('ORDER_MISTAKE'),
  DELAYED_ORDER: reason('DELAYED_ORDER'),
  CLIENT_NOT_FOUND: reason('CLIENT_NOT_FOUND'),
  ADDRESS_NOT_FOUND: reason('ADDRESS_NOT_FOUND'),
  ORDER_REJECT_BY_CUSTOMER: reason('ORDER_REJECT_BY_CUSTOMER'),
  ORDER_LOST: reason('ORDER_LOST'),
} as const;
export type RejectReason = (typeof RejectReason)[keyof typeof RejectReason];

export class OrderRejection {
  reason?: RejectReason;
  /** For the customer. */
  note?: string;
  /** In a rejection that the staff send. */
  orderId?: number;

  constructor(received?: Received<OrderRejection>) {
    Object.assign(this, received);
    this.reason = toMember(this.reason, RejectReason);
  }

  toJson(): object {
    // An empty note becomes undefined, which JSON leaves out.
    return { reason: this.reason?.code, note: this.note || undefined, orderId: this.orderId };
  }
}
