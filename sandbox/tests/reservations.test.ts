/*
 * Books, approves, pays and cancels table reservations through the API, and sets a store up for
 * them. Store 104 counts people against a shared number of places, while stores 101 and 102 work
 * with tables of a given size. The tests share one server, reset before each of them, and use
 * fixed dates in March 2031. Customers' own steps and the passing of time go through `control`;
 * staff actions go through a signed-in account.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

type Data = Record<string, unknown>;
const list = ({ body }: Reply): Data[] => body as unknown as Data[];
const base = 'v1/protected/tablereservation';
const gone = 'TABLE_RESERVATION.QUOTA_MORE_THAN_AVAILABLE';
// A Wednesday; the store that counts people serves every day but Sunday.
const day = '2031-03-12';
/**
 * `more` is spread last, so it replaces defaults as well as adding fields. The merge is shallow: a
 * given `customerInfo` replaces the whole object.
 */
const wish = (people: number, more: Data = {}): Data => ({
  store: { id: 104 },
  quota: people,
  reservationDate: day,
  reservationTime: '19:30',
  customerInfo: { name: 'Rita Alves', phone: '11900001234', countryPhoneCode: '55' },
  ...more,
});

test('all times of a period share its places, until they are given back', async () => {
  const host = await api.as('rede');
  // Reads the places left at 20:00, although the first booking is for 19:30 and the next attempt
  // for 21:00; that shows the count belongs to the period. A missing hour gives `undefined`, which
  // fails the comparisons.
  const free = async (): Promise<unknown> =>
    list(await host('GET', `v1/public/tablereservation/hoursavailability?date=${day}&storeId=104`)).find(
      ({ hour }) => hour === '20:00:00',
    )?.['quota'];
  assert.equal(await free(), 40);
  const booked = (await host('POST', base, wish(30))).body;
  assert.deepEqual([booked['status'], await free()], ['APPROVED', 10]);
  // 40 - 30 leaves 10 places, so 11 people are one too many even at another time.
  assert.equal((await host('POST', base, wish(11, { reservationTime: '21:00' }))).body['message'], gone);
  // A change doesn't count the reservation against itself.
  const customerInfo = booked['customerInfo'];
  // Only 10 places are free, but the reservation's own 30 come on top, so it can grow to exactly
  // 40.
  assert.equal((await host('PUT', base, wish(40, { id: booked['id'], customerInfo }))).status, 200);
  // With nothing left, `overbooking` lets two more people in and takes the count to -2. Cancelling
  // the 40 then gives -2 + 40 = 38.
  assert.equal((await host('POST', base, wish(2, { overbooking: true }))).status, 200);
  assert.equal(await free(), -2);
  assert.equal((await host('PUT', `${base}/cancel`, { id: booked['id'], noteReject: 'Chuva' })).status, 200);
  assert.equal(await free(), 38);
  assert.equal((await host('PUT', `${base}/present`, { id: booked['id'], present: true })).status, 412, 'cancelled');
});

test('a customer books a table, is approved, pays in time or loses it', async () => {
  const host = await api.as('atendente');
  const table = { storeId: 101, date: day, time: '20:00', people: 7, seats: 8 };
  const book = async (): Promise<Data> => (await api.control('advance', { entity: 'reservation', event: 'book', ...table })).body;
  // Both requests are for the same table and time. Asking doesn't take the table; approval does,
  // which is why the second one is refused only at that step.
  const [first, second] = [await book(), await book()];
  assert.equal(first['status'], 'WAITING_APPROVAL');
  const approved = (await host('PUT', `${base}/approve`, { id: first['id'] })).body;
  assert.deepEqual([approved['status'], approved['reservationFee']], ['WAITING_PAYMENT', 40]);
  assert.equal((await host('PUT', `${base}/approve`, { id: second['id'] })).body['message'], gone, 'the only such table');
  // One minute past the half hour allowed for payment. The first reservation then gives up its
  // table and the second can be approved.
  await api.control('clock', { advanceMs: 31 * 60_000 });
  assert.equal((await host('PUT', `${base}/approve`, { id: second['id'] })).status, 200, 'unpaid for half an hour');
  await api.control('advance', { entity: 'reservation', event: 'pay', id: second['id'] });
  const approvedList = `${base}?storeId=101&status=APPROVED&reservationDate=${day}&typeOfQuery=ALL_OF_THE_DAY`;
  const [paid] = list(await host('GET', approvedList));
  assert.deepEqual([paid?.['id'], paid?.['invoice']], [second['id'], { status: 'PAID', payment: { total: 40 } }]);
});

test("others' reservations, settings and customers are out of reach", async () => {
  const host = await api.as('rede');
  // Uses the id of a real reservation, fetched as admin, so that the refusals are about access and
  // not about an unknown id. An empty list would throw here instead of letting the test pass.
  const [{ id }] = list(await (await api.as('admin'))('GET', `${base}?storeId=101&status=WAITING_APPROVAL`)) as [Data];
  // The change made with `wish` names store 104 but carries the id of a reservation of store 101,
  // so looking at the store in the body isn't enough to refuse it. Some other calls name no store
  // at all, just an id.
  const calls: [string, string, unknown?][] = [
    ['GET', `${base}?storeId=101&status=APPROVED`],
    ['PUT', `${base}/approve`, { id }],
    ['PUT', base, wish(2, { id })],
    ['PUT', 'v1/protected/tablereservationconfig/updatestatus', { id: 1102, status: 'DRAFT' }],
    ['GET', 'v1/protected/stores/101/customers?search=ana'],
    ['GET', 'v1/protected/queue?entityId=101&status=IN_QUEUE'],
  ];
  for (const [method, path, body] of calls) {
    assert.equal((await host(method, path, body)).body['message'], 'ERRORS.ACCESS_DENIED', `${method} ${path}`);
  }
});

test('a store sets up reservations by tables; special dates have rules of their own', async () => {
  const admin = await api.as('admin');
  const settings = { storeId: 102, configType: 'DEFAULT', reservationType: 'TABLE', periodType: 'HOUR', feeType: 'TRANSACTION' };
  const config = 'v2/protected/tablereservationconfig';
  // The new id is read from the last segment of the `location` header; without that header it
  // would be `NaN`.
  const id = Number((await admin('POST', config, settings)).headers.get('location')?.split('/').at(-1));
  const month = 'v1/public/tablereservation/availability?storeId=102&startDate=2031-03-01&endDate=2031-03-31';
  assert.equal((await admin('GET', month)).body['message'], 'TABLE_RESERVATION.BUSINESS_HOUR_NOT_FOUND');
  // The ids 4 and 5 open Wednesday and Thursday, which fits the days expected below. Friday and
  // Saturday stay closed.
  const businessHours = [4, 5].map((idDayOfWeek) => ({ idDayOfWeek, schedules: [{ from: '11:00', to: '23:00' }] }));
  await admin('POST', 'v1/protected/businesshours', { establishmentId: 102, businessHours });

  const sectors = list(await admin('POST', 'v1/protected/stores/102/sectors', [{ name: 'Jardim', status: true }]));
  const [garden] = sectors as [Data];
  const seats = { sectorId: garden['id'], tableQuantity: 1, seatQuantity: 4, status: true };
  // The same sector and seat count twice in one request is refused, with the sector's id in
  // `erros`. Sending it once has to succeed next, since the refused removal of the sector depends
  // on that table.
  const twice = await admin('POST', 'v1/protected/stores/102/tableseatconf', [seats, seats]);
  assert.deepEqual([twice.body['message'], twice.body['erros']], ['TABLE_SEAT_CONFIG.DUPLICATE_TABLE_SEAT', garden['id']]);
  assert.equal((await admin('POST', 'v1/protected/stores/102/tableseatconf', [seats])).status, 200);
  const removal = await admin('POST', 'v1/protected/stores/102/sectors', [{ ...garden, status: false }]);
  assert.deepEqual([removal.body['message'], removal.body['erros']], ['SECTOR.SECTOR_IS_BEEN_USED', 'Jardim']);
  const hours = [{ initialTime: '20:00', sectors: [{ ...garden, active: true }] }];
  // Times are given for Wednesday alone. Thursday the 13th is therefore open for business but
  // NOT_AVAILABLE for reservations.
  await admin('POST', 'v1/protected/tablereservationhours/sectors/stores/102', [{ dayOfWeek: 'WEDNESDAY', hours }]);
  await admin('PUT', 'v1/protected/tablereservationconfig/updatestatus', { id, status: 'ACTIVE' });

  const special = { ...settings, configType: 'SPECIAL_DATE', specialDate: '2031-03-14', name: 'Festa', status: 'ACTIVE' };
  const party = Number((await admin('POST', config, special)).headers.get('location')?.split('/').at(-1));
  // The garden is sent along with the new sector, so the reply holds both and index 1 is the new
  // one.
  const marquee = list(await admin('POST', 'v1/protected/stores/102/sectors', [garden, { name: 'Tenda', status: true }]))[1];
  const seatsOfParty = `v1/protected/tablereservationconfig/${party}/seat-config`;
  // These seats belong to the special date's own configuration, and they keep the marquee in use
  // until that is deleted.
  assert.equal((await admin('POST', seatsOfParty, [{ ...seats, sectorId: marquee?.['id'] }])).status, 200);
  assert.equal((await admin('POST', config, special)).body['message'], 'TABLE_RESERVATION_CONFIG.SPECIAL_DATE_ALREADY_EXISTS');
  // The 19th is a Wednesday like the 12th and would otherwise be AVAILABLE, so the block must win
  // over the weekly times.
  const block = { store: { id: 102 }, status: 'BLOCKED', startDate: '2031-03-19', endDate: '2031-03-19' };
  await admin('PUT', 'v1/protected/tablereservation/availability', block);
  const days = new Map(list(await admin('GET', month)).map(({ reservationDate, status }) => [reservationDate, status]));
  // One day for each outcome. The 14th is a Friday without business hours, yet the special date
  // decides its status; Saturday the 15th shows the plain closed case.
  const expected = {
    '2031-03-12': 'AVAILABLE',
    '2031-03-13': 'NOT_AVAILABLE',
    '2031-03-14': 'SPECIAL_DATE',
    '2031-03-15': 'STORE_CLOSED',
    '2031-03-19': 'BLOCKED',
  };
  for (const [date, status] of Object.entries(expected)) assert.equal(days.get(date), status, date);

  // Nothing of a special date stays in the way once it is removed.
  const removed = [garden, { ...marquee, status: false }];
  // Refused while the special date exists. The identical request goes through after the deletion
  // and leaves the garden as the one sector.
  assert.equal((await admin('POST', 'v1/protected/stores/102/sectors', removed)).status, 412);
  await admin('DELETE', `v1/protected/tablereservationconfig/${party}`);
  assert.deepEqual(list(await admin('POST', 'v1/protected/stores/102/sectors', removed)).length, 1);
});
