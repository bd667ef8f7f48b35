/*
 * Offers the next steps for a single order: which ones show is computed from the order input, the
 * selected store or place and today's date. A step asks the user or calls OrderService, and a
 * successful one goes on to report(), which refreshes the board, closes the dialog and then shows
 * a toast. Finishing and cancelling differ, as they speak to the board by topics of their own, and
 * hand-over is left to HandOver with leave() as its callback. When a call fails or a question is
 * declined, the dialog stays open.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { arrowForward } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { toDay } from '../../../core/local-date';
import { PopoverOption } from '../../../core/model/popover-option';
import { html } from '../../../core/text/markup';
import { Today } from '../../../core/today';
import { Order } from '../../../services/order/order';
import { OrderService } from '../../../services/order/order.service';
import { OrderStatus } from '../../../services/order/order-status';
import { HandOver } from '../hand-over';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { formatDue } from '../order-dates';
import { OrderDetailComponent } from '../order-detail/order-detail';
import { warnOfQueuedParts } from '../queued-parts';
import '../../../services/order/order-topics';

/** One order in full, with what can be done to it now. The orders board hears of it by the "orders:" topics. */
@Component({
  selector: 'modal-order-detail',
  templateUrl: './modal-order-detail.html',
  styleUrl: './modal-order-detail.css',
  imports: [IonButton, IonContent, IonIcon, OrderDetailComponent, PageFooter, PageHeader],
})
export class ModalOrderDetail extends BasePage {
  static readonly dialog: DialogLook = { size: 'tall' };
  static readonly accepts = requires('order');
  private readonly orders = inject(OrderService);
  private readonly handOver = inject(HandOver);
  /**
   * Kept uncalled, so canStartProduction asks for the day whenever it is computed.
   */
  private readonly today = inject(Today).start;
  readonly order = input<Order>();
  readonly showRateButton = input(false);

  /** What the store's staff may not do: hand over a delivery that other stores have a part in. */
  private readonly mayDeliver = computed(() => {
    // True without a selected store, for an order that is no group, and for a group that is not
    // delivered. With a store selected, a group order gives false for 'DELIVERY' and true for
    // 'DRIVE_IN'. A missing order also gives true, so callers check the order themselves.
    const order = this.order();
    return !this.userService.estabSelected() || !order?.isGroup() || order.pickupOption !== 'DELIVERY';
  });
  protected readonly showReservationActionButtons = computed(() => this.order()?.status === OrderStatus.RESERVED);
  /**
   * cancelOrder() reads this too, to word its toast.
   */
  protected readonly showDeliveredButton = computed(() => this.order()?.status === OrderStatus.FINISHED && this.mayDeliver());
  /** A pre-sale order is the customer's to start, until its day has passed. */
  protected readonly canStartProduction = computed(() => {
    // Days compare as "YYYY-MM-DD" text, where alphabetical order is date order. On 2026-03-06 a
    // pre-sale for 2026-03-05 may be started, one for 2026-03-06 may not. A pre-sale without a day
    // stays false, and an order that is no pre-sale is true at once.
    const { isPreSale, orderReservation } = this.order() ?? {};
    const day = toDay(orderReservation?.reservationDate);
    return !isPreSale || (!!day && day < (toDay(this.today()) as string));
  });

  constructor() {
    super();
    // Icons must be registered before the template can show them by name.
    addIcons({ arrowForward });
  }

  protected dismiss(): void {
    void this.close();
  }

  protected async moveOptions(order: Order, event: Event): Promise<void> {
    // The list depends on the status and on mayDeliver(); only the move to FINISHED is there in
    // every case.
    const actionOptions = [
      ...(order.status === OrderStatus.IN_QUEUE
        ? [new PopoverOption(OrderStatus.IN_PRODUCTION, html`Mover para <b>Em produção</b>`)]
        : []),
      new PopoverOption(OrderStatus.FINISHED, html`Mover para <b>Entrega pendente</b>`),
      ...(this.mayDeliver() ? [new PopoverOption(OrderStatus.DELIVERED, html`Mover para <b>Finalizados</b>`)] : []),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // The option ids are the OrderStatus values themselves, matched by identity. Closing the
    // popover without a choice gives undefined, which matches no case.
    switch (chosen?.id) {
      case OrderStatus.IN_PRODUCTION:
        if (await this.attempt(() => this.orders.startOrder(order.id as number, order.isGroup()))) {
          await this.report('Pedido movido para Produção');
        }
        break;
      case OrderStatus.FINISHED:
        await this.finishOrder(order);
        break;
      case OrderStatus.DELIVERED:
        // No report() here, since the hand-over calls leave() itself through its callback.
        await this.showAlertConfirmDelivered(order);
    }
  }

  protected async showAlertStartOrder(order: Order): Promise<void> {
    const { id, orderNumber, orderReservation: schedule, isPreSale } = order;
    const started = await this.confirm({
      title: 'ORDERS.START_ORDER',
      message: 'ORDERS.CONFIRM_START_ORDER_RESERVATION',
      params: { number: orderNumber, date: formatDue(order) },
      accept: 'ORDERS.START',
      // A scheduled pre-sale is started by the id of its reservation, any other order by its own
      // id and whether it is a group.
      action: () =>
        isPreSale && schedule
          ? this.orders.startPreSaleOrder(schedule.id)
          : this.orders.startOrder(id as number, order.isGroup()),
    });
    if (started) {
      await this.report('Pedido movido para Produção');
    }
  }

  protected showAlertConfirmDelivered(order: Order): Promise<void> {
    return this.handOver.confirm(order, () => this.leave());
  }

  /** The board beneath does it, and shows the outcome; above other pages the dialog sees to it itself. */
  private async finishOrder(order: Order): Promise<void> {
    // Asked before publishing: with no listener the topic would be lost, and the dialog would
    // close on an order that nobody finished.
    if (this.bus.isHeard('orders:finish')) {
      this.bus.publish('orders:finish', order);
      await this.close();
    } else if (this.userService.placeSelected() && order.hasQueuedPart()) {
      // At a place, a part still in the queue stops the finish before any call, and the dialog
      // stays open.
      await warnOfQueuedParts(this.notices);
    } else if (await this.attempt(() => this.orders.finishOrder(order.id as number, order.isGroup()))) {
      await this.report('Pedido pronto para entrega!');
    }
  }

  protected async cancelOrder(order: Order): Promise<void> {
    const params = { order, title: 'Cancelar entrega' };
    // ModalRejectOrder has already sent the rejection when it hands back a result; a dismissal
    // gives none, and then nothing is announced.
    if (await this.navigator.openModal('ModalRejectOrder', params)) {
      this.bus.publish('orders:cancel', order);
      // Read while the dialog is still open. A finished order that may be delivered speaks of the
      // delivery, any other of the order.
      const done = this.showDeliveredButton() ? 'Entrega cancelada com sucesso' : 'Pedido cancelado com sucesso';
      await this.close();
      this.showToast(done);
    }
  }

  private async report(done: string): Promise<void> {
    // Waits for the dialog to be gone before the toast is shown.
    await this.leave();
    this.showToast(done);
  }

  private async leave(): Promise<void> {
    // Published before closing, while this page is still alive.
    this.bus.publish('orders:refreshOrders');
    await this.close();
  }
}
