/*
 * Describes the setup steps that a store may still owe, and wraps a received one in a
 * StorePendency. The constructor swaps the received code for the matching entry of the table,
 * whose order and texts callers can then use; toUpdateJson goes the other way and sends the code
 * alone.
 */
import { toMember } from '../../core/model/record-enum';

/** What a store still has to set up. A code that this console doesn't know has nothing but itself. */
export interface PendencyType {
  readonly code: string;
  readonly title?: string;
  readonly description?: string;
  readonly order?: number;
  readonly icon?: string;
  readonly iconiOS?: string;
  /** The staff can dismiss it. */
  readonly optional?: boolean;
}

/**
 * Derives both text keys from the code: TABLES gives PENDENCY.TABLES and
 * PENDENCY.TABLES_DESCRIPTION.
 */
const type = (code: string, order: number, icon: string, iconiOS: string, optional = false) => ({
  code,
  title: `PENDENCY.${code}`,
  description: `PENDENCY.${code}_DESCRIPTION`,
  order,
  icon,
  iconiOS,
  optional,
});

export const PendencyType = {
  COMPANY_DATA: type('COMPANY_DATA', 1, 'document', 'ios-document-outline'),
  GEOLOCATION: type('GEOLOCATION', 2, 'pin', 'ios-pin-outline'),
  BUSINESS_HOURS: type('BUSINESS_HOURS', 3, 'time', 'ios-time-outline'),
  BUSINESS_TYPE: type('BUSINESS_TYPE', 4, 'briefcase', 'ios-briefcase-outline'),
  PRODUCTS: type('PRODUCTS', 5, 'book', 'ios-book-outline', true),
  TABLES: type('TABLES', 6, 'custom-table', 'custom-table'),
  RESERVATION: type('RESERVATION', 7, 'calendar', 'ios-calendar-outline', true),
  /** Always last. */
  BANK_ACCOUNT: type('BANK_ACCOUNT', 999, 'cash', 'ios-cash-outline'),
} as const satisfies Readonly<Record<string, PendencyType>>;

export class StorePendency {
  id?: number;
  pendingType: PendencyType;

  constructor(received: { id?: number; pendingType: string | PendencyType }) {
    Object.assign(this, received);
    const { pendingType } = received;
    // A known code becomes its table entry. An unknown string such as MOON_PERMIT becomes an
    // object with a code only, so order and title are undefined and callers must allow for that.
    this.pendingType =
      toMember(pendingType, PendencyType) ?? (typeof pendingType === 'string' ? { code: pendingType } : pendingType);
  }

  toUpdateJson(storeId: number, status: string): object {
    return { id: this.id, pendingType: this.pendingType.code, status, storeId };
  }
}
