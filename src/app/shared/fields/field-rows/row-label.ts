import { Component, input } from '@angular/core';

/**
 * A small field of a row of times, under its label.
 * @example <row-label text="Horário"><time-field compact label="Horário" [field]="row.initialTime" /></row-label>
 */
@Component({
  selector: 'row-label',
  template: `
    <span aria-hidden="true">{{ text() }}</span>
    <ng-content />
  `,
  styles: `
    span {
      display: var(--row-label, block);
      margin-bottom: 2px;
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
})
export class RowLabel {
  readonly text = input.required<string>();
}
