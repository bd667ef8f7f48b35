import { email, required, schema } from '@angular/forms/signals';
import { requireText } from '../../shared/fields/text-field/require-text';

/** What a visitor tells of the new store, beside the password. */
export class SignUpDraft {
  tradeName = '';
  contactName = '';
  ddiContactMobilePhone = '55';
  contactMobilePhone = '';
  contactEmail = '';
  howKnow = '';
  /** From the e-mail that proves the address. */
  emailValidationCode = '';
}

export const signUpRules = schema<SignUpDraft>((draft) => {
  const mandatory = { message: 'Campo obrigatório' };
  const invalidEmail = { message: 'E-mail inválido' };
  requireText(draft.tradeName, mandatory);
  requireText(draft.contactName, mandatory);
  required(draft.contactMobilePhone, { message: 'Telefone inválido' });
  required(draft.contactEmail, invalidEmail);
  email(draft.contactEmail, invalidEmail);
});
