/*
 * Checks which fields `FormChanges` passes to `send`; most sends here just return the changes they
 * get, so that the result shows them.
 */
import { FormChanges } from './form-changes';

describe('the changes of a form', () => {
  const read = { fee: false, note: 'Oi' };

  it('leave out what was not touched', async () => {
    const sent = await new FormChanges<typeof read>().save(read, { fee: true, note: 'Oi' }, async (changes) => changes);
    expect(sent).toEqual({ fee: true });
  });

  it('hold what was set back after a lost answer, until a save succeeds', async () => {
    // One instance serves all three saves, as it remembers the unanswered `fee`. The second save
    // sends it although it equals what was read; that success clears the memory, so the third
    // sends nothing.
    const changes = new FormChanges<typeof read>();
    const lost = changes.save(read, { ...read, fee: true }, () => Promise.reject(new Error('No answer')));
    await expect(lost).rejects.toThrow('No answer');
    expect(await changes.save(read, read, async (sent) => sent)).toEqual({ fee: false });
    expect(await changes.save(read, read, async (sent) => sent)).toEqual({});
  });

  // Only `promotion` differs, but it brings `amount` along; `days` is a new array with equal
  // content and stays out.
  it('keep together what makes one value', async () => {
    const price = { amount: 10, promotion: null as number | null, days: [1, 2] };
    const sent = await new FormChanges<typeof price>([['amount', 'promotion']]).save(
      price,
      { amount: 10, promotion: 8, days: [1, 2] },
      async (changes) => changes,
    );
    expect(sent).toEqual({ amount: 10, promotion: 8 });
  });
});
