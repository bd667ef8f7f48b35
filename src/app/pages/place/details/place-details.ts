/*
 * Loads the selected place and hands it to cards that save their own parts. The page keeps the
 * reading, its errors and the pull to refresh; `RecordPulls` is provided here, so the page and the
 * cards inside it share one instance. On the first load it can also scroll to a card named by an
 * input.
 */
import { afterNextRender, Component, ElementRef, inject, Injector, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { pageList } from '../../../core/page-list';
import { buildPlaceLink } from '../../../core/session/store-link';
import { PlaceService } from '../../../services/place/place.service';
import type { StoreIdentity } from '../../../services/store/store.service';
import { IdentityCard } from '../../../shared/identity-card/identity-card';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { LinkCard } from '../../../shared/public-link/link-card';
import { RecordPulls } from '../../../shared/record-draft';
import { scrollToElement } from '../../../shared/scroll-to-element';
import { PlaceDataCard } from './place-data-card';
import { PlaceSalesCard } from './place-sales-card';

/** The settings of the selected place: what customers see of it, where they find it, its company data and address. */
@Component({
  selector: 'place-details-page',
  templateUrl: './place-details.html',
  providers: [RecordPulls],
  imports: [IdentityCard, IonContent, LinkCard, ListFaces, PageHeader, PageSheet, PlaceDataCard, PlaceSalesCard, PullRefresh],
})
export class PlaceDetails extends BasePage {
  private readonly places = inject(PlaceService);
  private readonly pulls = inject(RecordPulls);
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** The id of a card, brought into view once the place is there. */
  readonly scrollToElement = input<string>();

  protected readonly selected = this.userService.placeSelected;
  /**
   * The selection is read at each call, so a later reading follows a change of place.
   */
  protected readonly readPlace = () => this.places.getPlaceData(this.selected()?.placeUuid as string);
  protected readonly place = pageList(this.readPlace, (error) => this.treatError(error, 'PlaceDetails'));
  /**
   * The refresh goes through the shared `RecordPulls` and not straight to the list, so the drafts
   * in the cards can have a say before their place is replaced.
   */
  protected readonly pull = { refresh: () => this.pulls.run(() => this.place.refresh()) };
  protected readonly buildPlaceLink = buildPlaceLink;
  /**
   * The id comes after the spread, so it wins over one that the identity might carry.
   */
  protected readonly saveIdentity = (identity: StoreIdentity) =>
    this.places.update({ ...identity, placeUuid: this.selected()?.placeUuid, saveIdentity: true });

  /**
   * A place already in hand is not read again on return; after a failed first load the next entry
   * tries once more.
   */
  ionViewWillEnter(): void {
    if (this.selected()?.id && !this.place.value()) {
      void this.getPlaceData();
    }
  }

  private async getPlaceData(): Promise<void> {
    const id = this.scrollToElement();
    // A failed load skips the scrolling, as there is no card to scroll to.
    if ((await this.place.load()) && id) {
      const scroll = () => void scrollToElement(this.element.querySelector(`#${CSS.escape(id)}`));
      // The cards appear only with the rendering that follows the load, so the search for the
      // element waits for it. After an `await` there is no injection context left, hence the
      // explicit injector.
      afterNextRender(scroll, { injector: this.injector });
    }
  }
}
