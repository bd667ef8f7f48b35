/*
 * Fetches reports as rows and downloads them as CSV files. The addresses are built from filters or
 * dates, and both reservation methods share buildReportUrl, so that the report and its export
 * select rows alike. Both exports end in download, which sets a header on the shared
 * RequestService before it starts the transfer.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { OrderReportItem } from './order-report-item';
import { ReservationReport, ReservationReportFilter } from './reservation-report';

export interface OrdersReportFilter {
  /** A row for each day, else for each order. */
  grouped: boolean;
  startDate: string;
  endDate: string;
  establishmentId: number;
  /** Asks for the number of all rows too. */
  count: boolean;
}

interface OrdersReport {
  ordersReport?: object[];
  count?: number;
}

/**
 * Added to the end of an address that must already have a query, hence the leading &. It limits
 * the orders report to these payment and order statuses, whatever the caller's filter holds.
 */
const FINISHED =
  '&paymentStatus=PAID,CANCELLED,REVERSED&orderStatus=RATED,DELIVERED,CANCELED_BY_ESTABLISHMENT,CANCELED_BY_CUSTOMER';

/** Reports of orders and reservations, and their files. */
@Injectable({ providedIn: 'root' })
export class StatisticsService {
  private readonly request = inject(RequestService);

  /** A page, from 1 on. */
  async getTotalOrdersReport(
    { grouped, startDate, endDate, establishmentId, count }: OrdersReportFilter,
    page: number,
    size: number,
  ): Promise<{ rows: OrderReportItem[]; total?: number }> {
    const values = { groupbyday: grouped, startDate, endDate, estabId: establishmentId, count, page, size };
    const url = buildUrlPathParams(values, WEBSERVICE.GET_TOTAL_ORDERS_REPORT) + FINISHED;
    const answer = await this.request.getData<OrdersReport>(url);
    // A missing answer or list gives no rows rather than an error.
    const rows = (answer?.ordersReport ?? []).map((row) => new OrderReportItem(row));
    // not asked for it, the platform may still answer 0
    return { rows, total: count ? answer?.count : undefined };
  }

  async getReservationReport(filter: ReservationReportFilter): Promise<ReservationReport> {
    return (await this.request.getData<ReservationReport>(buildReportUrl(WEBSERVICE.RESERVATION_REPORT, filter))) ?? {};
  }

  exportReport(filter: ReservationReportFilter): Promise<unknown> {
    const url = buildReportUrl(WEBSERVICE.EXPORT_RESERVATION_REPORT, filter);
    const order = filter.orderBy ? `&orderBy=${filter.orderBy}` : '';
    return this.download(url + order, `tavimor_reservas_${filter.startDate}_${filter.endDate}.csv`);
  }

  /** The orders of all the place's stores. */
  exportPlaceOrdersReport(placeId: number, startDate: string, endDate: string): Promise<unknown> {
    const url = buildUrlPathParams({ placeId }, WEBSERVICE.EXPORT_PLACE_ORDERS_REPORT);
    const query = buildUrlParams({ startDate, endDate, orderType: 'desc' });
    return this.download(`${url}?${query}`, `tavimor_pedidos_lojas_${startDate}_${endDate}.csv`);
  }

  private download(url: string, fileName: string): Promise<unknown> {
    // Must come before downloadFile, which is given only the address and the file name.
    this.request.addParamsHeader('Content-Type', 'application/octet-stream');
    return this.request.downloadFile(url, fileName);
  }
}

/**
 * Status is taken out of the other values and added as one list: APPROVED and CANCELED_BY_STORE
 * give &tableReservationStatus=APPROVED,CANCELED_BY_STORE. An empty list adds nothing, so the
 * request then names no status.
 */
function buildReportUrl(endpoint: string, { status, ...filter }: ReservationReportFilter): string {
  const url = buildUrlPathParams({ ...filter }, endpoint);
  return status.length > 0 ? `${url}&tableReservationStatus=${status.join(',')}` : url;
}
