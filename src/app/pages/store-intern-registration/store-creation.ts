/*
 * Registers a branch or a store inside a place, and recognises one that an earlier attempt has
 * already created. FirstSave gets the current list of stores and a callback that either registers
 * or accepts the store found. The last store sent is remembered between calls, so the same
 * instance has to serve all attempts. If the data changed between the attempts, the user is told
 * that the earlier version counts.
 */
import { inject, Injectable } from '@angular/core';
import { Notices } from '../../core/notices/notices';
import { FirstSave } from '../../core/saving';
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { UserService } from '../../core/session/user.service';
import { html } from '../../core/text/markup';
import { unmask } from '../../core/text/masks';
import { toJsonNewStore } from '../../services/store/new-store';
import { PlaceService } from '../../services/place/place.service';
import { explainInUse } from '../../services/store/registration-refusal';
import { StoreService } from '../../services/store/store.service';

/** Creates a store once, though an answer may get lost: the next try first looks whether the store is there. */
@Injectable()
export class StoreCreation {
  private readonly stores = inject(StoreService);
  private readonly places = inject(PlaceService);
  private readonly users = inject(UserService);
  private readonly notices = inject(Notices);
  /**
   * A store is known by its trade name and its CNPJ without the mask, so the formatting of the
   * number makes no difference.
   */
  private readonly firstSave = new FirstSave<Establishment>(({ tradeName, cnpj }) => [tradeName, unmask(cnpj)]);
  private sent?: Establishment;

  /** Yields the new store's id, as far as the platform tells it. */
  async create(store: Establishment, isInPlace: boolean): Promise<number | string | undefined> {
    const type = isInPlace ? StoreRegisterType.PLACE_STORE : StoreRegisterType.BRANCH;
    // A function rather than a list, so that the stores can be fetched afresh when they are
    // needed. For a store in a place, placeId must be set.
    const list = async () =>
      isInPlace ? this.places.getStores(store.placeId as number) : (await this.users.getUserInfo()).establishments;
    // Compares stores in their request form; a field that toJsonNewStore leaves out does not count
    // as a change.
    const toText = (record: Establishment) => JSON.stringify(toJsonNewStore(record, type));
    try {
      return await this.firstSave.create(store, list, async (created) => {
        if (!created) {
          // Set before the request goes out, so it is still known when register() throws.
          this.sent = store;
          return this.stores.register(store, type);
        }
        // Without an earlier attempt from here there is nothing to compare, and the store found is
        // returned silently.
        if (this.sent && toText(this.sent) !== toText(store)) {
          this.tellWhatCounts(this.sent, isInPlace);
        }
        return created;
      });
    } catch (error) {
      // Errors about a branch pass through unchanged.
      throw isInPlace ? explainInUse(error, 'PLACE') : error;
    }
  }

  /** What was corrected since the lost answer is not stored, nor is anybody else invited. */
  private tellWhatCounts({ tradeName, contactEmail }: Establishment, isInPlace: boolean): void {
    const next = isInPlace
      ? html`O convite foi enviado para <b>${contactEmail}</b>, e o responsável poderá alterar os dados da loja.`
      : html`Você pode alterar os dados nas configurações da nova loja.`;
    const message = html`A loja <b>${tradeName}</b> já havia sido criada na tentativa anterior, com os dados daquele momento. O que você alterou depois não foi salvo.<br><br>${next}`;
    void this.notices.showOKAlert('Loja já cadastrada', message);
  }
}
