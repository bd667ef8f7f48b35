import { ApiError } from '../rest/api-error';
import { FormChanges } from './form-changes';

/**
 * A listed record as it is by now, to change one thing of it. One that has gone fails, and says so: what was read before
 * must not bring it back.
 * @param list all records among which it may be by now
 * @example update(new Fee({ ...(await readAgain(fee, () => this.service.list())), active: false }))
 */
export async function readAgain<R extends { id?: number }>(record: R, list: () => Promise<readonly R[]>): Promise<R> {
  const current = (await list()).find(({ id }) => id === record.id);
  if (!current) {
    throw new ApiError(404, 'GENERAL.RECORD_IS_GONE');
  }
  return current;
}

/**
 * `FormChanges` for records that travel whole, where an old price would come back with a new name: what was edited is
 * put into the record as it is by now.
 * @example
 * private readonly own = new OwnChanges(fee);
 * await this.own.save(edited, () => readAgain(fee, () => this.service.list()), (merged) => this.service.save(merged));
 */
export class OwnChanges<Edited extends object> {
  private readonly changes: FormChanges<Edited>;

  /** @param together see `FormChanges` */
  constructor(
    private read: Edited,
    together?: readonly (readonly (keyof Edited)[])[],
  ) {
    this.changes = new FormChanges(together);
  }

  /** @param current reads the record as it is by now */
  async save<Current extends object, Answer>(
    edited: Edited,
    current: () => Promise<Current>,
    send: (merged: Current) => Promise<Answer>,
  ): Promise<Answer> {
    const now = await current();
    const copy = Object.assign(Object.create(Object.getPrototypeOf(now) as object) as Current, now);
    const answer = await this.changes.save(this.read, edited, (changes) => send(Object.assign(copy, changes)));
    this.read = edited;
    return answer;
  }
}
