/*
 * Lists, adds and deletes the cards kept under a customer id at the payment gateway. The calls
 * name that id rather than a store, so ofCustomer finds the store that carries it and the staff
 * check is made against that store. The handlers then pass the same id to Cards, and a token sent
 * with a new card goes through readToken before anything is stored.
 */
import { staff } from '../access.ts';
import { refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { Cards, readToken } from './cards.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';

/** The staff of the store whose customer record at the gateway the call names. */
const ofCustomer = (field: string) =>
  staff({
    store: ({ world, input }: Call) => {
      const store = world.use(Stores).stores.find(({ paymentCustomerId }) => paymentCustomerId === input.text(field));
      // Without a matching store there is nobody's staff to check against, so the call is refused
      // instead of yielding an empty list.
      if (!store) throw refused('Cliente de pagamento não encontrado.');
      return store.id;
    },
  });

export const cards: Domain = {
  routes: [
    route('GET v1/protected/payment/{iuguCustomerId}', ofCustomer('iuguCustomerId'), ({ world, input }) =>
      world
        .use(Cards)
        .of(input.text('iuguCustomerId'))
        .map(({ id, details }) => ({ id, description: 'Cartão de crédito', data: details })),
    ),
    route('POST v1/protected/payment', ofCustomer('customerId'), ({ world, input }) => {
      const { id, details } = world.use(Cards).add(input.text('customerId'), readToken(input.text('token')));
      return { id, extra_info: details };
    }),
    route('POST v1/protected/payment/delete/{iuguCustomerId}/{cardId}', ofCustomer('iuguCustomerId'), ({ world, input }) =>
      world.use(Cards).remove(input.text('iuguCustomerId'), input.text('cardId')),
    ),
  ],
  seed(world) {
    if (world.scenario === 'empty') return;
    const store = world.use(Stores).stores.get(101);
    // ofCustomer finds a store by this field alone, so the seeded card can be reached only once it
    // is set.
    store.paymentCustomerId = 'A1B2C3D4E5F60718293A4B5C6D7E8F90';
    world.use(Cards).add(store.paymentCustomerId, {
      brand: 'Visa',
      display_number: 'XXXX-XXXX-XXXX-1111',
      holder_name: 'ALICE MOREIRA',
      month: 11,
      year: Number(world.clock.today().slice(0, 4)) + 3,
    });
  },
};
