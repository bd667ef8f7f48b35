/*
 * Feeds canned platform answers to a table service and checks what its callers get: tables filed
 * by sector, payment states as enum members, and customers with summed debts. A test sets
 * `request.answer` before it calls the service, then compares the result and, once, the URL that
 * was asked for.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { OrderStatus } from '../order/order-status';
import { TableService } from './table.service';

describe('TableService', () => {
  let request: FakeRequest;
  let service: TableService;

  beforeEach(() => {
    // The fake comes before the service, which takes its dependencies while it is being created.
    request = fakeRequest();
    service = TestBed.inject(TableService);
  });

  it('files the tables by sector and number', async () => {
    const table = (mainIdentification: string, sector?: string) => ({ table: { mainIdentification, sector } });
    // The entry without a table is dropped, and a table without a sector lands in "GERAL", as do
    // "Geral " and "Geral". Numbers sort by value, 2 before 10, and a name comes after them.
    request.answer = [
      table('10', 'Geral '),
      { pendingPayments: [] },
      table('DECK', 'Geral'),
      table('2', 'varanda'),
      table('2', 'GERAL'),
      table('1'),
    ];
    const sectors = await service.getTablesPayments(101);
    expect(sectors.map(({ sector, list }) => [sector, list.map(({ table }) => table.mainIdentification)])).toEqual([
      ['GERAL', ['1', '2', '10', 'DECK']],
      ['VARANDA', ['2']],
    ]);
  });

  it('reads how far each customer at a table is', async () => {
    // An unknown code such as "LOST" becomes undefined, but its payment stays in the list.
    request.answer = [
      { table: { mainIdentification: '1' }, pendingPayments: [{ orderStatus: 'FINISHED' }, { orderStatus: 'LOST' }] },
    ];
    const [{ list }] = await service.getTablesPayments(101);
    expect(list[0].pendingPayments.map(({ orderStatus }) => orderStatus)).toEqual([OrderStatus.FINISHED, undefined]);
  });

  it('sums up what each customer owes, the order that needs most attention first', async () => {
    const order = (id: number, userId: number, customerName: string, status: string, total: number) => ({
      id,
      userId,
      customerName,
      status,
      total,
    });
    // Rita comes first here but second in the result, which goes by name. Her 30 + 20.5 make 50.5,
    // and order 3, still in the queue, moves ahead of order 1 and sets the text for both.
    request.answer = [
      order(1, 7, 'Rita', 'DELIVERED', 30),
      order(2, 8, 'Ana', 'DELIVERED', 9),
      order(3, 7, 'Rita', 'IN_QUEUE', 20.5),
    ];
    const customers = await service.getCustomerOrdersPaymentPending(101);
    expect(
      customers.map(({ orders, orderStatusDescription, ...customer }) => [
        customer,
        orders.map(({ id }) => id),
        orderStatusDescription?.html,
      ]),
    ).toEqual([
      [{ customerId: 8, customerName: 'Ana', totalPayment: 9 }, [2], '<span class="green">Pedido entregue</span>'],
      [
        { customerId: 7, customerName: 'Rita', totalPayment: 50.5 },
        [3, 1],
        '<span class="primary">Existem pedidos na fila</span>',
      ],
    ]);
    expect(request.calls[0]).toMatch(/paymentStatus=PENDING&pickupOptions=DELIVERY,TO_GO,FOR_HERE,DRIVE_IN$/);
  });
});
