/*
 * Shows a store's address and, on request, swaps it for a form that works on a draft. Nothing is
 * saved from here: a valid draft goes to the Map page together with the stored position. When the
 * store-details:reloadData event arrives, the card closes its form by the same path as the cancel
 * button, which drops the draft.
 */
import { Component, computed, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { EventBus } from '../../../../core/event-bus';
import { Navigator } from '../../../../core/navigation/navigator';
import { Busy } from '../../../../core/notices/busy';
import type { Establishment } from '../../../../core/session/establishment';
import { Address } from '../../../../services/store/address';
import { tellFaults } from '../../../../shared/fields/fault-text';
import { addressRules, draftAddress } from '../../../../shared/address-form/address-draft';
import { AddressForm } from '../../../../shared/address-form/address-form';
import { CancelButton } from '../../../../shared/page-footer/cancel-button';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { RecordDraft } from '../../../../shared/record-draft';
import { EditButton } from '../edit-button';
import { showEditor } from '../editor';

/** Where the store is. An edited address is saved on the map, with its position. */
@Component({
  selector: 'address-card',
  template: `
    <card-section heading="Endereço">
      @if (!isUpdatingStoreAddress()) {
        <edit-button end about="Endereço" [text]="action()" (pressed)="startUpdateStoreAddress()" />
      }
      @if (!isUpdatingStoreAddress()) {
        <p>{{ store().zipCode ? store().fullAddress : 'Endereço ainda não informado.' }}</p>
      } @else {
        <address-form withLandmark withNoNumber [address]="form" [submitted]="addressFormSubmit()" />
        <footer>
          <cancel-button (pressed)="cancelUpdateStoreAddress()" />
          <ion-button type="button" (click)="updateStoreAddress()">Continuar e definir geolocalização</ion-button>
        </footer>
      }
    </card-section>
  `,
  styleUrl: '../company/company-card.css',
  imports: [AddressForm, CancelButton, CardSection, EditButton, IonButton],
})
export class AddressCard {
  private readonly tellFaults = tellFaults();
  private readonly navigator = inject(Navigator);
  private readonly busy = inject(Busy);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly store = input.required<Establishment>();

  /**
   * Names the next thing to do: without a zip code the data must be completed, with a zip code but
   * no lat the position is still to be set, and with both the address can be changed.
   */
  protected readonly action = computed(() => {
    const { zipCode, lat } = this.store();
    return !zipCode ? 'Completar dados' : lat ? 'Alterar' : 'Definir geolocalização';
  });
  /**
   * A stored number of '0' means that the address has none, which the form keeps as a flag of its
   * own.
   */
  private readonly stored = computed(() => ({ ...draftAddress(this.store()), noNumber: this.store().number === '0' }));
  private readonly draft = new RecordDraft(this.stored, true);
  protected readonly form = form(this.draft.edited, addressRules);
  /**
   * Not required, since the form is in the view only while the address is being edited.
   */
  private readonly addressForm = viewChild(AddressForm);
  protected readonly isUpdatingStoreAddress = signal(false);
  protected readonly addressFormSubmit = signal(false);

  constructor() {
    // confirmed on the map, and saved there
    inject(EventBus).on('store-details:reloadData', () => this.cancelUpdateStoreAddress(), inject(DestroyRef));
  }

  protected startUpdateStoreAddress(): void {
    // Puts this field back to what the stored address gives before the form appears, so that no
    // earlier value carries over.
    this.form.found().value.set(this.stored().found);
    this.isUpdatingStoreAddress.set(true);
    showEditor(this.element);
  }

  /**
   * Runs after a cancel and after a save on the map alike, so it has to put back everything. If
   * the submitted mark stayed, the next form would open as one already submitted.
   */
  protected cancelUpdateStoreAddress(): void {
    this.addressFormSubmit.set(false);
    this.isUpdatingStoreAddress.set(false);
    this.draft.drop();
  }

  protected async updateStoreAddress(): Promise<void> {
    // Awaited before validity is judged, so that the check and the draft handed on below see the
    // form as it is once settled. The optional call covers a form that isn't in the view.
    await this.busy.read(async () => this.addressForm()?.settled(), this.destroyRef);
    this.addressFormSubmit.set(true);
    if (!this.form().valid()) {
      this.tellFaults();
      return;
    }
    // The position comes from the store and is written after the spread, so it wins over any lat
    // or lon in the draft. The map thus starts from the stored position even when the street was
    // changed.
    const { lat, lon } = this.store();
    await this.navigator.push('Map', {
      getGeocoder: true,
      storeAddress: new Address({ ...this.draft.edited(), lat, lon }),
    });
  }
}
