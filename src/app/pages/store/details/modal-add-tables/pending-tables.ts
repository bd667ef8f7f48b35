import { getNumericValueIfPossible } from '../../../../core/text/plain';
import { sectorName, sortTables, StoreTable, TableSector } from '../../../../services/store/store-table';
import { normalize } from '../tables/identification';

const listOf = (groups: readonly TableSector[], sector: string): readonly StoreTable[] =>
  groups.find((group) => group.sector === sector)?.list ?? [];

/** `count` numbers in a row, without leading zeros. */
export const runOfNumbers = (start: string, count: number): string[] =>
  Array.from({ length: count }, (_, index) => String(Number(start) + index));

/** From a letter on; Z is followed by AA. */
export function runOfLetters(start: string, count: number): string[] {
  const first = start.toUpperCase().charCodeAt(0) - 64;
  return Array.from({ length: count }, (_, index) => toLetters(first + index));
}

/** 1 is A, 26 is Z, 27 is AA. */
function toLetters(value: number): string {
  const rest = value - 1;
  return (rest < 26 ? '' : toLetters(Math.floor(rest / 26))) + String.fromCharCode(65 + (rest % 26));
}

export interface Addition {
  establishmentId: number | undefined;
  sector: string;
  identifications: readonly string[];
  /** A table "07" counts as 7. */
  byValue?: boolean;
}

/** The pending tables with those added that their sector doesn't have yet, pending or saved. */
export function addPending(
  pending: readonly TableSector[],
  saved: readonly TableSector[],
  { establishmentId, sector, identifications, byValue }: Addition,
): { groups: readonly TableSector[]; sector: string; added: number } {
  const name = sectorName(sector);
  const keyOf = (identification: string) => (byValue ? getNumericValueIfPossible(identification) : identification);
  const existing = listOf(pending, name);
  const taken = new Set([...existing, ...listOf(saved, name)].map((table) => keyOf(table.mainIdentification)));
  const added = identifications
    .filter((identification) => !taken.has(keyOf(identification)))
    .map((mainIdentification) => ({ establishmentId, sector: normalize(sector), mainIdentification }));
  return { groups: replaceList(pending, name, [...existing, ...added]), sector: name, added: added.length };
}

/** A group without tables goes; a new one comes last. */
export function replaceList(groups: readonly TableSector[], sector: string, list: readonly StoreTable[]): TableSector[] {
  const group = { sector, list: sortTables(list, (table) => table) };
  const replaced = groups.some((other) => other.sector === sector)
    ? groups.map((other) => (other.sector === sector ? group : other))
    : [...groups, group];
  return replaced.filter((other) => other.list.length > 0);
}

/** Those that the store doesn't have. */
export function findUnsaved(pending: readonly TableSector[], saved: readonly TableSector[]): TableSector[] {
  return pending.map(({ sector, list }) => {
    const names = new Set(listOf(saved, sector).map(({ mainIdentification }) => mainIdentification));
    return { sector, list: list.filter(({ mainIdentification }) => !names.has(mainIdentification)) };
  });
}
