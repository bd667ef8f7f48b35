/*
 * Holds an address and turns it into display text or into the body for the server. An empty
 * complement or landmark is sent as '-', and the constructor passes both through dropDash on the
 * way in, so the two steps belong together.
 */
import type { Received } from '../../core/model/record-enum';
import { dropDash, getComplementFormattedAddress, getStreetFormattedAddress } from '../../core/session/address-text';
import { unmask } from '../../core/text/masks';

/**
 * Empty and undefined parts vanish together with their separator.
 */
const join = (parts: (string | undefined)[], separator: string): string => parts.filter(Boolean).join(separator);

/** Where an order is delivered; also the address of a bank account's legal representative. */
export class DeliveryAddress {
  id?: number;
  userId?: number;
  street?: string;
  number?: string;
  complement?: string;
  neighborhood?: string;
  landmark?: string;
  zipCode?: string;
  state?: string;
  city?: string;
  /** In the customer's words; for a drive-in order, of the vehicle. */
  description?: string;
  lat?: number;
  lon?: number;
  foreigner?: boolean;
  country?: string;
  /** The vehicle of a drive-in order. */
  car?: string;

  constructor(received?: Received<DeliveryAddress>) {
    Object.assign(this, received);
    this.complement = dropDash(this.complement);
    this.landmark = dropDash(this.landmark);
  }

  getFullFormattedAddress(withZipCode = false): string {
    const { street, number, complement, neighborhood, city, state, zipCode } = this;
    // Joined first so that both form one part between commas, as in "Rua A, 10, Ap 2 - Centro,
    // Santos - SP".
    const district = join([complement, neighborhood], ' - ');
    return join([street, number, district, join([city, state], ' - '), withZipCode ? zipCode : undefined], ', ');
  }

  getStreetFormattedAddress(): string {
    // The bare name is the imported function, not this method, so it does not call itself.
    return getStreetFormattedAddress(this);
  }

  getComplementFormattedAddress(): string {
    return getComplementFormattedAddress(this);
  }

  getShortAddress(): string {
    return `${this.getStreetFormattedAddress()}, ${this.getComplementFormattedAddress()}`;
  }

  toJson(): object {
    const { id, userId, street, number, neighborhood, state, city, description, lat, lon, car } = this;
    // An empty country counts as BR, and zipCode goes through unmask only here, not in the
    // formatted address.
    return {
      id,
      userId,
      street,
      number,
      complement: this.complement || '-',
      neighborhood,
      landmark: this.landmark || '-',
      zipCode: unmask(this.zipCode),
      state,
      city,
      description,
      lat,
      lon,
      foreigner: this.foreigner ?? false,
      country: this.country || 'BR',
      car,
    };
  }
}
