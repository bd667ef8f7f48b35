/*
 * Checks how SavedDays merges edited days with what others have stored since they were taken. The
 * server is played by a variable that each test changes to act as a colleague, and a switch makes
 * it store a change yet fail to answer.
 */
import { ReservationDay, ReservationHour } from '../../../../services/reservation/reservation-hours';
import { SavedDays } from './saved-days';

/**
 * Without a quantity the day is switched off and has no hours.
 */
const day = (dayOfWeek: 'MONDAY' | 'TUESDAY', quantity?: number) =>
  new ReservationDay({
    dayOfWeek,
    enable: !!quantity,
    hours: quantity ? [new ReservationHour({ initialTime: '19:00', quantity })] : [],
  });

let saved: SavedDays;
let stored: ReservationDay[];
let isLost: boolean;

/** Yields the places of each day as they are stored then. */
async function save(...edited: ReservationDay[]): Promise<object> {
  await saved.save(
    edited,
    async () => stored,
    async (days) => {
      // Days that are off drop out of the store. This comes before the error, so a lost answer
      // still leaves the change stored.
      stored = days.filter(({ enable }) => enable);
      if (isLost) {
        throw new Error('No answer');
      }
    },
  );
  return Object.fromEntries(stored.map(({ dayOfWeek, hours }) => [dayOfWeek, hours[0].quantity]));
}

beforeEach(() => {
  isLost = false;
  stored = [day('MONDAY', 10), day('TUESDAY', 10)];
  // Returns the day's key unchanged, hence the MONDAY in the expected message.
  saved = new SavedDays((name) => String(name));
  saved.take(stored);
});

it('leaves the other days as a colleague has made them, also switched off', async () => {
  // Tuesday is gone from the store. The edited 10 equals what was taken, so it is no change of
  // one's own and must not bring the day back.
  stored = [day('MONDAY', 10)];
  expect(await save(day('MONDAY', 20), day('TUESDAY', 10))).toEqual({ MONDAY: 20 });
  // Now Monday is switched off here while Tuesday became 30 elsewhere: both changes have to
  // survive.
  stored = [day('MONDAY', 20), day('TUESDAY', 30)];
  expect(await save(day('MONDAY'), day('TUESDAY', 10))).toEqual({ TUESDAY: 30 });
});

it('writes over a day that a colleague has changed too only once that was told', async () => {
  stored = [day('MONDAY', 15), day('TUESDAY', 10)];
  // Monday was taken as 10, is stored as 15 and edited to 20, so both sides changed it.
  await expect(save(day('MONDAY', 20), day('TUESDAY', 10))).rejects.toThrow('enquanto isso: MONDAY.');
  expect(stored[0].hours[0].quantity).toBe(15);
  // The same edit passes the second time, as the refusal has told of the conflict.
  expect(await save(day('MONDAY', 20), day('TUESDAY', 10))).toEqual({ MONDAY: 20, TUESDAY: 10 });
});

it('knows its own change again whose answer was lost, and takes it back', async () => {
  isLost = true;
  await expect(save(day('MONDAY', 20), day('TUESDAY', 10))).rejects.toThrow('No answer');
  isLost = false;
  // The store holds 20 from the lost save. Going back to 10 must not be refused as if a colleague
  // had set the 20.
  expect(await save(day('MONDAY', 10), day('TUESDAY', 10))).toEqual({ MONDAY: 10, TUESDAY: 10 });
});
