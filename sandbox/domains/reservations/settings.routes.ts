/*
 * Lets staff set up how a store takes reservations, and lets anyone read the settings, the
 * calendar and the hours of a day. Sent values are checked and handed to `ReservationRules`, which
 * holds all that is saved here: settings, weeks of hours, sectors, tables and days opened or
 * blocked. The general setup and the special dates share the same helpers; a settings id marks
 * what belongs to a special date. Saves of sectors and tables check every row before writing the
 * first.
 */
import { anyone, staff, type Access } from '../../access.ts';
import { created, malformed, refused } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { route, type Route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../../world/accounts.ts';
import { daysBetween, isDay } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { calendar } from './calendar.ts';
import { slotsOn } from './capacity.ts';
import { Reservations } from './reservations.ts';
import { ReservationRules, type DayRows, type HoursOwner, type HoursRow, type Settings } from './rules.ts';

const editors: Access = staff({ store: 'storeId' }, ADMIN, MANAGER, ATTENDANT);

const settingsNamed = ({ world, input }: Call, field: string): Settings =>
  world.use(ReservationRules).settings.get(input.number(field));
/**
 * The call names only the settings, so the store to check is read from them; `field` is "id" or
 * "configId", depending on the route.
 */
const settingsStaff = (field: string): Access =>
  staff({ store: (call) => settingsNamed(call, field).storeId }, ADMIN, MANAGER, ATTENDANT);

function oneOf<T extends string>(input: Fields, field: string, ...known: T[]): T {
  const value = known.find((code) => code === input.text(field));
  if (!value) throw malformed(`Campo inválido: ${field}`);
  return value;
}

function settingsSent(input: Fields): Omit<Settings, 'id'> {
  const configType = oneOf(input, 'configType', 'DEFAULT', 'SPECIAL_DATE');
  const specialDate = input.maybeText('specialDate')?.slice(0, 10);
  if (configType === 'SPECIAL_DATE' && !isDay(specialDate ?? '')) throw malformed('Campo inválido: specialDate');
  // A sent id must not get in, as `Object.assign` on saved settings would overwrite theirs.
  const { id: _, ...values } = input.values;
  // The raw values come first, so each checked field below replaces its raw form. A missing or
  // empty status becomes DRAFT, on an update as well.
  return {
    // The rules for customers are kept as they came: the customers' app applies them.
    ...values,
    storeId: input.number('storeId'),
    configType,
    specialDate,
    reservationType: oneOf(input, 'reservationType', 'PEOPLE', 'TABLE'),
    periodType: oneOf(input, 'periodType', 'PERIOD', 'HOUR'),
    periodInterval: input.maybeNumber('periodInterval'),
    feeType: oneOf(input, 'feeType', 'TRANSACTION', 'PEOPLE'),
    status: input.has('status') && input.maybeText('status') ? oneOf(input, 'status', 'DRAFT', 'ACTIVE') : 'DRAFT',
    automaticallyApprove: input.flag('automaticallyApprove'),
    approvalLimit: input.maybeNumber('approvalLimit') ?? 0,
    paymentRequired: input.flag('paymentRequired'),
  };
}

function daySent(day: Fields): Omit<DayRows, 'id'> {
  // Accepts 00:00 to 23:59 with two digits each: "09:30" passes, "9:30" and "24:00" do not.
  // `endTime` may also be missing or empty.
  const time = /^([01]\d|2[0-3]):[0-5]\d$/;
  const hours = day.records('hours');
  for (const hour of hours) {
    const end = hour.maybeText('endTime');
    if (!time.test(hour.text('initialTime')) || (end && !time.test(end))) throw malformed('Horário inválido.');
  }
  return { dayOfWeek: day.text('dayOfWeek'), hours: hours.map(({ values }) => values as unknown as HoursRow) };
}

/** The two calls for a week of hours; `days` finds them in what was sent. */
function weekRoutes(path: string, access: Access, owner: (call: Call) => HoursOwner, days: (call: Call) => Fields[]): Route[] {
  // `ReservationRules` keys weeks by the JSON of the owner, so `storeId` must come before `by` and
  // be a number, as in `rowsOn`; any other form would read and write a different entry.
  return [
    route(`GET ${path}`, access, (call) => call.world.use(ReservationRules).week(owner(call))),
    route(`POST ${path}`, access, (call) => {
      call.world.use(ReservationRules).saveWeek(owner(call), days(call).map(daySent));
    }),
  ];
}

/** The sectors as they are after the save: those sent with `status` false are gone. */
function saveSectors({ world, input, items }: Call): object[] {
  const storeId = input.number('storeId');
  const rules = world.use(ReservationRules);
  // A function, since it is read again after the save. It sees this store only, so the id of
  // another store's sector counts as unknown.
  const mine = (): ReturnType<typeof rules.sectors.all> => rules.sectors.filter((sector) => sector.storeId === storeId);
  const sent = items.map((item) => ({
    known: mine().find(({ id }) => id === item.maybeNumber('id')),
    name: item.text('name').trim(),
    status: item.values['status'] !== false,
  }));
  // Only checks, so that a refusal halfway changes nothing. Tables in use block the removal of
  // their sector, those of special dates too. Names are compared without case among the rows sent;
  // a row finds itself, so only more than one is a clash, as with "Salão" and "salão".
  for (const { known, name, status } of sent) {
    const used = rules.seats.filter((row) => row.status && row.sectorId === known?.id);
    if (!status && used.length > 0) throw refused('SECTOR.SECTOR_IS_BEEN_USED', name);
    const same = sent.filter((other) => other.status && other.name.toLowerCase() === name.toLowerCase());
    if (status && same.length > 1) throw refused('SECTOR.ALREADY_EXISTS', name);
  }
  for (const { known, ...sector } of sent) {
    // Removed sectors stay stored with `status` false, so older reservations still find their
    // name. A new row sent as removed is dropped.
    if (known) Object.assign(known, sector);
    else if (sector.status) rules.sectors.add({ storeId, ...sector });
  }
  return mine().filter(({ status }) => status);
}

function saveSeats({ world, items }: Call, storeId: number, settingsId?: number): void {
  const rules = world.use(ReservationRules);
  // Rows are matched by id, store and settings together, so general tables cannot be overwritten
  // through a special date, nor the reverse. A missing `status` counts as true.
  const sent = items.map((item) => ({
    known: rules.seats.find(
      (row) => row.id === item.maybeNumber('id') && row.storeId === storeId && row.settingsId === settingsId,
    ),
    sectorId: item.number('sectorId'),
    tableQuantity: item.number('tableQuantity'),
    seatQuantity: item.number('seatQuantity'),
    reservationFee: item.maybeNumber('reservationFee') ?? 0,
    status: item.values['status'] !== false,
  }));
  const seen = new Set<string>();
  // Rows being switched off skip these checks. Of the rest, a sector may have each size once: two
  // rows "1151 4" are refused, whereas "1151 4" and "1151 8" pass.
  for (const { sectorId, seatQuantity } of sent.filter(({ status }) => status)) {
    if (rules.sectors.get(sectorId).storeId !== storeId) throw malformed('Campo inválido: sectorId');
    const key = `${sectorId} ${seatQuantity}`;
    if (seen.has(key)) throw refused('TABLE_SEAT_CONFIG.DUPLICATE_TABLE_SEAT', sectorId);
    seen.add(key);
  }
  // `known` is split off so that it is not saved inside the row. Saved rows that were not sent
  // stay as they are.
  for (const { known, ...row } of sent) {
    if (known) Object.assign(known, row);
    else if (row.status) rules.seats.add({ storeId, settingsId, ...row });
  }
}

/**
 * The narrow parameter lets the general tables be asked for without settings at hand: `seatsOf`
 * ignores the id for DEFAULT, so the route can pass 0.
 */
const seatRecords = (world: World, settings: Parameters<ReservationRules['seatsOf']>[0]): object[] => {
  const rules = world.use(ReservationRules);
  return rules.seatsOf(settings).map((row) => ({ ...row, sectorName: rules.sectors.maybe(row.sectorId)?.name }));
};

const seatsPath = 'v1/protected/stores/{storeId}/tableseatconf';
const specialPath = 'v1/protected/tablereservationconfig/{configId}';

export const reservationSettingsRoutes: Route[] = [
  route('GET v2/public/tablereservationconfig', anyone, ({ world, input }) => {
    const rules = world.use(ReservationRules);
    const storeId = input.number('storeId');
    if (input.text('configType') === 'DEFAULT') return rules.general(storeId);
    return rules.specialDates(storeId).find(({ specialDate }) => specialDate === input.text('date'));
  }),
  route('GET v2/protected/tablereservationconfig/{id}', settingsStaff('id'), (call) => settingsNamed(call, 'id')),
  route('POST v2/protected/tablereservationconfig', editors, ({ world, input }) => {
    const rules = world.use(ReservationRules);
    const sent = settingsSent(input);
    rules.refuseTwin(sent);
    // A store keeps one general set: a second POST overwrites it and answers with the same id.
    // Special dates are added, after `refuseTwin` has ruled out the same day.
    const known = sent.configType === 'DEFAULT' ? rules.general(sent.storeId) : undefined;
    const { id } = known ? Object.assign(known, sent) : rules.settings.add(sent);
    return created('v2/protected/tablereservationconfig', id);
  }),
  route('PUT v2/protected/tablereservationconfig/{id}', settingsStaff('id'), (call) => {
    const known = settingsNamed(call, 'id');
    const { storeId, configType } = known;
    // Store and kind come last, so what was sent cannot move the settings to another store or
    // change their kind. The id goes to `refuseTwin` so that the set does not clash with itself.
    const sent = { ...settingsSent(call.input), storeId, configType };
    call.world.use(ReservationRules).refuseTwin({ ...sent, id: known.id });
    return Object.assign(known, sent);
  }),
  route('PUT v1/protected/tablereservationconfig/updatestatus', settingsStaff('id'), (call) => {
    settingsNamed(call, 'id').status = oneOf(call.input, 'status', 'DRAFT', 'ACTIVE');
  }),
  route(`DELETE ${specialPath}`, settingsStaff('configId'), (call) => {
    call.world.use(ReservationRules).remove(settingsNamed(call, 'configId'));
  }),
  route('GET v1/protected/tablereservationconfig/special-dates', editors, ({ world, input }) =>
    world.use(ReservationRules).specialDates(input.number('storeId')),
  ),

  ...weekRoutes(
    'v1/protected/tablereservationhours',
    editors,
    ({ input }) => ({ storeId: input.number('storeId'), by: 'PEOPLE' }),
    ({ input }) => input.records('daysList'),
  ),
  ...weekRoutes(
    'v1/protected/tablereservationhours/sectors/stores/{storeId}',
    editors,
    ({ input }) => ({ storeId: input.number('storeId'), by: 'TABLE' }),
    ({ items }) => items,
  ),
  ...weekRoutes(
    `${specialPath}/hours-availability`,
    settingsStaff('configId'),
    ({ input }) => ({ settingsId: input.number('configId') }),
    ({ items }) => items,
  ),

  route('GET v1/protected/stores/{storeId}/sectors', editors, ({ world, input }) =>
    world.use(ReservationRules).sectors.filter(({ storeId, status }) => storeId === input.number('storeId') && status),
  ),
  route('POST v1/protected/stores/{storeId}/sectors', editors, saveSectors),
  route(`GET ${seatsPath}`, editors, ({ world, input }) =>
    seatRecords(world, { id: 0, storeId: input.number('storeId'), configType: 'DEFAULT' }),
  ),
  route(`POST ${seatsPath}`, editors, (call) => saveSeats(call, call.input.number('storeId'))),
  route(`GET ${specialPath}/seat-config`, settingsStaff('configId'), (call) =>
    seatRecords(call.world, settingsNamed(call, 'configId')),
  ),
  route(`POST ${specialPath}/seat-config`, settingsStaff('configId'), (call) => {
    const { id, storeId } = settingsNamed(call, 'configId');
    saveSeats(call, storeId, id);
  }),

  route('GET v1/public/tablereservation/availability', anyone, ({ world, input }) =>
    calendar(world, input.number('storeId'), input.text('startDate'), input.text('endDate')),
  ),
  route(
    'PUT v1/protected/tablereservation/availability',
    staff({ store: ({ input }) => input.record('store').number('id') }, ADMIN, MANAGER, ATTENDANT),
    ({ world, input }) => {
      // Read before the loop, so an unknown status leaves every day untouched.
      const status = oneOf(input, 'status', 'AVAILABLE', 'BLOCKED');
      for (const day of daysBetween(input.text('startDate'), input.text('endDate'))) {
        world.use(ReservationRules).days.set(`${input.record('store').number('id')} ${day}`, status);
      }
    },
  ),
  route('GET v1/public/tablereservation/hoursavailability', anyone, ({ world, input }) => {
    const [storeId, date] = [input.number('storeId'), input.text('date')];
    // The reservations that hold places are passed along, so the slots are worked out as
    // `checkPlaces` does it for a new booking.
    return slotsOn(world.use(ReservationRules), storeId, date, world.use(Reservations).holding(storeId, date));
  }),
];
