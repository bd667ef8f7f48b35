/*
 * Holds the address fields of a store for editing, formats them through the shared text helpers,
 * and builds the body that saves them.
 */
import {
  getComplementFormattedAddress,
  getFullFormattedAddress,
  getStreetFormattedAddress,
} from '../../core/session/address-text';
import { unmask } from '../../core/text/masks';

/** The address half of a store's details, to be edited. */
export class Address {
  zipCode?: string;
  state?: string;
  city?: string;
  neighborhood?: string;
  street?: string;
  number?: string;
  complement?: string;
  lat?: number;
  lon?: number;
  landmark?: string;

  /**
   * Picks its fields by name, so a whole store can be passed in; copying it entire would carry the
   * other fields into toJson, which spreads this.
   */
  constructor({ zipCode, state, city, neighborhood, street, number, complement, lat, lon, landmark }: Partial<Address> = {}) {
    Object.assign(this, { zipCode, state, city, neighborhood, street, number, complement, lat, lon, landmark });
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

  toJson(): object {
    // The spread comes first so that the three adjusted values replace the raw ones.
    return { ...this, zipCode: unmask(this.zipCode), complement: this.complement || '-', landmark: this.landmark || '-' };
  }
}
