/*
 * Serves the waiting line to three parties: the staff who run it, the public panel that shows it,
 * and customers whose actions arrive as events. Staff requests first pass an access check that
 * works out the store, either from the request or from the entry itself. Then they act on the
 * shared Queue, which decides whether a change is allowed. Entries leave through one reshaping
 * step, and where the customer should hear about the change, the wallet notification is merged
 * into the same answer.
 */
import { anyone, staff, type Access } from '../../access.ts';
import { malformed, refused } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../../world/accounts.ts';
import { iso } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { customerField, Customers } from '../customers.ts';
import type { Domain } from '../domain.ts';
import { Stores } from '../stores.ts';
import { Wallets } from '../wallets.ts';
import { isWaiting, Queue, statusOf, type NewEntry, type QueueEntry, type QueueStatus } from './queue.ts';
import { seedQueue } from './seed.ts';

const roles = [ADMIN, MANAGER, ATTENDANT] as const;
const hosts: Access = staff({ store: 'entityId' }, ...roles);
/**
 * Requests that name only an entry take the store from the entry itself, so an unknown uuid is
 * already refused during the access check.
 */
const entryHosts: Access = staff({ store: ({ world, input }) => world.use(Queue).get(input.text('uuid')).storeId }, ...roles);

/** When an entry was called or ended; 0 while it waits. */
const leftAt = (entry: QueueEntry): number => (statusOf(entry) === 'IN_QUEUE' ? 0 : (entry.events.at(-1)?.at ?? 0));

/**
 * The fields taken out here are renamed or reformatted below, and the rest pass through unchanged.
 * A field newly added to QueueEntry therefore shows up in the answers unless it is taken out here
 * too.
 */
const record = (entry: QueueEntry): Record<string, unknown> => {
  const { storeId, joinedAt, customer, people, events, ...fields } = entry;
  return {
    ...fields,
    store: { id: storeId },
    status: statusOf(entry),
    dateTime: iso(joinedAt),
    quota: people,
    ...customerField(customer),
    events: events.map(({ status, at }) => ({ status, eventTime: iso(at) })),
  };
};

const notified = (world: World, entry: QueueEntry): object => ({
  ...record(entry),
  ...world.use(Wallets).notify(entry.storeId, entry.customer),
});

/** What the staff may say of an entry; its status changes by actions alone. */
function detailsSent(world: World, input: Fields, storeId: number): NewEntry {
  // A missing quota counts as 0 and is refused like any other number below 1.
  const people = input.maybeNumber('quota') ?? 0;
  if (people < 1) throw refused('QUEUE.QUEUE_QUOTA_REQUIRED');
  return {
    storeId,
    customer: world.use(Customers).sentBy(input, storeId),
    people,
    priority: input.flag('priority'),
    observation: input.maybeText('observation'),
    customerNotes: input.maybeText('customerNotes'),
  };
}

function list({ world, input }: Call): object[] {
  const statuses = input.texts('status');
  const found = world
    .use(Queue)
    .of(input.number('entityId'))
    .filter((entry) => statuses.includes(statusOf(entry)));
  // Without DESC the list keeps the joining order. With it, the entry whose latest event is newest
  // comes first. Sorting in place leaves the queue untouched, because of() returns a fresh array.
  if (input.maybeText('sort') === 'DESC') {
    found.sort((a, b) => (b.events.at(-1)?.at ?? 0) - (a.events.at(-1)?.at ?? 0));
  }
  return pageOf(input, found).map(record);
}

/**
 * Each key becomes the last part of a PATCH path below. CANCELED_BY_CUSTOMER is absent because it
 * comes in through the customer event.
 */
const actions: Record<string, QueueStatus> = {
  notify: 'NOTIFIED',
  confirm: 'CONFIRMED',
  noshow: 'NO_SHOW',
  cancel: 'CANCELED_BY_STORE',
};

function saveSettings({ world, input }: Call): object {
  // The id follows from the store, so saving again keeps it: store 101 gets 1800 + 101 = 1901, the
  // id the seed uses too.
  const settings = { ...input.values, id: 1800 + input.number('entityId') };
  world.use(Queue).settings.set(input.number('entityId'), settings);
  return settings;
}

export const queue: Domain = {
  routes: [
    route('GET v1/protected/queue', hosts, list),
    route('POST v1/protected/queue', staff({ store: ({ input }) => input.record('store').number('id') }, ...roles), (call) => {
      // The access check reads the same field, so the entry joins the store that was checked.
      const storeId = call.input.record('store').number('id');
      return notified(call.world, call.world.use(Queue).join(detailsSent(call.world, call.input, storeId)));
    }),
    route('PUT v1/protected/queue/{uuid}', entryHosts, ({ world, input }) => {
      const entry = world.use(Queue).get(input.text('uuid'));
      // Object.assign changes the stored entry in place. Its uuid, number, joining time and events
      // survive because detailsSent returns none of them, and passing the entry's own storeId
      // keeps it in its store.
      return record(Object.assign(entry, detailsSent(world, input, entry.storeId)));
    }),
    ...Object.entries(actions).map(([action, status]) =>
      route(`PATCH v1/protected/queue/{uuid}/${action}`, entryHosts, ({ world, input }) => {
        const entry = world.use(Queue).get(input.text('uuid'));
        // The move must stand first, since it does the work for all four actions. It returns false
        // when the entry already had the status, so a second notify answers with the plain record
        // and sends no further message.
        const tells = world.use(Queue).move(entry, status) && (status === 'NOTIFIED' || status === 'CANCELED_BY_STORE');
        return tells ? notified(world, entry) : record(entry);
      }),
    ),
    route('PATCH v1/protected/queue/{uuid}/rollbackStatus', entryHosts, ({ world, input }) => {
      const entry = world.use(Queue).get(input.text('uuid'));
      world.use(Queue).rollback(entry);
      return record(entry);
    }),
    route('GET v1/protected/queue/next', hosts, ({ world, input }) => {
      const next = world.use(Queue).callNext(input.number('entityId'));
      // With nobody left in IN_QUEUE, next is undefined and is returned as it is, with no
      // notification.
      return next && notified(world, next);
    }),

    route('GET v1/public/queue-config', anyone, ({ world, input }) => world.use(Queue).settings.get(input.number('entityId'))),
    route('POST v1/protected/queue-config', hosts, saveSettings),
    route('PUT v1/protected/queue-config', hosts, saveSettings),

    // Read by anybody who passes the panel: numbers and names, no way to reach a person. Who was just called comes first.
    route('GET v1/public/display/{storeUuid}/{type}', anyone, ({ world, input }) => {
      const store = world.use(Stores).stores.find(({ storeUuid }) => storeUuid === input.text('storeUuid'));
      if (!store || input.text('type') !== 'QUEUE') return [];
      // Three hours in milliseconds. Entries that have ended stay on the panel for that long after
      // their last event, while waiting ones show regardless of age. Those still in IN_QUEUE sort
      // as 0 and so come last, in joining order because the sort is stable.
      const since = world.clock.now() - 3 * 3_600_000;
      return world
        .use(Queue)
        .of(store.id)
        .filter((entry) => isWaiting(entry) || (entry.events.at(-1)?.at ?? 0) > since)
        .toSorted((a, b) => leftAt(b) - leftAt(a))
        .map((entry) => ({ password: entry.queueNumber, name: entry.customer.name, status: statusOf(entry) }));
    }),
  ],

  commands: {
    RESET_QUEUE_NUMBER(world, owner) {
      // An owner that is not a store is ignored.
      if ('store' in owner) world.use(Queue).restartNumbers(owner.store);
    },
  },

  events: {
    /** What customers do: `join { storeId?, people?, customerId?, customerNotes?, priority? }` without an id, or `cancel`. */
    queue(world, id, event, details) {
      const entries = world.use(Queue);
      // Here the id is the entry's uuid, and get() refuses an unknown one.
      if (event === 'cancel') return void entries.move(entries.get(id), 'CANCELED_BY_CUSTOMER');
      if (event !== 'join') throw malformed(`Evento desconhecido: ${event}`);
      const storeId = details.maybeNumber('storeId') ?? 101;
      // A store without saved settings is refused just like one whose queue is not active.
      if (entries.settings.get(storeId)?.['status'] !== 'ACTIVE') throw refused('Esta fila não recebe clientes pelo aplicativo.');
      // Holds the customer objects themselves, so the lookup below compares by identity, as join()
      // does.
      const waiting = new Set(
        entries
          .of(storeId)
          .filter(isWaiting)
          .map(({ customer }) => customer),
      );
      const { customers } = world.use(Customers);
      const customerId = details.maybeNumber('customerId');
      // Without a customerId the first customer who is not waiting is taken. A customer named by
      // id skips that test here, and join() refuses them if they are still waiting.
      const customer = customerId === undefined ? customers.find((each) => !waiting.has(each)) : customers.get(customerId);
      if (!customer) throw refused('Todos os clientes já estão na fila.');
      const { uuid, queueNumber } = entries.join({
        storeId,
        customer,
        people: details.maybeNumber('people') ?? 2,
        priority: details.flag('priority'),
        customerNotes: details.maybeText('customerNotes'),
      });
      return { uuid, queueNumber };
    },
  },

  seed: seedQueue,
};
