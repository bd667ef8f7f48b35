/*
 * Coordinates the landing page: it reloads the user, announces a visit with the store's id, and
 * then loads what is still pending. That list drives the status shown, the start of the guided
 * tour, the pausing of an incomplete store and the refusal to publish. Taps on a pendency lead to
 * the page where it is resolved, or have it ignored and the list read again. Status changes and
 * the test address are left to injected services.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import { FRONT_OF_HOUSE, hasAuthority, MANAGERS } from '../../core/model/authority';
import { PopoverOption } from '../../core/model/popover-option';
import type { PageName } from '../../core/navigation/page-names';
import { Establishment } from '../../core/session/establishment';
import { buildStoreLink } from '../../core/session/store-link';
import { isProduction } from '../../core/settings';
import { TranslatePipe } from '../../core/text/texts';
import { whenStale } from '../../core/when-stale';
import { StorePendency } from '../../services/store/store-pendency';
import { HintBox } from '../../shared/hint-box/hint-box';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { Photo } from '../../shared/photo/photo';
import { PublicLink } from '../../shared/public-link/public-link';
import { BalanceRow } from './balance-row';
import { GuidedTour } from './guided-tour';
import { HomeNews } from './news';
import { PendenciesCard } from './pendencies-card';
import { PendingOrdersCard } from './pending-orders-card';
import { RatingCard } from './rating-card';
import { RecentChartsCard } from './recent-charts-card';
import { ReservationsCard } from './reservations-card';
import { SetUp } from './set-up';
import { StatusButton } from './status-button';
import { StatusChanges } from './status-changes';
import { describeStatus, findStatusActions, StoreStatusAction } from './store-status';
import { TestAddress } from './test-address';
import { Visit } from './visit';

/** Where a pendency of the store's own settings is resolved. */
const SETTINGS = {
  COMPANY_DATA: { segment: 'general', scrollToElement: 'card-store-data' },
  GEOLOCATION: { segment: 'general', scrollToElement: 'card-store-address' },
  BUSINESS_HOURS: { segment: 'business-hour' },
  BUSINESS_TYPE: { segment: 'my-business' },
  TABLES: { segment: 'qrcodes' },
} as const;
/** And the others, by their pages. */
const PAGES: Readonly<Record<string, PageName>> = {
  PRODUCTS: 'Category',
  RESERVATION: 'ReservationConfig',
  BANK_ACCOUNT: 'BankAccount',
};

/** The landing page of a store: how it stands, what it needs and what is new. Each card loads and fails by itself. */
@Component({
  selector: 'home-page',
  templateUrl: './home.html',
  styleUrl: './home.css',
  providers: [SetUp],
  imports: [
    BalanceRow,
    CardSection,
    GuidedTour,
    HintBox,
    HomeNews,
    IonButton,
    IonContent,
    PageHeader,
    PageSheet,
    PendenciesCard,
    PendingOrdersCard,
    Photo,
    PublicLink,
    PullRefresh,
    RatingCard,
    RecentChartsCard,
    ReservationsCard,
    StatusButton,
    TranslatePipe,
  ],
})
export class Home extends BasePage {
  private readonly statusChanges = inject(StatusChanges);
  private readonly testAddress = inject(TestAddress);
  private readonly setUp = inject(SetUp);
  private readonly tour = viewChild.required(GuidedTour);
  /**
   * Set when a tour has been started; refresh holds the release notes back until it settles.
   */
  private welcome?: Promise<void>;

  protected readonly isHomolog = !isProduction();
  protected readonly store = this.userService.estabSelected;
  protected readonly isManager = computed(() => hasAuthority(MANAGERS, this.store()?.authority));
  protected readonly isFrontOfHouse = computed(() => hasAuthority(FRONT_OF_HOUSE, this.store()?.authority));
  protected readonly link = computed(() => buildStoreLink(this.store() ?? {}));
  /**
   * Undefined both for an active account and for a store without any payment status; any other
   * status is passed on as it is.
   */
  protected readonly accountTrouble = computed(() => {
    const status = this.store()?.paymentProviderStatus;
    return status === 'ACTIVE' ? undefined : status;
  });

  protected readonly pendencies = this.setUp.pendencies;
  /** Told once it is known whether anything is missing. */
  private readonly isChecked = signal(false);
  /**
   * Undefined until the first check has ended, so no status is shown on a guess. A list that
   * couldn't be read has no length, which is not 0, so it doesn't pass as complete.
   */
  protected readonly status = computed(() => {
    const store = this.store();
    return store && this.isChecked() ? describeStatus(store, this.pendencies.value()?.length === 0) : undefined;
  });

  protected readonly visit = signal<Visit | undefined>(undefined);
  /**
   * Refreshes only with a store selected and this page in front. Calling the returned function, as
   * refresh does first, notes a new reading.
   */
  private readonly noteReading = whenStale(() => this.store() && this.navigator.activePage() === 'Home' && this.refresh());

  ionViewWillEnter(): void {
    void this.refresh();
  }

  /** Reads the store anew, then starts all cards at once. */
  async refresh(): Promise<void> {
    this.noteReading();
    // Nothing can be loaded without a store, so the user is asked to select one instead.
    if (!this.store()?.id) {
      this.bus.publish('user:showModalStores');
      return;
    }
    await this.userService.loadUser(true);
    // Read again, as loading the user may have changed or removed the selected store.
    const id = this.store()?.id;
    if (!id) {
      return;
    }
    // A new object each time, so the signal changes even when the store is the same one as before.
    // Set before the pendencies are awaited, which lets the cards start without waiting for them.
    this.visit.set({ storeId: id });
    // Must be awaited before the next step, because it is what assigns welcome. Without a tour,
    // welcome is undefined and the notes follow at once.
    await this.checkEstablishmentPendencies(id);
    // the release notes wait for the end of the welcome
    void Promise.resolve(this.welcome).then(() => this.bus.publish('app:checkVersionNews'));
  }

  private async checkEstablishmentPendencies(id: number): Promise<void> {
    const found = await this.pendencies.load(id);
    // Set after a failed reading too, as long as load itself doesn't throw.
    this.isChecked.set(true);
    const { id: selected, businessType, status } = this.store() ?? {};
    // Another store may have been selected during the loading; what was found for the old one must
    // not start a tour or a pause for the new one.
    if (!found?.length || selected !== id) {
      return;
    }
    // A missing business type is what marks a store as new here.
    if (!businessType) {
      this.welcome = this.tour().run();
    }
    // An active store with something pending gets paused, without the page waiting for it.
    if (status?.code === 'ACTIVE') {
      void this.setUp.pauseIncomplete(id);
    }
  }

  protected async resolvePendency({ pendingType: { code } }: StorePendency): Promise<void> {
    const isOpen = (type: string) => this.pendencies.value()?.some(({ pendingType }) => pendingType.code === type);
    // Must come before the lookup in PAGES, which also knows RESERVATION and would open its page
    // although the business hours are still missing. A code found in neither table does nothing.
    if (code === 'RESERVATION' && isOpen('BUSINESS_HOURS')) {
      this.showToast('Configure primeiro o horário de funcionamento do seu estabelecimento');
    } else if (code in SETTINGS) {
      await this.goTo('StoreDetails', SETTINGS[code as keyof typeof SETTINGS]);
    } else if (code in PAGES) {
      await this.goTo(PAGES[code]);
    }
  }

  protected async ignorePendency(store: Establishment, pendency: StorePendency): Promise<void> {
    // The confirmation and the new check follow only if ignoring worked. The check then updates
    // the list and with it the status.
    if (store.id && (await this.setUp.ignore(store.id, pendency))) {
      this.showToast('Pendência ignorada com sucesso!');
      await this.checkEstablishmentPendencies(store.id);
    }
  }

  /**
   * Three gates in order: only managers get any further, then pendencies bring up an explanation
   * instead of the options, and last a choice must have been made.
   */
  protected async showOptionsStatus(store: Establishment, event: Event): Promise<void> {
    if (!this.isManager()) {
      return;
    }
    if (this.pendencies.value()?.length) {
      const message = 'Resolva primeiro todas as pendências do seu estabelecimento para poder publicar.';
      await this.showOKAlert('Pendências', message, '', event);
      return;
    }
    const actionOptions = findStatusActions(store).map(({ action, title }) => new PopoverOption(action, title));
    // Without any action for the current status, no empty popover opens.
    const chosen = actionOptions.length > 0 ? await this.navigator.choose(event, { actionOptions }) : undefined;
    if (chosen) {
      await this.doActionByStoreStatus(store, chosen.id);
    }
  }

  protected async doActionByStoreStatus({ id }: Establishment, action: StoreStatusAction): Promise<void> {
    if (id) {
      await this.statusChanges.run(id, action);
    }
  }

  /**
   * An arrow function in a field, so it keeps its `this` when handed over as a plain function.
   */
  protected readonly changeApiAddress = (): Promise<void> => this.testAddress.change();
}
