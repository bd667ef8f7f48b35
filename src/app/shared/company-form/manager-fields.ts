import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { TranslatePipe } from '../../core/text/texts';
import { FieldGrid } from '../page-sheet/field-grid';
import { PhoneField } from '../phone-field/phone-field';
import { TextField } from '../text-field/text-field';
import type { CompanyDraft } from './company-draft';

/**
 * Who answers for a store. More fields may follow the e-mail.
 * @example <manager-fields [form]="form" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'manager-fields',
  templateUrl: './manager-fields.html',
  imports: [FieldGrid, PhoneField, TextField, TranslatePipe],
})
export class ManagerFields {
  /** A form under `companyRules`. */
  readonly form = input.required<FieldTree<CompanyDraft>>();
  readonly submitted = input(false);
  readonly cpfLabel = input('CPF');
}
