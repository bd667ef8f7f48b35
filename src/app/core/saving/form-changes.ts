/** Nothing is nothing, in whatever way; lists and dates are built anew with each record. */
const isSame = (a: unknown, b: unknown): boolean =>
  (a ?? null) === (b ?? null) || (typeof a === 'object' && typeof b === 'object' && JSON.stringify(a) === JSON.stringify(b));

/**
 * What was edited of what was read.
 * @param together fields that make one value, as a price and its promotion: with one of them all count as edited
 */
export function findChanges<Form extends object>(
  read: Form,
  edited: Form,
  together: readonly (readonly (keyof Form)[])[] = [],
  unsure?: ReadonlySet<keyof Form>,
): Partial<Form> {
  const isEdited = (field: keyof Form) => !isSame(edited[field], read[field]) || !!unsure?.has(field);
  const fields = Object.keys(edited) as (keyof Form)[];
  const groups = together.filter((group) => group.some(isEdited)).flat();
  return Object.fromEntries([...fields.filter(isEdited), ...groups].map((field) => [field, edited[field]])) as Partial<Form>;
}

/**
 * What somebody has changed in a form, so that a save leaves the rest as it is by now.
 * @example
 * private readonly changes = new FormChanges<Rules>([['minimum', 'maximum']]);
 * await this.changes.save(readRules(settings), this.form().value(), (changes) => this.service.change(id, changes));
 */
export class FormChanges<Form extends object> {
  /** Sent without an answer: they may be stored, and are sent again though they were set back meanwhile. */
  private readonly unsure = new Set<keyof Form>();

  /** @param together see `findChanges` */
  constructor(private readonly together: readonly (readonly (keyof Form)[])[] = []) {}

  /** @param read the form's value as it was filled */
  async save<Answer>(read: Form, edited: Form, send: (changes: Partial<Form>) => Promise<Answer>): Promise<Answer> {
    const changes = findChanges(read, edited, this.together, this.unsure);
    (Object.keys(changes) as (keyof Form)[]).forEach((field) => this.unsure.add(field));
    const answer = await send(changes);
    this.unsure.clear();
    return answer;
  }
}
