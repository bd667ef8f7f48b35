import { mayHaveActed } from '../../../../core/saving';

interface Row {
  id?: number;
  status: boolean;
}

/**
 * Rows that are saved all at once, where the server has to be told of those that are gone. What was edited goes on top of
 * the rows as they are by then, so that a colleague's changes stay, and nothing is created twice.
 * @example
 * private readonly saved = new SavedRows<ReservationSector>(({ name }) => name);
 * this.rows.set(this.saved.take(await this.service.get()));
 * await this.saved.save(this.rows(), () => this.service.get(), (rows) => this.service.post(rows));
 */
export class SavedRows<R extends Row> {
  private read: readonly R[] = [];
  /** What earlier saves may have created, by its key: the rows on screen have no ids yet. */
  private created: ReadonlySet<unknown> = new Set();

  /** @param keyOf what no two rows have in common */
  constructor(private readonly keyOf: (row: R) => unknown) {}

  /** Remembers what was read. */
  take(rows: readonly R[]): R[] {
    this.read = rows;
    this.created = new Set();
    return [...rows];
  }

  /** @param load reads the rows anew */
  async save<Answer>(
    rows: readonly R[],
    load: () => Promise<readonly R[]>,
    send: (rows: readonly R[]) => Promise<Answer>,
  ): Promise<Answer> {
    const now = await load();
    const kept = rows.flatMap((row) => this.merge(row, now));
    const others = now
      .filter(({ id }) => !kept.some((row) => row.id === id))
      .map((row) => (this.findRead(row) || this.created.has(this.keyOf(row)) ? { ...row, status: false } : row));
    const before = this.created;
    this.created = new Set([...before, ...rows.filter(({ id }) => !id).map(this.keyOf)]);
    try {
      return await send([...kept, ...others]);
    } catch (error) {
      if (!mayHaveActed(error)) {
        this.created = before;
      }
      throw error;
    }
  }

  private findRead({ id }: R): R | undefined {
    return this.read.find((row) => row.id === id);
  }

  /** The row as it is by now, with what was changed here; nothing of one that somebody else has removed untouched. */
  private merge(row: R, now: readonly R[]): R[] {
    const read = row.id ? this.findRead(row) : undefined;
    const current = now.find((other) =>
      row.id ? other.id === row.id : !this.findRead(other) && this.keyOf(other) === this.keyOf(row),
    );
    const changes = Object.entries(row).filter(([field, value]) => field !== 'id' && value !== read?.[field as keyof R]);
    if (read && !current && changes.length === 0) {
      return [];
    }
    return [{ ...row, id: undefined, ...current, ...Object.fromEntries(changes) }];
  }
}
