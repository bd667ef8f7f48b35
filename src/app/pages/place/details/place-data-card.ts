import { Component, DestroyRef, inject, input, linkedSignal, signal, viewChild } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { Attempts } from '../../../core/attempts';
import { Navigator } from '../../../core/navigation/navigator';
import { Busy } from '../../../core/notices/busy';
import { Notices } from '../../../core/notices/notices';
import { Place } from '../../../core/session/place';
import { UserService } from '../../../core/session/user.service';
import { MaskType } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import { PlaceService } from '../../../services/place/place.service';
import { addressRules, draftAddress } from '../../../shared/address-form/address-draft';
import { AddressForm } from '../../../shared/address-form/address-form';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { cleanPhone } from '../../../shared/fields/phone-field/clean-phone';
import { TextField } from '../../../shared/fields/text-field/text-field';
import { draftCompany, companyRules } from './company-draft';

/** The company data and the address of a place. A new address is then confirmed on the map. */
@Component({
  selector: 'place-data-card',
  templateUrl: './place-data-card.html',
  styles: `
    footer {
      display: flex;
      justify-content: flex-end;
    }
  `,
  imports: [AddressForm, CardSection, FieldGrid, IonButton, TextField, TranslatePipe],
})
export class PlaceDataCard {
  private readonly attempts = inject(Attempts);
  private readonly busy = inject(Busy);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly places = inject(PlaceService);
  private readonly destroyRef = inject(DestroyRef);
  readonly place = input.required<Place>();

  private readonly company = linkedSignal(() => draftCompany(this.place()));
  private readonly address = linkedSignal(() => draftAddress(this.place()));
  protected readonly companyForm = form(this.company, companyRules);
  protected readonly addressForm = form(this.address, addressRules);
  private readonly addressFields = viewChild.required(AddressForm);
  /** Whose position on the map is known. */
  private readonly addressBeforeChange = linkedSignal(() => this.place().getFullFormattedAddress());
  protected readonly formSubmit = signal(false);
  protected readonly phoneMask = { type: MaskType.CELLPHONE };
  protected readonly cleanPhone = cleanPhone;

  protected async update(): Promise<void> {
    await this.busy.read(() => this.addressFields().settled(), this.destroyRef);
    this.formSubmit.set(true);
    if (!this.companyForm().valid() || !this.addressForm().valid()) {
      this.notices.showToast('GENERAL.CHECK_THE_ERRORS');
      return;
    }
    const { companyName, tradeName, phone } = this.company();
    const { zipCode, state, city, street, number, complement, neighborhood } = this.address();
    const typed = { companyName, tradeName, phone, zipCode, state, city, street, number, complement, neighborhood };
    // saved by themselves, and perhaps since this place was read
    const others = { description: undefined, lat: undefined, lon: undefined, allowPayLater: undefined };
    const place = Object.assign(new Place(this.place()), typed, others);
    const save = async () => {
      await this.places.update(place);
      await this.users.loadUser(true);
      // the map confirms the selected place, which a failed reading leaves as it was
      this.users.placeSelected.update((selected) => Object.assign(new Place(selected), typed));
    };
    if (await this.attempts.run(save, 'PlaceDetails')) {
      this.notices.showToast('Dados atualizados com sucesso!');
      const saved = place.getFullFormattedAddress();
      if (saved !== this.addressBeforeChange()) {
        this.addressBeforeChange.set(saved);
        this.showAlertUpdateLocation();
      }
    }
  }

  private showAlertUpdateLocation(): void {
    const message = 'Por favor, confirme a localização do seu estabelecimento no mapa.';
    const confirm = () => void this.navigator.push('Map', { getGeocoder: true });
    void this.notices.openAlert('Localização', message, [{ text: 'OK', handler: confirm }]);
  }
}
