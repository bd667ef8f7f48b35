/**
 * A number as it was pasted or filled in by the browser, without what leads to its country or area: "+55 (11) 98765-4321",
 * "011 98765-4321". The masked number of a field begins with a bracket and stays as it is: 55 is an area code too.
 * @example <text-field [clean]="cleanPhone" [mask]="phoneMask" … />
 */
export function cleanPhone(typed: string, dialCode = '55'): string {
  if (/^\([1-9]/.test(typed)) {
    return typed;
  }
  const digits = typed.replace(/\D/g, '');
  const isWhole = /^\W*(\+|00)/.test(typed) || (dialCode === '55' && /^55\d{10,11}$/.test(digits));
  const number = digits.replace(/^00/, '');
  const national = isWhole && number.startsWith(dialCode) ? number.slice(dialCode.length) : digits;
  return dialCode === '55' ? national.replace(/^0+/, '') : national;
}
