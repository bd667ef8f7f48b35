/*
 * Carries out the staff's actions on an order and keeps the board in step with the outcome. Whole
 * orders go through a service call, then a status update on the board, then a toast. Single items
 * are confirmed first, and their status is set on the board before the open orders are loaded
 * again. Rejecting, changing the table and showing details are left to dialogs, whose results
 * decide whether the board is touched. It shares the OrdersBoard instance with the page that
 * provides it.
 */
import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { PopoverOption } from '../../core/model/popover-option';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { UserService } from '../../core/session/user.service';
import { html, Markup } from '../../core/text/markup';
import { Texts } from '../../core/text/texts';
import { Order, OrderItem } from '../../services/order/order';
import { OrderStatus } from '../../services/order/order-status';
import { OrderService } from '../../services/order/order.service';
import { HandOver } from './hand-over';
import { isLastOpenItem } from './last-open-item';
import { OrdersActionType, OrdersBoard } from './orders-board';
import { warnOfQueuedParts } from './queued-parts';

/** What the staff do with one order of the board. The page that holds the board provides both. */
@Injectable()
export class OrderActions {
  private readonly board = inject(OrdersBoard);
  private readonly orderService = inject(OrderService);
  private readonly handOver = inject(HandOver);
  private readonly userService = inject(UserService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  private readonly texts = inject(Texts);

  /**
   * The common path of startOrder() and finishOrder(). The work runs under Attempts, and if it
   * fails neither the board nor the toast follows.
   */
  private async change(order: Order, action: OrdersActionType, done: string, work: () => Promise<void>): Promise<void> {
    if (await this.attempts.run(work, 'Orders')) {
      // Not awaited, so the toast does not wait for the board.
      void this.board.updateOrderStatus(order, action);
      this.notices.showToast(done);
    }
  }

  startOrder(order: Order): Promise<void> {
    return this.change(order, 'START', 'Pedido movido para Produção', () =>
      this.orderService.startOrder(order.id as number, order.isGroup()),
    );
  }

  async finishOrder(order: Order): Promise<void> {
    // At a place, an order with a part still in the queue cannot be finished: the staff are warned
    // and no call is made.
    if (this.userService.placeSelected() && order.hasQueuedPart()) {
      return warnOfQueuedParts(this.notices);
    }
    return this.change(order, 'FINISHED', 'Pedido pronto para entrega!', () =>
      this.orderService.finishOrder(order.id as number, order.isGroup()),
    );
  }

  showAlertConfirmDelivered(order: Order): Promise<void> {
    // The board is updated from the callback, so it changes only when HandOver calls back.
    return this.handOver.confirm(order, () => void this.board.updateOrderStatus(order, 'DELIVERED'));
  }

  /** A tap on an item of a production card. The last open one makes the whole order ready. */
  showAlertFinishItem(order: Order, part: Order, item: OrderItem): Promise<void> {
    // Done before any question opens, whichever branch follows.
    this.board.resetTimerRefresh();
    // Checked first, because a tap on a finished item means undoing it and must not reach the test
    // for the last open item.
    if (item.status === OrderStatus.FINISHED) {
      return this.undoFinishedOrderItem(item);
    }
    // The whole order is asked about its open items, but the part is what the questions name. With
    // two items open, a tap finishes one item; with one left, it finishes the order.
    return isLastOpenItem(order, item) ? this.finishWithLastItem(order, part) : this.finishOrderItem(part, item);
  }

  /** At a place the number is the store's own, which only its name tells from the place's. */
  private numberOf({ orderNumber, store }: Order): string {
    // Number 12 of a store named Sol reads "12 (Sol)" at a place, and "12" in the store itself or
    // when the name is missing.
    return this.userService.placeSelected() && store?.tradeName ? `${orderNumber} (${store.tradeName})` : `${orderNumber}`;
  }

  private async finishOrderItem(part: Order, item: OrderItem): Promise<void> {
    const finished = await this.attempts.confirm({
      title: 'ORDERS.FINISH_ITEM',
      message: 'ORDERS.CONFIRM_FINISH_ITEM',
      params: { item: item.productName, number: this.numberOf(part) },
      accept: 'ORDERS.FINISH',
      action: async () => {
        // The order of steps matters: a failed call throws before the item is marked, so the board
        // never shows a status the platform did not take. The reload then brings in whatever else
        // has changed.
        await this.orderService.finishOrderItem(item.id as number);
        this.board.setItemStatus(item.id, OrderStatus.FINISHED);
        await this.board.getOpenOrders();
      },
    });
    if (finished) {
      this.notices.showToast('Item finalizado');
    }
  }

  private async finishWithLastItem(order: Order, part: Order): Promise<void> {
    // The translated text is HTML already, so it is wrapped as Markup before it goes into the
    // message.
    const question = new Markup(this.texts.toHtml('ORDERS.CONFIRM_FINISH_ORDER', { number: this.numberOf(part) }));
    // Each round puts the list so far in front of a new entry, so the items keep their order: 2x
    // Pizza and 1x Suco give two entries in that sequence. A part without items gives an empty
    // list.
    const items = (part.orderItems ?? []).reduce(
      (list, item) => html`${list} <li>${item.quantity}x ${item.productName}</li>`,
      html``,
    );
    const pickup = part.pickupOption ? html`<b>${this.texts.translate(`ORDERS.${part.pickupOption}`)}</b>` : '';
    const finished = await this.attempts.confirm({
      title: 'ORDERS.FINISH_ORDER',
      message: html`${question} <ul> ${items} </ul> ${pickup}`,
      accept: 'ORDERS.FINISH',
      // Finishes the whole order, although the question lists the items of the tapped part alone.
      action: () => this.orderService.finishOrder(order.id as number, order.isGroup()),
    });
    if (finished) {
      void this.board.updateOrderStatus(order, 'FINISHED');
      this.notices.showToast('Pedido pronto para entrega!');
    }
  }

  private async undoFinishedOrderItem(item: OrderItem): Promise<void> {
    const undone = await this.attempts.confirm({
      title: `${item.productName} já foi finalizado`,
      message: 'Tem certeza que deseja desfazer o item e voltar para PRODUÇÃO?',
      accept: 'Voltar para Produção',
      // Same sequence as in finishOrderItem(), with the item going back to IN_PRODUCTION.
      action: async () => {
        await this.orderService.undoFinishedOrderItem(item.id as number);
        this.board.setItemStatus(item.id, OrderStatus.IN_PRODUCTION);
        await this.board.getOpenOrders();
      },
    });
    if (undone) {
      this.notices.showToast('Item voltado para produção');
    }
  }

  async showAlertRejectOrder(order: Order, title?: string): Promise<void> {
    this.board.resetTimerRefresh();
    // The dialog makes the call itself and hands back a result on success. A dismissal gives none,
    // and the board stays as it is.
    if (await this.navigator.openModal('ModalRejectOrder', { order, title })) {
      void this.board.updateOrderStatus(order, 'CANCELED');
      this.notices.showToast('Pedido cancelado com sucesso');
    }
  }

  async showOptions(order: Order, event: Event): Promise<void> {
    const store = this.userService.estabSelected();
    // The ids 1 and 2 are matched below and have no meaning elsewhere. An order still in the queue
    // gets no cancel option here.
    const actionOptions = [
      // a place has no tables of its own
      ...(order.table && store ? [new PopoverOption(1, 'Trocar mesa')] : []),
      ...(order.status === OrderStatus.IN_QUEUE ? [] : [new PopoverOption(2, 'ORDERS.CANCEL_ORDER')]),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen?.id === 1) {
      const params = { establishmentId: store?.id, fromTable: order.table, orderId: order.id };
      if (await this.navigator.openModal('ModalChangeOrderTable', params)) {
        // A new table is no change of status, so the open orders are loaded again instead of
        // updating one of them.
        await this.board.getOpenOrders();
      }
    } else if (chosen?.id === 2) {
      await this.showAlertRejectOrder(order, 'ORDERS.CANCEL_ORDER');
    }
  }

  showDetails(order: Order): void {
    void this.navigator.openModal('ModalOrderDetail', { order });
  }
}
