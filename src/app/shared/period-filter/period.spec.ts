/*
 * Checks the period functions with fixed days in place of today.
 */
import { fromTo, lastDays, thisMonth } from './period';

describe('the periods of statistics', () => {
  it('reach back over the turn of a month or year, today included', () => {
    expect(lastDays(7, new Date(2024, 7, 15))).toMatchObject({
      startDate: '2024-08-08',
      endDate: '2024-08-15',
      label: 'Últimos 7 dias',
    });
    // Day 5 minus 30 runs back into December, to the 6th; the late hour must not shift the day.
    expect(lastDays(30, new Date(2025, 0, 5, 23, 59)).startDate).toBe('2024-12-06');
    expect(thisMonth(new Date(2024, 1, 15))).toMatchObject({ startDate: '2024-02-01', endDate: '2024-02-29', label: 'Este mês' });
    expect(fromTo({ startDate: '2024-08-01', endDate: '2024-08-10' })).toBe('01/08/2024 à 10/08/2024');
  });
});
