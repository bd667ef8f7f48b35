/*
 * Lets staff set up how and when customers may order ahead, and tells anyone which days are open
 * for it. Settings belong to a store and a kind of order, the weekly hours to a store, and single
 * days can be opened or blocked on top of them; all three live in Scheduling. Input is checked in
 * full before anything is stored, so a refused request leaves the old state. The availability
 * answer brings these together with the store's opening hours and its orders. The seed fills in
 * the same state for one store.
 */
import { anyone, staff } from '../../access.ts';
import { created, malformed } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER, type Authority } from '../../world/accounts.ts';
import { daysBetween, weekday } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import type { Domain } from '../domain.ts';
import { Hours } from '../hours.ts';
import { Stores } from '../stores.ts';
import { Orders } from './orders.ts';
import { kinds, type Settings, Scheduling } from './scheduling.ts';

const editors: Authority[] = [ADMIN, MANAGER, ATTENDANT];

/**
 * Serves both creating and changing, so a change too has to send every field. The id stays out of
 * the result, which lets it be assigned over stored settings without touching theirs.
 */
function settingsSent(input: Fields): Omit<Settings, 'id'> {
  const type = kinds.find((kind) => kind === input.text('type'));
  const advancePeriod = input.text('advancePeriod');
  if (!type || !['DAYS', 'WEEKS', 'MONTHS'].includes(advancePeriod)) throw malformed('Configuração inválida.');
  return {
    storeId: input.number('storeId'),
    type,
    status: statusSent(input),
    timeInAdvance: input.number('timeInAdvance'),
    advancePeriod,
    minimumAdvanceTime: input.number('minimumAdvanceTime'),
    timeToStartOrder: input.number('timeToStartOrder'),
    delayToDelivery: input.number('delayToDelivery'),
  };
}

function statusSent(input: Fields): Settings['status'] {
  const status = input.text('status');
  if (status !== 'DRAFT' && status !== 'ACTIVE') throw malformed('Campo inválido: status');
  return status;
}

/**
 * Takes times from 00:00 to 23:59 with two digits for the hour: 09:30 passes, 9:30 and 24:00 do
 * not. An empty hourList passes as well. The other fields of an hour are kept as they were sent.
 */
function daySent(day: Fields): { idDayOfWeek: number; hourList: object[] } {
  const hourList = day.records('hourList');
  const valid = hourList.every((hour) => /^([01]\d|2[0-3]):[0-5]\d$/.test(hour.text('initialTime')));
  const idDayOfWeek = day.number('idDayOfWeek');
  if (!valid || idDayOfWeek < 1 || idDayOfWeek > 7) throw malformed('Horário inválido.');
  return { idDayOfWeek, hourList: hourList.map(({ values }) => values) };
}

function availability({ world, input }: Call): object[] {
  const storeId = input.number('storeId');
  const scheduling = world.use(Scheduling);
  const offered = scheduling.weeks.get(storeId)?.daysList ?? [];
  const opened = world.use(Hours).week(storeId);
  // Dates with at least one order that is not canceled. Orders without a reservation add
  // undefined, which matches no day.
  const taken = new Set(
    world
      .use(Orders)
      .of({ store: storeId })
      .filter(({ status }) => !status.startsWith('CANCELED'))
      .map(({ purchase }) => purchase.reservation?.date),
  );
  // The order of the checks matters. A weekday without an entry in the reservation week is
  // NOT_AVAILABLE, even if the day was opened by hand. After that a choice made by hand wins, and
  // only without one do the opening hours decide between AVAILABLE and BLOCKED.
  const statusOf = (day: string): string => {
    const onThisWeekday = ({ idDayOfWeek }: { idDayOfWeek: number }): boolean => idDayOfWeek === weekday(day);
    if (!offered.some(onThisWeekday)) return 'NOT_AVAILABLE';
    return scheduling.days.get(`${storeId} ${day}`) ?? (opened.some(onThisWeekday) ? 'AVAILABLE' : 'BLOCKED');
  };
  return daysBetween(input.text('startDate'), input.text('endDate')).map((day) => ({
    reservationDate: day,
    status: statusOf(day),
    hasReservations: taken.has(day),
  }));
}

/**
 * Requests that name settings by id are checked against the store these are saved under, not
 * against a storeId in the input.
 */
const storeOfSettings = ({ world, input }: Call): number => world.use(Scheduling).settings.get(input.number('id')).storeId;

export const scheduling: Domain = {
  routes: [
    route('GET v1/public/orderreservationconfig', anyone, ({ world, input }) =>
      world.use(Scheduling).of(input.number('storeId'), input.text('type')),
    ),
    route('POST v1/protected/orderreservationconfig', staff({ store: 'storeId' }, ...editors), ({ world, input }) => {
      const sent = settingsSent(input);
      // One entry for each store and kind: sending the same pair again overwrites the known entry
      // and answers with its old id.
      const known = world.use(Scheduling).of(sent.storeId, sent.type);
      const { id } = known ? Object.assign(known, sent) : world.use(Scheduling).settings.add(sent);
      return created('v1/protected/orderreservationconfig', id);
    }),
    route('PUT v1/protected/orderreservationconfig', staff({ store: storeOfSettings }, ...editors), ({ world, input }) => {
      const known = world.use(Scheduling).settings.get(input.number('id'));
      // Store and kind are dropped, so a change cannot move settings to another store, for which
      // access was not checked, or make a second entry for the same pair.
      const { storeId: _, type: __, ...changes } = settingsSent(input);
      Object.assign(known, changes);
    }),
    route('PUT v1/protected/orderreservationconfig/updatestatus', staff({ store: storeOfSettings }, ...editors), (call) => {
      call.world.use(Scheduling).settings.get(call.input.number('id')).status = statusSent(call.input);
    }),

    route('GET v1/protected/orderreservationhours', staff({ store: 'storeId' }), ({ world, input }) => {
      const storeId = input.number('storeId');
      // A store that has saved no week yet gets undefined.
      const week = world.use(Scheduling).weeks.get(storeId);
      return week && { storeId, ...week };
    }),
    route('POST v1/protected/orderreservationhours', staff({ store: 'storeId' }, ...editors), ({ world, input }) => {
      // All days are read before saving, so one invalid day leaves the old week whole.
      const days = input.records('daysList').map(daySent);
      world.use(Scheduling).saveWeek(input.number('storeId'), input.flag('limitOrdersByDay'), days);
    }),

    route('GET v1/public/orderreservation/availability', anyone, availability),
    route(
      'PUT v1/protected/orderreservation/availability',
      staff({ store: ({ input }) => input.record('store').number('id') }, ...editors),
      ({ world, input }) => {
        const status = input.text('status');
        if (status !== 'AVAILABLE' && status !== 'BLOCKED') throw malformed('Campo inválido: status');
        for (const day of daysBetween(input.text('startDate'), input.text('endDate'))) {
          // The key must be built just as availability builds it, store id, space, day, or the
          // choice would not be found.
          world.use(Scheduling).days.set(`${input.record('store').number('id')} ${day}`, status);
        }
      },
    ),
  ],

  seed(world: World) {
    const scheduling = world.use(Scheduling);
    // Nothing is seeded for the store unless it is ACTIVE.
    if (world.use(Stores).stores.get(101).status !== 'ACTIVE') return;
    for (const type of kinds) {
      scheduling.settings.add({
        storeId: 101,
        type,
        status: 'ACTIVE',
        timeInAdvance: 2,
        advancePeriod: 'WEEKS',
        minimumAdvanceTime: 120,
        timeToStartOrder: 60,
        delayToDelivery: 30,
      });
    }
    const hourList = ['12:00', '12:30', '13:00', '19:00', '19:30', '20:00', '20:30'].map((initialTime) => ({
      initialTime,
      quantity: 6,
      delivery: true,
      takeaway: true,
    }));
    // Weekday 2 is left out, so availability answers NOT_AVAILABLE for it. The six days share one
    // hourList array; changing it for one would change it for all.
    const days = [1, 3, 4, 5, 6, 7].map((idDayOfWeek) => ({ idDayOfWeek, hourList }));
    scheduling.saveWeek(101, true, days);
  },
};
