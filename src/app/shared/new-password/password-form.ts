import { FieldContext, minLength, pattern, required, SchemaPathTree, validate, ValidationError } from '@angular/forms/signals';

export class PasswordForm {
  newPassword = '';
  passwordConfirmation = '';
}

/** In either order, anywhere in the text. Accented letters count as neither. */
const atLeastOneLetterOneDigitRegExp = /\d.*[A-Za-z]|[A-Za-z].*\d/;

const samePasswordValidator = ({ value }: Pick<FieldContext<PasswordForm>, 'value'>): ValidationError | undefined =>
  value().newPassword === value().passwordConfirmation ? undefined : { kind: 'mismatch' };

/**
 * What every form that sets a password asks of it.
 * @example form(signal(new PasswordForm()), newPasswordRules)
 */
export function newPasswordRules(path: SchemaPathTree<PasswordForm>): void {
  for (const field of [path.newPassword, path.passwordConfirmation]) {
    required(field);
    minLength(field, 8);
    pattern(field, atLeastOneLetterOneDigitRegExp);
  }
  validate(path, samePasswordValidator);
}
