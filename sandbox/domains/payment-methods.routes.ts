/*
 * Lets staff read a store's payment methods and its admins and managers replace them. Requests
 * arrive as two lists, online and local, which are joined for saving and split again by
 * PaymentMethods when read. Seeding accepts every known method for active stores.
 */
import { staff } from '../access.ts';
import type { Fields } from '../http/fields.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import type { Domain } from './domain.ts';
import { type PaymentMethod, online, local, PaymentMethods } from './payment-methods.ts';
import { Stores } from './stores.ts';

const received = (method: Fields): PaymentMethod => ({
  type: method.text('type'),
  accepted: method.flag('accepted'),
  brands: method.texts('brands'),
});

export const paymentMethods: Domain = {
  routes: [
    route('GET v1/protected/stores/{storeId}/paymentMethod', staff({ store: 'storeId' }), ({ world, input }) =>
      world.use(PaymentMethods).of(input.number('storeId')),
    ),
    route('PUT v1/protected/stores/{storeId}/paymentMethod', staff({ store: 'storeId' }, ADMIN, MANAGER), ({ world, input }) => {
      // The save replaces everything, so a method left out of both lists counts as not accepted
      // afterwards.
      const methods = [...input.records('online'), ...input.records('local')].map(received);
      world.use(PaymentMethods).save(input.number('storeId'), methods);
    }),
  ],

  seed(world) {
    const brands: Record<string, string[]> = {
      LOCAL_CREDIT_CARD: ['Visa', 'MasterCard', 'Elo'],
      LOCAL_DEBIT_CARD: ['Visa', 'MasterCard'],
      LOCAL_MEAL_TICKET: ['Alelo', 'VR', 'Vale da Vila'],
    };
    // Covers just the stores that exist when this runs; inactive ones keep no saved methods and so
    // read as accepting nothing.
    for (const store of world.use(Stores).stores.filter(({ status }) => status === 'ACTIVE')) {
      const methods = [...online, ...local].map((type) => ({ type, accepted: true, brands: brands[type] ?? [] }));
      world.use(PaymentMethods).save(store.id, methods);
    }
  },
};
