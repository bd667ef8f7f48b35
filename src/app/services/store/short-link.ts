import { ShortLinkRecord } from '../../core/session/establishment';

/** The short link of a store or place, with the path word that is being typed for it. */
export interface ShortLink extends ShortLinkRecord {
  storeId?: number;
  placeId?: number;
  newSlashtag?: string;
}

/** What of a typed text can stand in a short link. */
export const cleanSlashtag = (text: string): string =>
  text
    .toLowerCase()
    .replace(/[^a-z0-9_-]/g, '')
    .slice(0, 60);
