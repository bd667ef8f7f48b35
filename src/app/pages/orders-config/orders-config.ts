/*
 * Shows the general, scheduling and payment settings of the selected store as segments of one
 * page, on a store that is read here. The index of the slide is the state from which the shown
 * segment follows. Coming back to the page doesn't read the store again; it tells the scheduling
 * and payment segments to bring themselves up to date.
 */
import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { pageList } from '../../core/page-list';
import { TranslatePipe } from '../../core/text/texts';
import { StoreService } from '../../services/store/store.service';
import { RetryHint } from '../../shared/hint-box/retry-hint';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { SwipeViews } from '../../shared/swipe-views/swipe-views';
import { TabBar } from '../../shared/tab-bar/tab-bar';
import { GeneralView } from './general/general-view';
import { PaymentView } from './payment/payment-view';
import { SchedulingView } from './scheduling/scheduling-view';

/**
 * The order matters: the slide is an index into this list, so general is 0 and payment is 2.
 */
const SEGMENTS = ['general', 'reservation', 'payment'] as const;
type Segment = (typeof SEGMENTS)[number];

/** How the store takes orders and is paid for them. Each segment edits a copy and saves for itself. */
@Component({
  selector: 'orders-config-page',
  templateUrl: './orders-config.html',
  styleUrl: './orders-config.css',
  imports: [
    GeneralView,
    IonButton,
    IonContent,
    NgTemplateOutlet,
    PageFooter,
    PageHeader,
    PageSheet,
    PaymentView,
    PullRefresh,
    RetryHint,
    SchedulingView,
    SwipeViews,
    TabBar,
    TranslatePipe,
  ],
})
export class OrdersConfig extends BasePage {
  private readonly storeService = inject(StoreService);
  /**
   * Read once, at creation. Without a selected store, entering the page loads nothing.
   */
  private readonly storeId = this.userService.estabSelected()?.id;

  /** The segment shown first. */
  readonly segment = input<Segment>();

  protected readonly tabs = [
    { value: 'general' as const, title: 'Geral' },
    { value: 'reservation' as const, title: 'Agendamento' },
    { value: 'payment' as const, title: 'Pagamento' },
  ];
  /**
   * No segment means general. A name that isn't in the list gives -1, which is raised to 0. The
   * slide can be set from here on, until another segment is passed in.
   */
  protected readonly slide = linkedSignal(() => Math.max(0, SEGMENTS.indexOf(this.segment() ?? 'general')));
  protected readonly shown = computed(() => SEGMENTS[this.slide()]);
  /**
   * These are undefined while their view isn't rendered, hence the optional calls on entering.
   */
  protected readonly general = viewChild(GeneralView);
  protected readonly scheduling = viewChild(SchedulingView);
  protected readonly payment = viewChild(PaymentView);

  /** As last read: reading it again drops what was changed and not saved. */
  protected readonly store = pageList(
    () => this.storeService.getData(this.storeId as number),
    (error) => this.treatError(error, 'OrdersConfig'),
  );

  /**
   * Ionic calls this on each visit, also when it shows a kept page again. PaymentView's own effect
   * doesn't run on such a return, as neither the store nor the segment changed, so its enter is
   * called from here.
   */
  ionViewWillEnter(): void {
    if (this.store.value()) {
      this.scheduling()?.enter();
      this.payment()?.enter();
    } else if (this.storeId) {
      void this.store.load();
    }
  }

  protected showSegment(segment: Segment): void {
    this.slide.set(SEGMENTS.indexOf(segment));
  }
}
