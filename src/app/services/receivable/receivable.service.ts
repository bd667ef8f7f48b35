/*
 * Fetches one page of receivables between two dates, narrowed to a store, a place or both, and
 * turns each record into a Receivable.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Receivable } from './receivable';

export interface ReceivableFilter {
  /** "YYYY-MM-DD", as is the other one. */
  startDate: string;
  endDate: string;
  storeId?: number;
  placeId?: number;
}

/** What orders brought in before there were payment accounts. */
@Injectable({ providedIn: 'root' })
export class ReceivableService {
  private readonly request = inject(RequestService);

  async getReceivables(filter: ReceivableFilter, page: number, size: number): Promise<Receivable[]> {
    const { startDate, endDate, storeId, placeId } = filter;
    const url = buildUrlPathParams({ startDate, endDate, page, size }, WEBSERVICE.GET_RECEIVABLES);
    // An id that is missing or 0 is left out altogether; storeId 7 alone gives "&storeId=7".
    const owner = (storeId ? `&storeId=${storeId}` : '') + (placeId ? `&placeId=${placeId}` : '');
    // The constructor swaps the received status code for its ReceivableStatus member, which
    // carries text, colour and icon.
    return ((await this.request.getData<Received<Receivable>[]>(url + owner)) ?? []).map((record) => new Receivable(record));
  }
}
