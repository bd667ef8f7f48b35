import { formatDate } from '../../core/local-date';

/** A figure of a chart under its name: a bar, a slice, a line's point. */
export interface ChartPoint {
  readonly name: string;
  readonly value: number;
  readonly color?: string;
}

/** A line, or the bars of one colour. */
export interface ChartSeries {
  readonly name: string;
  readonly series: readonly ChartPoint[];
  readonly color?: string;
}

/** As the platform answers: names are codes, days, stores or products; a store without sales may lack its series. */
export interface ChartDataItem {
  readonly name: string;
  readonly value?: number;
  readonly series?: readonly ChartPoint[];
}

type NameOf = (code: string) => string;

export const GREEN = '#4CAF50';
export const RED = '#EF5350';
export const AMBER = '#FFCA28';
/** Taken in turn by what has no colour of its own. */
export const defaultColorScheme: readonly string[] = [
  '#EF5350',
  '#FFCA28',
  '#FB8C00',
  '#EC407A',
  '#AB47BC',
  '#7E57C2',
  '#5C6BC0',
  '#42A5F5',
  '#0277BD',
  '#26C6DA',
  '#26A69A',
  '#66BB6A',
  '#9CCC65',
  '#FFEE58',
  '#8D6E63',
  '#9E9E9E',
  '#78909C',
];

export const sumOf = (points: readonly { readonly value?: number }[]): number =>
  points.reduce((sum, { value = 0 }) => sum + value, 0);

/** The value under that code; 0 when the answer lacks it. */
export const valueOf = (items: readonly ChartDataItem[], code: string): number =>
  items.find(({ name }) => name === code)?.value ?? 0;

/** "sex 15/08" */
export const dayLabel = (day: string): string => formatDate(day, 'ddd DD/MM');

/** Points under their texts in place of their codes, each with the colour given for its code. */
export const namePoints = (
  points: readonly ChartDataItem[],
  nameOf: NameOf,
  colors: Readonly<Record<string, string>> = {},
): ChartPoint[] => points.map(({ name, value = 0 }) => ({ name: nameOf(name), value, color: colors[name] }));

/** For a pie: it has no slice, nor a line in its legend, for what never happened. */
export const withoutZeros = (items: readonly ChartDataItem[]): ChartDataItem[] => items.filter(({ value }) => value);

/** What was sold, or cancelled, by the store whose answer it is in. */
export const salesOf = (items: readonly ChartDataItem[], outcome: 'FINISHED' | 'CANCELED'): ChartPoint[] =>
  items.flatMap(({ name, series = [] }) =>
    series.filter((sales) => sales.name === outcome).map(({ value }) => ({ name, value })),
  );

/** Lines over the same days, in their order: a day that a line lacks counts 0 there. Empty when there is no day at all. */
export function fillDays(items: readonly (ChartDataItem & { color?: string })[]): ChartSeries[] {
  const days = [...new Set(items.flatMap(({ series = [] }) => series.map(({ name }) => name)))].sort();
  return days.length === 0
    ? []
    : items.map(({ name, color, series = [] }) => ({
        name,
        color,
        series: days.map((day) => ({ name: dayLabel(day), value: sumOf(series.filter((point) => point.name === day)) })),
      }));
}

const WEEK = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** All seven days of the week, Sunday first. */
export const fillWeek = (items: readonly ChartDataItem[], nameOf: NameOf): ChartPoint[] =>
  WEEK.map((day) => ({ name: nameOf(day), value: valueOf(items, day) }));
