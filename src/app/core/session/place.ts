import { Authority } from '../model/authority';
import { Received, toMember } from '../model/record-enum';
import { Status } from '../model/status';
import { getComplementFormattedAddress, getFullFormattedAddress, getStreetFormattedAddress } from './address-text';
import { Picture, ShortLinkRecord } from './establishment';

/** A fixed place (a food court, a village) or an event with a first and last day. */
export type PlaceType = 'LOCAL' | 'EVENT';

/** Groups several stores. */
export class Place {
  id?: number;
  placeUuid?: string;
  tradeName?: string;
  companyName?: string;
  type?: PlaceType;
  /** "YYYY-MM-DD" */
  startDate?: string;
  /** "YYYY-MM-DD" */
  endDate?: string;
  status?: Status;
  /** The signed-in user's role in this place. */
  authority?: Authority;
  description?: string;
  logoImage?: Picture;
  coverImage?: Picture;
  cnpj?: string;
  cpf?: string;
  phone?: string;
  contactPhone?: string;
  zipCode?: string;
  street?: string;
  number?: string;
  complement?: string;
  neighborhood?: string;
  city?: string;
  state?: string;
  lat?: number;
  lon?: number;
  minimumDeliveryPrice?: number;
  allowOnlinePayment?: boolean;
  allowPayLater?: boolean;
  /** Stores of such a place can't be unbound here. */
  uniquePayment?: boolean;
  hostname?: string;
  shortLink?: ShortLinkRecord;
  descriptionTranslations?: unknown;
  /** Set when a confirmed map position is saved. */
  changeGeolocation?: boolean;
  /** Marks a record that carries the identity alone. */
  saveIdentity?: boolean;

  constructor(received?: Received<Place>) {
    Object.assign(this, received);
    this.status = toMember(this.status, Status);
    this.authority = toMember(this.authority, Authority);
  }

  getFullFormattedAddress(): string {
    return getFullFormattedAddress(this);
  }

  getStreetFormattedAddress(): string {
    return getStreetFormattedAddress(this);
  }

  getComplementFormattedAddress(): string {
    return getComplementFormattedAddress(this);
  }
}
