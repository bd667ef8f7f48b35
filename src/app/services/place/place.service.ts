/*
 * Reads and changes places and their store memberships over RequestService, keeping no state of
 * its own. Received records are wrapped in Place or Establishment, and a missing list becomes an
 * empty one. Updates pass through toBody, which builds a separate body so that the caller's object
 * stays untouched. The other changes send just ids or a parameter and hand back the server's
 * answer as it comes.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Establishment } from '../../core/session/establishment';
import { Param } from '../param/param';
import { Place } from '../../core/session/place';
import { Environment, isProduction } from '../../core/settings';
import { unmask } from '../../core/text/masks';

/** What a place manages for a store in it. */
export type PlaceManagementType = 'DELIVERY_MANAGER_BY_PLACE' | 'DELIVERY_AND_PAYMENTS_MANAGER_BY_PLACE' | 'UNINFORMED';

/** What customers read about a place; new pictures as data URLs. */
export interface PlaceIdentity {
  id: number;
  placeUuid?: string;
  description?: string;
  logoBase64?: string;
  coverBase64?: string;
  /**
   * Tells the two kinds of update apart: toBody skips unmasking when this is set.
   */
  saveIdentity: true;
}

/**
 * Yields all six fields even when the place lacks them; unset numbers become empty strings, as in
 * cpf: ''. The status is sent as its code instead of the whole enum member.
 */
const withoutMasks = ({ cnpj, cpf, phone, contactPhone, zipCode, status }: Place): object => ({
  cnpj: unmask(cnpj),
  cpf: unmask(cpf),
  phone: unmask(phone),
  contactPhone: unmask(contactPhone),
  zipCode: unmask(zipCode),
  status: status?.code,
});

function toBody(place: Place | PlaceIdentity): object {
  // Only null is dropped, so an emptied description ('') still reaches the server and can clear
  // the old text.
  const given = Object.entries(place).filter(
    ([name, value]) => value !== null && !['authority', 'descriptionTranslations'].includes(name),
  );
  // The unmasked fields are spread last so that they replace the masked ones: '11.222.333/0001-81'
  // goes out as '11222333000181'. An identity must not get them, or its body would carry empty
  // phone and document numbers that the user never edited.
  return { ...Object.fromEntries(given), ...(place.saveIdentity ? {} : withoutMasks(place as Place)) };
}

/** Places and the stores in them. */
@Injectable({ providedIn: 'root' })
export class PlaceService {
  private readonly request = inject(RequestService);

  async getPlaceData(uuid: string): Promise<Place> {
    return new Place(await this.request.getData<object>(buildUrlPathParams({ uuid }, WEBSERVICE.GET_PLACE_DATA)));
  }

  update(place: Place | PlaceIdentity): Promise<unknown> {
    return this.request.putData(WEBSERVICE.UPDATE_PLACE, toBody(place));
  }

  async getStores(placeId: number): Promise<Establishment[]> {
    const received = await this.request.getData<object[]>(WEBSERVICE.GET_ESTABLISHMENTS_FROM_PLACE + placeId);
    return (received ?? []).map((store) => new Establishment(store));
  }

  removeStoreFromPlace(id: number, placeId: number): Promise<unknown> {
    return this.request.postData(WEBSERVICE.REMOVE_STORE_FROM_PLACE, { id, placeId });
  }

  addStoreToPlace(id: number, placeId: number): Promise<unknown> {
    return this.request.postData(WEBSERVICE.ADD_STORE_TO_PLACE, { id, placeId });
  }

  /**
   * The choice is stored as a parameter of the store, not on the place, and is sent as a list of
   * one. 'UNINFORMED' is the value that findManagingPlace reads as no managing place.
   */
  manageStore(referenceId: number, value: PlaceManagementType): Promise<unknown> {
    const param: Param = { referenceId, type: 'STORE', key: 'MANAGER_BY_PLACE', value };
    return this.request.postData(WEBSERVICE.SAVE_PARAMS, [param]);
  }

  /**
   * The stores around a position that belong to no place yet.
   * @param radius in metres
   */
  async getStoresNearby(lat: number, lon: number, radius: number, page: number, size: number): Promise<Establishment[]> {
    const url = buildUrlPathParams({ lat, lon, radius, page, size }, WEBSERVICE.GET_NEARBY_ESTABLISHMENTS);
    // Outside production this is undefined, which no id turned into a string can equal, so nothing
    // is hidden there.
    const hidden = isProduction() ? Environment.hiddenNearbyStoreId : undefined;
    // Filtering comes after the server has cut the page, so a page may hold fewer than size
    // stores, or none, although further pages have some. The id is compared as a string because
    // the setting is one.
    return ((await this.request.getData<Pick<Establishment, 'id' | 'place'>[]>(url)) ?? [])
      .filter(({ id, place }) => !place && String(id) !== hidden)
      .map((store) => new Establishment(store));
  }
}
