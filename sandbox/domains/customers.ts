import type { Fields } from '../http/fields.ts';
import { cpf } from '../world/documents.ts';
import { Table } from '../world/table.ts';

/** Somebody who orders, books a table or queues. Guests too are customers of their own, or strangers would share a bill. */
export interface Customer {
  id: number;
  name: string;
  ddiPhone: string;
  phone: string;
  /** Given by those who want it on their invoices. */
  document?: string;
  email?: string;
  /** The store whose staff entered somebody who has no account. */
  enteredBy?: number;
}

const firstNames = 'Ana,Beto,Clara,Diego,Elisa,Fábio,Gabi,Hugo,Íris,João,Kátia,Lucas,Marina,Nilo,Olívia'.split(',');
const lastNames = ['Andrade', 'Barros', 'Castilho', 'Duarte'];

export class Customers {
  readonly customers = new Table<Customer>(80_001);

  constructor() {
    lastNames.forEach((lastName, round) => {
      firstNames.forEach((firstName, index) => {
        const number = round * firstNames.length + index;
        this.customers.add({
          name: `${firstName} ${lastName}`,
          ddiPhone: '55',
          email: `${firstName}.${lastName}@exemplo.com.br`.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase(),
          phone: `119000${5000 + number}`,
          ...(number % 4 === 0 && { document: cpf(500 + number) }),
          ...(number === 57 && { ddiPhone: '351', phone: '912345678' }),
          ...(number === 58 && { phone: '' }),
        });
      });
    });
  }

  /** Who a booking is for: `user { id }` with an account, or the `customerInfo` that the staff typed, known or new. */
  sentBy(input: Fields, storeId: number): Customer {
    if (input.has('user')) return this.customers.get(input.record('user').number('id'));
    const info = input.record('customerInfo');
    const details = {
      name: info.text('name'),
      phone: info.maybeText('phone') ?? '',
      ddiPhone: info.maybeText('countryPhoneCode') ?? '55',
      email: info.maybeText('email'),
      document: info.maybeText('cpf'),
    };
    // Who is typed in anew is known by the number.
    const known =
      this.customers.maybe(info.maybeNumber('id')) ??
      this.customers.find(
        ({ enteredBy, phone, ddiPhone }) =>
          enteredBy === storeId && !!phone && phone === details.phone && ddiPhone === details.ddiPhone,
      );
    // Only the store that entered somebody may change them.
    if (known?.enteredBy === storeId) return Object.assign(known, details);
    return known ?? this.customers.add({ ...details, enteredBy: storeId });
  }
}

export const customerRecord = ({ id, name, email, phone, ddiPhone, document }: Customer): object => ({
  id,
  name,
  email,
  phone,
  countryPhoneCode: ddiPhone,
  cpf: document,
});

/** How bookings carry their customer: app users and those whom the store entered under different names. */
export const customerField = (customer: Customer): object =>
  customer.enteredBy === undefined ? { user: customerRecord(customer) } : { customerInfo: customerRecord(customer) };
