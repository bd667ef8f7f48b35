/** Up to 9.999.999,99. */
export const MOST_DIGITS = 9;

/** The amount that typing makes of a text: its last two digits are the cents, as on a card machine. None: no amount. */
export function readTyped(typed: string, before: number | null, deleting: boolean, most = MOST_DIGITS): number | null {
  const all = typed.replace(/\D/g, '');
  // the zeros of "0,00" only fill it up: the first digit is the first one wherever the caret stood
  const isFilledUp = before === 0 && typed.includes(',');
  const digits = (isFilledUp ? all.replace(/0+$/, '') || '0' : all).replace(/^0+(?=\d)/, '');
  if (digits.length > most) {
    return before;
  }
  // "0,05" with its last digit deleted leaves nothing, but a 0 can be typed
  return digits === '' || (deleting && digits === '0') ? null : Number(digits) / 100;
}

/** The amount that a text from elsewhere names: "R$ 1.234,5", "1234.50", "30". */
export function readPasted(text: string, most = MOST_DIGITS): number | null {
  const [, amount] = /^\s*(?:R\$)?\s*(\d[\d.,]*)\s*$/.exec(text) ?? [];
  if (!amount) {
    return null;
  }
  const [decimals] = /[.,]\d{1,2}$/.exec(amount) ?? [''];
  const whole = amount.slice(0, amount.length - decimals.length).replace(/\D/g, '');
  return whole.length > most - 2 ? null : Number(`${whole}.${decimals.slice(1)}`);
}

/** The place with as many digits behind it as were behind the caret. */
export function findMoneyCaret(text: string, behind: string): number {
  let left = behind.replace(/\D/g, '').length;
  let position = text.length;
  while (left > 0 && position > 0) {
    position--;
    if (/\d/.test(text[position])) {
      left--;
    }
  }
  // before a separator, so that the next deletion takes a digit
  return /[.,]/.test(text[position - 1]) ? position - 1 : position;
}
