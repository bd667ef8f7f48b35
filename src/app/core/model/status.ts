/**
 * Holds the status tables for two kinds of record and a sort that brings active items to the top.
 * The helper derives the text key from the code, so 'PAUSED' gives 'GENERAL.PAUSED'; its type
 * parameters keep each code and color literal, which the union type drawn from the table relies
 * on.
 */
const status = <C extends string, K extends string>(code: C, color: K) =>
  ({ code, description: `GENERAL.${code}`, color }) as const;

/** The status of stores, places and menu items. */
export const Status = {
  INACTIVE: status('INACTIVE', 'dark'),
  ACTIVE: status('ACTIVE', 'green'),
  DRAFT: status('DRAFT', 'dark'),
  REMOVED: status('REMOVED', 'dark'),
  PAUSED: status('PAUSED', 'primary'),
  CLOSED: status('CLOSED', 'red'),
  CANCELED: status('CANCELED', 'red'),
  SUSPEND: status('SUSPEND', 'red'),
  REACTIVATING: status('REACTIVATING', 'red'),
  BLOCKED: status('BLOCKED', 'red'),
  UNKNOWN: status('UNKNOWN', 'red'),
} as const;
export type Status = (typeof Status)[keyof typeof Status];

/** The status of a staff user. */
export const UserStatus = {
  INACTIVE: { code: 0, description: 'GENERAL.INACTIVE' },
  ACTIVE: { code: 1, description: 'GENERAL.ACTIVE' },
  DRAFT: { code: 2, description: 'GENERAL.DRAFT' },
  REMOVED: { code: 3, description: 'GENERAL.REMOVED' },
} as const;
export type UserStatus = (typeof UserStatus)[keyof typeof UserStatus];

interface Ordered {
  status?: Status;
  order?: number;
}

/** Active items first, by their order; the others keep theirs. Sorts in place. */
export function orderListByStatusAndOrder<T extends Ordered>(list: T[]): T[] {
  const active = (item: Ordered) => item.status?.code === Status.ACTIVE.code;
  // Two active items compare by order, a missing one counting as 0. If only a is active, 0 - 1 =
  // -1 puts it first. Two others give 0, and the stable sort leaves them.
  return list.sort((a, b) => (active(a) && active(b) ? (a.order ?? 0) - (b.order ?? 0) : Number(active(b)) - Number(active(a))));
}
