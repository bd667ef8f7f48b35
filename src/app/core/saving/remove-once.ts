/**
 * Removes a record, though an answer may get lost: the next try is then refused, as there is nothing left to remove. What
 * is gone counts as removed.
 * @param list reads the records among which it was
 * @example action: () => removeOnce(id, (id) => this.service.remove(id), () => this.service.list()),
 */
export async function removeOnce<Id extends number | string>(
  id: Id | undefined,
  remove: (id: Id) => Promise<unknown>,
  list: () => Promise<readonly { id?: Id }[]>,
): Promise<void> {
  try {
    await remove(id as Id);
  } catch (error) {
    const left = await list().catch(() => undefined);
    if (!left || left.some((record) => record.id === id)) {
      throw error;
    }
  }
}
