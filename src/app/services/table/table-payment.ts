import { Received, toMember } from '../../core/model/record-enum';
import { Markup } from '../../core/text/markup';
import { Order } from '../order/order';
import { OrderStatus } from '../order/order-status';
import { PaymentMethod } from '../order/payment-method';
import { Sector, StoreTable } from '../store/store-table';

/** What one customer owes at a table. */
export interface TablePendingPayment {
  customerId: number;
  customerName?: string;
  ordersCount: number;
  totalPayment: number;
  orderStatus?: OrderStatus;
}

/** A table and what is owed at it. */
export class TablePayment {
  table!: StoreTable;
  pendingPayments: TablePendingPayment[] = [];

  constructor(received: Received<TablePayment>) {
    Object.assign(this, received);
    this.pendingPayments = (this.pendingPayments ?? []).map((payment) => ({
      ...payment,
      orderStatus: toMember(payment.orderStatus, OrderStatus),
    }));
  }
}
export type TablePaymentSector = Sector<TablePayment>;

/** One customer's unpaid orders. */
export interface CustomerPendingPayment {
  customerId: number;
  customerName?: string;
  totalPayment: number;
  orders: Order[];
  orderStatusDescription?: Markup;
}

/** A payment that the staff received. */
export interface ManualPayment {
  establishmentId: number;
  paymentMethod: PaymentMethod['code'];
  ordersId: number[];
  /** CPF or CNPJ in digits; may be empty. */
  userDocument: string;
  employeeId: number;
}
