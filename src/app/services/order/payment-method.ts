const method = <C extends string>(code: C, text: string = code) =>
  ({ code, description: `PAYMENT.${text}`, descriptionPaid: `PAYMENT.PAID_${text}` }) as const;

/** LOCAL_ methods are paid at the store, APP_ methods online. */
export const PaymentMethod = {
  UNINFORMED: { code: 'UNINFORMED', description: 'PAYMENT.UNINFORMED', descriptionPaid: 'PAYMENT.UNINFORMED' },
  LOCAL_CREDIT_CARD: method('LOCAL_CREDIT_CARD'),
  LOCAL_DEBIT_CARD: method('LOCAL_DEBIT_CARD'),
  LOCAL_MONEY: method('LOCAL_MONEY'),
  LOCAL_MEAL_TICKET: method('LOCAL_MEAL_TICKET'),
  LOCAL_PIX: method('LOCAL_PIX'),
  APP_CREDIT_CARD: method('APP_CREDIT_CARD'),
  APP_DEBIT_CARD: method('APP_DEBIT_CARD'),
  APP_COUPON: method('APP_COUPON'),
  APP_MEAL_TICKET: method('APP_MEAL_TICKET'),
  APP_PIX: method('APP_PIX'),
  /** A second code for online Pix. */
  PIX: method('PIX', 'APP_PIX'),
} as const;
export type PaymentMethod = (typeof PaymentMethod)[keyof typeof PaymentMethod];

/** Whether an order is paid. */
export type PaymentStatus = 'PENDING' | 'PAID' | 'REVERSED' | 'REVERSED_FAIL' | 'CANCELLED';
