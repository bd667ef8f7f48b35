/*
 * Shows the details of one store in a dialog and lets staff take it out of the place. The store
 * arrives as a required input, and computed signals turn it into the rating, the company facts and
 * the right to remove. The removal itself, with its question, belongs to StoreBonds; when it
 * succeeds the dialog closes with a result, by which BoundStores knows that it has to reload its
 * list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close, restaurant, star } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import type { Establishment } from '../../../core/session/establishment';
import { buildStoreLink } from '../../../core/session/store-link';
import { CNPJ_MASK, mask, maskWith, MaskType } from '../../../core/text/masks';
import { FactList } from '../../../shared/fact-list/fact-list';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { Photo } from '../../../shared/photo/photo';
import { StoreBonds } from '../stores/store-bonds';
import { StoreState } from '../stores/store-state';

/** One store, as the staff of a place see it. */
@Component({
  selector: 'page-modal-store-detail',
  templateUrl: './modal-store-detail.html',
  styleUrl: './modal-store-detail.css',
  imports: [CardSection, FactList, IonButton, IonContent, IonIcon, PageFooter, PageHeader, PageSheet, Photo, StoreState],
})
export class ModalStoreDetail extends BasePage<{ removed: true }> {
  static readonly dialog: DialogLook = { size: 'tall' };
  /**
   * The same key as the required input below and as the parameter BoundStores passes on opening.
   */
  static readonly accepts = requires('store');
  private readonly bonds = inject(StoreBonds);
  readonly store = input.required<Establishment>();

  /**
   * Two conditions: the store itself carries a place, and the selected place lets single stores
   * go, which StoreBonds decides.
   */
  protected readonly canRemove = computed(() => !!this.store().place && this.bonds.canRemove());
  /**
   * One decimal with a comma: 4.5 becomes 4,5, and a store without a rating shows 0,0.
   */
  protected readonly rating = computed(() => (this.store().averageRating ?? 0).toFixed(1).replace('.', ','));
  /**
   * Rows with an empty value are dropped unless marked always. A store without an
   * establishmentName loses that row, while one without a tradeName keeps its label with nothing
   * beside it.
   */
  protected readonly company = computed(() => {
    const store = this.store();
    return [
      { label: 'ESTABLISHMENT_REGISTRATION.ESTABLISHMENT_NAME', value: store.establishmentName },
      { label: 'ESTABLISHMENT_REGISTRATION.TRADE_NAME', value: store.tradeName, always: true },
      { label: 'CNPJ', value: mask(store.cnpj, CNPJ_MASK) },
      {
        label: 'ESTABLISHMENT_REGISTRATION.ESTABLISHMENT_PHONE',
        value: maskWith({ type: MaskType.CELLPHONE }, store.establishmentPhone),
      },
      { label: 'Endereço', value: store.getFullFormattedAddress(), always: true },
    ].filter(({ value, always }) => value || always);
  });

  constructor() {
    super();
    // Icons used by name have to be registered before they can be drawn.
    addIcons({ close, restaurant, star });
  }

  protected openStore(): void {
    this.openBrowser(buildStoreLink(this.store()));
  }

  protected async remove(): Promise<void> {
    // When the answer is false, the dialog stays open and nothing is reported.
    if (await this.bonds.remove(this.store())) {
      // Closing comes first, so the toast appears once the dialog is done, over the page below.
      await this.close({ removed: true });
      this.showToast('Removido com sucesso!');
    }
  }
}
