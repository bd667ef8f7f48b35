import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { groupBy } from '../../core/group-by';
import { toMember } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { Texts } from '../../core/text/texts';
import { ENDED_ORDERS, OrderStatus } from '../order/order-status';
import type { ReservationStatus } from '../reservation/table-reservation';
import { ChartDataItem, ChartSeries, fillDays } from './chart-data';

export type SalesChart =
  | 'AVERAGE_TICKET'
  | 'DELIVERY_FEE'
  | 'SALES_BY_STORE'
  | 'ORDERS_BY_DATE'
  | 'BY_PICKUP_OPTION'
  | 'BY_PAYMENT_TYPE'
  | 'SALES_BY_PRODUCT'
  | 'TOP_DAYS_SALES';
export type ReservationChart = 'RESERVATION_TOTAL' | 'RESERVATION_CREATED_BY' | 'RESERVATION_BY_DATE' | 'RESERVATION_TOP_DAYS';

/** First and last day, "YYYY-MM-DD". */
export interface DayRange {
  readonly startDate: string;
  readonly endDate: string;
}

export interface StatusTotal {
  status: OrderStatus['code'];
  total: number;
}

export interface DayBilling {
  date: string;
  billing: number;
}

export interface StatusOrders {
  status: OrderStatus['code'];
  orders: { date: string; total: number }[];
}

/** The figures behind the charts of `Home` and of the statistics pages. `chart-data` has what brings them into shape. */
@Injectable({ providedIn: 'root' })
export class ChartService {
  private readonly request = inject(RequestService);
  private readonly texts = inject(Texts);

  /** How many of the store's orders stand at each open stage now. */
  async getOrderSummay(estabId: number): Promise<StatusTotal[]> {
    return (await this.request.getData(buildUrlPathParams({ estabId }, WEBSERVICE.GET_ORDER_SUMMARY_DASHBOARD))) ?? [];
  }

  async getBiiling(range: DayRange, estabId: number): Promise<DayBilling[]> {
    const url = buildUrlPathParams({ ...range, estabId }, WEBSERVICE.GET_DASHBOARD_BIILING);
    return (await this.request.getData(`${url}&paymentStatus=PAID&orderStatus=${ENDED_ORDERS.join(',')}`)) ?? [];
  }

  async getOrders(range: DayRange, estabId: number): Promise<StatusOrders[]> {
    const url = buildUrlPathParams({ ...range, estabId }, WEBSERVICE.GET_DASHBOARD_ORDERS);
    return (
      (await this.request.getData(`${url}&paymentStatus=PAID,CANCELLED,REVERSED&orderStatus=${ENDED_ORDERS.join(',')}`)) ?? []
    );
  }

  /** One line for each outcome; delivered and rated orders share theirs. A status that the console doesn't know is left out. */
  buildLineOrderChartData(lines: readonly StatusOrders[]): ChartSeries[] {
    const known = lines.flatMap(({ status, orders }) => {
      const { chartLabel, chartColor } = toMember(status, OrderStatus) ?? {};
      return chartLabel ? { name: this.plainText(chartLabel), color: chartColor, orders } : [];
    });
    const outcomes = [...groupBy(known, ({ name }) => name)];
    return fillDays(
      outcomes.map(([name, group]) => ({
        name,
        color: group[0].color,
        series: group.flatMap(({ orders }) => orders.map(({ date, total }) => ({ name: date, value: total }))),
      })),
    );
  }

  /** @param owner with a place, an item for each of its stores */
  getChartsData(range: DayRange, type: SalesChart, owner: { place: number } | { store: number }): Promise<ChartDataItem[]> {
    const byPlace = 'place' in owner;
    const ids = byPlace ? { place: owner.place } : { stores: owner.store };
    return this.getChart({ ...pickRange(range), byPlace, type, status: 'DELIVERED,RATED', ...ids });
  }

  /** @param addPresent also tells how many of them came */
  getReservationChartsData(
    range: DayRange,
    type: ReservationChart,
    stores: number,
    statuses?: readonly ReservationStatus[],
    addPresent?: true,
  ): Promise<ChartDataItem[]> {
    return this.getChart({ ...pickRange(range), type, stores, status: statuses?.join(','), addPresent });
  }

  private async getChart(query: Record<string, unknown>): Promise<ChartDataItem[]> {
    return (await this.request.getData(WEBSERVICE.GET_CHART + buildUrlParams(query))) ?? [];
  }

  /** What turns the codes of a group of texts ("STATISTICS", "PAYMENT") into the names that charts show. */
  nameOf(group: string): (code: string) => string {
    return (code) => this.plainText(`${group}.${code}`);
  }

  /** Charts show no markup. */
  private plainText(key: string): string {
    return this.texts.translate(key).replace(/<[^>]*>/g, '');
  }
}

const pickRange = ({ startDate, endDate }: DayRange): DayRange => ({ startDate, endDate });
