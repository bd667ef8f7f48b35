import { Received, toMember } from '../../core/model/record-enum';
import { TranslationGroup } from '../language/translation';

/** How the chosen options of a group are charged. */
export const ChargeOption = {
  SUM_TOTAL: { code: 1, description: 'PRODUCT.SUM_TOTAL' },
  HIGHEST_VALUE: { code: 2, description: 'PRODUCT.HIGHEST_VALUE' },
  LOWER_VALUE: { code: 3, description: 'PRODUCT.LOWER_VALUE' },
  AVERAGE: { code: 4, description: 'PRODUCT.AVERAGE' },
} as const;
export type ChargeOption = (typeof ChargeOption)[keyof typeof ChargeOption];

/** A complement group of a product. */
export class Complement {
  id?: number;
  productId?: number;
  name?: string;
  chargeOption?: ChargeOption;
  /** The fewest and the most options that a customer chooses. */
  min = 0;
  max = 1;
  /** How many options it holds. */
  amount = 0;
  /** Its place among the product's groups, from 1. */
  ordination?: number;
  /** As received. */
  complementOptions: object[] = [];
  nameTranslations?: TranslationGroup;

  constructor(received?: Received<Complement>) {
    Object.assign(this, received);
    this.chargeOption = toMember(this.chargeOption ?? ChargeOption.SUM_TOTAL, ChargeOption);
  }

  get mandatory(): boolean {
    return this.min !== 0;
  }

  set mandatory(mandatory: boolean) {
    this.min = mandatory ? this.min || 1 : 0;
  }

  incrementMin(): void {
    this.min++;
    this.max = Math.max(this.max, this.min);
  }

  decrementMin(): void {
    this.min = Math.max(0, this.min - 1);
  }

  incrementMax(): void {
    this.max++;
  }

  decrementMax(): void {
    if (this.max >= 2) {
      this.max--;
      this.min = Math.min(this.min, this.max);
    }
  }

  toJson(): object {
    const { id, productId, name, chargeOption, min, max, mandatory, ordination } = this;
    return { id, productId, name, chargeOption: chargeOption?.code, min, max, mandatory, ordination };
  }

  toReorderJson(ordination = this.ordination): object {
    return { id: this.id ?? null, ordination };
  }
}
