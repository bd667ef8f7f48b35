/*
 * Offers a link to the delivery fees and a checkbox for paying later, both for one place. A tick
 * goes to change, which runs save as an attempt; save reads the place again, writes it back with
 * the new flag and reloads the user. The allowPayLater signal moves only after a successful save
 * or a new place input, so it is the value to fall back on when an attempt fails.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import type { CheckboxCustomEvent } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Attempts } from '../../../core/attempts';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import type { Place } from '../../../core/session/place';
import { UserService } from '../../../core/session/user.service';
import { PlaceService } from '../../../services/place/place.service';
import { CardSection } from '../../../shared/page-sheet/card-section';

/** What a place has to have before it can deliver and be paid for its stores. */
@Component({
  selector: 'place-sales-card',
  template: `
    <card-section heading="Entrega e pagamento">
      <ion-button end fill="outline" (click)="showFees()">Taxas de entrega</ion-button>
      <ion-checkbox labelPlacement="end" [checked]="allowPayLater()" (ionChange)="change($event)">
        Permitir que os clientes paguem depois
      </ion-checkbox>
    </card-section>
  `,
  styles: `
    ion-checkbox {
      justify-self: start;
      min-height: 44px;
    }
  `,
  imports: [CardSection, IonButton, IonCheckbox],
})
export class PlaceSalesCard {
  private readonly attempts = inject(Attempts);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  private readonly places = inject(PlaceService);
  readonly place = input.required<Place>();
  /**
   * Recomputed when the parent hands in another place, which replaces whatever change has set
   * here. A missing flag counts as false.
   */
  protected readonly allowPayLater = linkedSignal(() => !!this.place().allowPayLater);

  protected showFees(): void {
    void this.navigator.openModal('ModalDelivery');
  }

  protected async change({ detail, target }: CheckboxCustomEvent): Promise<void> {
    const allowPayLater = detail.checked;
    // An event carrying the value already held would only cost a needless write.
    if (allowPayLater === this.allowPayLater()) {
      return;
    }
    if (await this.attempts.run(() => this.save(allowPayLater), 'PlaceDetails')) {
      this.allowPayLater.set(allowPayLater);
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    } else {
      // The signal has kept its value, so its binding won't write to the checkbox again; the
      // element still shows the user's tick and has to be set back by hand.
      target.checked = this.allowPayLater();
    }
  }

  private async save(allowPayLater: boolean): Promise<void> {
    const read = () => this.places.getPlaceData(this.place().placeUuid as string);
    // the whole place is sent: as it is now, not as it was when this page opened
    const place = await read();
    try {
      // The flag is written into the object just read, so the other fields go back with the values
      // they had a moment ago.
      await this.places.update(Object.assign(place, { allowPayLater }));
    } catch (error) {
      // only the answer may have been lost
      const stored = await read().catch(() => undefined);
      // Wanted true and read back true: the write did arrive, and the error is dropped. Wanted
      // true and read back false: the error goes on to the attempt in change.
      if (!!stored?.allowPayLater !== allowPayLater) {
        throw error;
      }
    }
    await this.users.loadUser(true);
  }
}
