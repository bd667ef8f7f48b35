/*
 * Runs `FirstSave` against a list in memory that plays the server, with failures before or after
 * the record is stored.
 */
import { ApiError } from '../rest/api-error';
import { FirstSave } from './first-save';

interface Category {
  id?: number;
  name: string;
  price?: number;
}

describe('a first save', () => {
  let stored: Category[];
  let firstSave: FirstSave<Category>;
  const list = async () => [...stored];
  /** Stores it, then answers, fails or gets lost. */
  const save = (record: Category, failure?: ApiError) =>
    firstSave.store(record, list, async (id) => {
      // A status above 0 fails before anything is stored; status 0 stores first and then loses the
      // answer.
      if (failure && failure.status > 0) {
        throw failure;
      }
      stored = [...stored.filter((other) => other.id !== id), { ...record, id: id ?? 10 + stored.length }];
      if (failure) {
        throw failure;
      }
    });
  beforeEach(() => {
    stored = [{ id: 1, name: 'Vinhos' }];
    firstSave = new FirstSave(({ name, price }) => [name, price]);
  });

  // The lost try stores id 11 (10 plus one record). The retry finds it by the key sent before, so
  // it changes 11 instead of adding a third record.
  it('goes on with what a lost try created, though its name was corrected since', async () => {
    await expect(save({ name: 'Vinos ' }, new ApiError(0, 'lost'))).rejects.toThrow();
    expect(await save({ name: 'Vinhos tintos' })).toBe(11);
    expect(stored).toHaveLength(2);
  });

  // After the 409 no key is remembered; after the 500 the prices differ. Either way the retry
  // creates id 12.
  it.each([
    ['after a refusal', new ApiError(409, 'refused'), { name: 'Sucos' }],
    ['that equals it in name alone', new ApiError(500, 'broken'), { name: 'Sucos', price: 5 }],
  ])("takes no colleague's record for its own, %s", async (_, failure, theirs) => {
    await expect(save({ name: 'Sucos' }, failure)).rejects.toThrow();
    stored.push({ id: 5, ...theirs });
    expect(await save({ name: 'Sucos' })).not.toBe(5);
    expect(stored).toContainEqual({ id: 5, ...theirs });
  });
});
