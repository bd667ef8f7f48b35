import { formatDate, formatTime } from '../../core/local-date';
import { Received, toMember } from '../../core/model/record-enum';
import { OrderStatus } from '../order/order-status';

/** A row of the orders report: a day's orders, or a single one. */
export class OrderReportItem {
  // A day
  dateGroup?: string;
  totalOrders?: number;
  totalCanceled?: number;
  // An order
  orderId?: number;
  date?: string;
  status?: OrderStatus['code'];
  /** By name. */
  customer?: string;

  total?: number;

  constructor(received: Received<OrderReportItem>) {
    Object.assign(this, received);
  }

  getStatusDescription(): string {
    return toMember(this.status, OrderStatus)?.description ?? '';
  }

  getFormatDate(): string {
    return formatDate(this.dateGroup, 'ddd DD/MM/YYYY');
  }

  getFormatHour(): string {
    return formatTime(this.date);
  }
}
