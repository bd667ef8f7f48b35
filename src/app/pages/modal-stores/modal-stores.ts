/*
 * Lets the user choose the store or place to work in, from lists built out of the signed-in user's
 * record when the dialog is created. Typing in the search bar changes `searchText`, from which the
 * visible stores are computed; places are not filtered. A choice goes to the user service first,
 * then closes the dialog with the chosen object, and is reported to analytics last. Leaving
 * without a choice closes the dialog with no result, and works only while something is already
 * selected.
 */
import { Component, computed, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { AnalyticsEvent } from '../../core/analytics';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { formatDay } from '../../core/local-date';
import { Establishment } from '../../core/session/establishment';
import { Place } from '../../core/session/place';
import { simplify } from '../../core/text/plain';
import { TranslatePipe } from '../../core/text/texts';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { StoreEntry } from './store-entry';

/** With more stores than these, they can be searched. */
const STORES_AT_A_GLANCE = 5;

/** Where the user works now: the chosen store or place is the selected one from then on, and is handed back. */
@Component({
  selector: 'page-modal-stores',
  templateUrl: './modal-stores.html',
  styleUrl: './modal-stores.css',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar, SearchBar, StoreEntry, TranslatePipe],
})
export class ModalStores extends BasePage<{ establishment?: Establishment; place?: Place }> {
  static readonly dialog: DialogLook = { dismissible: false };
  /**
   * Read once, so a later change of the user's record doesn't alter the open list. Without a user
   * both lists are empty.
   */
  private readonly establishmentsBeforeFiltered = (this.userService.user()?.establishments ?? []).map(
    (store) => new Establishment(store),
  );
  protected readonly places = (this.userService.user()?.places ?? []).map((place) => new Place(place));
  /**
   * Counts the whole list, not the filtered one, so the bar stays while a search narrows the
   * stores: 5 stores show no bar, 6 do.
   */
  protected readonly showSearchbar = this.establishmentsBeforeFiltered.length > STORES_AT_A_GLANCE;
  protected readonly searchText = signal('');
  protected readonly establishments = computed(() => {
    // A search of nothing but spaces gives an empty key. Every text includes the empty one, so all
    // stores are listed then.
    const key = this.searchText().trim() && simplify(this.searchText());
    // Name and key go through the same `simplify`, or they could not match. A store without a
    // trade name is searched as an empty text.
    return this.establishmentsBeforeFiltered.filter(({ tradeName }) => simplify(tradeName ?? '').includes(key));
  });
  protected readonly selectedStoreId = computed(() => this.userService.estabSelected()?.id);
  protected readonly selectedPlaceId = computed(() => this.userService.placeSelected()?.id);
  protected readonly hasSelection = computed(() => !!(this.userService.estabSelected() ?? this.userService.placeSelected()));

  constructor() {
    super();
    addIcons({ close });
    // Going back takes the same path as `dismiss`, so it can't skip the check for a selection.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  /** Without a store or place there is nothing to go back to. */
  protected async dismiss(): Promise<void> {
    if (this.hasSelection()) {
      await this.close();
    }
  }

  protected async selectEstablishment(establishment: Establishment): Promise<void> {
    // Selected before closing, so the choice has been handed to the service when the opener gets
    // its result.
    this.userService.selectStore(establishment);
    await this.close({ establishment });
    this.analyticsService.event(AnalyticsEvent.SELECT_STORE, establishment.tradeName);
  }

  protected async selectPlace(place: Place): Promise<void> {
    this.userService.selectPlace(place);
    await this.close({ place });
    this.analyticsService.event(AnalyticsEvent.SELECT_PLACE, place.tradeName);
  }

  protected describe(place: Place): string {
    switch (place.type) {
      case 'LOCAL':
        return place.getFullFormattedAddress();
      case 'EVENT':
        // An event needs both dates; with just one of them the entry shows no description rather
        // than half a period.
        return place.startDate && place.endDate ? `${formatDay(place.startDate)} à ${formatDay(place.endDate)}` : '';
      default:
        return '';
    }
  }
}
