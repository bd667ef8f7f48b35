/*
 * Builds the body that registers a branch or a place's store: the company data and address are
 * common to both, and the type decides which extra fields follow.
 */
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { unmask } from '../../core/text/masks';
import { toCompanyJson } from './company-data';

/** How a branch, or a store inside a place, is registered. */
export function toJsonNewStore(store: Establishment, type: StoreRegisterType): object {
  const { state, city, neighborhood, street, number, complement, landmark } = store;
  // Each goes with one type only: the first two with BRANCH, placeId with PLACE_STORE. For the
  // other type the condition is false, and spreading false adds nothing.
  const { storeReference, userRegistration, placeId } = store;
  return {
    ...toCompanyJson(store),
    zipCode: unmask(store.zipCode),
    state,
    city,
    neighborhood,
    street,
    number,
    complement,
    landmark,
    ...(type === StoreRegisterType.BRANCH && {
      validateCnpj: false,
      branch: true,
      preRegistration: true,
      storeReference,
      userRegistration,
    }),
    ...(type === StoreRegisterType.PLACE_STORE && { placeId }),
  };
}
