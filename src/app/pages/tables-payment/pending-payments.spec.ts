/*
 * Checks the two filters behind the pending payments page with small hand-made tables and
 * customers.
 */
import { CustomerPendingPayment, TablePayment } from '../../services/table/table-payment';
import { filterTables, searchCustomers } from './pending-payments';

/**
 * The pending payments are empty objects because `filterTables` looks only at how many there are.
 */
const table = (mainIdentification: string, owing: number) =>
  new TablePayment({ table: { mainIdentification }, pendingPayments: Array.from({ length: owing }, () => ({})) });

describe('filterTables', () => {
  const sectors = [
    { sector: 'SALÃO', list: [table('1', 0), table('2', 1), table('3', 2)] },
    { sector: 'VARANDA', list: [table('9', 0)] },
  ];

  it('leaves out free tables, and sectors without any other', () => {
    // Table 1 goes because it owes nothing, and VARANDA goes because its only table does.
    const shown = filterTables(sectors, { onlyPending: true });
    expect(shown.map(({ sector, list }) => [sector, list.map(({ table }) => table.mainIdentification)])).toEqual([
      ['SALÃO', ['2', '3']],
    ]);
    expect(filterTables(sectors, { onlyPending: false })).toEqual(sectors);
  });
});

describe('searchCustomers', () => {
  const customers = ['Ana Andrade', 'Íris Conceição', undefined].map(
    (customerName) => ({ customerName }) as CustomerPendingPayment,
  );

  // 'a a' matches across the blank in "Ana Andrade", while 'andrade ' fails on its trailing blank.
  // Blanks alone find everyone, even the customer without a name.
  it.each([
    ['CONCEICAO', ['Íris Conceição']],
    ['íris', ['Íris Conceição']],
    ['a a', ['Ana Andrade']],
    ['andrade ', []],
    ['  ', ['Ana Andrade', 'Íris Conceição', undefined]],
  ])('finds by "%s"', (text, names) => {
    expect(searchCustomers(customers, text).map(({ customerName }) => customerName)).toEqual(names);
  });
});
