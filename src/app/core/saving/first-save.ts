import { mayHaveActed } from './doubt';

/**
 * Creates a record once, though an answer may get lost: a retry goes on with what the lost try created. Only a record
 * that wasn't there before the first try, and equals what was sent in its key, is taken for that; after a refusal none is.
 * @example
 * private readonly firstSave = new FirstSave<Customer>(({ name, phone }) => [name, phone]);
 * const id = await this.firstSave.store(customer, () => this.service.getAll(), (id) => this.service.save(new Customer({ ...customer, id })));
 */
export class FirstSave<R extends { id?: number | string }> {
  private before?: ReadonlySet<R['id']>;
  /** The key of what was sent last. It may exist though no answer, or one without its id, has come. */
  private sent?: string;

  /** @param keyOf what tells the new record from those that others create meanwhile; the more, the surer */
  constructor(private readonly keyOf: (record: R) => unknown) {}

  /**
   * Changes a record that exists already. Yields the record's id.
   * @param list reads the records among which a new one appears
   * @param send gets the id of the record to change, or nothing to create it
   */
  async store(
    record: R,
    list: () => Promise<readonly R[]>,
    send: (id: R['id']) => Promise<unknown>,
  ): Promise<NonNullable<R['id']>> {
    if (record.id) {
      await send(record.id);
      return record.id;
    }
    const answer = await this.create(record, list, send);
    const id: R['id'] = (typeof answer === 'number' && answer) || (await this.findCreated(list));
    if (!id) {
      throw new Error('The new record is not in its list.');
    }
    return id;
  }

  /** As `store`, for a new record whose id doesn't matter. */
  async create<Answer>(record: R, list: () => Promise<readonly R[]>, send: (id: R['id']) => Promise<Answer>): Promise<Answer> {
    const created = await this.findCreated(list);
    const before = this.sent;
    this.sent = this.readKey(record);
    try {
      return await send(created);
    } catch (error) {
      if (!mayHaveActed(error)) {
        this.sent = before;
      }
      throw error;
    }
  }

  private async findCreated(list: () => Promise<readonly R[]>): Promise<R['id']> {
    const records = await list();
    this.before ??= new Set(records.map(({ id }) => id));
    const created = records.filter((record) => !this.before?.has(record.id) && this.readKey(record) === this.sent);
    return created
      .map(({ id }) => id)
      .sort((a = 0, b = 0) => (a < b ? -1 : 1))
      .at(-1);
  }

  /** Nothing is nothing, in whatever way. */
  private readKey(record: R): string {
    return JSON.stringify(this.keyOf(record), (_, value: unknown) => (typeof value === 'string' ? value.trim() : value) || null);
  }
}
