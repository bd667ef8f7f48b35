/*
 * Edits a place in two drafts, company and address, each with its own form and rules, and sends
 * both in one update. `update` waits for the address fields, checks both forms and saves; `save`
 * lays the edits over a fresh reading of the place. After a success the parent is asked to read
 * again, and a changed address leads on to the map.
 */
import { Component, DestroyRef, inject, input, output, signal, viewChild } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { Attempts } from '../../../core/attempts';
import { Navigator } from '../../../core/navigation/navigator';
import { Busy } from '../../../core/notices/busy';
import { Notices } from '../../../core/notices/notices';
import { getFullFormattedAddress } from '../../../core/session/address-text';
import { Place } from '../../../core/session/place';
import { UserService } from '../../../core/session/user.service';
import { MaskType } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import { PlaceService } from '../../../services/place/place.service';
import { tellFaults } from '../../../shared/fields/fault-text';
import { addressRules, draftAddress } from '../../../shared/address-form/address-draft';
import { AddressForm } from '../../../shared/address-form/address-form';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { FieldGrid } from '../../../shared/page-sheet/field-grid';
import { RecordDraft } from '../../../shared/record-draft';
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
  private readonly tellFaults = tellFaults();
  private readonly attempts = inject(Attempts);
  private readonly busy = inject(Busy);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly places = inject(PlaceService);
  private readonly destroyRef = inject(DestroyRef);
  readonly place = input.required<Place>();
  /** Asks to read it again: a colleague's changes show, too. */
  readonly saved = output();

  /**
   * The draft is given a function, not a value, so it can be built again when the `place` input
   * changes.
   */
  private readonly company = new RecordDraft(() => draftCompany(this.place()));
  protected readonly companyForm = form(this.company.edited, companyRules);
  private readonly address = new RecordDraft(() => draftAddress(this.place()), true);
  protected readonly addressForm = form(this.address.edited, addressRules);
  private readonly addressFields = viewChild.required(AddressForm);
  protected readonly formSubmit = signal(false);
  protected readonly phoneMask = { type: MaskType.CELLPHONE };
  protected readonly cleanPhone = cleanPhone;

  protected async update(): Promise<void> {
    // The address fields may still be filling themselves in. Checking or saving before they settle
    // could judge or send half an address.
    await this.busy.read(() => this.addressFields().settled(), this.destroyRef);
    // Set before the check, so that it also stands when the forms turn out to be invalid and the
    // method returns early.
    this.formSubmit.set(true);
    if (!this.companyForm().valid() || !this.addressForm().valid()) {
      this.tellFaults();
      return;
    }

    // Compared before saving, since the reading that `saved` asks for can replace the place
    // underneath. Only the formatted address counts: a change that does not show in that text does
    // not lead to the map.
    const hasMoved = getFullFormattedAddress(this.address.read()) !== getFullFormattedAddress(this.address.edited());
    // A failed save skips all that follows: no event, no message and no question about the map,
    // while the user stays on the form.
    if (await this.attempts.run(() => this.save(), 'PlaceDetails')) {
      this.saved.emit();
      this.notices.showToast('Dados atualizados com sucesso!');
      if (hasMoved) {
        this.showAlertUpdateLocation();
      }
    }
  }

  /** The place travels whole: what is edited here goes into what it is by now. */
  private async save(): Promise<void> {
    // Read at the time of saving, so that fields this card does not edit go back with their
    // present values and not with those from when the page was opened.
    const read = () => this.places.getPlaceData(this.place().placeUuid as string);
    const send = async (place: Place) => {
      // the address form's own
      Object.assign(place, { found: undefined, noNumber: undefined, landmark: undefined });
      // The order matters: if the update or the reading of the user throws, the selected place is
      // not touched. The copy below is a new object, so the signal notifies its readers, and
      // `authority` is put last to keep the selected one over whatever the place brings.
      await this.places.update(place);
      await this.users.loadUser(true);
      // the map confirms the selected place, which a failed reading leaves as it was
      this.users.placeSelected.update((selected) =>
        Object.assign(new Place(selected), place, { authority: selected?.authority }),
      );
    };
    // The two drafts are chained. The company edits go into the fresh place, and the address draft
    // gets that same object as its reading, so there is one request to read, one to write, and
    // neither set of edits overwrites the other.
    await this.company.save(read, (place) => this.address.save(async () => place, send));
  }

  /**
   * The map opens from the button's handler and not by itself, as the data is already saved by
   * then.
   */
  private showAlertUpdateLocation(): void {
    const message = 'Por favor, confirme a localização do seu estabelecimento no mapa.';
    const confirm = () => void this.navigator.push('Map', { getGeocoder: true });
    void this.notices.openAlert('Localização', message, [{ text: 'OK', handler: confirm }]);
  }
}
