/*
 * Loads unpaid orders, as tables by sector, as one customer's orders at a table, or as a sum per
 * customer, and settles payments that the staff took. Reads go through the request service and are
 * turned into model objects before they are grouped or sorted. For the sum per customer, orders
 * are grouped by user, ranked by the ordination of their status, and the first in rank gives the
 * text for the whole group. Confirming a payment reads its orders again to learn whether it went
 * through.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { groupBy } from '../../core/group-by';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { html, Markup } from '../../core/text/markup';
import { Order, PickupOption, toOrders } from '../order/order';
import { OrderChanges } from '../order/order-changes';
import { OrderService } from '../order/order.service';
import { OrderStatus, PAYABLE_ORDERS } from '../order/order-status';
import { groupBySector } from '../store/store-table';
import { CustomerPendingPayment, ManualPayment, TablePayment, TablePaymentSector } from './table-payment';

const PICKUP_OPTIONS: readonly PickupOption[] = ['DELIVERY', 'TO_GO', 'FOR_HERE', 'DRIVE_IN'];

/** For one order, and for several. */
const STATUS_TEXTS: Readonly<Partial<Record<OrderStatus['code'], readonly [string, string]>>> = {
  RESERVED: ['Pedido agendado', 'Existem pedidos agendados'],
  IN_QUEUE: ['Pedido na fila', 'Existem pedidos na fila'],
  IN_PRODUCTION: ['Pedido em produção', 'Existem pedidos em produção'],
  PARTIAL_DELIVERED: ['Pedido em produção', 'Existem pedidos em produção'],
  FINISHED: ['Entrega pendente', 'Existem pedidos com entrega pendente'],
};
/**
 * Used for a status without an entry above, and for an order without a status.
 */
const DELIVERED_TEXTS = ['Pedido entregue', 'Todos os pedidos entregues'] as const;

/**
 * A lower ordination comes first; an order without a status goes last.
 */
const rank = (order: Order): number => order.status?.ordination ?? Number.MAX_SAFE_INTEGER;

/** The orders that customers still have to pay at the store. */
@Injectable({ providedIn: 'root' })
export class TableService {
  private readonly request = inject(RequestService);
  private readonly changes = inject(OrderChanges);
  private readonly orders = inject(OrderService);

  async getTablesPayments(establishmentId: number): Promise<TablePaymentSector[]> {
    const received = await this.request.getData<Partial<TablePayment>[]>(
      buildUrlPathParams({ establishmentId }, WEBSERVICE.GET_TABLES_PAYMENTS),
    );
    // Entries without a table go first, since the grouping reads the table of each payment. No
    // answer gives an empty list.
    const payments = (received ?? []).filter(({ table }) => table).map((payment) => new TablePayment(payment));
    return groupBySector(payments, ({ table }) => table);
  }

  /** What a customer has to pay at one table, the newest order first. */
  async getCustomerOrdersPendingPayment(establishmentId: number, userId: number, tableId: number): Promise<Order[]> {
    const url = buildUrlPathParams(
      { establishmentId, userId, tableId, status: PAYABLE_ORDERS },
      WEBSERVICE.GET_CUSTOMER_ORDERS_PENDING_PAYMENT,
    );
    return toOrders(await this.request.getData(url));
  }

  /** Every customer with unpaid orders, by name; of each, the order that needs most attention first. */
  async getCustomerOrdersPaymentPending(establishmentId: number): Promise<CustomerPendingPayment[]> {
    const url = buildUrlPathParams({ establishmentId, paymentStatus: 'PENDING' }, WEBSERVICE.GET_ORDERS_PENDING);
    // The options are joined on with "&", so the endpoint's URL must already hold a query.
    const orders = toOrders(await this.request.getData(`${url}&pickupOptions=${PICKUP_OPTIONS.join(',')}`));
    // Names compare by character code, so capitals precede small letters; a customer without a
    // name counts as '' and comes first.
    return [...groupBy(orders, ({ userId }) => userId as number)]
      .map(([customerId, own]) => this.toPendingPayment(customerId, own))
      .sort(({ customerName: a = '' }, { customerName: b = '' }) => (a < b ? -1 : Number(a > b)));
  }

  private toPendingPayment(customerId: number, received: readonly Order[]): CustomerPendingPayment {
    // Sorting makes a copy, so `received[0]` below is still the first order as it came, while
    // `orders[0]` is the one of lowest rank. Rita's delivered order 1 and queued order 3 become
    // [3, 1]. A missing total adds 0.
    const orders = received.toSorted((a, b) => rank(a) - rank(b));
    return {
      customerId,
      customerName: received[0].customerName,
      totalPayment: orders.reduce((sum, { total }) => sum + (total ?? 0), 0),
      orders,
      orderStatusDescription: this.getOrderStatusDescription(orders[0].status, orders.length),
    };
  }

  confirmPayment(payment: ManualPayment): Promise<void> {
    // also when it was refused, the bill on screen is not what is owed
    return this.changes.settle(this.request.postData(WEBSERVICE.CONFIRM_MANUAL_PAYMENT, payment), {
      // No failure is taken at its word: the orders themselves tell.
      isDoubtful: () => true,
      // Done means that each order is paid, and by this very method: one paid by another method,
      // or not found, makes it false. An empty `ordersId` would count as done.
      isDone: async () => {
        const orders = await Promise.all(payment.ordersId.map((id) => this.orders.getOrder(id)));
        return orders.every((order) => order?.paymentStatus === 'PAID' && order.paymentMethod?.code === payment.paymentMethod);
      },
    });
  }

  /** Sums up how far a customer's orders are. */
  getOrderStatusDescription(status: OrderStatus | undefined, count: number): Markup {
    // Undefined both without a status and for a code that the table lacks; either way the
    // delivered texts and green apply.
    const open = status && STATUS_TEXTS[status.code];
    // The count picks the wording, not how many share the status: IN_QUEUE with 2 orders gives
    // "Existem pedidos na fila", even if just one is queued. Callers with several orders should
    // pass the status of the least advanced.
    const text = (open ?? DELIVERED_TEXTS)[count > 1 ? 1 : 0];
    return html`<span class="${open ? 'primary' : 'green'}">${text}</span>`;
  }
}
