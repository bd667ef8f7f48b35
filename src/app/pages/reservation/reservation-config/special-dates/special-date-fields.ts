import { Component, input } from '@angular/core';
import { FieldTree, required, schema } from '@angular/forms/signals';
import { toDay } from '../../../../core/local-date';
import { DateField } from '../../../../shared/fields/date-field/date-field';
import { FieldGrid } from '../../../../shared/page-sheet/field-grid';
import { requireText } from '../../../../shared/fields/text-field/require-text';
import { TextField } from '../../../../shared/fields/text-field/text-field';

export interface SpecialDateForm {
  name: string;
  /** "YYYY-MM-DD", or empty. */
  specialDate: string;
}

const NO_DATE = 'Informe uma data válida';
const NO_NAME = 'Informe um nome de identificação para a data especial';

/** What a special date lacks to be saved. */
export function findSpecialDateFault({ name, specialDate }: SpecialDateForm): string | undefined {
  return specialDate ? (name.trim() ? undefined : NO_NAME) : NO_DATE;
}

/** The same below its field, once somebody wants to go on. */
export const specialDateRules = schema<SpecialDateForm>((path) => {
  required(path.specialDate, { message: NO_DATE });
  requireText(path.name, { message: NO_NAME });
});

/** The day of a special date and what it is called. */
@Component({
  selector: 'special-date-fields',
  template: `
    <field-grid>
      <date-field class="third" label="Data *" [min]="today" [submitted]="submitted()" [field]="form().specialDate" />
      <text-field class="two-thirds" label="Descrição *" placeholder="Ex: Dia dos namorados" [submitted]="submitted()" [field]="form().name" />
    </field-grid>
  `,
  imports: [DateField, FieldGrid, TextField],
})
export class SpecialDateFields {
  readonly form = input.required<FieldTree<SpecialDateForm>>();
  readonly submitted = input(false);
  protected readonly today = toDay(new Date());
}
