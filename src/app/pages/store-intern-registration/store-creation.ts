import { inject, Injectable } from '@angular/core';
import { mayHaveActed } from '../../core/saving';
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { UserService } from '../../core/session/user.service';
import { unmask } from '../../core/text/masks';
import { PlaceService } from '../../services/place/place.service';
import { explainInUse } from '../../services/store/registration-refusal';
import { StoreService } from '../../services/store/store.service';

/** Creates a store once, though an answer may get lost: the next try first looks whether the store is there. */
@Injectable()
export class StoreCreation {
  private readonly stores = inject(StoreService);
  private readonly places = inject(PlaceService);
  private readonly users = inject(UserService);
  /** The user's stores before the first try. */
  private readonly known = new Set(this.users.user()?.establishments.map(({ id }) => id));
  /** Sent without an answer. */
  private doubtful?: Establishment;

  /** Yields the new store's id, as far as the platform tells it. */
  async create(store: Establishment, isInPlace: boolean): Promise<number | string | undefined> {
    const created = this.doubtful && (await this.findCreated(this.doubtful, isInPlace));
    if (created) {
      return created.id;
    }
    try {
      return await this.stores.register(store, isInPlace ? StoreRegisterType.PLACE_STORE : StoreRegisterType.BRANCH);
    } catch (error) {
      this.doubtful = mayHaveActed(error) ? store : undefined;
      throw isInPlace ? explainInUse(error, 'PLACE') : error;
    }
  }

  private async findCreated(sent: Establishment, isInPlace: boolean): Promise<Establishment | undefined> {
    const { tradeName, cnpj, placeId } = sent;
    const stores = isInPlace ? await this.places.getStores(placeId as number) : (await this.users.getUserInfo()).establishments;
    const isSent = (store: Establishment) => store.tradeName === tradeName && unmask(store.cnpj) === unmask(cnpj);
    return stores.find((store) => isSent(store) && !this.known.has(store.id));
  }
}
