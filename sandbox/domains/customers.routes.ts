/*
 * Serves a store's customer list, a report on the customers it served with a CSV export, and the
 * editing of a customer. The list starts from customersOf, which takes orders, bookings and queue
 * entries whatever their status, while the report starts from customersServed, which leaves
 * cancelled ones out. Both filter through matches. The paged report and the export share report,
 * so they agree on rows and order, and the edit uses customersOf to decide whether the user may
 * change somebody.
 */
import { signedIn, staff } from '../access.ts';
import { csv, denied } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { pageOf } from '../http/paging.ts';
import { route } from '../http/router.ts';
import { Accounts, ADMIN, ATTENDANT, MANAGER } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import { customersServed, type ServedCustomer } from './customer-report.ts';
import { customerRecord, Customers, type Customer } from './customers.ts';
import type { Domain } from './domain.ts';
import { Orders } from './orders/orders.ts';
import { Queue } from './queue/queue.ts';
import { Reservations } from './reservations/reservations.ts';

const readers = staff({ store: 'storeId' }, ADMIN, MANAGER);

/** Those whom a store has served, or whom its staff entered. */
function customersOf(world: World, storeId: number): Set<Customer> {
  // The Set compares objects, so somebody who ordered, booked and queued appears once. The last
  // source brings in those whom the staff entered but who have no visit yet.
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

/**
 * NFD splits an accented letter into its base letter and a combining mark, and the marks are then
 * removed: "João" becomes "joao".
 */
const plain = (text: string): string => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

const matches =
  (typed: string) =>
  ({ name, email, phone }: Customer): boolean => {
    // An empty search matches everybody, because every name includes the empty string; the routes
    // rely on this when no search is sent.
    const search = plain(typed.trim());
    // Lets a phone be typed with punctuation: "(11) 9000-5012" becomes 1190005012. A search
    // without digits must skip the phone test, or the empty string would match every phone.
    const digits = search.replace(/\D/g, '');
    return plain(name).includes(search) || !!email?.includes(search) || (digits !== '' && phone.includes(digits));
  };

function report({ world, input }: Call): ServedCustomer[] {
  const isWanted = matches(input.maybeText('search') ?? '');
  // With orderBy left out, the lookup finds neither date and the name without accents becomes the
  // key.
  const key = ({ customer, firstDate, lastDate }: ServedCustomer): string =>
    ({ firstDate, lastDate })[input.maybeText('orderBy') ?? ''] ?? plain(customer.name);
  // Equal keys are ordered by customer id, which keeps the order, and so the pages, steady between
  // calls.
  const found = customersServed(world, input.number('storeId'))
    .filter(({ customer }) => isWanted(customer))
    .toSorted((a, b) => key(a).localeCompare(key(b)) || a.customer.id - b.customer.id);
  // Reversing the sorted list turns the tie-break round as well: equal keys then run from the
  // highest id down.
  return input.maybeText('orderType') === 'desc' ? found.toReversed() : found;
}

const moduleNames = { ORDER: 'Pedidos', BOOKING_TABLE: 'Reserva', QUEUE: 'Fila' };

export const customers: Domain = {
  routes: [
    route('GET v1/protected/stores/{storeId}/customers', staff({ store: 'storeId' }, ADMIN, MANAGER, ATTENDANT), (call) => {
      const found = [...customersOf(call.world, call.input.number('storeId'))]
        .filter(matches(call.input.maybeText('search') ?? ''))
        .toSorted((a, b) => a.name.localeCompare(b.name, 'pt'));
      const data = pageOf(call.input, found).map((customer) => ({
        ...customerRecord(customer),
        type: customer.enteredBy === undefined ? 'USER' : 'PRE_USER',
      }));
      // Counts everybody found, not just the rows of this page.
      return { data, totalRecords: found.length };
    }),
    route('GET v1/protected/report/stores/{storeId}/customers', readers, (call) => {
      const found = report(call);
      const data = pageOf(call.input, found).map((row) => ({ ...row, customer: customerRecord(row.customer) }));
      return { data, totalRecords: found.length };
    }),
    // whatever page is on screen, the file holds everybody found
    route('GET v1/protected/report/export/stores/{storeId}/customers', readers, (call) =>
      csv(
        ['Nome', 'Telefone', 'E-mail', 'Cliente desde', 'Último atendimento', 'Serviços consumidos'],
        report(call).map(({ customer, firstDate, lastDate, modules }) => [
          customer.name,
          customer.phone && `${customer.ddiPhone} ${customer.phone}`,
          customer.email,
          ...[firstDate, lastDate].map((day) => day.split('-').reverse().join('/')),
          modules.map((module) => moduleNames[module]).join(', '),
        ]),
      ),
    ),
    route('PUT v1/protected/userclient', signedIn, ({ world, input, user }) => {
      const customer = world.use(Customers).customers.get(input.number('id'));
      const stores = world.use(Accounts).memberships.filter(({ userId }) => userId === user.id);
      // One store is enough, provided the user is a member of it and it has this customer. The
      // test is by object, so the customer must be the very one from the table.
      if (!stores.some(({ storeId }) => storeId !== undefined && customersOf(world, storeId).has(customer))) throw denied();
      // The object is changed in place, so orders and bookings that hold it show the new values. A
      // field left out keeps its old value, except the name, which is read as required.
      Object.assign(customer, {
        name: input.text('name'),
        ddiPhone: input.maybeText('countryPhoneCode') ?? customer.ddiPhone,
        phone: input.maybeText('phone') ?? customer.phone,
        document: input.maybeText('cpf') ?? customer.document,
      });
    }),
  ],
};
