import { ChartPoint, ChartSeries, defaultColorScheme } from '../../services/chart/chart-data';

/** What a chart is drawn from: single figures are one series without a name. */
export type Figures = readonly (ChartPoint | ChartSeries)[];

export interface ColoredSeries extends ChartSeries {
  readonly color: string;
}

export const colorAt = (index: number): string => defaultColorScheme[index % defaultColorScheme.length];

const isSeries = (item: ChartPoint | ChartSeries): item is ChartSeries => 'series' in item;

/** @param color of all that has none of its own, in place of the scheme's colours in turn */
export function toSeries(figures: Figures, color?: string): ColoredSeries[] {
  const series = figures.filter(isSeries);
  return series.length > 0
    ? series.map((each, index) => ({ ...each, color: each.color ?? color ?? colorAt(index) }))
    : [
        {
          name: '',
          color: color ?? colorAt(0),
          series: figures
            .filter((item): item is ChartPoint => !isSeries(item))
            .map((point, index) => ({ ...point, color: point.color ?? color ?? colorAt(index) })),
        },
      ];
}

export const hasPoints = (figures: Figures): boolean => figures.some((item) => !isSeries(item) || item.series.length > 0);

export const hasFigures = (figures: Figures): boolean =>
  figures.some((item) => (isSeries(item) ? item.series.some(({ value }) => value !== 0) : item.value !== 0));
