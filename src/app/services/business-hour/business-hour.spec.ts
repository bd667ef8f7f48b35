import { buildWeek, Schedule } from './business-hour';
import { areSchedulesValid, BusinessHourValidator } from './business-hour-validator';

const spans = (text: string): Schedule[] =>
  text.split(', ').map((span) => {
    const [from, to] = span.split('-');
    return { from, to };
  });

it.each([
  ['10:00-14:00', true],
  ['18:00-02:00', true],
  ['18:00-06:00', true],
  ['18:00-06:01', false],
  ['10:00-10:00', false],
  ['05:00-05:00', true],
  ['00:00-00:00', true],
  ['25:00-26:00', false],
  ['12:60-13:00', false],
  ['8:00-9:00', false],
  ['08:00-', false],
  ['10:00-14:00, 14:00-18:00', true],
  ['10:00-14:00, 13:59-18:00', false],
  ['10:00-14:00, 08:00-09:00', false],
  ['10:00-14:00, 18:00-02:00', true],
  ['02:00-05:00, 18:00-02:00', true],
  ['01:00-05:00, 18:00-02:00', false],
  ['18:00-02:00, 10:00-14:00', false],
  ['18:00-02:00, 20:00-03:00', false],
])('accepts a day open %s: %s', (text, valid) => {
  expect(areSchedulesValid(spans(text))).toBe(valid);
});

it('blames the spans for overlapping only once each is right by itself', () => {
  expect(BusinessHourValidator.betweenSchedulesValidator(spans('10:00-14:00, 12:00-'))).toBeNull();
  expect(BusinessHourValidator.betweenSchedulesValidator(spans('10:00-14:00, 12:00-16:00'))).toEqual({ betweenError: true });
});

it('builds the week from the open days, without sharing their spans', () => {
  const monday = { idDayOfWeek: 2, schedules: spans('08:00-12:00, 14:00-18:00') };
  const week = buildWeek([{ idDayOfWeek: 2, schedules: spans('01:00-02:00') }, monday, { idDayOfWeek: 9, schedules: [] }]);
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
  week[1].schedules[0].from = '09:00';
  expect(monday.schedules[0].from).toBe('08:00');
});
