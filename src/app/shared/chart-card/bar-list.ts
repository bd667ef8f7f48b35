/*
 * Draws each value as a bar whose width is its share of the highest value in all groups, so bars
 * can be compared across groups too. A bar takes its own colour first and that of its group
 * otherwise.
 */
import { Component, computed, input } from '@angular/core';
import type { ColoredSeries } from './figures';

/** Lying bars that carry their names and values, so that long names can be read on phones. Groups have a heading each. */
@Component({
  selector: 'bar-list',
  template: `
    @for (group of series(); track $index) {
      @if (group.name) {
        <h3>{{ group.name }}</h3>
      }
      <ul>
        @for (bar of group.series; track $index) {
          <li>
            <span>{{ bar.name }}</span>
            &ngsp;
            <b>{{ format()(bar.value) }}</b>
            <i [style.width.%]="(100 * bar.value) / highest()" [style.background]="bar.color ?? group.color"></i>
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    h3 {
      margin: var(--space-m) 0 var(--space-s);
      font-size: var(--font-m);
      font-weight: 700;
      overflow-wrap: anywhere;
    }
    h3:first-child {
      margin-top: 0;
    }
    ul {
      display: grid;
      gap: 12px;
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--space-xs) var(--space-m);
      font-size: var(--font-s);
    }
    span {
      overflow-wrap: anywhere;
    }
    i {
      grid-column: span 2;
      min-width: 2px;
      height: 8px;
      border-radius: 4px;
    }
  `,
})
export class BarList {
  readonly series = input.required<readonly ColoredSeries[]>();
  readonly format = input.required<(value: number) => string>();
  /**
   * With values 5 and 20 the highest is 20, which gives widths of 25% and 100%. The floor of 1
   * keeps the division sound when all values are 0, and gives a number even when there are no
   * bars. It also means that a lone 0.5 fills half the width, not all of it.
   */
  protected readonly highest = computed(() =>
    Math.max(1, ...this.series().flatMap(({ series }) => series.map(({ value }) => value))),
  );
}
