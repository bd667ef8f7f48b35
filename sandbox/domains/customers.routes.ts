import { signedIn, staff } from '../access.ts';
import { denied } from '../http/answers.ts';
import { route } from '../http/router.ts';
import { Accounts, ADMIN, ATTENDANT, MANAGER } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import { customerRecord, Customers, type Customer } from './customers.ts';
import type { Domain } from './domain.ts';
import { Orders } from './orders/orders.ts';
import { Queue } from './queue/queue.ts';
import { Reservations } from './reservations/reservations.ts';

/** Those whom a store has served, or whom its staff entered. */
function customersOf(world: World, storeId: number): Set<Customer> {
  return new Set([
    ...world
      .use(Orders)
      .of({ store: storeId })
      .map(({ purchase }) => purchase.customer),
    ...world
      .use(Reservations)
      .of(storeId)
      .map(({ customer }) => customer),
    ...world
      .use(Queue)
      .of(storeId)
      .map(({ customer }) => customer),
    ...world.use(Customers).customers.filter(({ enteredBy }) => enteredBy === storeId),
  ]);
}

const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

export const customers: Domain = {
  routes: [
    route('GET v1/protected/stores/{storeId}/customers', staff({ store: 'storeId' }, ADMIN, MANAGER, ATTENDANT), (call) => {
      const search = plain(call.input.maybeText('search') ?? '');
      const digits = search.replace(/\D/g, '');
      const found = [...customersOf(call.world, call.input.number('storeId'))]
        .filter(
          ({ name, email, phone }) =>
            plain(name).includes(search) || email?.includes(search) || (digits !== '' && phone.includes(digits)),
        )
        .toSorted((a, b) => a.name.localeCompare(b.name, 'pt'));
      const size = call.input.maybeNumber('size') ?? 20;
      const first = ((call.input.maybeNumber('page') ?? 1) - 1) * size;
      const data = found.slice(first, first + size).map((customer) => ({
        ...customerRecord(customer),
        type: customer.enteredBy === undefined ? 'USER' : 'PRE_USER',
      }));
      return { data, totalRecords: found.length };
    }),
    route('PUT v1/protected/userclient', signedIn, ({ world, input, user }) => {
      const customer = world.use(Customers).customers.get(input.number('id'));
      const stores = world.use(Accounts).memberships.filter(({ userId }) => userId === user.id);
      if (!stores.some(({ storeId }) => storeId !== undefined && customersOf(world, storeId).has(customer))) throw denied();
      Object.assign(customer, {
        name: input.text('name'),
        ddiPhone: input.maybeText('countryPhoneCode') ?? customer.ddiPhone,
        phone: input.maybeText('phone') ?? customer.phone,
        document: input.maybeText('cpf') ?? customer.document,
      });
    }),
  ],
};
