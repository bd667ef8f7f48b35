import { staff } from '../access.ts';
import { refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Stores } from './stores.ts';

export interface StoreTable {
  id: number;
  establishmentId: number;
  sector?: string;
  /** The table's name or number. */
  mainIdentification: string;
  /** Ends the table's public link. */
  qrCode: string;
}

export class StoreTables {
  readonly tables = new Table<StoreTable>(7001);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  of(storeId: number): StoreTable[] {
    return this.tables.filter((table) => table.establishmentId === storeId);
  }

  add(establishmentId: number, sector: string | undefined, mainIdentification: string): StoreTable {
    this.refuseTaken(establishmentId, sector, mainIdentification);
    const qrCode = this.world.random.uuid().slice(0, 8);
    return this.tables.add({ establishmentId, sector, mainIdentification, qrCode });
  }

  /** All of them or, when one is refused, none. */
  addAll(wanted: Omit<StoreTable, 'id' | 'qrCode'>[]): StoreTable[] {
    const added: StoreTable[] = [];
    try {
      for (const table of wanted) added.push(this.add(table.establishmentId, table.sector, table.mainIdentification));
      return added;
    } catch (error) {
      for (const { id } of added) this.tables.remove(id);
      throw error;
    }
  }

  change(table: StoreTable, sector: string | undefined, mainIdentification: string): void {
    this.refuseTaken(table.establishmentId, sector, mainIdentification, table);
    Object.assign(table, { sector, mainIdentification });
  }

  /** Two tables of one sector must not answer to the same name. */
  private refuseTaken(storeId: number, sector: string | undefined, name: string, except?: StoreTable): void {
    const key = (where: string | undefined, which: string): string => `${where ?? 'Geral'}|${which}`.toUpperCase();
    const taken = this.of(storeId).some(
      (table) => table !== except && key(table.sector, table.mainIdentification) === key(sector, name),
    );
    if (taken) throw refused('TABLES.ALREADY_EXISTS_TABLE_THIS_IDENTIFICATION_THIS_SECTOR');
  }
}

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
