/*
 * Prepares the start page of the selected place each time it is entered, and again when its data
 * has grown stale while it is the active page. For managers it starts loading the stores and the
 * delivery fees, then it reloads the user, and after that it turns to the charts. The selected
 * place in the user service is the shared source: the manager check, the period and the id for the
 * requests all come from it.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { hasAuthority, MANAGERS } from '../../../core/model/authority';
import { pageList } from '../../../core/page-list';
import { StoreRegisterType } from '../../../core/session/store-register-type';
import { Environment } from '../../../core/settings';
import { TranslatePipe } from '../../../core/text/texts';
import { whenStale } from '../../../core/when-stale';
import { DeliveryService } from '../../../services/delivery/delivery.service';
import { PlaceService } from '../../../services/place/place.service';
import { FloatingAdd } from '../../../shared/floating-add/floating-add';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { fromTo } from '../../../shared/period-filter/period';
import { Photo } from '../../../shared/photo/photo';
import { BoundStores } from '../stores/bound-stores';
import { PlaceCharts } from './place-charts';

/** Where the staff of a place begin: how its stores do, and which they are. */
@Component({
  selector: 'place-home-page',
  templateUrl: './place-home.html',
  styleUrl: './place-home.css',
  imports: [
    BoundStores,
    FloatingAdd,
    HintBox,
    IonButton,
    IonContent,
    PageHeader,
    PageSheet,
    Photo,
    PlaceCharts,
    PullRefresh,
    TranslatePipe,
  ],
})
export class PlaceHome extends BasePage {
  private readonly places = inject(PlaceService);
  private readonly deliveries = inject(DeliveryService);
  /**
   * Undefined as long as the template doesn't render the charts, which prepareHome allows for.
   */
  private readonly charts = viewChild(PlaceCharts);

  /** No other test mode has it. */
  protected readonly heading = Environment.mode === 'HML' ? 'HOMOLOGAÇÃO' : '';
  protected readonly place = this.userService.placeSelected;
  protected readonly isManager = computed(() => hasAuthority(MANAGERS, this.place()?.authority));
  /**
   * Empty unless a place is selected and has both dates.
   */
  protected readonly period = computed(() => {
    const { startDate, endDate } = this.place() ?? {};
    return startDate && endDate ? fromTo({ startDate, endDate }) : '';
  });

  protected readonly stores = pageList(
    (placeId: number) => this.places.getStores(placeId),
    (error) => this.treatError(error, 'PlaceHome'),
    { quiet: true },
  );
  /**
   * Starts as false and keeps its last known value when a later request fails.
   */
  protected readonly hasFees = signal(false);
  /**
   * Calling it at the start of prepareHome marks a new reading. The callback does nothing while
   * another page is active; otherwise it asks for fresh charts, unlike a plain entry.
   */
  private readonly noteReading = whenStale(() => this.navigator.activePage() === 'PlaceHome' && this.prepareHome(true));

  ionViewWillEnter(): void {
    // Without the argument, charts that are already there stay as they are.
    void this.prepareHome();
  }

  private async prepareHome(withCharts = false): Promise<void> {
    this.noteReading();
    // Taken before the user is reloaded. The two requests below aren't awaited, so they run
    // alongside that reload and a slow one doesn't hold up the charts.
    const id = this.place()?.id;
    if (this.isManager() && id) {
      void this.stores.load(id);
      void this.loadDeliveryFees(id);
    }
    await this.userService.loadUser(true);
    // Without a chart component the answer is undefined and counts as true, so the event is
    // published. With both charts ready on a plain entry, load gives false and nothing is
    // published.
    if (this.charts()?.load(withCharts) ?? true) {
      this.bus.publish('app:checkVersionNews');
    }
  }

  private async loadDeliveryFees(placeId: number): Promise<void> {
    try {
      const fees = await this.deliveries.getDeliveryFees(undefined, placeId);
      // One fee is enough, whatever its amount.
      this.hasFees.set(fees.length > 0);
    } catch {
      // as known before; the next entry tries again
    }
  }

  protected seePlaceDetails(scrollToElement?: string): void {
    void this.goTo('PlaceDetails', { scrollToElement });
  }

  protected seeChartDetails(): void {
    void this.goTo('PlaceStatistics');
  }

  protected registerStore(): void {
    void this.navigator.push('StoreInternRegistration', { type: StoreRegisterType.PLACE_STORE });
  }
}
