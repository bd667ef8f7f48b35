import { computed, DestroyRef, inject, signal } from '@angular/core';
import { LiveList, liveList } from '../../core/live-list';
import { toDate, toDay } from '../../core/local-date';
import { Authority } from '../../core/model/authority';
import { Bell } from '../../core/platform/bell';
import { UserService } from '../../core/session/user.service';
import { html, Markup } from '../../core/text/markup';
import { Order, OrderItem } from '../../services/order/order';
import { OrderStatus } from '../../services/order/order-status';
import { OrdersFilters } from '../../services/order/order-topics';
import { OrderService } from '../../services/order/order.service';
import { FinishedOrders } from './finished-orders';
import { findDue } from './order-dates';

/** How an order changed. */
export type OrdersActionType = 'START' | 'FINISHED' | 'DELIVERED' | 'CANCELED';

/** What an order is after a change; the others end it. */
const OPEN_AFTER: Partial<Record<OrdersActionType, OrderStatus>> = {
  START: OrderStatus.IN_PRODUCTION,
  FINISHED: OrderStatus.FINISHED,
};

const REFRESH_EVERY = 60_000;
const ONE_DAY = 24 * 60 * 60 * 1000;

const OLD_QUEUE = html`Existem <b>NOVOS</b> pedidos com mais de 1 dia em espera. Finalize estes pedidos`;
const OLD_PRODUCTION = html`Existem pedidos <b>EM PRODUÇÃO</b> com mais de 1 dia em espera. Finalize estes pedidos`;
const OLD_DELIVERY = html`Você tem pedidos com <b>ENTREGA PENDENTE</b>! Lembre-se de confirmar a entrega, pois só assim o pedido será finalizado e seu cliente poderá avaliá-lo.`;
const UNACCEPTED_PARTS = html`Existem <b>NOVOS</b> pedidos na aba <b>Em produção</b> que ainda não foram aceitos por alguma loja. Verifique com a loja para aceitar ou rejeitar.`;

const leavesStore = ({ pickupOption }: Order): boolean => pickupOption === 'DELIVERY' || pickupOption === 'DRIVE_IN';
const hasOldOrders = (orders: readonly Order[] | undefined): boolean =>
  !!orders?.some((order) => Date.now() - (toDate(findDue(order))?.getTime() ?? NaN) >= ONE_DAY);

/**
 * The open orders of the store or place that the user works for: kept up to date, sorted into the board's lists, and
 * rung for. Made in a field or constructor.
 */
export class OrdersBoard {
  private readonly service = inject(OrderService);
  private readonly store = inject(UserService).estabSelected();
  private readonly place = inject(UserService).placeSelected();
  private gone = false;

  readonly isDeliveryMan = (this.store ?? this.place)?.authority?.code === Authority.DELIVERYMAN.code;
  readonly filters = signal<OrdersFilters>({ onlyDeliveryOrders: this.isDeliveryMan });
  readonly finished = new FinishedOrders(this.store?.id, this.place?.id, (error) => this.onError(error));

  private readonly open: LiveList<Order[]> = liveList({
    read: async () => this.keepUnchanged(await this.service.getOrders(this.store?.id, this.place?.id, true)),
    refresh: () => this.refreshOrders(),
    every: REFRESH_EVERY,
    onError: (error) => this.onError(error),
  });
  private readonly started = signal(false);
  readonly banner = this.open.banner;
  /** How their last load went; nothing before the first. */
  readonly openFace = computed(() => (this.started() ? this.open.state().face : undefined));
  readonly isLoading = computed(() => this.openFace() === 'loading' || (this.started() && this.finished.isLoading()));

  // Each is absent until the first load.
  readonly queuedOrders = computed(() => this.inStatus(OrderStatus.IN_QUEUE));
  readonly productionOrders = computed(() => this.inStatus(OrderStatus.IN_PRODUCTION, OrderStatus.PARTIAL_DELIVERED));
  readonly pendingDeliveryOrders = computed(() => this.inStatus(OrderStatus.FINISHED));
  readonly reservedOrders = computed(() => this.inStatus(OrderStatus.RESERVED));
  readonly filteredPendingDeliveryOrders = computed(() => {
    const ready = this.pendingDeliveryOrders();
    return this.filters().onlyDeliveryOrders ? ready?.filter(leavesStore) : ready;
  });

  /** Orders that were forgotten, the most pressing kind alone. */
  readonly pendingOrdersHint = computed<Markup | undefined>(() => {
    const kinds = [
      [this.queuedOrders(), OLD_QUEUE],
      [this.productionOrders(), OLD_PRODUCTION],
      [this.pendingDeliveryOrders(), OLD_DELIVERY],
    ] as const;
    return kinds.find(([orders]) => hasOldOrders(orders))?.[1];
  });
  /** For a place: it can't accept its stores' parts itself. */
  readonly pendingQueueProductionOrdersHint = computed<Markup | undefined>(() =>
    this.place && this.productionOrders()?.some((order) => order.hasQueuedPart()) ? UNACCEPTED_PARTS : undefined,
  );

  /** The deliveries that a deliveryman was rung for. */
  private knownDeliveries = new Set<number | undefined>();
  /** The cards tell the day of older orders alone, so a new day changes them all. */
  private lastDay?: string;

  constructor(
    private readonly bell: Pick<Bell, 'ring' | 'ringOnce' | 'rest'>,
    private readonly onError: (error: unknown) => void,
  ) {
    inject(DestroyRef).onDestroy(() => (this.gone = true));
  }

  private inStatus(...statuses: OrderStatus[]): Order[] | undefined {
    return this.open.value()?.filter(({ status }) => status && statuses.includes(status));
  }

  async refreshOrders(): Promise<void> {
    await this.getOpenOrders();
    if (this.started()) {
      await this.finished.load();
    }
  }

  async getOpenOrders(): Promise<void> {
    if (this.store || this.place) {
      this.started.set(true);
      await this.open.load();
      this.playPauseAudioAlert();
    }
  }

  /** Counts the minute to the next refresh anew, so that it does not come while staff answer a question. */
  resetTimerRefresh(): void {
    this.open.postpone();
  }

  /** An order that reads as before stays the same record, so that its card is left alone. */
  private keepUnchanged(orders: Order[]): Order[] {
    const today = toDay(new Date());
    const known = today === this.lastDay ? new Map(this.open.value()?.map((order) => [order.id, order])) : undefined;
    this.lastDay = today;
    return orders.map((order) => {
      const former = known?.get(order.id);
      return former && JSON.stringify(former) === JSON.stringify(order) ? former : order;
    });
  }

  /** Moves a changed order at once, so that a slow answer leaves nobody accepting it again; a refresh confirms it. */
  async updateOrderStatus(changed: Order, action: OrdersActionType): Promise<void> {
    if (this.gone) {
      return;
    }
    const interrupted = this.openFace() === 'loading';
    const others = (this.open.value() ?? []).filter(({ id }) => id !== changed.id);
    const status = OPEN_AFTER[action];
    // a store's part that is further on, or cancelled, stays as it is
    const isBehind = (part: Order) => (part.status?.ordination ?? 0) < (status?.ordination ?? 0);
    const subOrders = changed.subOrders?.map((part) => (isBehind(part) ? { ...part, status } : part));
    this.open.set(status ? [...others, new Order({ ...changed, status, subOrders })] : others);
    this.playPauseAudioAlert();
    if (action === 'DELIVERED' && !interrupted) {
      await this.finished.load();
    } else {
      await this.refreshOrders();
    }
  }

  /** An item was ticked done, or back to production. */
  setItemStatus(itemId: number | undefined, status: OrderStatus): void {
    const mark = (item: OrderItem) => (item.id === itemId ? new OrderItem({ ...item, status }) : item);
    const holdsItem = ({ orderItems }: Order) => orderItems?.some(({ id }) => id === itemId);
    const change = (order: Order): Order =>
      order.subOrders?.some(holdsItem)
        ? new Order({ ...order, subOrders: order.subOrders.map((part) => ({ ...part, orderItems: part.orderItems?.map(mark) })) })
        : order;
    this.open.set((this.open.value() ?? []).map(change));
  }

  /**
   * Rings while new orders wait; for a place also while a store has not accepted its part. A deliveryman is rung for
   * once by each delivery that gets ready.
   */
  playPauseAudioAlert(): void {
    if (this.gone) {
      return;
    }
    const queue = this.queuedOrders();
    if (this.isDeliveryMan) {
      const ready = this.filteredPendingDeliveryOrders()?.map(({ id }) => id) ?? [];
      if (ready.some((id) => !this.knownDeliveries.has(id))) {
        this.bell.ringOnce();
      } else if (!ready.length) {
        // a browser may have kept it silent so far
        this.bell.rest();
      }
      this.knownDeliveries = new Set(ready);
    } else if (queue?.length || this.pendingQueueProductionOrdersHint()) {
      this.bell.ring();
    } else if (queue) {
      this.bell.rest();
    }
  }
}
