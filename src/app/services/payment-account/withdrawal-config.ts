import type { EntityType } from '../../core/model/entity-type';
import type { Received } from '../../core/model/record-enum';

/** What the payment account costs, in reais. */
export const PaymentAccountFee = {
  /** Of every withdrawal. */
  WITHDRAW_FEE: 3.67,
} as const;

export type TransferInterval = 'DAILY' | 'WEEKLY' | 'MONTHLY';

/** Whether and when a store's balance goes to its bank account by itself. */
export class WithdrawalConfig {
  entity?: EntityType;
  entityId?: number;
  autoWithdrawal?: boolean;
  transferInterval?: TransferInterval | null;
  /** 1 = Monday to 5 = Friday, or the day of the month; 0 for none. */
  transferDay = 0;

  constructor(received?: Received<WithdrawalConfig>) {
    Object.assign(this, received);
    this.transferDay ||= 0;
  }

  equals({ autoWithdrawal, transferInterval, transferDay }: WithdrawalConfig): boolean {
    const isSameTime = (this.transferInterval ?? null) === (transferInterval ?? null) && this.transferDay === transferDay;
    return !!this.autoWithdrawal === !!autoWithdrawal && isSameTime;
  }

  toJson(): object {
    const { entity, entityId, autoWithdrawal, transferInterval, transferDay } = this;
    return { entity, entityId, autoWithdrawal, transferInterval, transferDay: transferDay || null };
  }
}
