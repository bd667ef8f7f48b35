import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../../core/attempts';
import { removeOnce } from '../../../core/saving';
import type { Establishment } from '../../../core/session/establishment';
import { UserService } from '../../../core/session/user.service';
import { html } from '../../../core/text/markup';
import { PlaceService } from '../../../services/place/place.service';

/** What ties stores to the selected place. */
@Injectable({ providedIn: 'root' })
export class StoreBonds {
  private readonly attempts = inject(Attempts);
  private readonly users = inject(UserService);
  private readonly places = inject(PlaceService);

  /** Customers of some places pay for all stores at once: those stay together. */
  canRemove(): boolean {
    return !this.users.placeSelected()?.uniquePayment;
  }

  /** Asks first. Yields whether the store is out of the place. */
  remove({ id, tradeName }: Establishment): Promise<boolean> {
    const place = this.users.placeSelected();
    return this.attempts.confirm({
      title: 'Remover vínculo',
      message: html`Deseja remover o vínculo do estabelecimento <b>${tradeName}</b> com ${place?.tradeName}?`,
      accept: 'GENERAL.REMOVE',
      danger: true,
      backdropDismiss: true,
      action: () => this.unbind(id as number, place?.id as number),
    });
  }

  private unbind(storeId: number, placeId: number): Promise<void> {
    return removeOnce(
      storeId,
      () => this.places.removeStoreFromPlace(storeId, placeId),
      () => this.places.getStores(placeId),
    );
  }
}
