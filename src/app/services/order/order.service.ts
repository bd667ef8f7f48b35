import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Establishment } from '../../core/session/establishment';
import { unmask } from '../../core/text/masks';
import { Order, toOrders } from './order';
import { OrderChanges } from './order-changes';
import { OrderRejection } from './order-rejection';
import { ENDED_ORDERS, OPEN_ORDERS, OrderStatus } from './order-status';

/** Reads orders and moves them on. Each action ends once the change can be read again. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly request = inject(RequestService);
  private readonly changes = inject(OrderChanges);

  /** Of the store when one is given, else of the place. The open ones (`pending`) all at once, the others by pages from 1. */
  async getOrders(
    storeId: number | undefined,
    placeId: number | undefined,
    pending: boolean,
    page?: number,
    size?: number,
  ): Promise<Order[]> {
    const owner = storeId ? `&establishmentId=${storeId}` : `&placeId=${placeId}`;
    const [template, status] = pending
      ? [WEBSERVICE.GET_PENDING_ORDERS, OPEN_ORDERS]
      : [WEBSERVICE.GET_FINISHED_ORDERS, ENDED_ORDERS];
    return toOrders(await this.request.getData(buildUrlPathParams({ status, page, size }, template + owner)));
  }

  async getOrder(orderId: number): Promise<Order | undefined> {
    return toOrders(await this.request.getData(buildUrlPathParams({ orderId }, WEBSERVICE.GET_ORDER))).at(0);
  }

  /** @param isGroup whether it was bought together with orders of other stores */
  startOrder(orderId: number, isGroup: boolean): Promise<void> {
    return this.updateStatus(orderId, OrderStatus.IN_PRODUCTION, { isGroup });
  }

  finishOrder(orderId: number, isGroup: boolean): Promise<void> {
    return this.updateStatus(orderId, OrderStatus.FINISHED, { isGroup });
  }

  /** @param confirmPayment the staff received the payment */
  confirmDelivered(orderId: number, employeeId: number, confirmPayment: boolean, isGroup: boolean): Promise<void> {
    return this.updateStatus(orderId, OrderStatus.DELIVERED, { employeeId, confirmPayment, isGroup });
  }

  private updateStatus(orderId: number, status: { code: string; ordination: number }, details: object): Promise<void> {
    return this.changes.settle(
      this.request.postData(WEBSERVICE.UPDATE_ORDER_STATUS, { ...details, orderId, status: status.code }),
      {
        isDone: async () => {
          const rank = (await this.getOrder(orderId))?.status?.ordination ?? 0;
          // those above were cancelled
          return rank >= status.ordination && rank <= OrderStatus.RATED.ordination;
        },
      },
    );
  }

  finishOrderItem(itemId: number): Promise<void> {
    return this.changes.settle(this.request.postData(`${WEBSERVICE.FINISH_ORDER_ITEM}/${itemId}`));
  }

  undoFinishedOrderItem(itemId: number): Promise<void> {
    const url = buildUrlPathParams(
      { orderItemId: itemId, status: OrderStatus.IN_PRODUCTION.code },
      WEBSERVICE.UNDO_ORDER_ITEM_STATUS,
    );
    return this.changes.settle(this.request.postData(url));
  }

  /** @param orderReservationId the id of the order's `orderReservation` */
  startPreSaleOrder(orderReservationId: number): Promise<void> {
    return this.changes.settle(
      this.request.postData(buildUrlPathParams({ orderReservationId }, WEBSERVICE.START_PRE_SALE_ORDER)),
    );
  }

  rejectOrder(rejection: OrderRejection): Promise<void> {
    return this.changes.settle(this.request.postData(WEBSERVICE.CANCEL_ORDER, rejection.toJson()), {
      isDone: async () => (await this.getOrder(rejection.orderId as number))?.status === OrderStatus.CANCELED_BY_ESTABLISHMENT,
    });
  }

  /** Moves all open orders of one table to another. */
  changeTable(establishmentId: number, from: number, to: number): Promise<void> {
    return this.changes.settle(this.request.putData(WEBSERVICE.CHANGE_TABLE, { establishmentId, from, to }));
  }

  /** Saves which kinds of orders the store takes. */
  updateOrdersConfig(store: Establishment): Promise<unknown> {
    const { id, businessType, acceptDelivery, offerPickup, optionForHere, offerDriveIn } = store;
    return this.request.putData(WEBSERVICE.UPDATE_BUSINESS_MODEL, {
      id,
      businessType,
      acceptDelivery,
      offerPickup,
      optionForHere,
      offerDriveIn,
      whatsappPhone: unmask(store.whatsappPhone),
      ddiWhatsappPhone: unmask(store.ddiWhatsappPhone),
    });
  }

  /** Saves whether customers pay at the store, in the app or both. */
  updateOrdersPayments({ id, allowPayLater, allowOnlinePayment }: Establishment): Promise<unknown> {
    return this.request.putData(WEBSERVICE.UPDATE_BUSINESS_PAYMENTS, {
      id,
      allowPayLater: !!allowPayLater,
      allowOnlinePayment: !!allowOnlinePayment,
    });
  }
}
