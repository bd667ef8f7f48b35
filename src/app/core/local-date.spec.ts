/*
 * Runs the date helpers in a zone on UTC, one behind it and one ahead, then feeds them input that
 * holds no date. The zone is stubbed before a test and restored after it, so the cases outside the
 * block run in whatever zone the process has.
 */
import { formatDate, formatDay, formatTime, parseDate, toDate, toDay } from './local-date';

/**
 * Minutes from local time to UTC on 1 January: 180 is three hours behind, -780 thirteen ahead, as
 * Auckland has summer time then.
 */
const ZONES: [zone: string, offset: number][] = [
  ['UTC', 0],
  ['America/Sao_Paulo', 180],
  ['Pacific/Auckland', -780],
];

describe.each(ZONES)('dates in %s', (zone, offset) => {
  beforeEach(() => {
    vi.stubEnv('TZ', zone);
    // Fails if the runtime ignores the new TZ, as the cases would then share one zone unnoticed.
    expect(new Date(2025, 0, 1).getTimezoneOffset()).toBe(offset);
  });
  afterEach(() => void vi.unstubAllEnvs());

  // clocks in São Paulo skipped the first hour of 4 November 2018
  it.each(['2025-03-10', '2024-02-29', '2025-12-31', '2018-11-04'])(
    'keeps the day %s through any number of round trips',
    (day) => {
      const [year, month, date] = day.split('-').map(Number);
      const read = toDate(day);
      expect([read?.getFullYear(), read?.getMonth(), read?.getDate()]).toEqual([year, month - 1, date]);
      expect(toDay(toDate(toDay(read)))).toBe(day);
      expect(formatDay(day)).toBe(day.split('-').reverse().join('/'));
    },
  );

  it('shows a moment in local time', () => {
    const noon = new Date(2025, 2, 5, 12, 7);
    expect(formatTime(noon.toISOString())).toBe('12:07');
    expect(formatDate(noon.getTime(), 'ddd DD/MM')).toBe('qua 05/03');
  });
});

it.each([undefined, null, '', '2025-02-30', '10/03/2025', '2025-3-1', 'amanhã', new Date(NaN)])(
  'reads no date in %s',
  (value) => {
    expect([toDate(value), toDay(value), formatDay(value)]).toEqual([undefined, undefined, '']);
  },
);

it('reads other patterns exactly', () => {
  expect(toDay(parseDate('05/03/1990', 'DD/MM/YYYY'))).toBe('1990-03-05');
  expect(parseDate('31/02/1990', 'DD/MM/YYYY')).toBeUndefined();
});
