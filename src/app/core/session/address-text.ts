/**
 * Turns address parts into display text: in full, the street line alone, or the rest without the
 * street. Apart from the first part, a part brings its own separator, so an absent or empty one
 * leaves no stray comma or dash.
 */
export interface AddressFields {
  street?: string;
  number?: string;
  complement?: string;
  neighborhood?: string;
  city?: string;
  state?: string;
}

/** The server keeps "-" where a complement or landmark was left empty. */
export const dropDash = (text: string | undefined): string | undefined => (text === '-' ? undefined : text);

const after = (separator: string, text: string | undefined): string => (text ? separator + text : '');

export const getFullFormattedAddress = ({ street, number, complement, neighborhood, city, state }: AddressFields): string =>
  (street ?? '') +
  after(', ', number) +
  after(', ', complement) +
  after(' - ', neighborhood) +
  after(', ', city) +
  after(' - ', state);

export const getStreetFormattedAddress = ({ street, number }: AddressFields): string => (street ?? '') + after(', ', number);

/**
 * Without a complement, "Centro" and "Santos" give " Centro, Santos", with a leading blank.
 */
export const getComplementFormattedAddress = ({ complement, neighborhood, city, state }: AddressFields): string =>
  (complement ?? '') + after(complement ? ' - ' : ' ', neighborhood) + after(', ', city) + after(' - ', state);
