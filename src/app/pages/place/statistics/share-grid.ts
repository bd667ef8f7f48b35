/*
 * Draws each figure as a ring filled to its share of the sum, with the percentage in the middle.
 * The shares are computed from the figures and reach the styles as custom properties: the conic
 * gradient paints the arc up to the share, and the radial gradient on top covers the centre.
 */
import { Component, computed, input } from '@angular/core';
import { ChartPoint, sumOf } from '../../../services/chart/chart-data';
import { colorAt } from '../../../shared/chart-card/figures';

/** A small ring for each figure: its share of the sum. */
@Component({
  selector: 'share-grid',
  template: `
    <h3>{{ heading() }}</h3>
    <ul>
      @for (share of shares(); track $index) {
        <li>
          <b [style.--share]="share.percent + '%'" [style.--color]="share.color">{{ share.percent }}%</b>
          {{ share.name }}
        </li>
      }
    </ul>
  `,
  styles: `
    h3 {
      margin: 0 0 12px;
      font-size: var(--font-m);
      font-weight: 600;
    }
    ul {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(120px, 1fr));
      gap: var(--space-m);
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: grid;
      justify-items: center;
      align-content: start;
      gap: var(--space-s);
      font-size: var(--font-s);
      overflow-wrap: anywhere;
      text-align: center;
    }
    b {
      display: grid;
      place-content: center;
      width: 88px;
      height: 88px;
      border-radius: 50%;
      background:
        radial-gradient(var(--surface) 60%, transparent 61%), conic-gradient(var(--color) var(--share), var(--line) var(--share));
      font-size: var(--font-m);
    }
  `,
})
export class ShareGrid {
  readonly heading = input.required<string>();
  readonly figures = input.required<readonly ChartPoint[]>();
  /**
   * Figures of 30 and 10 give 75 and 25. Each share is rounded by itself, so three equal figures
   * show 33 each and add up to 99. A sum of 0 is replaced by 1, which yields 0% where dividing by
   * zero would give NaN.
   */
  protected readonly shares = computed(() =>
    this.figures().map(({ name, value }, index) => ({
      name,
      color: colorAt(index),
      percent: Math.round((100 * value) / (sumOf(this.figures()) || 1)),
    })),
  );
}
