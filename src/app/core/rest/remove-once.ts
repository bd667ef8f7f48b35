/**
 * Removes a record, though an answer may get lost: the next try is then refused, as there is nothing left to remove. What
 * is gone counts as removed.
 * @param isGone reads the list that held it
 * @example action: () => removeOnce(() => this.service.remove(id), async () => !(await this.service.list()).some((left) => left.id === id)),
 */
export async function removeOnce(remove: () => Promise<unknown>, isGone: () => Promise<boolean>): Promise<void> {
  try {
    await remove();
  } catch (error) {
    if (!(await isGone().catch(() => false))) {
      throw error;
    }
  }
}
