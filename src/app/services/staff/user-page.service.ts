/*
 * Reads and changes staff users through RequestService, for a store or for a place. The two sides
 * run in parallel: each has its own address, and a place's bodies wrap the user in an outer object
 * where a store's send it flat. Both lists go through one private method that adds the status
 * filter and builds StoreUser objects. The role lists at the top decide which roles are offered,
 * without any request.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { Authority } from '../../core/model/authority';
import { UserStatus } from '../../core/model/status';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { StoreUser } from './store-user';

const STORE_ROLES = [Authority.ADMIN, Authority.MANAGER, Authority.ATTENDANT, Authority.KITCHEN, Authority.DELIVERYMAN];
const PLACE_ROLES = [Authority.ADMIN, Authority.DELIVERYMAN];
/**
 * Part of both list requests, so a user whose status is neither of these two is not asked for.
 */
const LISTED = `?status=${UserStatus.ACTIVE.code},${UserStatus.DRAFT.code}`;

const storeUrl = (storeId: number): string => buildUrlPathParams({ storeId }, WEBSERVICE.STORE_USERS);
const placeUrl = (placeId: number): string => buildUrlPathParams({ placeId }, WEBSERVICE.PLACE_USERS);

/** The staff users of a store or place. */
@Injectable({ providedIn: 'root' })
export class UserPageService {
  private readonly request = inject(RequestService);

  getStoreUser(storeId: number): Promise<StoreUser[]> {
    return this.list(storeUrl(storeId));
  }

  saveStoreUser(user: StoreUser, storeId: number): Promise<unknown> {
    return this.request.postData(storeUrl(storeId), user.toJson(false));
  }

  updateStoreUser(user: StoreUser, storeId: number, nameOnly: boolean): Promise<unknown> {
    return this.request.putData(storeUrl(storeId), user.toJson(nameOnly));
  }

  /** Changes a user of the given store, else of the given place. */
  updateUser(user: StoreUser, storeId: number | undefined, placeId: number | undefined, nameOnly: boolean): Promise<unknown> {
    // A storeId of undefined or 0 selects the place, so placeId must be set then; the cast only
    // quiets the compiler.
    return storeId ? this.updateStoreUser(user, storeId, nameOnly) : this.updatePlaceUser(user, placeId as number, nameOnly);
  }

  removeStoreUser(userId: number, storeId: number): Promise<unknown> {
    return this.request.deleteData(`${storeUrl(storeId)}/${userId}`);
  }

  getPlaceUser(placeId: number): Promise<StoreUser[]> {
    return this.list(placeUrl(placeId));
  }

  savePlaceUser(user: StoreUser, placeId: number): Promise<unknown> {
    return this.request.postData(placeUrl(placeId), user.toUserPlaceJson(false));
  }

  updatePlaceUser(user: StoreUser, placeId: number, nameOnly: boolean): Promise<unknown> {
    return this.request.putData(placeUrl(placeId), user.toUserPlaceJson(nameOnly));
  }

  removePlaceUser(userId: number, placeId: number): Promise<unknown> {
    return this.request.deleteData(`${placeUrl(placeId)}/${userId}`);
  }

  getAuthorities(isPlace: boolean): Authority[] {
    // Hands out the shared array itself, so callers must not sort or change it in place.
    return isPlace ? PLACE_ROLES : STORE_ROLES;
  }

  /** The roles that a user may grant. */
  getAuthorizationList(role: Authority | undefined, isPlace: boolean): Authority[] {
    const roles = this.getAuthorities(isPlace);
    const above: number[] = [Authority.ADMIN.code, Authority.MANAGER.code];
    // A manager gets the list without ADMIN and MANAGER: attendant, kitchen and deliveryman in a
    // store, deliveryman alone in a place. Every other role, and undefined, gets the full list.
    return role?.code === Authority.MANAGER.code ? roles.filter(({ code }) => !above.includes(code)) : roles;
  }

  private async list(url: string): Promise<StoreUser[]> {
    return ((await this.request.getData<object[]>(url + LISTED)) ?? []).map((user) => new StoreUser(user));
  }
}
