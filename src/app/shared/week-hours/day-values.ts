/**
 * A week as `FormChanges` takes it: the hours of a day are one value, as those of two people don't mix.
 * @param hoursOf nothing for a day that is off
 */
export const toDayValues = <Day extends { idDayOfWeek: number }>(
  week: readonly Day[],
  hoursOf: (day: Day) => unknown,
): Record<string, unknown> => Object.fromEntries(week.map((day) => [day.idDayOfWeek, hoursOf(day) || false]));
