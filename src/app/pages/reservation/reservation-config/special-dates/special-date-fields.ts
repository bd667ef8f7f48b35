import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { toDay } from '../../../../core/local-date';
import { DateField } from '../../../../shared/fields/date-field/date-field';
import { FieldGrid } from '../../../../shared/page-sheet/field-grid';
import { TextField } from '../../../../shared/fields/text-field/text-field';

export interface SpecialDateForm {
  name: string;
  /** "YYYY-MM-DD", or empty. */
  specialDate: string;
}

/** What a special date lacks to be saved. */
export function findSpecialDateFault({ name, specialDate }: SpecialDateForm): string | undefined {
  if (!specialDate) {
    return 'Informe uma data válida';
  }
  return name.trim() ? undefined : 'Informe um nome de identificação para a data especial';
}

/** The day of a special date and what it is called. */
@Component({
  selector: 'special-date-fields',
  template: `
    <field-grid>
      <date-field class="third" label="Data *" [min]="today" [field]="form().specialDate" />
      <text-field class="two-thirds" label="Descrição *" placeholder="Ex: Dia dos namorados" [field]="form().name" />
    </field-grid>
  `,
  imports: [DateField, FieldGrid, TextField],
})
export class SpecialDateFields {
  readonly form = input.required<FieldTree<SpecialDateForm>>();
  protected readonly today = toDay(new Date());
}
