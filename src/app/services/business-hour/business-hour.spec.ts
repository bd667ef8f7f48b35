/*
 * Checks two rules of the timetable: when two spans count as overlapping, and how a week is built
 * from the open days.
 */
import { buildWeek, Schedule } from './business-hour';
import { BusinessHourValidator } from './business-hour-validator';

const spans = (text: string): Schedule[] =>
  text.split(', ').map((span) => {
    // "12:00-" splits into '12:00' and '', a span without its end.
    const [from, to] = span.split('-');
    return { from, to };
  });

it('blames the spans for overlapping only once each is right by itself', () => {
  expect(BusinessHourValidator.betweenSchedulesValidator(spans('10:00-14:00, 12:00-'))).toBeNull();
  // Both spans are complete now, and the second begins at 12:00, before the first ends at 14:00.
  expect(BusinessHourValidator.betweenSchedulesValidator(spans('10:00-14:00, 12:00-16:00'))).toEqual({ betweenError: true });
});

it('builds the week from the open days, without sharing their spans', () => {
  const monday = { idDayOfWeek: 2, schedules: spans('08:00-12:00, 14:00-18:00') };
  // Day 2 comes twice and the later entry wins; day 9 is no weekday and drops out.
  const week = buildWeek([{ idDayOfWeek: 2, schedules: spans('01:00-02:00') }, monday, { idDayOfWeek: 9, schedules: [] }]);
  // Closed days still have one span, a blank one to fill in.
  expect(week.map(({ idDayOfWeek, selected, schedules }) => [idDayOfWeek, selected, schedules.length])).toEqual([
    [1, false, 1],
    [2, true, 2],
    [3, false, 1],
    [4, false, 1],
    [5, false, 1],
    [6, false, 1],
    [7, false, 1],
  ]);
  expect(week[1].toJson()).toEqual(monday);
  // Changing the week must not reach back into the data it was built from.
  week[1].schedules[0].from = '09:00';
  expect(monday.schedules[0].from).toBe('08:00');
});
