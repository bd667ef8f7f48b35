import { unmask } from './masks';

/** Both registers weigh the digits from the right: 2, 3… up to their greatest weight, then again from 2. */
function checkDigit(digits: string, greatest: number): number {
  const sum = [...digits].reverse().reduce((total, digit, place) => total + Number(digit) * (2 + (place % (greatest - 1))), 0);
  return ((11 - (sum % 11)) % 11) % 10;
}

function isDocument(text: string, length: number, greatest: number): boolean {
  const digits = unmask(text);
  // one digit all over fits the rule, but is never given out
  if (digits.length !== length || /\D/.test(digits) || new Set(digits).size === 1) {
    return false;
  }
  return [length - 2, length - 1].every((place) => checkDigit(digits.slice(0, place), greatest) === Number(digits[place]));
}

/** Whether a text, masked or not, is a person's tax number with the right check digits. */
export const isCpf = (text: string): boolean => isDocument(text, 11, 11);

/** The same for a company's. */
export const isCnpj = (text: string): boolean => isDocument(text, 14, 9);
