/*
 * Holds a store's settings in four segments that share one page. The slide number is the single
 * source for which segment is shown. Entering the page or changing the slide runs loadSegment,
 * which reads only what that segment still lacks. The store record itself comes from loadStore,
 * which also runs on a pull, after a card's change and on the store-details:reloadData event. A
 * successful read then brings the wanted card into view and lets the tables load.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NgTemplateOutlet } from '@angular/common';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { buildStoreLink } from '../../../core/session/store-link';
import { Environment } from '../../../core/settings';
import { MarkupPipe, Texts, TranslatePipe } from '../../../core/text/texts';
import { StoreIdentity, StoreService } from '../../../services/store/store.service';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { IdentityCard } from '../../../shared/identity-card/identity-card';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { LinkCard } from '../../../shared/public-link/link-card';
import { RecordPulls } from '../../../shared/record-draft';
import { RunningBar } from '../../../shared/running-bar/running-bar';
import { scrollToElement } from '../../../shared/scroll-to-element';
import { SwipeViews } from '../../../shared/swipe-views/swipe-views';
import { Tab, TabBar } from '../../../shared/tab-bar/tab-bar';
import { AddressCard } from './address/address-card';
import { BusinessCard } from './business/business-card';
import { CompanyCard } from './company/company-card';
import { HoursView } from './hours/hours-view';
import { TablesView } from './tables/tables-view';

/**
 * The order is that of the slides: a slide number is an index into this list, and buildTabs names
 * the same four in the same order. A new segment also needs its case in loadSegment.
 */
const SEGMENTS = ['general', 'my-business', 'business-hour', 'qrcodes'] as const;
type Segment = (typeof SEGMENTS)[number];

/** The store's own settings: each card saves what it shows, and the store is read again after it. */
@Component({
  selector: 'store-details-page',
  templateUrl: './details.html',
  styles: `
    p {
      margin: 0;
    }
  `,
  providers: [RecordPulls],
  imports: [
    AddressCard,
    BusinessCard,
    CardSection,
    CompanyCard,
    HoursView,
    IdentityCard,
    IonContent,
    LinkCard,
    MarkupPipe,
    NgTemplateOutlet,
    PageHeader,
    PageSheet,
    PullRefresh,
    RetryHint,
    RunningBar,
    SwipeViews,
    TabBar,
    TablesView,
    TranslatePipe,
  ],
})
export class StoreDetails extends BasePage {
  private readonly storeService = inject(StoreService);
  private readonly pulls = inject(RecordPulls);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Taken once, when the page is created. Without a selected store it is undefined, and loadStore
   * then ends before any request.
   */
  private readonly storeId = this.userService.estabSelected()?.id;

  /** The segment shown first. */
  readonly segment = input<Segment>();
  /** The id of a card of the general segment, brought into view once the store is there. */
  readonly scrollToElement = input<string>();

  protected readonly tabs = buildTabs(inject(Texts));
  /**
   * Follows the segment input, yet showSlide can overwrite it. For 'qrcodes' it starts at 3; an
   * unknown name gives -1 from indexOf, which is raised to 0, the general segment.
   */
  protected readonly slide = linkedSignal(() => Math.max(0, SEGMENTS.indexOf(this.segment() ?? 'general')));
  protected readonly shown = computed(() => SEGMENTS[this.slide()]);
  protected readonly tables = viewChild(TablesView);
  private readonly hours = viewChild(HoursView);

  /** As last read; the cards build what they edit from it. */
  protected readonly store = latest(
    () => this.storeService.getData(this.storeId as number),
    (error) => this.treatError(error, 'StoreDetails'),
  );
  protected readonly buildStoreLink = buildStoreLink;
  /**
   * An arrow function in a field, like the ones below, keeps its hold on the page when it is
   * handed on as a value.
   */
  protected readonly readStore = () => this.storeService.getData(this.storeId as number);
  protected readonly saveIdentity = (identity: StoreIdentity) => this.storeService.updateIdentity(identity);
  protected readonly reload = () => this.loadStore();
  /** A pull shows its own progress. */
  protected readonly pull = { refresh: () => this.pulls.run(() => this.loadStore({ silent: true })) };
  /** The place that the store belongs to, but for the one whose stores don't show it. */
  protected readonly linkedPlace = computed(() => {
    // Undefined until the store is read, and also for a store without a place; the check below
    // then yields undefined, too.
    const place = this.store.value()?.place;
    return place?.status === 'ACTIVE' && place.placeUuid !== Environment.festivalMerzano.uuid ? place : undefined;
  });
  /**
   * Makes the scroll happen once in the life of the page. Without it, each later read of the store
   * would pull the user back to that card.
   */
  private alreadyScrolled = false;

  constructor() {
    super();
    // Passing destroyRef ties the listener to the life of this page.
    this.bus.on('store-details:reloadData', () => void this.loadStore(), this.destroyRef);
  }

  /**
   * Ionic calls this on each entry, also on the return to a page kept in its stack, where the
   * constructor doesn't run again.
   */
  ionViewWillEnter(): void {
    this.loadSegment();
  }

  protected showSlide(slide: number): void {
    // Sets the slide first, because loadSegment picks its case from shown, which is computed from
    // it.
    this.slide.set(slide);
    this.loadSegment();
  }

  protected showSegment(segment: Segment): void {
    this.showSlide(SEGMENTS.indexOf(segment));
  }

  /** What was read once stays until it is pulled or changed. */
  private loadSegment(): void {
    // The first two segments show the same store record, so one read serves both. Hours and tables
    // hold their own data and decide for themselves whether something is missing.
    switch (this.shown()) {
      case 'general':
      case 'my-business':
        if (!this.store.value()) {
          void this.loadStore();
        }
        break;
      case 'business-hour':
        void this.hours()?.loadMissing();
        break;
      case 'qrcodes':
        void this.tables()?.loadMissing();
    }
  }

  /**
   * Yields the store, or something falsy when there is no id or the read brought nothing. Only a
   * read that isn't silent goes through busy.
   */
  protected async loadStore({ silent = false } = {}): Promise<unknown> {
    const store = this.storeId && (await (silent ? this.store.load() : this.busy.read(() => this.store.load(), this.destroyRef)));
    if (store) {
      // The cards are built from the store, so the one to scroll to may not be in the page before
      // the next render.
      afterNextRender(() => this.scrollToCard(), { injector: this.injector });
      void this.tables()?.loadMissing();
    }
    return store;
  }

  private scrollToCard(): void {
    const id = this.scrollToElement();
    // The flag is set before the element is searched, so an id that matches no card isn't tried
    // again on later reads.
    if (id && !this.alreadyScrolled) {
      this.alreadyScrolled = true;
      // Escaping is needed because not every id is a valid selector: '#1a' would make
      // querySelector throw.
      void scrollToElement(this.element.querySelector(`#${CSS.escape(id)}`));
    }
  }
}

/**
 * Defined below the class that uses it. This works because its field initialisers run only when a
 * page is created, after the whole module was evaluated.
 */
const buildTabs = (texts: Texts): Tab<Segment>[] => [
  { value: 'general', title: texts.translate('ESTAB_DETAILS.GENERAL') },
  { value: 'my-business', title: texts.translate('ESTAB_DETAILS.MY_BUSINESS') },
  { value: 'business-hour', title: texts.translate('ESTAB_DETAILS.SCHEDULE') },
  { value: 'qrcodes', title: 'QR Codes' },
];
