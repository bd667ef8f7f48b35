export interface AddressFields {
  street?: string;
  number?: string;
  complement?: string;
  neighborhood?: string;
  city?: string;
  state?: string;
}

const after = (separator: string, text: string | undefined): string => (text ? separator + text : '');

export const getFullFormattedAddress = ({ street, number, complement, neighborhood, city, state }: AddressFields): string =>
  (street ?? '') +
  after(', ', number) +
  after(', ', complement) +
  after(' - ', neighborhood) +
  after(', ', city) +
  after(' - ', state);

export const getStreetFormattedAddress = ({ street, number }: AddressFields): string => (street ?? '') + after(', ', number);

export const getComplementFormattedAddress = ({ complement, neighborhood, city, state }: AddressFields): string =>
  (complement ?? '') + after(complement ? ' - ' : ' ', neighborhood) + after(', ', city) + after(' - ', state);
