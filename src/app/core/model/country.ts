/** A country of the phone-code list. */
export interface Country {
  name: string;
  flag: string;
  /** Two letters. */
  code: string;
  /** With "+". */
  dial_code: string;
}

export const getDefaultCountry = (): Country => ({ name: 'Brazil', flag: '🇧🇷', code: 'BR', dial_code: '+55' });

/** The country of a dial code's digits ("55"), else Brazil. */
export const getCountryPhoneCode = (countries: readonly Country[], digits: string | undefined): Country =>
  countries.find(({ dial_code }) => dial_code.replace(/\D/g, '') === digits) ?? getDefaultCountry();
