/*
 * Lists stores near the selected place and opens the chosen one in a modal. Loading, reloading and
 * errors go through one `pageList`, so a failure in `getStores` reaches `treatError` with no
 * handling of its own.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { storefrontOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { pageList } from '../../../core/page-list';
import type { Establishment } from '../../../core/session/establishment';
import { PlaceService } from '../../../services/place/place.service';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { Photo } from '../../../shared/photo/photo';

/** The stores around the selected place that belong to none yet. */
@Component({
  selector: 'bind-store-page',
  templateUrl: './bind-store.html',
  styleUrl: './bind-store.css',
  imports: [IonContent, ListFaces, PageHeader, PageSheet, Photo, PullRefresh],
})
export class BindStore extends BasePage {
  private readonly places = inject(PlaceService);
  protected readonly stores = pageList(
    () => this.getStores(),
    (error) => this.treatError(error, 'BindStore'),
  );

  constructor() {
    super();
    addIcons({ storefrontOutline });
  }

  /**
   * The list is read again at each entry, so stores that changed in the meantime are up to date.
   */
  ionViewWillEnter(): void {
    void this.stores.load();
  }

  private async getStores(): Promise<Establishment[]> {
    const { lat, lon } = this.userService.placeSelected() ?? {};
    // Throwing, rather than returning an empty list, makes a place without coordinates show as an
    // error and not as "no stores nearby".
    if (!lat || !lon) {
      throw new Error('There is no place to search around.');
    }
    return this.places.getStoresNearby(lat, lon, 1000, 1, 1000);
  }

  protected async selectStore(store: Establishment): Promise<void> {
    // A truthy answer from the modal means the list may have changed and is read again. Closing it
    // without one leaves the list as it is.
    if (await this.navigator.openModal('ModalStoreDetail', { store })) {
      await this.stores.reload();
    }
  }
}
