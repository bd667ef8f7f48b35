/*
 * Lists, adds, changes and removes a store's tables, the last three in batches, and seeds tables
 * for the active stores. New tables name their store, so access is checked against the items sent.
 * Changes and removals name only table ids, so `tableStaff` first finds the stores behind them.
 */
import { requireStaff, signedIn, staff, type Access } from '../access.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';
import { StoreTables } from './tables.ts';

/** Staff of the stores whose tables are named; one already gone is nobody's, so that a repeated removal passes. */
const tableStaff =
  (ids: (call: Call) => number[]): Access =>
  (call) => {
    // When no id belongs to an existing table, the loop below checks nothing and this is the only
    // demand left.
    signedIn(call);
    const { tables } = call.world.use(StoreTables);
    // A missing table yields an empty list, which `flatMap` drops; the set then asks only once per
    // store.
    const stores = new Set(ids(call).flatMap((id) => tables.maybe(id)?.establishmentId ?? []));
    // The caller must pass for every store involved, so one table from elsewhere refuses the whole
    // batch.
    for (const store of stores) requireStaff(call, { store }, ADMIN, MANAGER);
  };
const idsSent = ({ input }: Call): number[] => input.texts('ids').map(Number);

export const tables: Domain = {
  routes: [
    route('GET v1/protected/tables', staff({ store: 'establishmentId' }), ({ world, input }) =>
      world.use(StoreTables).of(input.number('establishmentId')),
    ),
    route(
      'POST v1/protected/tables',
      staff({ store: ({ items }) => [...new Set(items.map((item) => item.number('establishmentId')))] }, ADMIN, MANAGER),
      ({ world, items }) =>
        world.use(StoreTables).addAll(
          items.map((item) => ({
            establishmentId: item.number('establishmentId'),
            sector: item.maybeText('sector'),
            mainIdentification: item.text('mainIdentification'),
          })),
        ),
    ),
    route(
      'PUT v1/protected/tables',
      tableStaff(({ items }) => items.map((item) => item.number('id'))),
      ({ world, items }) => {
        const { tables } = world.use(StoreTables);
        for (const item of items) {
          const table = tables.get(item.number('id'));
          world.use(StoreTables).change(table, item.maybeText('sector'), item.text('mainIdentification'));
        }
      },
    ),
    route('DELETE v1/protected/tables', tableStaff(idsSent), (call) => {
      for (const id of idsSent(call)) call.world.use(StoreTables).tables.remove(id);
    }),
  ],

  // Only a store that serves guests on the spot needs tables, and a single one settles it.
  pendencies: (world, store) => (store.optionForHere && world.use(StoreTables).of(store.id).length === 0 ? ['TABLES'] : []),

  // Works on the stores already there, so they have to be seeded before the tables.
  seed(world) {
    const { stores } = world.use(Stores);
    // That scenario takes words in capitals for codes and leaves them alone.
    const [sector, prefix] = world.scenario === 'hostile' ? ['Salão', 'Mesa '] : ['SALÃO', ''];
    for (const store of stores.filter(({ status }) => status === 'ACTIVE')) {
      for (let number = 1; number <= 8; number++) world.use(StoreTables).add(store.id, sector, `${prefix}${number}`);
      for (let number = 9; number <= 12; number++) world.use(StoreTables).add(store.id, 'VARANDA', String(number));
    }
    // Store 101 is a draft in the empty scenario; the loop above skipped it, and this keeps the
    // two extra tables away as well.
    if (stores.get(101).status !== 'ACTIVE') return;
    // Outside any sector, and with names that aren't plain numbers.
    for (const name of ['07', 'VIP']) world.use(StoreTables).add(101, undefined, name);
  },
};
