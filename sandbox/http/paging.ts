import type { Fields } from './fields.ts';

/** The rows of the page asked for; all of them when no `size` is. */
export function pageOf<T>(input: Fields, rows: T[]): T[] {
  const size = input.maybeNumber('size') ?? rows.length;
  const first = ((input.maybeNumber('page') ?? 1) - 1) * size;
  return rows.slice(first, first + size);
}
