/*
 * Plays the customer's side of reservations: booking, paying and cancelling. Paying and cancelling
 * go straight to Reservations. Booking first fills whatever the caller left out from the day's
 * rules and free slots, has the places checked, stores the reservation as waiting for approval,
 * and confirms it at once where the store's settings allow.
 */
import { malformed, refused } from '../../http/answers.ts';
import type { Fields } from '../../http/fields.ts';
import type { World } from '../../world/world.ts';
import { Customers } from '../customers.ts';
import { slotsOn, standardFee } from './capacity.ts';
import { Reservations } from './reservations.ts';
import { ReservationRules } from './rules.ts';

/**
 * What customers do: `book` (no id needed: `{ storeId?, date?, time?, people?, sectorId?, seats?, customerId? }`, by
 * default two people at the next free time of the main store), `pay` and `cancel`.
 */
export function reservationEvent(world: World, id: string, event: string, details: Fields): unknown {
  const reservations = world.use(Reservations);
  switch (event) {
    case 'book':
      return book(world, details);
    case 'pay':
      // Event ids arrive as text, while reservations are kept under numbers.
      return reservations.pay(reservations.reservations.get(Number(id)));
    case 'cancel':
      return reservations.cancel(reservations.reservations.get(Number(id)), 'CANCELED_BY_CUSTOMER', details.maybeText('note'));
    default:
      throw malformed(`Evento desconhecido: ${event}`);
  }
}

function book(world: World, details: Fields): object {
  const reservations = world.use(Reservations);
  const rules = world.use(ReservationRules);
  const storeId = details.maybeNumber('storeId') ?? 101;
  const date = details.maybeText('date') ?? world.clock.today();
  const settings = rules.on(storeId, date);
  // A day without any settings is refused here too.
  if (settings?.status !== 'ACTIVE') throw refused('Esta loja não recebe reservas.');
  if (rules.days.get(`${storeId} ${date}`) === 'BLOCKED') throw refused('Este dia não está disponível.');

  const slots = slotsOn(rules, storeId, date, reservations.holding(storeId, date));
  const asked = details.maybeText('time');
  // A requested time matches by its beginning, so "19:30" finds "19:30:00". It is picked even when
  // full, which leaves the refusal to checkPlaces; without a time, the first slot with something
  // free is taken.
  const slot = slots.find(({ hour, quota }) => (asked === undefined ? quota > 0 : hour.startsWith(asked)));
  if (!slot) throw refused('TABLE_RESERVATION.QUOTA_MORE_THAN_AVAILABLE');
  const people = details.maybeNumber('people') ?? 2;
  // The first table size still left that seats the whole party. It stays undefined when the slot
  // has no sectors.
  const free = slot.sectors
    ?.flatMap(({ id, tables }) => tables.map((table) => ({ ...table, sectorId: id })))
    .find(({ tableQuantity, seatQuantity }) => tableQuantity > 0 && seatQuantity >= people);
  const sectorId = details.maybeNumber('sectorId') ?? free?.sectorId;
  const seats = details.maybeNumber('seats') ?? free?.seatQuantity;
  // Cut to "HH:mm", the form in which slotsOn compares a reservation's time with its rows.
  const wish = { storeId, date, time: slot.hour.slice(0, 5), people, sectorId, seats, overbooking: false };
  // Must run before the add, so that a refused wish stores nothing.
  reservations.checkPlaces(wish);

  const { customers } = world.use(Customers);
  const reservation = reservations.add({
    ...wish,
    customer: customers.get(details.maybeNumber('customerId') ?? world.random.pick(customers.all()).id),
    fee: standardFee(settings, slot, people, sectorId, seats),
    description: details.maybeText('description') ?? '',
    status: 'WAITING_APPROVAL',
    createdBy: 'CUSTOMER',
  });
  // A limit of 0 means no limit. With a limit of 6, a party of six is confirmed automatically and
  // one of seven waits for the staff.
  const withinLimit = settings.approvalLimit === 0 || people <= settings.approvalLimit;
  if (settings.automaticallyApprove && withinLimit) reservations.confirm(reservation);
  // The status is read after the possible confirmation, not assumed from what was added.
  return { id: reservation.id, status: reservation.status };
}
