import { formatDay, toDay } from '../../core/local-date';
import type { DayRange } from '../../services/chart/chart.service';

/** The days that statistics are about, and how charts call them. */
export interface Period extends DayRange {
  readonly label: string;
  /** The same choice counted from the present day, for a page that outlasts midnight; absent from days that were picked. */
  readonly renew?: () => Period;
}

const day = (year: number, month: number, date: number): string => toDay(new Date(year, month, date)) as string;

/** From that many days ago until today. */
export function lastDays(days: number, today = new Date()): Period {
  const [year, month, date] = [today.getFullYear(), today.getMonth(), today.getDate()];
  return {
    startDate: day(year, month, date - days),
    endDate: day(year, month, date),
    label: `Últimos ${days} dias`,
    renew: () => lastDays(days),
  };
}

/** From today on, for that many days. */
export function nextDays(days: number, today = new Date()): Period {
  const [year, month, date] = [today.getFullYear(), today.getMonth(), today.getDate()];
  return {
    startDate: day(year, month, date),
    endDate: day(year, month, date + days),
    label: `Próximos ${days} dias`,
    renew: () => nextDays(days),
  };
}

/** With the days that are still to come. */
export function thisMonth(today = new Date()): Period {
  const [year, month] = [today.getFullYear(), today.getMonth()];
  return { startDate: day(year, month, 1), endDate: day(year, month + 1, 0), label: 'Este mês', renew: () => thisMonth() };
}

export const fromTo = ({ startDate, endDate }: DayRange): string => `${formatDay(startDate)} à ${formatDay(endDate)}`;
