import { mayHaveActed } from './doubt';

interface Named {
  id?: number;
  name?: string;
}

/**
 * For the question before a record is duplicated, which stays open after a failure: however often it is answered, and
 * whatever answers get lost, there is one copy. The platform names it after its original.
 * @param list reads the records among which the copy appears, the original too
 * @param keyOf what a copy shares with its original, besides the name
 * @example action: duplicateOnce(fee, () => this.service.duplicate(fee.id), () => this.service.list(), ({ price }) => [price])
 */
export function duplicateOnce<R extends Named>(
  original: R,
  duplicate: () => Promise<unknown>,
  list: () => Promise<readonly R[]>,
  keyOf: (record: R) => unknown[],
): () => Promise<void> {
  let before: ReadonlySet<number | undefined> | undefined;
  let isDoubtful = false;
  const isThere = async () => {
    const records = await list();
    const source = records.find(({ id }) => id === original.id) ?? original;
    const isCopy = (record: R) =>
      record.name?.includes(source.name ?? '') && JSON.stringify(keyOf(record)) === JSON.stringify(keyOf(source));
    return records.some((record) => !before?.has(record.id) && isCopy(record));
  };
  return async () => {
    before ??= new Set((await list()).map(({ id }) => id));
    if (isDoubtful && (await isThere())) {
      return;
    }
    try {
      await duplicate();
    } catch (error) {
      isDoubtful ||= mayHaveActed(error);
      if (!(isDoubtful && (await isThere()))) {
        throw error;
      }
    }
  };
}
