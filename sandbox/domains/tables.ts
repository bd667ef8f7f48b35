/*
 * Keeps the tables of all stores in one list and lists, adds and changes them. addAll and change
 * compare names through nameOf before they touch the list, and throw a 412 refusal on a clash. add
 * stores what it is given without that check, so a caller who needs the rule goes through addAll.
 */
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
    const qrCode = this.world.random.uuid().slice(0, 8);
    return this.tables.add({ establishmentId, sector, mainIdentification, qrCode });
  }

  /** All of them or, when one's name is taken, none. */
  addAll(wanted: Omit<StoreTable, 'id' | 'qrCode'>[]): StoreTable[] {
    const taken = new Set(this.tables.all().map(nameOf));
    // Names join the set as the loop goes, so two equal ones within the request clash too. Nothing
    // is added before all have passed.
    for (const table of wanted) {
      if (taken.has(nameOf(table))) throw alreadyExists();
      taken.add(nameOf(table));
    }
    return wanted.map((table) => this.add(table.establishmentId, table.sector, table.mainIdentification));
  }

  change(table: StoreTable, sector: string | undefined, mainIdentification: string): void {
    const changed = { ...table, sector, mainIdentification };
    // Told apart by identity, so the caller must hand in the stored object; a copy would clash
    // with its own row.
    const others = this.of(table.establishmentId).filter((other) => other !== table);
    // In store 101, "12a" without a sector and "12A" in sector "geral" both become 101|GERAL|12A
    // and clash.
    if (others.some((other) => nameOf(other) === nameOf(changed))) throw alreadyExists();
    Object.assign(table, changed);
  }
}

/** Two tables of one sector must not answer to the same name. */
const nameOf = ({ establishmentId, sector, mainIdentification }: Omit<StoreTable, 'id' | 'qrCode'>): string =>
  `${establishmentId}|${sector ?? 'Geral'}|${mainIdentification}`.toUpperCase();
const alreadyExists = (): Error => refused('TABLES.ALREADY_EXISTS_TABLE_THIS_IDENTIFICATION_THIS_SECTOR');
