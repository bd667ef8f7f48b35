/** Nothing is nothing, in whatever way; lists and dates are built anew with each record. */
const isSame = (a: unknown, b: unknown): boolean =>
  (a ?? null) === (b ?? null) || (typeof a === 'object' && typeof b === 'object' && JSON.stringify(a) === JSON.stringify(b));

/**
 * What somebody has changed in a form, so that a save leaves the rest as it is by now.
 * @example
 * private readonly changes = new FormChanges<Rules>([['minimum', 'maximum']]);
 * await this.changes.save(readRules(settings), this.form().value(), (changes) => this.service.change(id, changes));
 */
export class FormChanges<Form extends object> {
  /** Sent without an answer: they may be stored, and are sent again though they were set back meanwhile. */
  private readonly unsure = new Set<keyof Form>();

  /** @param together fields that make one value, as a price and its promotion: with one of them all are sent */
  constructor(private readonly together: readonly (readonly (keyof Form)[])[] = []) {}

  /** @param read the form's value as it was filled */
  async save<Answer>(read: Form, edited: Form, send: (changes: Partial<Form>) => Promise<Answer>): Promise<Answer> {
    const fields = Object.keys(edited) as (keyof Form)[];
    const changed = new Set(fields.filter((field) => !isSame(edited[field], read[field]) || this.unsure.has(field)));
    this.together
      .filter((group) => group.some((field) => changed.has(field)))
      .flat()
      .forEach((field) => changed.add(field));
    changed.forEach((field) => this.unsure.add(field));
    const answer = await send(Object.fromEntries([...changed].map((field) => [field, edited[field]])) as Partial<Form>);
    this.unsure.clear();
    return answer;
  }
}
