/*
 * Takes a form over a `CompanyDraft` and offers its template the CNPJ mask; values and errors live
 * in the form, not here.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { CNPJ_MASK } from '../../core/text/masks';
import { TranslatePipe } from '../../core/text/texts';
import { FieldGrid } from '../page-sheet/field-grid';
import { PhoneField } from '../fields/phone-field/phone-field';
import { TextField } from '../fields/text-field/text-field';
import type { CompanyDraft } from './company-draft';

/**
 * A store's names, tax number and phone.
 * @example <company-fields [form]="form" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'company-fields',
  templateUrl: './company-fields.html',
  imports: [FieldGrid, PhoneField, TextField, TranslatePipe],
})
export class CompanyFields {
  /** A form under `companyRules`. */
  readonly form = input.required<FieldTree<CompanyDraft>>();
  /**
   * Handed in by the host, since the component can't tell by itself when saving was attempted.
   */
  readonly submitted = input(false);
  /**
   * Made once per component, so that change detection meets the same object each time.
   */
  protected readonly cnpjMask = { mask: CNPJ_MASK };
}
