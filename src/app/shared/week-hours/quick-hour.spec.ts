/*
 * Runs `findQuickFault` over a table of cases, each with its rules, its rows and a part of the
 * expected message, or undefined where the rows are fine. Rewording a message can therefore fail a
 * case.
 */
import { findQuickFault, newQuickHour } from './quick-hour';

const hour = (initialTime: string, endTime = '', quantity: number | null = 10) => ({
  ...newQuickHour(),
  initialTime,
  endTime,
  quantity,
});
const places = { quantityRequired: true, period: false };
const periods = { quantityRequired: true, period: true };

// Touching periods pass because an end is exclusive: 12:00 is not before the end 12:00, whereas
// 11:00 lies between 10:00 and 12:00 and conflicts. Single times are not compared with each other.
it.each([
  ['an empty start', places, [hour('')], /horário e quantidade/],
  ['no places', places, [hour('12:00', '', 0)], /horário e quantidade/],
  ['orders without a limit', { quantityRequired: false, period: false }, [hour('12:00', '', null)], undefined],
  ['no time of day', periods, [hour('25:00')], /inválido/],
  ['no end', periods, [hour('12:00')], /hora fim/],
  ['no time of day at the end', periods, [hour('12:00', '99:99')], /inválido/],
  ['periods that overlap', periods, [hour('10:00', '12:00'), hour('11:00', '13:00')], /conflitos/],
  ['a period within another', periods, [hour('09:00', '13:00'), hour('10:00', '11:00')], /conflitos/],
  ['periods that touch', periods, [hour('10:00', '12:00'), hour('12:00', '14:00')], undefined],
  ['the same single time twice', places, [hour('12:00'), hour('12:00')], undefined],
])('%s', (_, rules, hours, expected) => {
  const fault = findQuickFault(hours, rules);
  if (expected) {
    expect(fault).toMatch(expected);
  } else {
    expect(fault).toBeUndefined();
  }
});
