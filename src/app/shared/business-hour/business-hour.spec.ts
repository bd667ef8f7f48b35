/*
 * Tests the week editor as a plain object, without rendering its template. Each test builds a
 * week, then looks at the answer of `isValid`, the toasts it caused and the days left open. The
 * editor and the list of toasts are shared variables that are set up anew before each test.
 */
import { TestBed } from '@angular/core/testing';
import { Notices } from '../../core/notices/notices';
import { BusinessHourComponent } from './business-hour';

const MONDAY = 2;
const toasts: string[] = [];
let editor: BusinessHourComponent;

beforeEach(() => {
  // Emptied in place, because the list is a constant that outlives each test.
  toasts.length = 0;
  TestBed.configureTestingModule({
    providers: [{ provide: Notices, useValue: { showToast: (text: string) => toasts.push(text) } }],
  });
  editor = TestBed.runInInjectionContext(() => new BusinessHourComponent());
});

const openDays = () => editor.businessHours().flatMap((day) => (day.selected ? [day.toJson()] : []));
/**
 * Builds a week with Monday alone open. A span such as '08:00-' splits into '08:00' and an empty
 * end, which is how the empty time below comes about.
 */
const build = (...spans: string[]) =>
  editor.buildBusinessHour([
    { idDayOfWeek: MONDAY, schedules: spans.map((span) => ({ from: span.split('-')[0], to: span.split('-')[1] })) },
  ]);

it('can be saved right after it is built, with the built days alone', () => {
  build('08:00-12:00', '14:00-18:00');
  // The second build replaces the first, so Monday must be gone from the open days.
  editor.buildBusinessHour([{ idDayOfWeek: 6, schedules: [{ from: '18:00', to: '02:00' }] }]);
  expect([editor.isValid(), toasts]).toEqual([true, []]);
  expect(openDays()).toEqual([{ idDayOfWeek: 6, schedules: [{ from: '18:00', to: '02:00' }] }]);
});

it.each<[string, () => void, string]>([
  ['a week that was not read', () => undefined, 'GENERAL.CHECK_THE_ERRORS'],
  ['a week without an open day', () => editor.buildBusinessHour(), 'BUSINESS_HOUR.SELECT_AT_LEAST_ONE_DAY'],
  ['an empty time', () => build('08:00-'), 'GENERAL.CHECK_THE_ERRORS'],
  ['a day that ends before it begins', () => build('12:00-08:00'), 'GENERAL.CHECK_THE_ERRORS'],
  ['spans that overlap', () => build('08:00-12:00', '11:00-18:00'), 'GENERAL.CHECK_THE_ERRORS'],
])('refuses %s', (_, prepare, toast) => {
  prepare();
  expect([editor.isValid(), toasts]).toEqual([false, [toast]]);
});

it('forgets the hours of a day that is closed', () => {
  build('08:00-12:00', '11:00-18:00');
  editor['disableDay'](MONDAY, false);
  expect(openDays()).toEqual([]);
  editor['disableDay'](MONDAY, true);
  // Reopening gives one empty span, not the overlapping pair from before.
  expect(openDays()).toEqual([{ idDayOfWeek: MONDAY, schedules: [{ from: '', to: '' }] }]);
});
