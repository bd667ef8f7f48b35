import { formatDay, toDate, toDay } from '../../core/local-date';
import type { Received } from '../../core/model/record-enum';
import type { Texts } from '../../core/text/texts';
import { unmask } from '../../core/text/masks';
import { Environment } from '../../core/settings';
import { Customer, toCustomer, toCustomerJson } from '../customer/customer';
import type { ReservationConfigType, ReservationSettings } from './reservation-settings';

/** Of a reservation; its text is "TABLE_RESERVATION.STATUS_" and the code. */
export type ReservationStatus =
  'APPROVED' | 'CANCELED_BY_STORE' | 'CANCELED_BY_CUSTOMER' | 'WAITING_APPROVAL' | 'WAITING_PAYMENT';

/** Of a day in the calendar. */
export type ReservationDayStatus = 'BLOCKED' | 'STORE_CLOSED' | 'NOT_AVAILABLE' | 'AVAILABLE' | 'SPECIAL_DATE';

const MESSAGES: Readonly<Partial<Record<string, string>>> = {
  APPROVED: 'TABLE_RESERVATION.WHATS_APPROVED_MESSAGE',
  WAITING_APPROVAL: 'TABLE_RESERVATION.WHATS_WAITING_APPROVAL_MESSAGE',
  WAITING_PAYMENT: 'TABLE_RESERVATION.WHATS_WAITING_PAYMENT_MESSAGE',
  CANCELED_BY_STORE: 'TABLE_RESERVATION.WHATS_CANCELED_MESSAGE',
  CANCELED_BY_CUSTOMER: 'TABLE_RESERVATION.WHATS_CANCELED_MESSAGE',
};

/** A reservation of a table, or of places. */
export class TableReservation {
  id?: number;
  store?: { id?: number };
  reservationDate?: Date;
  /** "HH:mm" */
  reservationTime?: string;
  /** How many people. */
  quota?: number | string;
  sectorId?: number;
  sectorName?: string;
  /** Of the reserved table. */
  seats?: number;
  /** Made although no place was free. */
  overbooking?: boolean;
  description = '';
  configType: ReservationConfigType = 'DEFAULT';
  /** The settings in force on its date; set by the editor. */
  config?: ReservationSettings;
  user?: { id?: number; name?: string };
  customerInfo?: Received<Customer>;
  customer?: Customer;
  status?: ReservationStatus;
  paymentRequired?: boolean;
  reservationFee?: number;
  /** Typed by the staff in place of the usual fee. */
  customReservationFee?: number;
  /** Who of the staff registered it. */
  employer?: { id?: number };
  readonly reservationQtdeInfo: string;
  reservationNumber?: number | string;
  uniqueCode?: string;
  /** Whether the customer came. */
  present?: boolean;
  /** "STORE" when the staff made it. */
  createdBy?: string;
  noteReject?: string;
  invoice?: { payment?: { total?: number } };

  constructor(received?: Received<TableReservation>) {
    Object.assign(this, received);
    this.reservationDate = toDate(this.reservationDate);
    this.description ??= '';
    this.configType ??= 'DEFAULT';
    this.customer = toCustomer({ saved: !!this.id, user: this.user, customerInfo: this.customerInfo });
    this.reservationQtdeInfo = this.isForTable() ? `${this.sectorName} - Mesa de ${this.seats} lugares` : `${this.quota} pessoas`;
  }

  isForTable(): boolean {
    return !!(this.sectorName && this.sectorId && this.seats);
  }

  private toJson(): object {
    return {
      store: { id: this.store?.id },
      quota: Number(this.quota),
      sectorId: this.sectorId,
      seats: this.seats,
      overbooking: this.overbooking,
      description: this.description,
      reservationDate: toDay(this.reservationDate),
      reservationTime: this.reservationTime,
      reservationType: this.config?.reservationType,
      customer: false,
      configType: this.configType,
    };
  }

  /** @param withoutFee the store's payment account can't take payments */
  toJsonCreate(withoutFee: boolean): object {
    const charged = !withoutFee && !!this.reservationFee;
    if (!charged) {
      this.paymentRequired = false;
    }
    const customFee = Number(this.customReservationFee);
    return {
      ...this.toJson(),
      paymentType: charged ? 'PIX' : null,
      paymentRequired: this.paymentRequired,
      ...toCustomerJson(this),
      ...(customFee > 0 && { reservationFee: customFee }),
    };
  }

  toJsonUpdate(): object {
    return { id: this.id, ...this.toJson(), ...toCustomerJson(this) };
  }
}

/**
 * What to write to a reservation's customer, and to which number.
 * @param key another text than that of the reservation's status
 */
export function preparedMessageToSendByWhatsApp(
  texts: Texts,
  reservation: TableReservation,
  store: string,
  key = MESSAGES[reservation.status ?? ''],
): { message: string; phone: string } | undefined {
  if (!key) {
    return undefined;
  }
  const { id, user, uniqueCode, customer, reservationDate, reservationTime } = reservation;
  const link = `${Environment.consumerWebApp}/#/reservation/${user ? id : `p/${uniqueCode}`}`;
  const params = { store, customer: customer?.name ?? '', date: formatDay(reservationDate), time: reservationTime, link };
  return {
    message: texts.translate(key, params),
    phone: (unmask(customer?.countryPhoneCode) || '55') + unmask(customer?.phone),
  };
}
