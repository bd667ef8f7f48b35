import { mayHaveActed } from './doubt';

interface Named {
  id?: number;
  name?: string;
}

/**
 * For the question before a record is duplicated, which stays open after a failure: however often it is answered, and
 * whatever answers get lost, there is one copy. The platform names it after its original.
 * @param before the records before the first try
 * @param list reads them again
 * @example action: duplicateOnce(product, this.list.value(), () => this.service.duplicate(product.id), () => this.service.getAll())
 */
export function duplicateOnce(
  { name = '' }: Named,
  before: readonly Named[] = [],
  duplicate: () => Promise<unknown>,
  list: () => Promise<readonly Named[]>,
): () => Promise<void> {
  const known = new Set(before.map(({ id }) => id));
  const isThere = async () => (await list()).some((record) => !known.has(record.id) && record.name?.includes(name));
  let isDoubtful = false;
  return async () => {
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
