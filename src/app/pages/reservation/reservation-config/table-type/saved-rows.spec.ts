/*
 * Checks how edited rows are merged with what is stored by the time of saving. Each test starts
 * from a read of two rows, and the helper's sender returns what it is given, so the expectations
 * show exactly what would be sent.
 */
import { ApiError } from '../../../../core/rest/api-error';
import { SavedRows } from './saved-rows';

interface Sector {
  id?: number;
  name: string;
  tables: number;
  status: boolean;
}

/**
 * Without an id the row counts as new.
 */
const sector = (name: string, id?: number, tables = 1): Sector => ({ id, name, tables, status: true });
const hall = sector('Salão', 1);
const bar = sector('Bar', 2);
const garden = sector('Jardim', 3);

let saved: SavedRows<Sector>;
/** What is sent where these are stored by now. */
const save = (rows: Sector[], ...now: Sector[]) =>
  saved.save(
    rows,
    async () => now,
    async (sent) => sent,
  );

beforeEach(() => {
  saved = new SavedRows(({ name }) => name);
  saved.take([hall, bar]);
});

it('tells of removed rows, and leaves what a colleague has made, changed or removed', async () => {
  const now = [{ ...hall, tables: 5 }, bar, garden];
  // The new name goes on top of the colleague's 5 tables; the missing bar is sent as inactive; the
  // garden, which was never read here, stays as it is.
  expect(await save([{ ...hall, name: 'Sala' }], ...now)).toEqual([sector('Sala', 1, 5), { ...bar, status: false }, garden]);
  expect(await save([hall, bar], hall)).toEqual([hall]);
  // An edited row that is gone from the store is sent without its id, to be created anew.
  expect(await save([hall, { ...bar, tables: 2 }], hall)).toEqual([hall, sector('Bar', undefined, 2)]);
});

it('creates a row once, though it was not read again after a save', async () => {
  expect(await save([hall, bar, sector('Jardim')], hall, bar)).toEqual([hall, bar, sector('Jardim')]);
  // The stored garden matches by name, so its id 3 is used.
  expect(await save([hall, bar, sector('Jardim', undefined, 4)], hall, bar, garden)).toEqual([hall, bar, sector('Jardim', 3, 4)]);
  // under another name it is another one
  const renamed = [hall, bar, sector('Horta'), { ...garden, status: false }];
  expect(await save([hall, bar, sector('Horta')], hall, bar, garden)).toEqual(renamed);
});

it.each([
  ['lost', new ApiError(0, ''), false],
  ['refused', new ApiError(412, ''), true],
])('after a %s save only what it may have created is taken back', async (_, error, stays) => {
  const lost = saved.save(
    [hall, bar, sector('Jardim')],
    async () => [hall, bar],
    () => Promise.reject(error),
  );
  await expect(lost).rejects.toBe(error);
  // A refusal forgets the name it tried to create, so the garden counts as a colleague's.
  expect(await save([hall, bar], hall, bar, garden)).toEqual([hall, bar, { ...garden, status: stays }]);
});
