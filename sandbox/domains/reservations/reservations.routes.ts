/*
 * Answers the calls of a store's staff about table reservations, and joins them with the settings
 * routes, the seed and the expiry of unpaid bookings into one domain. A handler reads its input,
 * lets `Reservations` check and change the stored object, and turns that same object into the
 * answer with `record`. Access to an existing reservation is decided by the store it belongs to,
 * whatever store the call names.
 */
import { staff, type Access } from '../../access.ts';
import { csv, malformed } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../../world/accounts.ts';
import { isDay } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { customerField, Customers } from '../customers.ts';
import type { Domain } from '../domain.ts';
import { Wallets } from '../wallets.ts';
import { slotsOn, standardFee } from './capacity.ts';
import { reservationEvent } from './events.ts';
import { Reservations, type Reservation, type Wish } from './reservations.ts';
import { ReservationRules } from './rules.ts';
import { seedReservations } from './seed.ts';
import { reservationSettingsRoutes } from './settings.routes.ts';

const roles = [ADMIN, MANAGER, ATTENDANT] as const;
const readers: Access = staff({ store: 'storeId' }, ...roles);
const named = ({ world, input }: Call): Reservation => world.use(Reservations).reservations.get(input.number('id'));
const hosts: Access = staff({ store: (call) => named(call).storeId }, ...roles);

function record(world: World, reservation: Reservation): Record<string, unknown> {
  // `payBy` is taken out to keep it from the answer; `paid` shows only as the invoice's status,
  // and an invoice exists only when there is a fee.
  const { customer, storeId, date, time, people, fee, number, paid, payBy: _, ...fields } = reservation;
  const settings = world.use(ReservationRules).on(storeId, date);
  return {
    ...fields,
    store: { id: storeId },
    reservationDate: date,
    reservationTime: time,
    quota: people,
    sectorName: world.use(ReservationRules).sectors.maybe(reservation.sectorId)?.name,
    reservationFee: fee,
    paymentRequired: fee > 0,
    reservationNumber: number,
    configType: settings?.configType ?? 'DEFAULT',
    ...(fee > 0 && { invoice: { status: paid ? 'PAID' : 'PENDING', payment: { total: fee } } }),
    ...customerField(customer),
  };
}

/** The reservation after a change, and what became of the message to its customer. */
const notified = (world: World, reservation: Reservation): object => ({
  ...record(world, reservation),
  ...world.use(Wallets).notify(reservation.storeId, reservation.customer),
});

/**
 * Cuts longer values to the stored form, so "2025-03-10T00:00:00" becomes "2025-03-10" and
 * "20:00:00" becomes "20:00". `Reservations.checkPlaces` compares these strings exactly, so an
 * uncut value would find no slot.
 */
function wishSent(input: Fields): Wish {
  const wish = {
    storeId: input.record('store').number('id'),
    date: input.text('reservationDate').slice(0, 10),
    time: input.text('reservationTime').slice(0, 5),
    people: input.number('quota'),
    sectorId: input.maybeNumber('sectorId'),
    seats: input.maybeNumber('seats'),
    overbooking: input.flag('overbooking'),
  };
  if (!isDay(wish.date) || wish.people < 1) throw malformed('Reserva inválida.');
  return wish;
}

function create({ world, input }: Call): object {
  const reservations = world.use(Reservations);
  const wish = wishSent(input);
  // Must run before `add`, which stores without checking; afterwards the new booking would count
  // against itself, as no `self` is passed.
  reservations.checkPlaces(wish);
  const charged = input.flag('paymentRequired') && input.maybeText('paymentType') === 'PIX';
  const rules = world.use(ReservationRules);
  const settings = rules.on(wish.storeId, wish.date);
  // The slot is needed for its fee, not its free places, so the list of other reservations is
  // empty.
  const slot = slotsOn(rules, wish.storeId, wish.date, []).find(({ hour }) => hour.startsWith(wish.time));
  const standard = settings ? standardFee(settings, slot, wish.people, wish.sectorId, wish.seats) : 0;
  // A fee is due only for a required payment by PIX, and the one sent wins over the standard one,
  // even when it is 0. The status is provisional: with a fee of 40 `confirm` turns it into
  // WAITING_PAYMENT, with 0 it stays APPROVED.
  const reservation = reservations.add({
    ...wish,
    customer: world.use(Customers).sentBy(input, wish.storeId),
    fee: charged ? (input.maybeNumber('reservationFee') ?? standard) : 0,
    description: input.maybeText('description') ?? '',
    status: 'APPROVED',
    createdBy: 'STORE',
  });
  reservations.confirm(reservation);
  return notified(world, reservation);
}

function change(call: Call): object {
  const { world, input } = call;
  const reservation = named(call);
  // Keeps the booking in its store, whatever store was sent, since access was checked for that
  // one.
  const wish = { ...wishSent(input), storeId: reservation.storeId };
  const reservations = world.use(Reservations);
  reservations.requireOpen(reservation);
  // Passing the reservation leaves it out of the count, so a change within a full evening does not
  // fail because of its own table.
  reservations.checkPlaces(wish, reservation);
  const customer = world.use(Customers).sentBy(input, wish.storeId);
  // Written only after the checks. Fee, status and number stay, so a change neither charges again
  // nor asks for a new approval; a sector or size that was not sent is cleared.
  Object.assign(reservation, wish, { customer, description: input.maybeText('description') ?? '' });
  return notified(world, reservation);
}

function list({ world, input }: Call): object[] {
  const [statuses, date] = [input.texts('status'), input.maybeText('reservationDate')];
  // An empty status list matches nothing here, unlike in `report`. The zero-padded strings sort in
  // order of time, and the id settles bookings for the same minute.
  const found = world
    .use(Reservations)
    .of(input.number('storeId'))
    .filter((each) => statuses.includes(each.status) && (date === undefined || each.date === date))
    .toSorted((a, b) => `${a.date} ${a.time}`.localeCompare(`${b.date} ${b.time}`) || a.id - b.id);
  if (input.maybeText('orderByReservationDate') === 'desc') found.reverse();
  return pageOf(input, found).map((reservation) => record(world, reservation));
}

/** The rows of the reservation report, sorted as asked. */
function report({ world, input }: Call): Reservation[] {
  const statuses = input.texts('tableReservationStatus');
  const by = input.maybeText('orderBy');
  // Numbers are padded so that they compare as text: 9 becomes "00000009" and stands before
  // "00000010".
  const key = (each: Reservation): string =>
    by === 'name' ? each.customer.name : by === 'number' ? String(each.number).padStart(8, '0') : `${each.date} ${each.time}`;
  const found = world
    .use(Reservations)
    .of(input.number('storeId'))
    .filter(
      ({ date, status }) =>
        date >= input.text('startDate') && date <= input.text('endDate') && (statuses.length === 0 || statuses.includes(status)),
    )
    .toSorted((a, b) => key(a).localeCompare(key(b), 'pt'));
  // Anything but `asc`, a missing value too, gives the descending order.
  return input.maybeText('orderType') === 'asc' ? found : found.reverse();
}

const statusTexts: Record<Reservation['status'], string> = {
  APPROVED: 'Confirmado',
  WAITING_APPROVAL: 'Aguardando confirmação',
  WAITING_PAYMENT: 'Aguardando pagamento',
  CANCELED_BY_STORE: 'Cancelado pelo estabelecimento',
  CANCELED_BY_CUSTOMER: 'Cancelado pelo cliente',
};

export const reservations: Domain = {
  routes: [
    ...reservationSettingsRoutes,
    route('GET v1/protected/tablereservation', readers, list),
    route(
      'POST v1/protected/tablereservation',
      staff({ store: ({ input }) => input.record('store').number('id') }, ...roles),
      create,
    ),
    route('PUT v1/protected/tablereservation', hosts, change),
    route('PUT v1/protected/tablereservation/approve', hosts, (call) => {
      call.world.use(Reservations).approve(named(call), call.input.flag('overbooking'));
      return notified(call.world, named(call));
    }),
    route('PUT v1/protected/tablereservation/present', hosts, (call) => {
      call.world.use(Reservations).setPresent(named(call), call.input.flag('present'));
    }),
    route('PUT v1/protected/tablereservation/cancel', hosts, (call) => {
      call.world.use(Reservations).cancel(named(call), 'CANCELED_BY_STORE', call.input.maybeText('noteReject'));
      return notified(call.world, named(call));
    }),
    route('GET v1/protected/tablereservation/summary', readers, ({ world, input }) => {
      // Approved ones are counted for the day asked, those waiting for approval over all days.
      const mine = world.use(Reservations).of(input.number('storeId'));
      return {
        approved: mine.filter(({ status, date }) => status === 'APPROVED' && date === input.text('date')).length,
        waitingApproval: mine.filter(({ status }) => status === 'WAITING_APPROVAL').length,
      };
    }),

    route('GET v1/protected/report/stores/{storeId}/table-reservation', readers, (call) => {
      // Found before paging, so `totalRecords` counts all matches while `data` holds one page.
      // Dates turn from "2025-03-10" into "10/03/2025".
      const found = report(call);
      const data = pageOf(call.input, found).map(({ date, time, customer, description, status }) => {
        const { name, phone, email } = customer;
        return { date: date.split('-').reverse().join('/'), time, name, phone, email, description, status };
      });
      return { data, totalRecords: found.length };
    }),
    route('GET v1/protected/report/export/stores/{storeId}/table-reservation', readers, (call) =>
      csv(
        ['Número', 'Data', 'Hora', 'Cliente', 'Telefone', 'E-mail', 'Pessoas', 'Observação', 'Situação'],
        report(call).map(({ number, date, time, customer, people, description, status }) => [
          number,
          date.split('-').reverse().join('/'),
          time,
          customer.name,
          customer.phone,
          customer.email,
          people,
          description,
          statusTexts[status],
        ]),
      ),
    ),
  ],

  // Lets unpaid reservations lapse; until the next tick an overdue one still holds its place.
  tick: (world) => world.use(Reservations).expire(),
  // A store has this pendency until its general settings are ACTIVE; an active special date alone
  // does not clear it.
  pendencies: (world, store) => (world.use(ReservationRules).general(store.id)?.status === 'ACTIVE' ? [] : ['RESERVATION']),
  events: { reservation: reservationEvent },
  seed: seedReservations,
};
