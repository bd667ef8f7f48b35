/*
 * Checks how `HoursWeek` switches days on and off and fills their rows, with rows that hold a
 * single `time`. Each test gets a new week, changes it through its methods and reads the outcome
 * from the `days` signal, mostly by way of `rows`.
 */
import { TestBed } from '@angular/core/testing';
import { BusinessHour } from '../../services/business-hour/business-hour';
import { HoursWeek } from './hours-week';

let week: HoursWeek<{ time: string }>;

beforeEach(() => {
  // `HoursWeek` builds a signal form in a field, and that needs an injection context.
  week = TestBed.runInInjectionContext(() => new HoursWeek(() => ({ time: '' })));
});

/**
 * One entry a day, Sunday first: "off", or the times of its rows. `['']` is thus a day that is on
 * with one blank row, and Monday stands at index 1.
 */
const rows = () => week.days().map(({ enable, hourList }) => (enable ? hourList.map(({ time }) => time) : 'off'));
const monday = { idDayOfWeek: 2, id: 7, hourList: [{ time: '12:00' }] };

it('starts from the days on which the store opens', () => {
  const spans = [
    { from: '11:00', to: '15:00' },
    { from: '18:00', to: '23:00' },
  ];
  // Tuesday is listed without spans: being listed is enough to switch it on, though its text still
  // reads "(fechado)". The five days not listed go off, and `startRows` then passes them over.
  week.showBusinessHours([
    new BusinessHour({ idDayOfWeek: 2, schedules: spans }),
    new BusinessHour({ idDayOfWeek: 3, schedules: [] }),
  ]);
  week.startRows();
  expect(rows()).toEqual(['off', [''], [''], 'off', 'off', 'off', 'off']);
  expect(week.days().map(({ schedule }) => schedule)).toEqual([
    '(fechado)',
    '(11:00 às 15:00 | 18:00 às 23:00)',
    ...Array<string>(5).fill('(fechado)'),
  ]);
});

it('starts on every day while the store has set no hours', () => {
  // Without hours `showBusinessHours` changes nothing, and a new week has all its days on.
  week.showBusinessHours(undefined);
  week.startRows();
  expect(rows()).toEqual(Array<string[]>(7).fill(['']));
});

it('takes a whole week in place of another, and keeps what days are called on the server', () => {
  week.fill([monday, { idDayOfWeek: 4, id: 8, hourList: [] }]);
  expect(rows()).toEqual(['off', ['12:00'], 'off', 'off', 'off', 'off', 'off']);
  // Only days 1 and 2 bring a time, so Wednesday, which the first call named, ends up off as well.
  // The ids are null here, which must not wipe out Monday's 7.
  week.fill([1, 2, 3, 4, 5, 6, 7].map((day) => ({ idDayOfWeek: day, id: null, hourList: day < 3 ? [{ time: '19:00' }] : [] })));
  expect(rows()).toEqual([['19:00'], ['19:00'], 'off', 'off', 'off', 'off', 'off']);
  expect(week.days()[1].id).toBe(7);
});

it('drops the times of a day that is switched off', () => {
  week.fill([monday]);
  // Switching off empties the rows, so switching on adds a blank one to an empty list: `['']`, not
  // `['12:00', '']`.
  week.updateSelect(2, false);
  week.updateSelect(2, true);
  expect(rows()[1]).toEqual(['']);
});
