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

/** Numbers first, by value, then the other names. */
function compareTables(a: StoreTable, b: StoreTable): number {
  const [first, second] = [a, b].map(({ mainIdentification }) => getNumericValueIfPossible(mainIdentification));
  if (typeof first === 'number' && typeof second === 'number') {
    return first - second;
  }
  return typeof first === typeof second
    ? String(first).localeCompare(String(second), 'pt-BR')
    : typeof first === 'number'
      ? -1
      : 1;
}

/** Files items under the sector of their table, the sectors in the order in which they first occur. */
export function groupBySector<T>(items: readonly T[], tableOf: (item: T) => StoreTable): Sector<T>[] {
  const sectors = groupBy(items, (item) => (tableOf(item).sector?.trim() || 'Geral').toUpperCase());
  return [...sectors].map(([sector, list]) => ({ sector, list: list.sort((a, b) => compareTables(tableOf(a), tableOf(b))) }));
}
