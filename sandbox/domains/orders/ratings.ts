/*
 * Keeps the ratings of stores and of products in one table, told apart by type and tied to an
 * order part by its id. A whole set is written in one go when a part is rated, and the product
 * stars are read back later by the same part id. Removal is a status and not a deletion, so
 * readers have to leave removed ratings out themselves.
 */
import { Table } from '../../world/table.ts';
import type { Part } from './order.ts';

export const ratingStatuses = [
  'PUBLISH',
  'WAITING_APPROVAL',
  'IN_REVIEW_REQUESTED_BY_PARTNER',
  'REMOVED_BY_ADMIN',
  'REMOVED_BY_COMPANY_POLICIES',
  'REMOVED_BY_IA',
] as const;
export type RatingStatus = (typeof ratingStatuses)[number];

export interface Rating {
  id: number;
  type: 'ESTABLISHMENT' | 'PRODUCT';
  storeId: number;
  /** As the store knows the order. */
  orderId: number;
  productId?: number;
  productName?: string;
  star: number;
  comment?: string;
  status: RatingStatus;
  answers: { comment: string; userNameAnswer: string }[];
  ratedAt: number;
}

/**
 * Goes by the prefix, so a new status for removed ratings must start with it too.
 */
export const isRemoved = ({ status }: Rating): boolean => status.startsWith('REMOVED');

export class Ratings {
  readonly ratings = new Table<Rating>(90_001);

  /** A customer's verdict on the store, which it yields, and on each product of an order. */
  rate(part: Part, star: number, comment: string | undefined, status: RatingStatus, ratedAt: number): Rating {
    // The answers stay out of this shared object: one array for all would show an answer on every
    // rating of the set.
    const about = { storeId: part.storeId, orderId: part.id, star, status, ratedAt };
    const ofStore = this.ratings.add({ ...about, type: 'ESTABLISHMENT', comment, answers: [] });
    // A product on two lines of the order gets one rating, because the Map keeps the last item for
    // each productId.
    for (const { productId, productName } of new Map(part.items.map((item) => [item.productId, item])).values()) {
      this.ratings.add({ ...about, type: 'PRODUCT', productId, productName, answers: [] });
    }
    return ofStore;
  }

  /** The stars of each product of an order, by product. */
  starsOf(orderId: number): Map<number | undefined, number> {
    const products = this.ratings.filter((rating) => rating.orderId === orderId && rating.type === 'PRODUCT');
    return new Map(products.map(({ productId, star }) => [productId, star]));
  }
}
