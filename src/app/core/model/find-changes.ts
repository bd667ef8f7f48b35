/**
 * What somebody has changed in a form, so that a save leaves the rest as it is by now.
 * @param read the form's value as it was filled
 */
export function findChanges<Form extends object>(read: Form, edited: Form): Partial<Form> {
  const fields = Object.keys(edited) as (keyof Form)[];
  return Object.fromEntries(
    fields.filter((field) => edited[field] !== read[field]).map((field) => [field, edited[field]]),
  ) as Partial<Form>;
}
