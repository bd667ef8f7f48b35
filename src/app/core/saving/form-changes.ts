/** Nothing is nothing, in whatever way; dates are built anew with each record. */
const isSame = (a: unknown, b: unknown): boolean =>
  (a ?? null) === (b ?? null) || (a instanceof Date && b instanceof Date && a.getTime() === b.getTime());

/**
 * What somebody has changed in a form, so that a save leaves the rest as it is by now.
 * @example
 * private readonly changes = new FormChanges<Rules>();
 * await this.changes.save(readRules(settings), this.form().value(), (changes) => this.service.change(id, changes));
 */
export class FormChanges<Form extends object> {
  /** Sent without an answer: they may be stored, and are sent again though they were set back meanwhile. */
  private readonly unsure = new Set<keyof Form>();

  /** @param read the form's value as it was filled */
  async save<Answer>(read: Form, edited: Form, send: (changes: Partial<Form>) => Promise<Answer>): Promise<Answer> {
    const fields = Object.keys(edited) as (keyof Form)[];
    const changed = fields.filter((field) => !isSame(edited[field], read[field]) || this.unsure.has(field));
    changed.forEach((field) => this.unsure.add(field));
    const answer = await send(Object.fromEntries(changed.map((field) => [field, edited[field]])) as Partial<Form>);
    this.unsure.clear();
    return answer;
  }
}
