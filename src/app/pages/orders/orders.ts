/*
 * Drives the order board with two switches: `whenSegment` chooses between orders for now and
 * scheduled ones, and `slide` picks one of four stages. The lists live in `OrdersBoard`, and the
 * tabs, counts and stepped lists here are derived from its signals, so a change there shows
 * without further calls. Requests from elsewhere arrive over the event bus and are passed on to
 * the board or to `OrderActions`. Construction starts the first reading, unless a required setting
 * is missing: then the page asks about that instead, and entering the view starts nothing.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { funnelOutline, volumeMuteOutline } from 'ionicons/icons';
import { Attempts } from '../../core/attempts';
import { BasePage } from '../../core/base-page';
import { Bell } from '../../core/platform/bell';
import { ScreenWidth } from '../../core/screen-width';
import { TranslatePipe } from '../../core/text/texts';
import { Order } from '../../services/order/order';
import { OrderLocalConfig } from '../../services/order/order-local-config';
import { OrderService } from '../../services/order/order.service';
import { findManagingPlace } from '../../services/place/managing-place';
import { FocusNext } from './focus-next';
import { HintBox } from '../../shared/hint-box/hint-box';
import { inSteps } from '../../shared/in-steps';
import { InView } from '../../shared/in-view';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { NetworkBanner } from '../../shared/network-banner/network-banner';
import { RunningBar } from '../../shared/running-bar/running-bar';
import { SwipeViews } from '../../shared/swipe-views/swipe-views';
import { Tab, TabBar } from '../../shared/tab-bar/tab-bar';
import { BoardView } from './board-view/board-view';
import { DeliveryCard } from './cards/delivery-card';
import { ProductionCard } from './cards/production-card';
import { QueueCard } from './cards/queue-card';
import { FinishedList } from './finished-list/finished-list';
import { findMissingSettings, MissingSettings } from './missing-settings';
import { OrderActions } from './order-actions';
import { OrderDetailComponent } from './order-detail/order-detail';
import { OrdersBoard } from './orders-board';
import { ScheduledOrders } from './scheduled-orders/scheduled-orders';
import { SchedulingSettings } from './scheduled-orders/scheduling-settings';

/**
 * The order matters: a position here is the slide number. The tabs list the stages in the same
 * order, a delivery man's tabs are cut by position, and slide 0 has to stay the queue.
 */
const SEGMENTS = ['queue', 'production', 'pending-delivery', 'finished'] as const;
type Segment = (typeof SEGMENTS)[number];
/** Orders to work on, or those scheduled for later. */
type OrderWhen = 'NOW' | 'RESERVATION';

/**
 * The configured volume is a percentage and the bell takes a fraction, so 80 becomes 0.8. Both
 * values are read once, when the bell is made.
 */
function createBell(): Bell {
  const { orderAudioVolume, repeatOrderAudio } = OrderLocalConfig.get();
  return new Bell(orderAudioVolume / 100, repeatOrderAudio);
}

/**
 * `Attempts` is injected up front because the error callback runs later, when `inject` can no
 * longer be called.
 */
function createBoard(): OrdersBoard {
  const attempts = inject(Attempts);
  return new OrdersBoard(inject(Bell), (error) => attempts.treatError(error, 'Orders', undefined, true));
}

/** The kitchen display: every open order of the store or place, with what is to be done next. */
@Component({
  selector: 'orders-page',
  templateUrl: './orders.html',
  styleUrls: ['./cards/card-grid.css', './orders.css'],
  imports: [
    BoardView,
    DeliveryCard,
    FinishedList,
    FocusNext,
    HintBox,
    InView,
    IonButton,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonMenuButton,
    IonTitle,
    IonToolbar,
    ListFaces,
    NetworkBanner,
    OrderDetailComponent,
    ProductionCard,
    QueueCard,
    RunningBar,
    ScheduledOrders,
    SwipeViews,
    TabBar,
    TranslatePipe,
  ],
  providers: [
    OrderActions,
    SchedulingSettings,
    { provide: Bell, useFactory: createBell },
    { provide: OrdersBoard, useFactory: createBoard },
  ],
})
export class Orders extends BasePage {
  private readonly orderService = inject(OrderService);
  protected readonly bell = inject(Bell);
  protected readonly board = inject(OrdersBoard);
  protected readonly actions = inject(OrderActions);
  protected readonly scheduling = inject(SchedulingSettings);
  protected readonly narrow = inject(ScreenWidth).below(768);
  /**
   * The selection is read once while the page is built, so the fields derived from it below do not
   * follow a later change. They also have to stay below this line, as initializers run in order.
   */
  protected readonly store = this.userService.estabSelected();
  private readonly missing = this.store && findMissingSettings(this.store);
  protected readonly atPlace = !!this.userService.placeSelected();
  protected readonly deliveredBy = this.store && findManagingPlace(this.store)?.tradeName;

  protected readonly whenSegment = signal<OrderWhen>('NOW');
  /** A store that takes no more scheduled orders still has to see to those it took. */
  protected readonly showOrderReservationSegments = computed(
    () =>
      !this.board.isDeliveryMan &&
      (this.atPlace ||
        !!this.store?.allowOrderReservation ||
        !!this.board.reservedOrders()?.length ||
        this.whenSegment() === 'RESERVATION'),
  );
  /**
   * A delivery man starts at slide 2, everyone else at slide 0.
   */
  protected readonly slide = signal(SEGMENTS.indexOf(this.board.isDeliveryMan ? 'pending-delivery' : 'queue'));
  protected readonly segment = computed<Segment>(() => SEGMENTS[this.slide()]);
  /**
   * A count stays undefined until its list has been read, which differs from a list that is known
   * to be empty and counts 0.
   */
  protected readonly tabs = computed<Tab<Segment>[]>(() => {
    const tabs: Tab<Segment>[] = [
      { value: 'queue', title: 'Novos', count: this.board.queuedOrders()?.length },
      { value: 'production', title: 'Em produção', count: this.board.productionOrders()?.length },
      { value: 'pending-delivery', title: 'Entrega pendente', count: this.board.filteredPendingDeliveryOrders()?.length },
      { value: 'finished', title: 'Finalizados' },
    ];
    // Dropping the first two leaves pending deliveries and finished orders. Tab 0 is then slide 2,
    // so tabs have to be matched by their value and not by position.
    return this.board.isDeliveryMan ? tabs.slice(2) : tabs;
  });
  protected readonly queue = inSteps(this.board.queuedOrders);
  protected readonly production = inSteps(this.board.productionOrders);
  protected readonly delivery = inSteps(this.board.filteredPendingDeliveryOrders);

  /**
   * Pulling rereads what is on view: the finished orders have a reading of their own, while the
   * other stages and the scheduled orders share that of the open orders.
   */
  protected readonly pull = {
    refresh: (): Promise<unknown> => {
      const finished = this.whenSegment() === 'NOW' && this.segment() === 'finished';
      return finished ? this.board.finished.load() : this.board.getOpenOrders();
    },
  };

  constructor() {
    super();
    addIcons({ funnelOutline, volumeMuteOutline });
    this.bus.on('orders:finish', (order) => void this.actions.finishOrder(order), this.destroyRef);
    this.bus.on('orders:cancel', (order) => void this.board.updateOrderStatus(order, 'CANCELED'), this.destroyRef);
    this.bus.on('orders:refreshOrders', () => void this.board.refreshOrders(), this.destroyRef);
    this.bus.on('orders:filter', (filters) => this.board.filters.set(filters), this.destroyRef);
    // The bell belongs to this page and goes with it, so that it does not outlive the board it
    // rings for.
    this.destroyRef.onDestroy(() => this.bell.remove());
    if (this.missing) {
      this.askToResolve(this.missing);
    } else {
      void this.board.refreshOrders();
    }
  }

  private askToResolve({ message, segment }: MissingSettings): void {
    void this.notices.openAlert('Configuração necessária', message, [
      { text: 'Não, obrigado', role: 'cancel', handler: () => void this.goToHome() },
      { text: 'Resolver', handler: () => void this.goTo('OrdersConfig', { segment }) },
    ]);
  }

  /**
   * Ionic calls this at each entry, also on coming back to a page kept in the stack, whereas the
   * constructor runs once. That makes it the place to take up changes made on the settings pages.
   */
  ionViewWillEnter(): void {
    // one question at a time
    if (!this.missing && this.isStoreDataComplete()) {
      this.board.playPauseAudioAlert();
      this.scheduling.refresh();
    }
  }

  protected showSegment(segment: Segment): void {
    this.showSlide(SEGMENTS.indexOf(segment));
  }

  /**
   * The slide is set first because `segment` is computed from it. Finished orders are read anew at
   * each visit; the other stages are read only if they never arrived.
   */
  protected showSlide(slide: number): void {
    this.slide.set(slide);
    if (this.segment() === 'finished') {
      void this.board.finished.load();
    } else {
      this.loadMissingOrders();
    }
  }

  /** After a first load that failed. */
  private loadMissingOrders(): void {
    // An empty list is truthy and counts as loaded; only undefined leads to a reading. The check
    // for 'loading' keeps a quick change of slides from starting a second one beside the first.
    if (!this.board.queuedOrders() && this.board.openFace() !== 'loading') {
      void this.board.getOpenOrders();
    }
  }

  protected showWhen(when: OrderWhen): void {
    // Without this return, choosing "now" again would throw the user back from, say, slide 2 to
    // the queue.
    if (when === this.whenSegment()) {
      return;
    }
    this.whenSegment.set(when);
    if (when === 'NOW') {
      this.slide.set(0);
      return;
    }
    this.loadMissingOrders();
    this.scheduling.loadMissing();
  }

  /**
   * The popover gets the current filters and returns nothing here: its choice comes back as
   * 'orders:filter' on the bus.
   */
  protected showFilterOptions(event: Event): void {
    void this.navigator.openPopover('PopoverOrderFilter', event, { filters: this.board.filters() });
  }

  /** Read again, as it may have changed since it was listed. */
  protected async showFinishedOrder({ id }: Order): Promise<void> {
    // The order is carried out of the closure because the result of `attemptRead` is used only to
    // tell whether the reading succeeded. A failed reading ends here; one that succeeds without an
    // order gets the message below.
    let order: Order | undefined;
    if (!(await this.attemptRead(async () => (order = await this.orderService.getOrder(id as number)), 'Orders'))) {
      return;
    }
    if (!order) {
      this.showToast('Não foi possível obter detalhes do pedido');
      return;
    }
    // The selection is set at any width. On a narrow screen the details are opened as well,
    // through the actions.
    this.board.finished.selected.set(order);
    if (this.narrow()) {
      this.actions.showDetails(order);
    }
  }
}
