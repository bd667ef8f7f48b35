/*
 * Reads and saves a store's weekly hours and lets its staff open or close it by hand. The routes
 * leave the work to Hours, and the hooks below add the opening status to the store record and
 * report a store that has no hours.
 */
import { anyone, staff } from '../access.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { weekdays } from '../world/clock.ts';
import type { Domain } from './domain.ts';
import { Hours, dayHours } from './hours.ts';
import { Stores } from './stores.ts';

export const hours: Domain = {
  routes: [
    route('GET v1/public/businesshours', anyone, ({ world, input }) => ({
      businessHours: world
        .use(Hours)
        .week(input.number('establishmentId'))
        .map((day) => ({ ...day, dayOfWeek: weekdays[day.idDayOfWeek - 1] })),
    })),
    route('POST v1/protected/businesshours', staff({ store: 'establishmentId' }, ADMIN, MANAGER), ({ world, input }) => {
      // The week sent replaces the old one whole, so a day left out has no hours afterwards.
      // dayHours runs on all days before save, so one bad day leaves the old week as it was.
      world.use(Hours).save(input.number('establishmentId'), input.records('businessHours').map(dayHours));
    }),
    route('POST v1/protected/stores/open/{storeId}', staff({ store: 'storeId' }), ({ world, input }) => {
      world.use(Hours).override(input.number('storeId'), true);
    }),
    route('POST v1/protected/stores/close/{storeId}', staff({ store: 'storeId' }), ({ world, input }) => {
      world.use(Hours).override(input.number('storeId'), false);
    }),
  ],

  storeFields: (world, store) => world.use(Hours).status(store.id),
  pendencies: (world, store) => (world.use(Hours).week(store.id).length > 0 ? [] : ['BUSINESS_HOURS']),

  seed(world) {
    // Stores have to be seeded before this runs, as only those found ACTIVE now get hours.
    for (const store of world.use(Stores).stores.filter(({ status }) => status === 'ACTIVE')) {
      const week = [1, 2, 3, 4, 5, 6, 7].map((idDayOfWeek) => {
        // Fridays and Saturdays, days 6 and 7, end at 01:00 of the following day.
        const dinner = { from: '18:00', to: idDayOfWeek >= 6 ? '01:00' : '23:00' };
        // The main store never closes, so that a demonstration works at any hour.
        const schedules = store.id === 101 ? [{ from: '00:00', to: '00:00' }] : [{ from: '11:00', to: '15:00' }, dinner];
        return { idDayOfWeek, schedules };
      });
      world.use(Hours).save(store.id, week);
    }
  },
};
