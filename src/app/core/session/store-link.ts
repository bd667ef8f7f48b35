import { Environment } from '../settings';
import { Establishment } from './establishment';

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

/** The address under which customers find the store. */
export function buildStoreLink({
  place,
  tradeName,
  storeUuid,
}: Pick<Establishment, 'place' | 'tradeName' | 'storeUuid'>): string {
  const base = place?.hostname ? `https://${place.hostname}` : Environment.consumerWebApp;
  return `${base}/#/store/${getStoreTradeNameToLink(tradeName)}/${storeUuid}`;
}
