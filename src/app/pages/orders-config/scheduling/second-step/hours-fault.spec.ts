/*
 * Runs findFault over a table of weeks, each row giving a name, whether quantities are limited,
 * the days and the expected result as a pair of day and kind.
 */
import { findFault } from './hours-fault';

/**
 * Without a quantity the row is valid only where no limit applies.
 */
const hour = (initialTime: string, quantity: number | null = null) => ({ initialTime, quantity, delivery: true, takeaway: true });
const day = (idDayOfWeek: number, ...hourList: ReturnType<typeof hour>[]) => ({ idDayOfWeek, enable: true, hourList });

// In the last case the two rows at 12:00 differ in quantity, which shows that the time alone makes
// a duplicate.
it.each([
  ['the same time on two days', false, [day(1, hour('12:00')), day(2, hour('12:00'))], undefined],
  ['a fault on a day that is off', false, [{ ...day(1, hour('')), enable: false }], undefined],
  ['an empty time', false, [day(1, hour('12:00')), day(2, hour('12:00'), hour(''))], [2, 'missing']],
  ['a limit of none', true, [day(3, hour('12:00', 0))], [3, 'missing']],
  ['no time of day', false, [day(1, hour('9:00'))], [1, 'invalid']],
  ['minutes beyond the hour', false, [day(1, hour('12:60'))], [1, 'invalid']],
  ['a time twice', true, [day(7, hour('12:00', 1), hour('13:00', 1), hour('12:00', 2))], [7, 'duplicate']],
])('%s', (_, limited, days, expected) => {
  const fault = findFault(days, limited);
  // Where no fault is found, the left side stays undefined and matches the expected undefined.
  expect(fault && [fault.idDayOfWeek, fault.kind]).toEqual(expected);
});
