import { booleanAttribute, Component, input, TemplateRef } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '../../core/text/texts';
import { FieldRows, RowFault } from '../fields/field-rows/field-rows';
import { HoursWeek } from './hours-week';

/**
 * The seven weekdays to switch on and off, each with its rows of times.
 * @example
 * <week-hours [week]="week" [fields]="fields" />
 * <ng-template #fields [rowOf]="week.newRow" let-row let-name="name">…</ng-template>
 */
@Component({
  selector: 'week-hours',
  templateUrl: './week-hours.html',
  styleUrl: './week-hours.css',
  imports: [FieldRows, IonCheckbox, TranslatePipe],
})
export class WeekHours<Row extends object> {
  readonly week = input.required<HoursWeek<Row>>();
  /** The fields of a row: see `FieldRows`. */
  readonly fields = input.required<TemplateRef<unknown>>();
  readonly fault = input<RowFault>();
  readonly stacked = input(false, { transform: booleanAttribute });
}
