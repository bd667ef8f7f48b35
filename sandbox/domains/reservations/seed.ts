/*
 * Fills the world with sample settings and bookings for two stores, one counting people and one
 * counting tables. Settings, hours and tables go in first, then the bookings, dated relative to
 * the world's today. They are stored without `checkPlaces` or `confirm`, so each gets exactly the
 * status written here, even where places run out. Customers are picked by count, so the order of
 * the bookings decides who gets which.
 */
import { addDays, weekdays } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { Customers } from '../customers.ts';
import { Stores } from '../stores.ts';
import { Reservations, type ReservationStatus } from './reservations.ts';
import { ReservationRules, type Settings } from './rules.ts';

/**
 * Spread first into each set, so keys written after it win, as `configType` does for special
 * dates. `as const` keeps the literal types that `Settings` asks for.
 */
const base = {
  configType: 'DEFAULT',
  periodType: 'PERIOD',
  periodInterval: 30,
  feeType: 'TRANSACTION',
  status: 'ACTIVE',
  automaticallyApprove: false,
  approvalLimit: 8,
  minApprovalLimit: 0,
  minSeatLimit: 1,
  manualIfLimitOver: true,
  timeInAdvance: 2,
  advancePeriod: 'MONTHS',
  minimumAdvanceTime: 1,
  delayTolerance: 15,
  selfService: true,
  description: 'Guardamos sua mesa por 15 minutos.',
} as const;

/** One store takes reservations by tables, for a fee, one by people, the others none. */
export function seedReservations(world: World): void {
  for (const store of world.use(Stores).stores.filter(({ status }) => status === 'ACTIVE')) {
    if (store.id !== 101 && store.id !== 104) store.dismissedPendencies.push('RESERVATION');
  }
  byPeople(world, 104);
  if (world.use(Stores).stores.get(101).status === 'ACTIVE') byTables(world, 101);
}

function byPeople(world: World, storeId: number): void {
  const rules = world.use(ReservationRules);
  rules.settings.add({ ...base, storeId, reservationType: 'PEOPLE', paymentRequired: false });
  const hours = [
    { initialTime: '12:00', endTime: '15:00', quantity: 30, reservationFee: 0 },
    { initialTime: '19:00', endTime: '22:30', quantity: 40, reservationFee: 0 },
  ];
  // The first of `weekdays` gets no row, so `rowsOn` finds no hours for it. The other six share
  // one `hours` array, so editing it in place would change them all.
  rules.saveWeek(
    { storeId, by: 'PEOPLE' },
    weekdays.slice(1).map((dayOfWeek) => ({ dayOfWeek, hours })),
  );
  for (const people of [2, 4, 6]) {
    add(world, storeId, 0, '20:00', people, 'APPROVED');
  }
}

function byTables(world: World, storeId: number): void {
  const rules = world.use(ReservationRules);
  const today = world.clock.today();
  // The cast lets `descriptionFee` through, which `Settings` does not declare.
  rules.settings.add({
    ...base,
    storeId,
    reservationType: 'TABLE',
    paymentRequired: true,
    descriptionFee: 'A taxa é descontada da conta.',
  } as Omit<Settings, 'id'>);
  const sectors = ['Salão', 'Varanda'].map((name) => rules.sectors.add({ storeId, name, status: true }));
  const active = sectors.map(({ id, name }) => ({ id, name, active: true }));
  const hours = [
    { initialTime: '12:00', endTime: '15:00', sectors: active },
    { initialTime: '19:00', endTime: '23:00', sectors: active },
  ];
  rules.saveWeek(
    { storeId, by: 'TABLE' },
    weekdays.map((dayOfWeek) => ({ dayOfWeek, hours })),
  );
  const seats = (sectorId: number, seatQuantity: number, tableQuantity: number, reservationFee: number, settingsId?: number) =>
    rules.seats.add({ storeId, settingsId, sectorId, seatQuantity, tableQuantity, reservationFee, status: true });
  const [hall, veranda] = sectors.map(({ id }) => id) as [number, number];
  seats(hall, 2, 4, 0);
  seats(hall, 4, 5, 0);
  seats(hall, 8, 1, 40);
  seats(veranda, 4, 2, 20);

  const special = (name: string, inDays: number, status: Settings['status']): Settings =>
    rules.settings.add({
      ...base,
      storeId,
      configType: 'SPECIAL_DATE',
      reservationType: 'TABLE',
      paymentRequired: true,
      name,
      specialDate: addDays(today, inDays),
      status,
    });
  const tasting = special('Noite de degustação', 12, 'ACTIVE');
  seats(hall, 4, 6, 60, tasting.id);
  const evening = [{ initialTime: '20:00', endTime: '23:00', sectors: active.slice(0, 1) }];
  // A special date uses only the first row of its week, so the weekday written here has no effect
  // on the hours.
  rules.saveWeek({ settingsId: tasting.id }, [{ dayOfWeek: 'FRIDAY', hours: evening }]);
  special('Dia dos Namorados', 40, 'DRAFT');

  // One seat stays empty where possible: a table for four gets three people, one for two gets one.
  const book = (day: number, time: string, sector: number, size: number, status: ReservationStatus = 'APPROVED') =>
    add(world, storeId, day, time, Math.max(1, size - 1), status, { sectorId: sector, seats: size });
  for (const [index, time] of ['12:30', '13:00', '19:30', '20:00', '20:00', '20:30'].entries()) {
    const yesterday = book(-1, time, hall, index % 2 ? 4 : 2);
    // Indexes 0 and 3 stay unmarked, so of these six bookings four came and two have nothing
    // recorded.
    if (index % 3 > 0) yesterday.present = true;
    book(0, time, hall, index % 2 ? 4 : 2);
    book(1, time, hall, 4);
  }
  // One table of the veranda more than there are.
  for (let table = 0; table < 3; table++) book(0, '20:00', veranda, 4).overbooking = table === 2;
  book(2, '20:00', hall, 4, 'WAITING_APPROVAL');
  book(3, '21:00', hall, 2, 'WAITING_APPROVAL').description = 'Aniversário: pode haver bolo?';
  const unpaid = book(4, '20:00', veranda, 4, 'WAITING_PAYMENT');
  // `add` stores a fee of 0, so fee and deadline are set afterwards; without `payBy`, `expire`
  // would pass this one over.
  Object.assign(unpaid, { fee: 20, payBy: world.clock.now() + 30 * 60_000 });
  // One a day going back from today: 8 cancelled by the store, at indexes 0, 3 and so on up to 21,
  // and 15 by customers.
  for (let index = 0; index < 23; index++) {
    const status = index % 3 === 0 ? 'CANCELED_BY_STORE' : 'CANCELED_BY_CUSTOMER';
    book(-index, '20:30', hall, 4, status).noteReject = index % 2 ? 'Imprevisto' : undefined;
  }
  // The week before, for the statistics.
  for (let index = 0; index < 21; index++) {
    // Three bookings a day from 2 to 8 days ago; those of 2 days ago (indexes 0, 7 and 14) did not
    // come, the other 18 did.
    book(-2 - (index % 7), index % 2 ? '20:00' : '13:00', hall, index % 3 ? 4 : 2).present = index % 7 > 0;
  }
}

function add(
  world: World,
  storeId: number,
  inDays: number,
  time: string,
  people: number,
  status: ReservationStatus,
  table: { sectorId?: number; seats?: number } = {},
): ReturnType<Reservations['add']> {
  const reservations = world.use(Reservations);
  const customers = world.use(Customers).customers.all();
  // Steps of seven spread the bookings over the customers without chance: with 10 of them the
  // picks are 0, 7, 4, 1. With none, the remainder is NaN and nothing is found.
  const customer = customers[(reservations.of(storeId).length * 7) % customers.length];
  if (!customer) throw new Error('There are no customers');
  return reservations.add({
    storeId,
    customer,
    date: addDays(world.clock.today(), inDays),
    time,
    people,
    ...table,
    fee: 0,
    overbooking: false,
    description: '',
    status,
    createdBy: inDays % 2 ? 'STORE' : 'CUSTOMER',
  });
}
