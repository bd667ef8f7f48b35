import { toDate } from '../../core/local-date';
import { Received, toMember } from '../../core/model/record-enum';
import { Customer, toCustomer, toCustomerJson } from '../customer/customer';
import { OrderStatus } from '../order/order-status';

export const QueueStatus = {
  IN_QUEUE: { code: 'IN_QUEUE', description: 'QUEUE.STATUS_IN_QUEUE', color: 'primary' },
  /** Called; expected to come now. */
  NOTIFIED: { code: 'NOTIFIED', description: 'QUEUE.STATUS_NOTIFIED', color: 'red' },
  CONFIRMED: { code: 'CONFIRMED', description: 'QUEUE.STATUS_CONFIRMED', color: 'green' },
  NO_SHOW: { code: 'NO_SHOW', description: 'QUEUE.STATUS_NO_SHOW', color: 'dark' },
  CANCELED_BY_STORE: { code: 'CANCELED_BY_STORE', description: 'QUEUE.STATUS_CANCELED_BY_STORE', color: 'dark' },
  CANCELED_BY_CUSTOMER: { code: 'CANCELED_BY_CUSTOMER', description: 'QUEUE.STATUS_CANCELED_BY_CUSTOMER', color: 'dark' },
  UNDEFINED: { code: 'UNDEFINED', description: 'QUEUE.UNDEFINED', color: 'dark' },
} as const;
export type QueueStatus = (typeof QueueStatus)[keyof typeof QueueStatus];

/** A status that this version does not know is shown as such. */
const toStatus = (status: unknown): QueueStatus | undefined =>
  status ? (toMember(status, QueueStatus) ?? QueueStatus.UNDEFINED) : undefined;

/** The customer's number as it is called out. */
const toCalledNumber = <T>(number: T): T | string => (typeof number === 'string' ? number.slice(-3) : number);

const EVENTS: Readonly<Partial<Record<QueueStatus['code'], readonly [icon: string, label: string]>>> = {
  IN_QUEUE: ['md-man', 'Entrou na fila'],
  NOTIFIED: ['md-megaphone', 'Chamado'],
  CONFIRMED: ['md-checkmark', 'Compareceu'],
  NO_SHOW: ['md-thumbs-down', 'Não compareceu'],
  CANCELED_BY_CUSTOMER: ['md-close', 'Cancelado'],
  CANCELED_BY_STORE: ['md-close', 'Cancelado'],
};

/** One step of an entry's history. */
export class QueueEvent {
  status?: QueueStatus;
  eventTime?: Date;
  icon?: string;
  label?: string;

  constructor(received: Received<QueueEvent>) {
    Object.assign(this, received);
    this.status = toStatus(this.status);
    this.eventTime = toDate(this.eventTime);
    [this.icon, this.label] = (this.status && EVENTS[this.status.code]) ?? [];
  }
}

/** A customer who waits for a table. */
export class QueueEntry {
  /** None for a new entry. */
  uuid?: string;
  store?: { id?: number };
  /** How many people. */
  quota?: number;
  /** Preferential service. */
  priority?: boolean;
  /** The staff's note. */
  observation?: string;
  customerNotes?: string;
  status?: QueueStatus;
  /** When the customer joined. */
  dateTime: Date;
  queueNumber?: string;
  user?: { id?: number };
  customerInfo?: Received<Customer>;
  readonly customer?: Customer;
  events?: QueueEvent[];

  constructor(received?: Received<QueueEntry>) {
    Object.assign(this, received);
    this.queueNumber = toCalledNumber(this.queueNumber);
    this.status = toStatus(this.status);
    this.dateTime = toDate(received?.dateTime as string) ?? new Date();
    this.customer = toCustomer({ saved: !!this.uuid, user: this.user, customerInfo: this.customerInfo });
    this.events = this.events?.map((event) => new QueueEvent(event));
  }

  /** Waiting or called: its turn isn't over. */
  isActive(): boolean {
    return this.status === QueueStatus.IN_QUEUE || this.status === QueueStatus.NOTIFIED;
  }

  /** The same entry after an action, which its history tells too. */
  withStatus(status: QueueStatus): QueueEntry {
    return new QueueEntry({ ...this, status, events: [...(this.events ?? []), { status, eventTime: new Date() }] });
  }

  toJson(): object {
    const { uuid, store, quota, priority, observation, customerNotes, status } = this;
    return {
      uuid,
      store: { id: store?.id },
      quota: Number(quota),
      priority,
      observation,
      customerNotes,
      ...(status && { status: status.code }),
      ...toCustomerJson(this),
    };
  }
}

/** A number on the public panel. */
export class PanelPassword {
  password?: string;
  /** The customer's. */
  name?: string;
  status?: QueueStatus | OrderStatus;

  constructor(received: Received<PanelPassword>, type: string) {
    Object.assign(this, received);
    this.password = toCalledNumber(this.password);
    this.status =
      (type === 'QUEUE' ? toMember(this.status, QueueStatus) : toMember(this.status, OrderStatus)) ?? QueueStatus.UNDEFINED;
  }
}
