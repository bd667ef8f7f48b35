import { Product, ProductRegisterType } from '../../../../../services/menu/product';

/** What the form of the general data holds. */
export interface GeneralData {
  name: string;
  description: string;
  type: ProductRegisterType['code'] | '';
  externalId: string;
  servesPeople: string;
  originalPrice: number | null;
  promote: boolean;
  /** What is charged during the promotion. */
  promotionPrice: number | null;
  alcoholic: boolean;
  /** Sold for the event that the store takes part in. */
  bindPlace: boolean;
  delivery: boolean;
  takeaway: boolean;
  localOrder: boolean;
}

/** Fields of a product that only make sense together. */
export const GENERAL_GROUPS: readonly (readonly (keyof Product)[])[] = [
  ['originalPrice', 'price', 'mainPrice', 'promote'],
  ['type', 'alcoholic'],
  ['placeId', 'bindPlace'],
];

export function toGeneralData(product: Product, eventId?: number): GeneralData {
  const { name = '', description = '', type, externalId, servesPeople, originalPrice, promote, price } = product;
  const { alcoholic, delivery, takeaway, localOrder, placeId } = product;
  return {
    name,
    description: description ?? '',
    type: type?.code ?? '',
    externalId: externalId ?? '',
    servesPeople: servesPeople ? String(servesPeople) : '',
    originalPrice: originalPrice ?? null,
    promote,
    promotionPrice: promote ? (price ?? null) : null,
    alcoholic,
    bindPlace: eventId !== undefined && placeId === eventId,
    delivery,
    takeaway,
    localOrder,
  };
}

/** A promotion costs less than the regular price; a gift is typed as 0. */
export const isPromotionValid = ({ promote, promotionPrice, originalPrice }: GeneralData): boolean =>
  !promote || (promotionPrice !== null && promotionPrice < (originalPrice ?? 0));
export const INVALID_PROMOTION = 'O valor da promoção precisa ser inferior ao valor original do produto';

/**
 * The product with what the form holds.
 * @param eventId the running event; without one the product stays bound as it was
 */
export function withGeneralData(product: Product, data: GeneralData, eventId?: number): Product {
  const { name, description, type, externalId, delivery, takeaway, localOrder } = data;
  const originalPrice = data.originalPrice ?? 0;
  const price = data.promote ? (data.promotionPrice ?? 0) : originalPrice;
  return new Product({
    ...product,
    ...{ name, description, type, externalId, delivery, takeaway, localOrder },
    ...{ originalPrice, price, mainPrice: price },
    servesPeople: data.servesPeople ? Number(data.servesPeople) : undefined,
    alcoholic: data.alcoholic && type === ProductRegisterType.DRINKS.code,
    placeId: eventId === undefined ? product.placeId : data.bindPlace ? eventId : null,
  });
}
