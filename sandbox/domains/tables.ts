import { refused } from '../http/answers.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';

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
