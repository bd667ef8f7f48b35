import { ApiError } from '../../../../core/rest/api-error';
import { SavedRows } from './saved-rows';

interface Sector {
  id?: number;
  name: string;
  status: boolean;
}

const sector = (name: string, id?: number): Sector => ({ id, name, status: true });
const hall = sector('Salão', 1);
const bar = sector('Bar', 2);

let saved: SavedRows<Sector>;
beforeEach(() => {
  saved = new SavedRows(({ name }) => name);
  saved.take([hall, bar]);
});

it('removed rows are sent as they were read', async () => {
  const sent = await saved.save([hall, sector('Jardim')], vi.fn(), async (rows) => rows);
  expect(sent).toEqual([hall, sector('Jardim'), { ...bar, status: false }]);
});

it.each([
  ['lost', new ApiError(0, ''), 3],
  ['refused', new ApiError(412, ''), undefined],
])('after a %s save a row is created only once', async (_, error, id) => {
  const rows = [hall, bar, sector('Jardim')];
  const load = async () => [hall, bar, sector('Jardim', 3)];
  await expect(saved.save(rows, load, () => Promise.reject(error))).rejects.toBe(error);
  const sent = await saved.save(rows, load, async (again) => again);
  expect(sent.map((row) => row.id)).toEqual([1, 2, id]);
});
