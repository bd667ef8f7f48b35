import { groupBy } from '../../core/group-by';
import { getNumericValueIfPossible } from '../../core/text/plain';

/** A table, or any other place that customers order from by its QR code. */
export interface StoreTable {
  /** Absent until saved. */
  id?: number;
  establishmentId?: number;
  sector?: string;
  /** Its name or number, in upper case. */
  mainIdentification: string;
  /** Ends its public link. */
  qrCode?: string;
}

export interface Sector<T> {
  /** In upper case. */
  sector: string;
  list: T[];
}
export type TableSector = Sector<StoreTable>;

/** Without a sector they belong to "GERAL". */
export const sectorName = (sector: string | undefined): string => (sector?.trim() || 'Geral').toUpperCase();

const collator = new Intl.Collator('pt-BR');

/** Numbers first, by value, then the other names. */
export function sortTables<T>(items: readonly T[], tableOf: (item: T) => StoreTable): T[] {
  return items
    .map((item) => ({ item, name: getNumericValueIfPossible(tableOf(item).mainIdentification) }))
    .sort(({ name: a }, { name: b }) => {
      if (typeof a === 'number' && typeof b === 'number') {
        return a - b;
      }
      return typeof a === typeof b ? collator.compare(String(a), String(b)) : typeof a === 'number' ? -1 : 1;
    })
    .map(({ item }) => item);
}

/** Files items under the sector of their table, the sectors in the order in which they first occur. */
export function groupBySector<T>(items: readonly T[], tableOf: (item: T) => StoreTable): Sector<T>[] {
  const sectors = groupBy(items, (item) => sectorName(tableOf(item).sector));
  return [...sectors].map(([sector, list]) => ({ sector, list: sortTables(list, tableOf) }));
}
