import { staff } from '../access.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';
import { StoreTables } from './tables.ts';

const ownersOf = (world: World, ids: number[]): number[] =>
  ids.map((id) => world.use(StoreTables).tables.get(id).establishmentId);

const idsSent = ({ input }: Call): number[] => input.texts('ids').map(Number);

export const tables: Domain = {
  routes: [
    route('GET v1/protected/tables', staff({ store: 'establishmentId' }), ({ world, input }) =>
      world.use(StoreTables).of(input.number('establishmentId')),
    ),
    route(
      'POST v1/protected/tables',
      staff({ store: ({ items }) => items.map((item) => item.number('establishmentId')) }, ADMIN, MANAGER),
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
      staff(
        {
          store: ({ world, items }) =>
            ownersOf(
              world,
              items.map((item) => item.number('id')),
            ),
        },
        ADMIN,
        MANAGER,
      ),
      ({ world, items }) => {
        const { tables } = world.use(StoreTables);
        for (const item of items) {
          const table = tables.get(item.number('id'));
          world.use(StoreTables).change(table, item.maybeText('sector'), item.text('mainIdentification'));
        }
      },
    ),
    route(
      'DELETE v1/protected/tables',
      staff({ store: (call) => ownersOf(call.world, idsSent(call)) }, ADMIN, MANAGER),
      (call) => {
        for (const id of idsSent(call)) call.world.use(StoreTables).tables.remove(id);
      },
    ),
  ],

  pendencies: (world, store) => (store.optionForHere && world.use(StoreTables).of(store.id).length === 0 ? ['TABLES'] : []),

  seed(world) {
    const { stores } = world.use(Stores);
    // That scenario takes words in capitals for codes and leaves them alone.
    const [sector, prefix] = world.scenario === 'hostile' ? ['Salão', 'Mesa '] : ['SALÃO', ''];
    for (const store of stores.filter(({ status }) => status === 'ACTIVE')) {
      for (let number = 1; number <= 8; number++) world.use(StoreTables).add(store.id, sector, `${prefix}${number}`);
      for (let number = 9; number <= 12; number++) world.use(StoreTables).add(store.id, 'VARANDA', String(number));
    }
  },
};
