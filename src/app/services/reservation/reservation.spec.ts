/*
 * Checks the rules of the reservation models, the texts built from them and the requests of
 * `ReservationService`. The models are built straight from plain objects, as they would be from an
 * answer, and `Texts` comes from the `TestBed`. Only the last group needs the network layer, which
 * a `FakeRequest` replaces while recording addresses in `calls` and bodies in `sent`. Many
 * expectations are the Portuguese texts themselves, so changing a wording breaks them too.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { Establishment } from '../../core/session/establishment';
import { Texts } from '../../core/text/texts';
import { buildGroupList, describeOverbooking, ReservationHourAvailability } from './reservation-availability';
import { findPaymentAccountNotice } from './payment-account-notice';
import { buildList } from './reservation-day-report';
import { findHourFault, ReservationDay, ReservationHour } from './reservation-hours';
import { ReservationSettings } from './reservation-settings';
import { ReservationService } from './reservation.service';
import { preparedMessageToSendByWhatsApp, TableReservation } from './table-reservation';

describe('reservation settings', () => {
  it('start as a draft whatever was given, and keep what was saved', () => {
    // Without an `id` the defaults are assigned after the received values and win over them:
    // "ACTIVE" becomes "DRAFT" and 40 becomes 15. The interval of 30 comes from the missing
    // `periodType`, not from the missing `id`.
    const fresh = new ReservationSettings({ storeId: 1, status: 'ACTIVE', delayTolerance: 40, selfService: false });
    expect(fresh).toMatchObject({
      status: 'DRAFT',
      delayTolerance: 15,
      selfService: true,
      reservationType: 'TABLE',
      periodInterval: 30,
    });
    // The `id` keeps the draft defaults away, and the given `periodType` keeps the interval unset.
    const saved = new ReservationSettings({ id: 2, status: 'ACTIVE', periodType: 'HOUR', selfService: false });
    expect(saved).toMatchObject({ status: 'ACTIVE', selfService: false });
    expect(saved.periodInterval).toBeUndefined();
  });

  it('charge tables by the reservation, and send how far ahead one may book as a number', () => {
    const settings = new ReservationSettings({ id: 2, reservationType: 'TABLE', feeType: 'PEOPLE', timeInAdvance: '3' });
    expect(settings.toJson()).toMatchObject({ feeType: 'TRANSACTION', timeInAdvance: 3 });
    // A missing value becomes `NaN` on its way and is sent as `null`. Turned straight into a
    // number, a `null` would become 0, which is a different setting.
    settings.timeInAdvance = undefined;
    expect(settings.toJson()).toMatchObject({ timeInAdvance: null });
  });

  it('of a special date are titled by it', () => {
    const title = (name?: string) =>
      new ReservationSettings({ configType: 'SPECIAL_DATE', specialDate: '2024-12-25', name }).titlePage;
    expect([title(), title('Natal')]).toEqual(['Data especial (25/12/2024)', 'Natal (25/12/2024)']);
  });
});

describe('a row of hours', () => {
  // Defaults to a valid quantity and no end, so each case below spells out only what it is about.
  const row = (initialTime: string, endTime = '', quantity = 10) => new ReservationHour({ initialTime, endTime, quantity });
  const evening = row('18:00', '20:00');

  // Read against the evening from 18:00 to 20:00. Starting at 20:00 still conflicts, so the end
  // belongs to the period, while 20:30 is free. The same start of 18:00 is reported as a duplicate
  // rather than as a conflict.
  it.each([
    ['no start', row('', '20:00'), /^Informe o horário para/],
    ['no quantity', row('18:00', '20:00', 0), /^Informe o horário e quantidade para/],
    ['no time of day', row('25:00', '26:00'), /^Horário inválido \(25:00\)/],
    ['no end', row('21:00'), /^Informe a hora fim para às 21:00/],
    ['no time of day at its end', row('21:00', '99:99'), /^Horário inválido \(99:99\)/],
    ['an end before its start', row('19:00', '18:00'), /^Hora início \(19:00\) não pode/],
    ['a start in another period', row('20:00', '22:00'), /conflitos de horários/],
    ['the start of another', row('18:00', '19:00'), /horários duplicados/],
    ['nothing wrong', row('20:30', '22:00'), undefined],
  ])('with %s', (_, checked, fault) => {
    // The checked row is one of the day's own hours, as in the editor's data. The case with
    // nothing wrong holds only if the row is not compared with itself.
    const day = new ReservationDay({ dayOfWeek: 'SUNDAY', hours: [evening, checked] });
    const found = findHourFault(TestBed.inject(Texts), day, checked, { quantityRequired: true, periodType: 'PERIOD' });
    if (fault) {
      expect(found).toMatch(fault);
    } else {
      expect(found).toBeUndefined();
    }
  });
});

describe('a reservation', () => {
  it('is sent without a fee that can not be charged', () => {
    // The quota is text, and phone and document are masked, to show that the body gets a number
    // and bare digits. The custom fee of 30 takes the place of the usual 20.
    const reservation = new TableReservation({
      store: { id: 1 },
      quota: '4',
      reservationDate: '2025-03-10',
      paymentRequired: true,
      reservationFee: 20,
      customReservationFee: 30,
      customerInfo: { name: 'Ana', phone: '(11) 98888-7777', cpf: '111.444.777-35' },
    });
    expect(reservation.toJsonCreate(false)).toMatchObject({
      quota: 4,
      reservationDate: '2025-03-10',
      paymentType: 'PIX',
      paymentRequired: true,
      reservationFee: 30,
      customerInfo: { name: 'Ana', phone: '11988887777', cpf: '11144477735' },
    });
    // Has to come after the call with a fee: this one sets `paymentRequired` to false on the
    // reservation itself, and the earlier expectation would then fail.
    expect(reservation.toJsonCreate(true)).toMatchObject({ paymentType: null, paymentRequired: false });
  });

  it('tells its customer what became of it', () => {
    // The text consists of placeholders alone, so the message shows exactly the values that were
    // filled in.
    TestBed.inject(Texts).use({ TABLE_RESERVATION: { WHATS_APPROVED_MESSAGE: '{{customer}} {{date}} {{link}}' } });
    const write = (received: object) =>
      preparedMessageToSendByWhatsApp(TestBed.inject(Texts), new TableReservation(received), 'Bar');
    const saved = { id: 7, uniqueCode: 'abc', status: 'APPROVED', reservationDate: '2025-03-10' };
    // With a `user` the link uses the reservation's `id`. The phone has no country code, so 55 is
    // put before its digits.
    expect(write({ ...saved, user: { id: 1, name: 'Ana', phone: '1133334444' } })).toEqual({
      message: expect.stringMatching(/^Ana 10\/03\/2025 .*\/#\/reservation\/7$/),
      phone: '551133334444',
    });
    expect(write(saved)?.message).toMatch(/\(Cliente não encontrado\) .*\/reservation\/p\/abc$/);
    // "BLOCKED" is a status of days, not of reservations, so it has no message and nothing is
    // prepared.
    expect(write({ ...saved, status: 'BLOCKED' })).toBeUndefined();
  });
});

it('a day is reported by its times, with what is alike together', () => {
  const at = (quota: number, more = {}) => new TableReservation({ id: 1, reservationTime: '20:00', quota, ...more });
  // The total of 12 is 2 + 2 + 4 + 4: the reserved table counts with its 4 seats, not with its 3
  // people. The two reservations for 2 are alike and share a line, while the table stays apart
  // from the places for 4.
  const report = buildList(new Date(), [at(2), at(2), at(4), at(3, { sectorId: 5, sectorName: 'Salão', seats: 4 })]);
  expect(report.countDescription).toBe('4 reservas (total de 12 lugares)');
  expect(report.hours).toHaveLength(1);
  expect(report.hours[0].shortReservations.map(({ description }) => description)).toEqual([
    '2 reservas com 2 lugares',
    '1 reserva com 4 lugares',
    '1 reserva com mesa para 4 lugares (Salão)',
  ]);
});

describe('bookable times by period', () => {
  const period = { initialTime: '19:00', endTime: '22:00' };
  // Months count from 0, so this is 10 March.
  const today = new Date(2025, 2, 10);

  it('of today are those still to come', () => {
    const times = ['19:00:00', '19:30:00', '20:00:00'].map(
      (hour) => new ReservationHourAvailability({ ...period, hour, quota: -2 }),
    );
    // At 19:30 the time of 19:30 itself is already gone, which leaves 20:00 alone in the group.
    const [group] = buildGroupList(times, today, new Date(2025, 2, 10, 19, 30));
    expect(group).toMatchObject({ hours: ['20:00:00'], available: false, description: 'Nenhum lugar disponível' });
    expect(group.overbookingDescription.html).toBe('Período das 19:00 às 22:00 (-2 lugares)<br>');
  });

  it('name the free and the overbooked tables of each sector, whatever its name holds', () => {
    // One free, one overbooked and one switched-off kind of table. The last must appear in none of
    // the texts, however many tables it has.
    const tables = [
      { status: true, tableQuantity: 2, seatQuantity: 4 },
      { status: true, tableQuantity: -1, seatQuantity: 2 },
      { status: false, tableQuantity: 9, seatQuantity: 8 },
    ];
    const item = new ReservationHourAvailability({
      ...period,
      hour: '19:00:00',
      quota: 1,
      sectors: [{ name: '<i>Bar</i>', tables }],
    });
    // Now is the day before, so no time is dropped for having passed.
    const [group] = buildGroupList([item], today, new Date(2025, 2, 9));
    // Free tables are counted by themselves: the overbooked one does not lower 2 to 1.
    expect(group.description).toBe('2 mesas');
    // The text is HTML, so the sector's own tags have to come out escaped while those of the
    // layout stay.
    expect(group.moreDetails.html).toBe('<b>&lt;i&gt;Bar&lt;/i&gt;</b>: <br>2 mesas de 4 lugares<br><br>');
    expect(group.overbookingDescription.html).toContain('Setor &lt;i&gt;Bar&lt;/i&gt;, das 19:00 às 22:00 (<b>-1</b> mesa');
  });
});

describe('overbooked single times', () => {
  const describeHour = (received: object) =>
    describeOverbooking([new ReservationHourAvailability({ hour: '20:00:00', ...received })], new Date(2025, 2, 10))?.html;
  // The quota stays at a positive 5, so an overbooking found here can only come from the tables.
  const tables = (...quantities: number[]) => ({
    quota: 5,
    sectors: [
      { name: 'Bar & Cia', tables: quantities.map((tableQuantity) => ({ status: true, seatQuantity: 4, tableQuantity })) },
    ],
  });

  // Zero is full but not overbooked, hence no text. Among tables only the negative quantities are
  // named, with "mesa" for -1 and "mesas" for -2.
  it.each([
    [{ quota: -3 }, 'As 20:00 (-3 lugares)<br>'],
    [{ quota: 0 }, undefined],
    [tables(2, -1), 'As 20:00, setor Bar &amp; Cia (<b>-1</b> mesa de 4 lugares)<br>'],
    [tables(-2), 'As 20:00, setor Bar &amp; Cia (<b>-2</b> mesas de 4 lugares)<br>'],
    [tables(1), undefined],
  ])('%j', (received, text) => {
    expect(describeHour(received)).toBe(text);
  });
});

// An account in analysis gets no notice, just like an active one, and a closed one shares the text
// of the blocked. Without a required fee none of them gets any.
it.each([
  ['ACTIVE', undefined],
  ['KYC_IN_ANALYSIS', undefined],
  ['WAITING_APPROVAL', 'PAYMENT.ACCOUNT.STATUS_WAITING_APPROVAL_SHORT_RESERVATION_HINT'],
  ['CLOSED', 'PAYMENT.ACCOUNT.STATUS_BLOCKED_SHORT_RESERVATION_HINT'],
])('a payment account that is %s is told of where fees are due', (paymentProviderStatus, message) => {
  const texts = TestBed.inject(Texts);
  texts.use({ PAYMENT: { ACCOUNT: { STATUS_WAITING_APPROVAL_RESERVATION_HINT: 'Em análise' } } });
  const store = new Establishment({ paymentProviderStatus });
  const find = (paymentRequired: boolean) =>
    findPaymentAccountNotice(texts, new ReservationSettings({ id: 1, paymentRequired }), store)?.shortMessage;
  expect([find(true), find(false)]).toEqual([message, undefined]);
});

describe('ReservationService', () => {
  let request: FakeRequest;
  let service: ReservationService;

  // The fake has to be set up before the service is injected, because the service takes its
  // `RequestService` while it is being made.
  beforeEach(() => {
    request = fakeRequest();
    service = TestBed.inject(ReservationService);
  });

  it('makes new settings only when asked to', async () => {
    // The fake has been given no answer, which stands for a store without settings.
    expect(await service.getReservationConfig(5)).toBeUndefined();
    expect(await service.getReservationConfig(5, true, 'SPECIAL_DATE', '2025-03-10')).toMatchObject({
      storeId: 5,
      status: 'DRAFT',
    });
    expect(request.calls[1]).toMatch(/configType=SPECIAL_DATE&date=2025-03-10$/);
  });

  it('sends the hours of enabled days, single times without an end', async () => {
    // No `enable` is given for Friday, yet it is sent, so a day has to count as enabled unless
    // told otherwise.
    const friday = new ReservationDay({
      dayOfWeek: 'FRIDAY',
      hours: [new ReservationHour({ initialTime: '19:00', endTime: '20:00', quantity: 8 })],
    });
    await service.saveReservationHours({ storeId: 5, daysList: [new ReservationDay({ enable: false }), friday] }, 'HOUR');
    // `toEqual` passes over keys that are `undefined`, such as the `id` of a new day. The end of
    // 20:00 is missing because single times are sent.
    expect(request.sent[0].body).toEqual({
      storeId: 5,
      daysList: [{ dayOfWeek: 'FRIDAY', hours: [{ initialTime: '19:00', quantity: 8, reservationFee: 0, charge: false }] }],
    });
  });

  // Each case gets the same date, size and page; the address shows which of them its list uses.
  // The comma between two codes has to arrive encoded as "%2C".
  it.each([
    ['APPROVED', /status=APPROVED&reservationDate=2025-03-10&typeOfQuery=ALL_OF_THE_DAY/],
    ['WAITING_APPROVAL,WAITING_PAYMENT', /status=WAITING_APPROVAL%2CWAITING_PAYMENT&orderByReservationDate=asc/],
    ['CANCELED_BY_STORE,CANCELED_BY_CUSTOMER', /&size=10&page=2/],
  ])('reads the reservations that are %s', async (status, address) => {
    await service.getReservationList(5, status, { date: '2025-03-10', size: 10, page: 2 });
    expect(request.calls[0]).toMatch(address);
  });
});
