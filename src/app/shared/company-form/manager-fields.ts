import { Component, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { CPF_MASK } from '../../core/text/masks';
import { TranslatePipe } from '../../core/text/texts';
import { FieldGrid } from '../page-sheet/field-grid';
import { PhoneField } from '../fields/phone-field/phone-field';
import { TextField } from '../fields/text-field/text-field';

type TextInForm = () => FieldState<string>;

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
  /** A form that holds these; one without a `cpf` doesn't ask for it. */
  readonly form = input.required<{
    contactName: TextInForm;
    cpf?: TextInForm;
    ddiContactMobilePhone: TextInForm;
    contactMobilePhone: TextInForm;
    contactEmail: TextInForm;
  }>();
  readonly submitted = input(false);
  readonly nameLabel = input('ESTABLISHMENT_REGISTRATION.CONTACT_FULLNAME');
  readonly cpfLabel = input('CPF');
  protected readonly cpfMask = { mask: CPF_MASK };
}
