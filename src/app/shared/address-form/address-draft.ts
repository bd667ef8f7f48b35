import { disabled, minLength, schema } from '@angular/forms/signals';
import { mask, ZIP_CODE_MASK } from '../../core/text/masks';
import type { Address } from '../../services/store/address';
import { requireText } from '../fields/text-field/require-text';

/** An address as `AddressForm` edits it: every field has a value, so that each has a control. */
export interface AddressDraft {
  zipCode: string;
  state: string;
  city: string;
  street: string;
  number: string;
  /** The house has none: the number is "0". */
  noNumber: boolean;
  complement: string;
  neighborhood: string;
  landmark: string;
  /** State and city come from the postal code, and can't be typed. */
  found: boolean;
}

/** Where "Sem número" is offered, the caller tells whether it is ticked. */
export const draftAddress = (address: Omit<Partial<Address>, 'toJson'> = {}): AddressDraft => ({
  zipCode: mask(address.zipCode, ZIP_CODE_MASK) ?? '',
  state: address.state ?? '',
  city: address.city ?? '',
  street: address.street ?? '',
  number: address.number ?? '',
  noNumber: false,
  complement: address.complement ?? '',
  neighborhood: address.neighborhood ?? '',
  landmark: address.landmark ?? '',
  found: typeof address.zipCode === 'string',
});

/** @example form(this.address, addressRules) */
export const addressRules = schema<AddressDraft>((address) => {
  for (const field of [address.zipCode, address.state, address.city, address.street, address.number, address.neighborhood]) {
    requireText(field);
  }
  minLength(address.zipCode, ZIP_CODE_MASK.length, { message: 'CEP inválido' });
  for (const field of [address.state, address.city]) {
    disabled(field, { when: ({ valueOf }) => valueOf(address.found) });
  }
  disabled(address.number, { when: ({ valueOf }) => valueOf(address.noNumber) });
});
