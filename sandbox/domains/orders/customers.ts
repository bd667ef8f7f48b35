import { cpf } from '../../world/documents.ts';
import { Table } from '../../world/table.ts';

/** Somebody who orders. Guests too are customers of their own, or strangers would share a bill. */
export interface Customer {
  id: number;
  name: string;
  ddiPhone: string;
  phone: string;
  /** Given by those who want it on their invoices. */
  document?: string;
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
          phone: `119000${5000 + number}`,
          ...(number % 4 === 0 && { document: cpf(500 + number) }),
        });
      });
    });
  }
}
