/*
 * Draws the given figures on a canvas with Chart.js. Whenever the drawing changes, the old chart
 * is destroyed and a new one is built from `configure`, which turns the figures into the library's
 * settings. Nothing is updated in place, so a change of kind needs no special care.
 */
import { afterRenderEffect, Component, DestroyRef, ElementRef, inject, input, viewChild } from '@angular/core';
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  ChartConfiguration,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
} from 'chart.js';
import type { ColoredSeries } from './figures';

// Chart.js builds only from registered parts. A new kind of chart needs its controller, elements
// and scales listed here, or creating it throws an error.
Chart.register(
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  DoughnutController,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  Tooltip,
);

export interface Drawing {
  kind: 'line' | 'columns' | 'pie';
  series: readonly ColoredSeries[];
  /**
   * Used for the tooltips and for the numbers on the upright axis.
   */
  format: (value: number) => string;
  xLabel?: string;
  yLabel?: string;
}

/** The only user of the chart library; `chart-card` fetches it when there is something to draw, and tells the figures. */
@Component({
  selector: 'chart-drawing',
  template: '<canvas #canvas aria-hidden="true"></canvas>',
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
    }
  `,
})
export class ChartDrawing {
  readonly drawing = input.required<Drawing>();
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private chart?: Chart;

  constructor() {
    // Runs after rendering, when the canvas is there and its styles can be read, and again when
    // `drawing` changes.
    afterRenderEffect(() => {
      // Must come first: Chart.js refuses a canvas that another chart still holds.
      this.chart?.destroy();
      const canvas = this.canvas().nativeElement;
      // Text drawn on a canvas doesn't follow the page's styles by itself. The font and colour are
      // read from the element and set as defaults before the chart is created, as they apply to
      // all charts built from then on.
      const { fontFamily, color } = getComputedStyle(canvas);
      Chart.defaults.font.family = fontFamily;
      Chart.defaults.color = color;
      this.chart = new Chart(canvas, configure(this.drawing()));
    });
    // Frees the chart's listeners and its hold on the canvas when the component goes.
    inject(DestroyRef).onDestroy(() => this.chart?.destroy());
  }
}

/** Every column has its name under it, upright where there is no room, as long as they can be told apart. */
const nameTicks = (names: readonly string[]) => ({
  autoSkip: names.length > 24,
  maxRotation: 90,
  // The library passes the position of the tick, not its name, hence the look-up.
  callback: (index: string | number) => shorten(names[Number(index)]),
});
/**
 * Names of up to 18 characters stay whole. "Corte de cabelos masculino" is cut after 17, loses the
 * space at its end and becomes "Corte de cabelos…".
 */
const shorten = (name: string): string => (name.length > 18 ? `${name.slice(0, 17).trimEnd()}…` : name);

function configure({ kind, series, format, xLabel, yLabel }: Drawing): ChartConfiguration {
  // The names come from the first series alone, so the others must have the same points in the
  // same order. Without a series there are no names.
  const names = series[0]?.series.map(({ name }) => name) ?? [];
  const title = (text?: string) => ({ display: !!text, text });
  return {
    type: kind === 'pie' ? 'doughnut' : kind === 'columns' ? 'bar' : 'line',
    data: {
      labels: names,
      datasets: series.map((each) => {
        // A point's own colour wins over that of its series. Lines don't use this list, as a line
        // has one colour throughout.
        const colors = each.series.map((point) => point.color ?? each.color);
        return {
          label: each.name,
          data: each.series.map(({ value }) => value),
          backgroundColor: kind === 'line' ? each.color : colors,
          ...(kind === 'line' && { borderColor: each.color, borderWidth: 3, pointRadius: 4 }),
          ...(kind === 'columns' && { maxBarThickness: 72, borderRadius: 6 }),
        };
      }),
    },
    options: {
      animation: false,
      maintainAspectRatio: false,
      interaction: { mode: kind === 'pie' ? 'nearest' : 'index', intersect: false },
      plugins: {
        tooltip: {
          callbacks: {
            // `raw` is the bare value. The name of the series goes before it only when there is
            // one, so 12 reads as "Pedidos: 12" or just as the formatted 12.
            label: ({ dataset, raw }) => (dataset.label ? `${dataset.label}: ` : '') + format(raw as number),
          },
        },
      },
      ...(kind === 'pie'
        ? { cutout: '68%' }
        : {
            scales: {
              x: { title: title(xLabel), grid: { display: false }, ticks: kind === 'columns' ? nameTicks(names) : {} },
              y: {
                beginAtZero: true,
                title: title(yLabel),
                // whole orders have no halves
                ticks: { precision: 0, maxTicksLimit: 6, callback: (value) => format(Number(value)) },
              },
            },
          }),
    },
  } as ChartConfiguration;
}
