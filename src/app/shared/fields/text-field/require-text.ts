import { required, SchemaPath, validate } from '@angular/forms/signals';

/**
 * As `required`, for names and the like: blanks alone are none.
 * @example form(this.draft, (path) => requireText(path.name, { message: 'GENERAL.MANDATORY_FIELD' }))
 */
export function requireText(field: SchemaPath<string>, options: { message?: string } = {}): void {
  required(field, options);
  validate(field, ({ value }) => (value() && !value().trim() ? { kind: 'required', ...options } : undefined));
}
