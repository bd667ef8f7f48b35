interface Named {
  id?: number;
  name?: string;
}

/**
 * Creates a record once, though an answer may get lost: a retry goes on with what the lost try created. Only a record
 * that wasn't there before the first try is taken for that, never somebody else's of the same name.
 * @example
 * private readonly firstSave = new FirstSave<Customer>();
 * const id = await this.firstSave.store(customer, () => this.service.getAll(), (id) => this.service.save(new Customer({ ...customer, id })));
 */
export class FirstSave<R extends Named> {
  private before?: ReadonlySet<number | undefined>;
  /** As it was sent last. It may exist though no answer, or one without its id, has come. */
  private sent?: R;

  /**
   * Changes a record that exists already. Yields the record's id.
   * @param list reads the records among which a new one appears
   * @param send gets the id of the record to change, or nothing to create it
   */
  async store(
    record: R,
    list: () => Promise<readonly R[]>,
    send: (id: number | undefined) => Promise<number | undefined>,
  ): Promise<number> {
    if (record.id) {
      await send(record.id);
      return record.id;
    }
    const created = await this.findCreated(list);
    this.sent = record;
    const id = (await send(created)) ?? created ?? (await this.findCreated(list));
    if (!id) {
      throw new Error('The new record is not in its list.');
    }
    return id;
  }

  private async findCreated(list: () => Promise<readonly R[]>): Promise<number | undefined> {
    const records = await list();
    this.before ??= new Set(records.map(({ id }) => id));
    const created = records.filter(({ id, name }) => !this.before?.has(id) && name?.trim() === this.sent?.name?.trim());
    return created.length > 0 ? Math.max(...created.map(({ id }) => id as number)) : undefined;
  }
}
