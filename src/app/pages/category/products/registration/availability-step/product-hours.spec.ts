/*
 * Checks how mergeHours combines the week that was read, the one edited and the one stored by now,
 * each written as a string of open days. With 23 read, 2 edited and 234 stored, just day 3 was
 * changed, so it goes and 4 stays: 24.
 */
import { buildWeek } from '../../../../../services/business-hour/business-hour';
import { findChanges } from '../../../../../core/saving';
import { mergeHours, ProductHours, toHourValues } from './product-hours';

/** Open on the given days: 1 is Sunday. */
const hours = (days: string, followsStore = false): ProductHours => ({
  followsStore,
  week: buildWeek([...days].map((day) => ({ idDayOfWeek: Number(day), schedules: [{ from: '11:00', to: '15:00' }] }))),
});

it.each([
  ['nothing edited', hours('23'), hours('23'), hours('7'), '7', false],
  ['other days', hours('23'), hours('2'), hours('234'), '24', false],
  ["a colleague chose the store's hours", hours('23'), hours('2'), hours('', true), '2', false],
  ["the store's hours were chosen here", hours('23'), hours('23', true), hours('234'), '23', true],
])('puts edited hours into those stored by now: %s', (_, read, edited, current, days, followsStore) => {
  // Changes are measured from the week read, not from the current one, or a colleague's new day
  // would pass for one removed here.
  const merged = mergeHours(current, edited, findChanges(toHourValues(read), toHourValues(edited)));
  const open = merged.week.filter(({ selected }) => selected).map(({ idDayOfWeek }) => idDayOfWeek);
  expect([open.join(''), merged.followsStore]).toEqual([days, followsStore]);
});
