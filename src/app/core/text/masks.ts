import { Country } from '../model/country';

export const CPF_MASK = '999.999.999-99';
export const CNPJ_MASK = '99.999.999/9999-99';
export const ZIP_CODE_MASK = '99999-999';
export const PHONE_MASK = '(99) 9999-9999';
export const CELLPHONE_MASK = '(99) 99999-9999';
const FOREIGN_PHONE_MASK = '99999999999999999';

/** Which pattern a field uses, where it depends on what is typed. */
export enum MaskType {
  CPF_CNPJ,
  CELLPHONE,
}
export interface MaskSetting {
  type?: MaskType;
  /** "9" a digit, "A" a letter, "#" either; any other character is written as it is. */
  mask?: string;
}

/** Only letters and digits. */
export const unmask = (text: unknown): string => String(text ?? '').replace(/[^A-Za-z0-9]/g, '');

const TAKES: Readonly<Record<string, RegExp>> = { '#': /./, '9': /\d/, A: /[A-Za-z]/ };

/** The value in the pattern's form; nothing when the value has no letter or digit. */
export function mask<T extends string | null | undefined>(value: T, pattern: string | undefined): T | string | undefined {
  if (!value) {
    return value;
  }
  const queue = [...unmask(value)];
  if (queue.length === 0 || !pattern) {
    return undefined;
  }
  let masked = '';
  for (const place of pattern) {
    if (queue.length === 0) {
      break;
    }
    const takes = TAKES[place];
    if (!takes) {
      masked += place;
    } else if (takes.test(queue[0])) {
      masked += queue.shift();
    }
  }
  return masked;
}

/** The pattern for a value: counted by its letters and digits, so that masked values keep theirs. */
export function choosePattern(setting: MaskSetting | undefined, value: string | null | undefined): string | undefined {
  const { length } = unmask(value);
  switch (setting?.type) {
    case MaskType.CPF_CNPJ:
      return length > 11 ? CNPJ_MASK : CPF_MASK;
    case MaskType.CELLPHONE:
      return length > 10 ? CELLPHONE_MASK : PHONE_MASK;
    default:
      return setting?.mask;
  }
}

export const maskWith = (setting: MaskSetting, value: string | null | undefined): string =>
  mask(value, choosePattern(setting, value)) ?? '';

export const getCountryCodeMask = (dialCode: string | undefined): MaskSetting =>
  unmask(dialCode) === '55' ? { type: MaskType.CELLPHONE } : { mask: FOREIGN_PHONE_MASK };

/** A dialable link of a whole international number. */
export const buildPhoneLink = (country: Pick<Country, 'dial_code'> | string | undefined, phone: string | undefined): string =>
  `tel:+${unmask(typeof country === 'object' ? country.dial_code : country) || '55'}${unmask(phone)}`;
