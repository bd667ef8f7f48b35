import { Component, inject, signal } from '@angular/core';
import type { CheckboxCustomEvent } from '@ionic/angular';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Attempts } from '../../../core/attempts';
import { Navigator } from '../../../core/navigation/navigator';
import { Notices } from '../../../core/notices/notices';
import { Place } from '../../../core/session/place';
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
  protected readonly allowPayLater = signal(!!this.users.placeSelected()?.allowPayLater);

  protected showFees(): void {
    void this.navigator.openModal('ModalDelivery');
  }

  protected async change({ detail, target }: CheckboxCustomEvent): Promise<void> {
    const allowPayLater = detail.checked;
    if (allowPayLater === this.allowPayLater()) {
      return;
    }
    const save = async () => {
      await this.places.update(Object.assign(new Place(this.users.placeSelected()), { allowPayLater }));
      await this.users.loadUser(true);
    };
    if (await this.attempts.run(save, 'PlaceDetails')) {
      this.allowPayLater.set(allowPayLater);
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
    } else {
      target.checked = this.allowPayLater();
    }
  }
}
