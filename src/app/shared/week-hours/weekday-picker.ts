/*
 * Draws a toggle button for each weekday and holds the chosen numbers in a two-way model, so a
 * parent can both preset and read them. The numbers also form the keys of the translated day
 * names.
 */
import { Component, model } from '@angular/core';
import { TranslatePipe } from '../../core/text/texts';

/**
 * Several weekdays to choose from: 1 Sunday to 7 Saturday.
 * @example <weekday-picker aria-labelledby="days" [(selected)]="selected" />
 */
@Component({
  selector: 'weekday-picker',
  template: `
    @for (day of days; track day) {
      <button
        type="button"
        [attr.aria-label]="'DAYOFWEEK.' + day | translate"
        [attr.aria-pressed]="selected().includes(day)"
        (click)="toggle(day)"
      >
        {{ 'SHORT_DAYSOFWEEK.' + day | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(7, minmax(0, 56px));
      gap: 6px;
    }
    button {
      height: 44px;
      padding: 0;
      border: 1px solid var(--line);
      border-radius: var(--radius-m);
      background: var(--surface);
    }
    [aria-pressed='true'] {
      border-color: var(--ion-color-primary);
      background: var(--ion-color-primary);
      color: white;
      font-weight: 700;
    }
  `,
  host: { role: 'group' },
  imports: [TranslatePipe],
})
export class WeekdayPicker {
  readonly selected = model<readonly number[]>([]);
  protected readonly days = [1, 2, 3, 4, 5, 6, 7];

  protected toggle(day: number): void {
    // Makes a new array each time, since a signal takes the same array for no change. The order is
    // that of the taps: 5 and then 2 gives [5, 2], and 5 again leaves [2].
    this.selected.update((days) => (days.includes(day) ? days.filter((other) => other !== day) : [...days, day]));
  }
}
