import { Authority } from '../model/authority';
import { CommunicationChannel } from '../model/communication';
import { Received, toMember } from '../model/record-enum';
import { Status } from '../model/status';
import { unmask } from '../text/masks';
import { dropDash, getComplementFormattedAddress, getFullFormattedAddress, getStreetFormattedAddress } from './address-text';

export interface Picture {
  id?: number;
  /** Its address. */
  name?: string;
}

/** The short link of a store or place, as received. */
export interface ShortLinkRecord {
  id?: number;
  destination?: string;
  slashtag?: string;
  /** As shown, without its scheme. */
  aliasLink?: string;
}

/** A store as the whole console reads it; also the selected store of the signed-in user. */
export class Establishment {
  id?: number;
  storeUuid?: string;
  /** Company name. */
  establishmentName?: string;
  /** The name that customers see. */
  tradeName?: string;
  status?: Status;
  /** The signed-in user's role in this store. */
  authority?: Authority;
  description?: string;
  descriptionTranslations?: unknown;
  logoImage?: Picture;
  /** The logo's address, in lists of stores. */
  logoPhoto?: string;
  coverImage?: Picture;
  shortLink?: ShortLinkRecord;

  cnpj?: string;
  cpf?: string;
  contactName?: string;
  contactEmail?: string;
  ddiPhone?: string;
  establishmentPhone?: string;
  ddiContactMobilePhone?: string;
  contactMobilePhone?: string;
  ddiWhatsappPhone?: string;
  whatsappPhone?: string;

  zipCode?: string;
  state?: string;
  city?: string;
  neighborhood?: string;
  street?: string;
  /** "0" means no number. */
  number?: string;
  complement?: string;
  landmark?: string;
  lat?: number;
  lon?: number;
  fullAddress?: string;

  businessType?: string;
  acceptDelivery?: boolean;
  offerPickup?: boolean;
  optionForHere?: boolean;
  offerDriveIn?: boolean;
  allowPayLater?: boolean;
  allowOnlinePayment?: boolean;
  allowOrderReservation?: boolean;
  allowOnlyOrderReservation?: boolean;
  minimumDeliveryPrice?: number;
  /** The channels that are switched on. */
  notificationParams?: CommunicationChannel[];

  /** Received as a code; `PaymentProviderStatus` of the payment account gives its member. */
  paymentProviderStatus?: string;
  paymentCustomerId?: string;
  wallet?: { balance?: number };

  place?: {
    id?: number;
    placeUuid?: string;
    /** A code, as received. */
    status?: string;
    tradeName?: string;
    type?: 'LOCAL' | 'EVENT';
    endDate?: string;
    hostname?: string;
    uniquePayment?: boolean;
  };
  placeManagementsType?: string;

  openingStatus?: string;
  nextOpeningDate?: number;
  nextClosingDate?: number;
  averageRating?: number;
  numberReviews?: number;

  howKnow?: string;
  storeReference?: unknown;
  userRegistration?: unknown;
  placeId?: number;

  constructor(received?: Received<Establishment>) {
    Object.assign(this, received);
    this.status = this.status ? toMember(this.status, Status) : this.id ? Status.UNKNOWN : undefined;
    this.contactEmail ??= '';
    this.number = this.number === 'null' ? undefined : this.number;
    this.complement = dropDash(this.complement);
    this.landmark = dropDash(this.landmark);
    this.authority = toMember(this.authority, Authority);
    this.fullAddress = this.getFullFormattedAddress();
    this.ddiPhone = unmask(this.ddiPhone || '55');
    this.ddiContactMobilePhone = unmask(this.ddiContactMobilePhone || '55');
    this.ddiWhatsappPhone = unmask(this.ddiWhatsappPhone || '55');
  }

  getFullFormattedAddress(): string {
    return getFullFormattedAddress({ ...this, number: this.number === '0' ? 'S/N' : this.number });
  }

  getStreetFormattedAddress(): string {
    return getStreetFormattedAddress(this);
  }

  getComplementFormattedAddress(): string {
    return getComplementFormattedAddress(this);
  }

  /** The store shows its menu without taking orders. */
  isOnlyMenu(): boolean {
    return !(this.acceptDelivery || this.offerPickup || this.optionForHere || this.offerDriveIn);
  }

  isDataIncomplete(): boolean {
    return !(this.establishmentName && this.cnpj && this.zipCode);
  }
}
