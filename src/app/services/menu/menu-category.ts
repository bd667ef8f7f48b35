import { Received, toMember } from '../../core/model/record-enum';
import { Status } from '../../core/model/status';
import { TranslationGroup } from '../language/translation';

/** A highlighted category or product holds it; the others hold null. */
export type HighlightType = 'FIXED';

/** A category of a store's menu. */
export class MenuCategory {
  id?: number;
  name?: string;
  description?: string;
  /** How many products it holds. */
  amount?: number;
  /** Its place in the menu, from 1. */
  order?: number;
  establishmentId?: number;
  status?: Status;
  highlightType?: HighlightType | null;
  nameTranslations?: TranslationGroup;
  descriptionTranslations?: TranslationGroup;

  constructor(received?: Received<MenuCategory>) {
    Object.assign(this, received);
    this.status = toMember(this.status ?? Status.ACTIVE, Status);
  }

  toJson(): object {
    const { id = null, name, description, amount, order, establishmentId, status, highlightType = null } = this;
    return { id, name, description, amount, order, establishmentId, status: status?.code, highlightType };
  }

  toReorderJson(order = this.order): object {
    return { id: this.id ?? null, order };
  }
}
