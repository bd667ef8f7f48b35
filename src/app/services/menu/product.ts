import { DateLike, toDate, toDay } from '../../core/local-date';
import { Received, toMember } from '../../core/model/record-enum';
import { Status } from '../../core/model/status';
import { Picture } from '../../core/session/establishment';
import { TranslationGroup } from '../language/translation';
import { Complement } from './complement';
import { HighlightType } from './menu-category';

export const ProductRegisterType = {
  APPETIZER: { code: 'APPETIZER', description: 'PRODUCT.APPETIZER' },
  MAIN_COURSE: { code: 'MAIN_COURSE', description: 'PRODUCT.MAIN_COURSE' },
  DRINKS: { code: 'DRINKS', description: 'PRODUCT.DRINK' },
  DESSERTS: { code: 'DESSERTS', description: 'PRODUCT.DESSERT' },
  OTHERS: { code: 'OTHERS', description: 'PRODUCT.OTHER' },
} as const;
export type ProductRegisterType = (typeof ProductRegisterType)[keyof typeof ProductRegisterType];

/** How far the registration of a product has come. */
export type StepStatus = 'START_REGISTER' | 'COMPLEMENTS' | 'FINISHED';

const isGiven = (value: unknown): boolean => value !== null && value !== undefined;

/** A product of the menu. */
export class Product {
  id?: number;
  categoryId?: number;
  name?: string;
  description?: string;
  type?: ProductRegisterType;
  /** What is charged now. In lists the server adds the cheapest mandatory options: see `mainPrice`. */
  price?: number = 0;
  /** The regular price. */
  originalPrice?: number;
  /** The product's own current price, without options. */
  mainPrice?: number;
  /** `price` is a promotion. */
  promote: boolean;
  /** The price shown is the lowest of several. */
  costFrom?: boolean;
  servesPeople?: number;
  /** The stored picture. */
  photo?: Picture | null;
  /** A new picture, as a data URL. */
  photoBase64?: string | null;
  photoUrl?: string;
  status?: Status;
  stepStatus?: StepStatus;
  /** Its place in the category, from 1. */
  order?: number;
  alcoholic = false;
  delivery = true;
  localOrder = true;
  takeaway = true;

  /** The quantity is limited: by a stock (`quota`) or by day (`quotaByDay`). */
  availabilityControl?: boolean;
  quotaType?: 'STOCK' | 'CAPACITY';
  quota?: number | null;
  quotaByDay?: number | null;
  limitSalePeriod?: boolean;
  startSale?: Date | null;
  endSale?: Date | null;
  /** Whether it is consumed while it is sold, or in a period of its own. */
  periodToConsume?: 'SAME' | 'OTHER';
  startConsummation?: Date | null;
  endConsummation?: Date | null;

  /** Sold for the store's place, `placeId`. */
  bindPlace: boolean;
  placeId?: number | null;
  highlightType?: HighlightType | null;
  /** The store's own code for it. */
  externalId?: string;
  onlyChangedByCreator?: boolean;
  createdBy?: { id: number; name: string };
  averageRating?: number;
  numberReviews?: number;
  /** A warning about the product. */
  msgError?: string;

  complements?: Complement[];
  nameTranslations?: TranslationGroup;
  descriptionTranslations?: TranslationGroup;

  constructor(received?: Received<Product>) {
    Object.assign(this, received);
    this.type = toMember(this.type, ProductRegisterType);
    this.status = toMember(this.status ?? Status.DRAFT, Status);
    this.startSale = toDate(this.startSale);
    this.endSale = toDate(this.endSale);
    this.startConsummation = toDate(this.startConsummation);
    this.endConsummation = toDate(this.endConsummation);
    this.bindPlace = isGiven(this.placeId);

    this.mainPrice ??= this.id ? this.price : 0;
    if (this.id) {
      // a stored product without a regular price has no promotion; its price must not get lost
      this.originalPrice ??= this.mainPrice;
    }
    this.promote = isGiven(this.originalPrice) && this.originalPrice !== this.price;
    if (!this.promote) {
      this.price = this.originalPrice;
    }

    this.quotaType ??= this.quotaByDay ? 'CAPACITY' : 'STOCK';
    this.limitSalePeriod ??= !!(this.startSale && this.endSale);
    this.periodToConsume ??= this.startConsummation && this.endConsummation ? 'OTHER' : 'SAME';
  }

  toJson(): object {
    const day = (date: DateLike) => toDay(date) ?? null;
    return {
      productId: this.id ?? null,
      categoryId: this.categoryId,
      name: this.name,
      type: this.type?.code,
      price: this.price ?? 0,
      originalPrice: this.originalPrice ?? 0,
      stepStatus: this.stepStatus,
      description: this.description,
      servesPeople: Number(this.servesPeople) || null,
      photoBase64: this.photoBase64?.split(',')[1] ?? null,
      photoUrl: this.photoUrl,
      status: this.status?.code,
      order: this.order,
      alcoholic: this.alcoholic,
      delivery: this.delivery,
      takeaway: this.takeaway,
      localOrder: this.localOrder,
      availabilityControl: this.availabilityControl ?? false,
      // a stock of 0 means sold out; a quota of 0 a day means no quota
      quota: isGiven(this.quota) ? Number(this.quota) : null,
      quotaByDay: Number(this.quotaByDay) || null,
      highlightType: this.highlightType ?? null,
      externalId: this.externalId,
      placeId: this.bindPlace ? this.placeId : null,
      startSale: day(this.startSale),
      endSale: day(this.endSale),
      startConsummation: day(this.startConsummation),
      endConsummation: day(this.endConsummation),
      onlyChangedByCreator: this.onlyChangedByCreator,
    };
  }

  toReorderJson(order = this.order): object {
    return { id: this.id ?? null, order };
  }
}
