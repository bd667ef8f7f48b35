import { Environment } from '../settings';
import { Establishment } from './establishment';
import type { Place } from './place';

/**
 * A trade name as a part of a link: without accents, blanks as "-", in lower case. Only what would end the
 * link's path early is encoded.
 */
export const getStoreTradeNameToLink = (tradeName: string | undefined): string =>
  (tradeName ?? '')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/ /g, '-')
    .toLowerCase()
    .replace(/[/?#%]/g, encodeURIComponent);

/** Stores of some places are found under the place's own host name. */
const findCustomerApp = (place: Establishment['place']): string =>
  place?.hostname ? `https://${place.hostname}` : Environment.consumerWebApp;

/** Where customers order from a table. */
export const buildTableLink = (place: Establishment['place'], qrCode: string | undefined): string =>
  `${findCustomerApp(place)}/#/table/${qrCode}`;

/** The address under which customers find the store. */
export function buildStoreLink({
  place,
  tradeName,
  storeUuid,
}: Pick<Establishment, 'place' | 'tradeName' | 'storeUuid'>): string {
  return `${findCustomerApp(place)}/#/store/${getStoreTradeNameToLink(tradeName)}/${storeUuid}`;
}

/** The address under which customers find a place and its stores. */
export const buildPlaceLink = ({
  hostname,
  tradeName,
  placeUuid,
}: Pick<Place, 'hostname' | 'tradeName' | 'placeUuid'>): string =>
  hostname ? `https://${hostname}` : `${Environment.consumerWebApp}/#/local/${getStoreTradeNameToLink(tradeName)}/${placeUuid}`;
