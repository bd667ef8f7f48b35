import { Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';

/**
 * The one line of a popover that narrows the list beneath it while it is open.
 * @example <filter-check [checked]="filters().onlyPending" (changed)="updateFilters($event)">Somente pendentes</filter-check>
 */
@Component({
  selector: 'filter-check',
  template: `
    <ion-checkbox justify="space-between" [checked]="checked()" (ionChange)="changed.emit($event.detail.checked)">
      <ng-content />
    </ion-checkbox>
  `,
  styles: `
    ion-checkbox {
      width: 100%;
      padding: 0 var(--space-m);
    }
    ion-checkbox::part(label) {
      margin-block: 14px;
    }
  `,
  imports: [IonCheckbox],
})
export class FilterCheck {
  readonly checked = input.required<boolean>();
  readonly changed = output<boolean>();
}
