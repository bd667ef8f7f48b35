import { anyone } from '../access.ts';
import { route } from '../http/router.ts';
import type { Domain } from './domain.ts';

export const reservations: Domain = {
  routes: [
    // As much as the side menu asks: whether the store takes reservations.
    route('GET v2/public/tablereservationconfig', anyone, ({ input }) =>
      input.number('storeId') === 101 && input.text('configType') === 'DEFAULT'
        ? { id: 1101, storeId: 101, configType: 'DEFAULT', status: 'ACTIVE' }
        : undefined,
    ),
  ],
};
