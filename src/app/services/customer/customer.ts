import { formatDay } from '../../core/local-date';
import type { CustomerType } from '../../core/model/customer-type';
import type { Received } from '../../core/model/record-enum';
import { MaskType, maskWith, unmask } from '../../core/text/masks';

/** A customer of the store, whether known from an order, a reservation or the queue. */
export class Customer {
  /** None for a customer typed in by the staff and not yet saved. */
  id?: number;
  name?: string;
  email?: string;
  /** Digits; Brazil unless told otherwise. */
  countryPhoneCode: string;
  /** Masked when Brazilian. */
  phone?: string;
  phoneFormatted?: string;
  cpf?: string;
  type?: CustomerType;

  constructor(received?: Received<Customer>) {
    Object.assign(this, received);
    this.countryPhoneCode = unmask(received?.countryPhoneCode || '55');
    if (this.phone && this.countryPhoneCode === '55') {
      this.phone = maskWith({ type: MaskType.CELLPHONE }, this.phone);
      this.phoneFormatted = this.phone;
    } else if (this.phone) {
      this.phoneFormatted = `+${this.countryPhoneCode} ${this.phone}`;
    }
  }

  toJsonUpdate(): object {
    const { id, name, countryPhoneCode, cpf, phone } = this;
    return { id, name, countryPhoneCode, cpf, phone };
  }
}

interface Visit {
  /** Whether it is saved. */
  saved: boolean;
  /** The customer when the customers' app knows him. */
  user?: object;
  /** The customer when the store entered him. */
  customerInfo?: object;
}

/** Who made a reservation or waits in the queue; nobody yet for a new one. */
export function toCustomer({ saved, user, customerInfo }: Visit): Customer | undefined {
  const known = user ?? customerInfo ?? (saved ? { name: '(Cliente não encontrado)', phone: '' } : undefined);
  const customer = known && new Customer(known);
  if (customer) {
    customer.type ??= saved && user ? 'USER' : 'PRE_USER';
  }
  return customer;
}

/** The field of a reservation or queue entry that a customer belongs into. */
export const placeCustomer = (customer: Customer): { user?: Customer; customerInfo?: Customer } =>
  customer.id && customer.type === 'USER'
    ? { user: customer, customerInfo: undefined }
    : { user: undefined, customerInfo: customer };

/** How the customer of a reservation or queue entry travels. */
export const toCustomerJson = ({ user, customerInfo }: { user?: { id?: number }; customerInfo?: Received<Customer> }): object =>
  user
    ? { user: { id: user.id } }
    : {
        customerInfo: customerInfo && {
          ...customerInfo,
          phone: unmask(customerInfo.phone),
          ...(customerInfo.cpf ? { cpf: unmask(customerInfo.cpf) } : undefined),
        },
      };

const MODULES: Readonly<Record<string, string>> = { ORDER: 'Pedidos', BOOKING_TABLE: 'Reserva', QUEUE: 'Fila' };

/** Where on the platform a customer was seen. */
export type CustomerModule = 'ORDER' | 'BOOKING_TABLE' | 'QUEUE';

/** A row of the customer list. */
export class CustomerReportItem {
  customer?: Customer;
  /** "DD/MM/YYYY", as the last one. */
  firstDate?: string;
  lastDate?: string;
  modules?: CustomerModule[];
  modulesDescription?: string;

  constructor(received: Received<CustomerReportItem>) {
    Object.assign(this, received);
    this.firstDate = this.firstDate && formatDay(this.firstDate);
    this.lastDate = this.lastDate && formatDay(this.lastDate);
    this.modulesDescription = this.modules?.flatMap((code) => MODULES[code] ?? []).join(', ');
    this.customer = new Customer(this.customer);
  }
}
