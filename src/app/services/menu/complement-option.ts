/*
 * Holds an option as received and turns it into the body for saving. The constructor settles the
 * status as a Status member, from which toJson later takes the code.
 */
import { Received, toMember } from '../../core/model/record-enum';
import { Status } from '../../core/model/status';
import { TranslationGroup } from '../language/translation';

/** One choice inside a complement group. */
export class ComplementOption {
  complementId?: number;
  id?: number;
  name?: string;
  description?: string;
  /** What the option adds. */
  price = 0;
  quantity = 0;
  status?: Status;
  nameTranslations?: TranslationGroup;
  descriptionTranslations?: TranslationGroup;

  constructor(received?: Received<ComplementOption>) {
    Object.assign(this, received);
    // An option received without a status counts as active.
    this.status = toMember(this.status ?? Status.ACTIVE, Status);
  }

  toJson(): object {
    const { complementId, id, name, description, price, status } = this;
    // A received null overwrites the field's default of 0, hence the fallback; quantity and the
    // translations are not sent.
    return { complementId, id, name, description, price: price ?? 0, status: status?.code };
  }
}
