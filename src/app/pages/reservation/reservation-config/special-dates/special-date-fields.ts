/*
 * Holds what the pages of special dates share about a day and its name: the shape of the form, its
 * values out of settings, its rules and its two fields. Callers create the form with
 * `specialDateRules`, hand it to the component and ask `findSpecialDateFault` before they go on.
 */
import { Component, input } from '@angular/core';
import { FieldTree, required, schema } from '@angular/forms/signals';
import { toDay } from '../../../../core/local-date';
import type { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { DateField } from '../../../../shared/fields/date-field/date-field';
import { FieldGrid } from '../../../../shared/page-sheet/field-grid';
import { requireText } from '../../../../shared/fields/text-field/require-text';
import { TextField } from '../../../../shared/fields/text-field/text-field';

export interface SpecialDateForm {
  name: string;
  /** "YYYY-MM-DD", or empty. */
  specialDate: string;
}

/**
 * Absent values become empty strings, which the fields can edit and the rules below count as
 * missing.
 */
export const readSpecialDate = ({ name, specialDate }: ReservationSettings): SpecialDateForm => ({
  name: name ?? '',
  specialDate: specialDate ?? '',
});

/** What a special date needs to be saved. */
export const specialDateRules = schema<SpecialDateForm>((path) => {
  // The messages are also what `findSpecialDateFault` returns; with both values missing it names
  // the date, as it looks there first.
  required(path.specialDate, { message: 'Informe uma data válida' });
  requireText(path.name, { message: 'Informe um nome de identificação para a data especial' });
});

/** What is missing first, to be told when somebody wants to go on. */
export const findSpecialDateFault = (form: FieldTree<SpecialDateForm>): string | undefined =>
  (form.specialDate().errors().at(0) ?? form.name().errors().at(0))?.message;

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
  /**
   * Taken once, when the component is created, and passed to the date field as its `min`.
   */
  protected readonly today = toDay(new Date());
}
