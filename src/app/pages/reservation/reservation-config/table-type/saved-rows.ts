import { ApiError } from '../../../../core/rest/api-error';

interface Row {
  id?: number;
  status: boolean;
}

/**
 * Rows that are saved all at once, where the server has to be told of those that are gone.
 * @example
 * private readonly saved = new SavedRows<ReservationSector>(({ name }) => name);
 * this.rows.set(this.saved.take(await this.service.get()));
 * await this.saved.save(this.rows(), () => this.service.get(), (rows) => this.service.post(rows));
 */
export class SavedRows<R extends Row> {
  private read: readonly R[] = [];
  /** No answer came to the last save: it may have arrived. */
  private isOpen = false;

  /** @param keyOf what no two rows have in common */
  constructor(private readonly keyOf: (row: R) => unknown) {}

  /** Remembers what was read. */
  take(rows: readonly R[]): R[] {
    this.read = rows;
    this.isOpen = false;
    return [...rows];
  }

  /** @param load reads the rows anew, to know again those that a lost try created */
  async save<Answer>(
    rows: readonly R[],
    load: () => Promise<readonly R[]>,
    send: (rows: readonly R[]) => Promise<Answer>,
  ): Promise<Answer> {
    const known = this.isOpen ? this.recognize(rows, await load()) : rows;
    const removed = this.read.filter(({ id }) => !known.some((row) => row.id === id)).map((row) => ({ ...row, status: false }));
    try {
      return await send([...known, ...removed]);
    } catch (error) {
      this.isOpen = !(error instanceof ApiError && error.status >= 400 && error.status < 500);
      throw error;
    }
  }

  private recognize(rows: readonly R[], now: readonly R[]): R[] {
    const created = now.filter(({ id }) => !this.read.some((row) => row.id === id));
    return rows.map((row) => {
      const id = row.id ?? created.find((other) => this.keyOf(other) === this.keyOf(row))?.id;
      return id ? { ...row, id } : row;
    });
  }
}
