/*
 * Reads ratings by filter or by order and posts the store's answers. Both ways of reading end in
 * one private method, which turns plain records into CustomerRating objects and copes with an
 * empty reply.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { CustomerRating, RatingFilter } from './rating';

export interface RatingPage {
  ratings: CustomerRating[];
  /** Over all pages, when the filter asked for it. */
  count?: number;
}

/** Customers' ratings and the store's answers to them. */
@Injectable({ providedIn: 'root' })
export class RatingService {
  private readonly request = inject(RequestService);

  /** @param page from 1 */
  async getRatings(filter: RatingFilter, page: number, size: number): Promise<RatingPage> {
    const { establishmentId, count, types, statusId } = filter;
    // The filter holds only the id of a choice; its statuses are looked up here. An id without a
    // match counts as no restriction, as "ALL" does.
    const statuses = filter.getFilterStatus().find(({ id }) => id === statusId)?.status ?? [];
    const url = buildUrlPathParams({ establishmentId, page, size, count }, WEBSERVICE.GET_RATINGS);
    // Lists go out as repeated parameters, such as "&types=PRODUCT". They are appended with "&",
    // so the address must already have its query.
    const { ratings, count: total } = await this.read(
      url + statuses.map((status) => `&status=${status}`).join('') + types.map((type) => `&types=${type}`).join(''),
    );
    // not asked for it, the platform may still answer 0
    return { ratings, count: count ? total : undefined };
  }

  async getRatingsByOrderId(orderId: number): Promise<CustomerRating[]> {
    return (await this.read(buildUrlPathParams({ orderId }, WEBSERVICE.GET_ORDER_RATING))).ratings;
  }

  /**
   * With no reply the list is empty and the count undefined, so callers can map over the ratings
   * unchecked.
   */
  private async read(url: string): Promise<RatingPage> {
    const answer = await this.request.getData<{ ratings?: object[]; count?: number }>(url);
    return { ratings: (answer?.ratings ?? []).map((rating) => new CustomerRating(rating)), count: answer?.count };
  }

  async answerComment(rateId: number, userId: number, orderId: number | undefined, comment: string): Promise<void> {
    await this.request.postData(WEBSERVICE.ANSWER_COMMENT, { rateId, userId, orderId, comment });
  }
}
