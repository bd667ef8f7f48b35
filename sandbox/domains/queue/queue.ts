/*
 * Keeps the waiting lines of all stores in memory and guards how an entry may change. An entry's
 * status is not stored but read from the last of its events, so moving it appends an event and
 * rolling back removes one. Ended entries stay in the map, and ticket numbers are counted
 * separately for each store.
 */
import { refused } from '../../http/answers.ts';
import type { World } from '../../world/world.ts';
import type { Customer } from '../customers.ts';

export type QueueStatus = 'IN_QUEUE' | 'NOTIFIED' | 'CONFIRMED' | 'NO_SHOW' | 'CANCELED_BY_STORE' | 'CANCELED_BY_CUSTOMER';

/** Somebody who waits for a table, or did. */
export interface QueueEntry {
  uuid: string;
  storeId: number;
  /** "0042" */
  queueNumber: string;
  joinedAt: number;
  customer: Customer;
  people: number;
  priority: boolean;
  observation?: string;
  customerNotes?: string;
  /** What happened, joining first; the last one tells where the entry stands. */
  events: { status: QueueStatus; at: number }[];
}

/**
 * What a caller supplies; join() fills in the omitted fields itself.
 */
export type NewEntry = Omit<QueueEntry, 'uuid' | 'queueNumber' | 'joinedAt' | 'events'>;

/** From where each status can be reached. */
const steps: Partial<Record<QueueStatus, QueueStatus[]>> = {
  NOTIFIED: ['IN_QUEUE'],
  CONFIRMED: ['NOTIFIED'],
  NO_SHOW: ['NOTIFIED'],
  CANCELED_BY_STORE: ['IN_QUEUE', 'NOTIFIED'],
  CANCELED_BY_CUSTOMER: ['IN_QUEUE', 'NOTIFIED'],
};
const outdated = (): Error => refused('A situação deste cliente na fila mudou. Atualize a lista.');

export const statusOf = ({ events }: QueueEntry): QueueStatus => events.at(-1)?.status ?? 'IN_QUEUE';
export const isWaiting = (entry: QueueEntry): boolean => ['IN_QUEUE', 'NOTIFIED'].includes(statusOf(entry));

export class Queue {
  /** By store, as its staff saved them. */
  readonly settings = new Map<number, Record<string, unknown>>();
  private readonly entries = new Map<string, QueueEntry>();
  /**
   * The last number given out, by store; a missing store counts as 0.
   */
  private readonly numbers = new Map<number, number>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** A store's entries in the order in which they joined. */
  of(storeId: number): QueueEntry[] {
    return [...this.entries.values()].filter((entry) => entry.storeId === storeId).toSorted((a, b) => a.joinedAt - b.joinedAt);
  }

  find(uuid: string): QueueEntry | undefined {
    return this.entries.get(uuid);
  }

  get(uuid: string): QueueEntry {
    const entry = this.find(uuid);
    if (!entry) throw refused('QUEUE.QUEUE_NOT_FOUND');
    return entry;
  }

  join(details: NewEntry, joinedAt = this.world.clock.now()): QueueEntry {
    // Checked before a number is drawn, so a refused join leaves no gap. Only a waiting entry
    // blocks: a customer whose earlier entry ended may join again.
    if (this.of(details.storeId).some((entry) => entry.customer === details.customer && isWaiting(entry))) {
      throw refused('QUEUE.QUEUE_USER_ALREADY_IN_QUEUE');
    }
    // A store's first entry gets 1, shown as "0001". Past 9999 the text simply grows to five
    // digits.
    const number = (this.numbers.get(details.storeId) ?? 0) + 1;
    this.numbers.set(details.storeId, number);
    const entry: QueueEntry = {
      ...details,
      uuid: this.world.random.uuid(),
      queueNumber: String(number).padStart(4, '0'),
      joinedAt,
      events: [{ status: 'IN_QUEUE', at: joinedAt }],
    };
    this.entries.set(entry.uuid, entry);
    return entry;
  }

  /** Takes an entry to a status; false when it was there already. */
  move(entry: QueueEntry, to: QueueStatus, at = this.world.clock.now()): boolean {
    // Has to come before the check of steps, where no status lists itself and a repeat would be
    // refused.
    if (statusOf(entry) === to) return false;
    // IN_QUEUE has no steps, so an entry gets back there only by rollback.
    if (!steps[to]?.includes(statusOf(entry))) throw outdated();
    entry.events.push({ status: to, at });
    return true;
  }

  /** Undoes the last action. */
  rollback(entry: QueueEntry): void {
    // The joining event must remain, so an entry with nothing but that is refused.
    if (entry.events.length < 2) throw outdated();
    entry.events.pop();
  }

  /** Calls who has waited longest. */
  callNext(storeId: number): QueueEntry | undefined {
    // of() sorts by joining time, so the first match is the earliest; those already notified are
    // passed over.
    const next = this.of(storeId).find((entry) => statusOf(entry) === 'IN_QUEUE');
    if (next) this.move(next, 'NOTIFIED');
    return next;
  }

  restartNumbers(storeId: number): void {
    // The next to join gets "0001" again. Existing entries keep their numbers, so two may share
    // one; the uuid still tells them apart.
    this.numbers.delete(storeId);
  }
}
