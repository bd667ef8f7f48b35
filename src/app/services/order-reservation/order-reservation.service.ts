/*
 * Reads and writes a store's settings, weekly hours and blocked days for scheduled orders through
 * RequestService. The minimum time is held in hours and sent in minutes: getReservationConfig()
 * divides by 60 and OrderReservationConfig.toJson() multiplies by 60, so both have to change
 * together. The service keeps no data between calls; each method makes one request.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import {
  OrderReservationConfig,
  OrderReservationConfigType,
  OrderReservationDate,
  OrderReservationWeek,
} from './order-reservation-config';

/** How, when and on which days a store takes scheduled orders. */
@Injectable({ providedIn: 'root' })
export class OrderReservationService {
  private readonly request = inject(RequestService);

  /** Nothing while the store has no settings of that kind. */
  async getReservationConfig(storeId: number, type: OrderReservationConfigType): Promise<OrderReservationConfig | undefined> {
    const url = `${WEBSERVICE.GET_ORDER_RESERVATION_CONFIG}?storeId=${storeId}&type=${type}`;
    const received = await this.request.getData<Partial<OrderReservationConfig>>(url);
    const minutes = received?.minimumAdvanceTime;
    // 90 minutes become 1.5 hours; 0 or an absent value passes through undivided, which avoids
    // NaN, and toJson() later sends either as 60. The converted value comes after the spread so
    // that it replaces the minutes.
    return received && new OrderReservationConfig({ ...received, minimumAdvanceTime: minutes && minutes / 60 });
  }

  async createReservationConfig(config: OrderReservationConfig): Promise<void> {
    await this.request.postData(WEBSERVICE.ORDER_RESERVATION_CONFIG, config.toJson());
  }

  async updateReservationConfig(config: OrderReservationConfig): Promise<void> {
    // Uses the same address as creating; the HTTP method differs, and the body carries the id.
    await this.request.putData(WEBSERVICE.ORDER_RESERVATION_CONFIG, config.toJson());
  }

  updateOrderReservationConfigStatus({ id, status }: Pick<OrderReservationConfig, 'id' | 'status'>): Promise<unknown> {
    // Sends the id and status alone, without toJson(), so no other setting is in the body.
    return this.request.putData(WEBSERVICE.ORDER_RESERVATION_CONFIG_STATUS, { id, status });
  }

  /** Nothing until hours were saved. */
  getReservationHours(storeId: number): Promise<Partial<OrderReservationWeek> | undefined> {
    return this.request.getData(`${WEBSERVICE.ORDER_RESERVATION_HOURS}?storeId=${storeId}`);
  }

  async createReservationHours({ storeId, limitOrdersByDay, daysList }: OrderReservationWeek): Promise<void> {
    // Days that are not enabled are left out rather than sent as off, and enable itself is dropped
    // along with any extra keys.
    const enabled = daysList
      .filter(({ enable }) => enable)
      .map(({ id, hourList, idDayOfWeek }) => ({ id, hourList, idDayOfWeek }));
    await this.request.postData(WEBSERVICE.ORDER_RESERVATION_HOURS, { storeId, limitOrdersByDay, daysList: enabled });
  }

  /** @param startDate "YYYY-MM-DD", as the last day */
  async getReservationAvailability(storeId: number, startDate: string, endDate: string): Promise<OrderReservationDate[]> {
    const url = buildUrlPathParams({ storeId, startDate, endDate }, WEBSERVICE.GET_ORDER_RESERVATION_AVAILABILITY);
    // No answer yields an empty list, so callers can loop without a check.
    return (await this.request.getData<OrderReservationDate[]>(url)) ?? [];
  }

  /** Opens or blocks one day. */
  updateReservationAvailability(storeId: number, day: string, status: 'AVAILABLE' | 'BLOCKED'): Promise<unknown> {
    const body = { store: { id: storeId }, status, startDate: day, endDate: day };
    return this.request.putData(WEBSERVICE.ORDER_RESERVATION_AVAILABILITY, body);
  }
}
