import { BusinessHour } from '../../../../../services/business-hour/business-hour';
import { toWeekValues } from '../../../../../shared/week-hours/day-values';

/** When a product is offered: during the store's hours, or in a week of its own. */
export interface ProductHours {
  followsStore: boolean;
  /** All seven days. */
  week: readonly BusinessHour[];
}

/** As `FormChanges` takes them: each day is one value. */
export const toHourValues = ({ followsStore, week }: ProductHours): Record<string, unknown> => ({
  followsStore,
  ...toWeekValues(week),
});

/**
 * The hours as they are by now with the days that were edited. When either side has changed over to the store's hours or
 * from them, the days of both don't mix.
 */
export function mergeHours(current: ProductHours, edited: ProductHours, changes: object): ProductHours {
  if (Object.keys(changes).length === 0) {
    return current;
  }
  const mix = !('followsStore' in changes) && current.followsStore === edited.followsStore;
  const choose = (day: BusinessHour, index: number) => (day.idDayOfWeek in changes ? edited.week[index] : day);
  return mix ? { ...current, week: current.week.map(choose) } : edited;
}
