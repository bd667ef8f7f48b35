/*
 * Lays the series out as a table with a row for each point and a column for each series. The row
 * names come from the first series, and the other columns are read at the same index, so at least
 * one series must be given and none may be shorter than the first. A single series gets no heading
 * row.
 */
import { Component, input } from '@angular/core';
import type { ColoredSeries } from './figures';

/** The figures of a drawn chart, for screen readers. */
@Component({
  selector: 'figures-table',
  template: `
    <table class="for-readers">
      <caption>
        {{ caption() }}
      </caption>
      @if (series().length > 1) {
        <tr>
          <td></td>
          @for (column of series(); track $index) {
            <th scope="col">{{ column.name }}</th>
          }
        </tr>
      }
      @for (point of series()[0].series; track $index; let row = $index) {
        <tr>
          <th scope="row">{{ point.name }}</th>
          @for (column of series(); track $index) {
            <td>{{ format()(column.series[row].value) }}</td>
          }
        </tr>
      }
    </table>
  `,
})
export class FiguresTable {
  readonly caption = input.required<string>();
  /** All with the same points. */
  readonly series = input.required<readonly ColoredSeries[]>();
  readonly format = input.required<(value: number) => string>();
}
