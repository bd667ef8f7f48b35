/*
 * Checks that `OwnChanges` merges edits into the record as it is by now. Both tests share the
 * `send` mock and look at its last call.
 */
import { OwnChanges } from './own-changes';

const read = { name: 'Suco', price: 10, since: new Date(0), note: undefined as string | null | undefined };
const current = { id: 7, ...read, price: 12, status: 'INACTIVE' };
const send = vi.fn<(merged: typeof current) => Promise<void>>().mockResolvedValue();
/**
 * The new date and the null note equal what was read, so neither counts as an edit.
 */
const save = (own: OwnChanges<typeof read>, changes: Partial<typeof read>) =>
  own.save({ ...read, since: new Date(0), note: null, ...changes }, () => Promise.resolve(current), send);

it('sends what was changed here, and the rest as colleagues have made it', async () => {
  const own = new OwnChanges(read);
  await save(own, { name: 'Suco de uva' });
  expect(send.mock.lastCall?.[0]).toEqual({ ...current, name: 'Suco de uva' });
  // what was stored is what the next save starts from
  await save(own, { name: 'Suco' });
  expect(send.mock.lastCall?.[0]).toEqual(current);
});

// The price of 9 may be stored, so the next save sends the 10 that was read, although it is
// unedited and the current record says 12.
it('takes back what may have been stored without an answer', async () => {
  const own = new OwnChanges(read);
  send.mockRejectedValueOnce(new Error('timeout'));
  await expect(save(own, { price: 9 })).rejects.toThrow('timeout');
  await save(own, {});
  expect(send.mock.lastCall?.[0]).toMatchObject({ price: 10 });
});
