/*
 * Tests how money is typed, pasted and given its caret, calling the functions directly without
 * rendering a field.
 */
import { formatMoney } from '../../../core/text/plain';
import { findMoneyCaret, readPasted, readTyped } from './typed-money';

/** Presses keys ("<" deletes) at the end of the field and tells what it shows. */
function press(keys: string): string {
  let amount: number | null = null;
  for (const key of keys) {
    const shown: string = amount === null ? '' : formatMoney(amount);
    // Each key works on the formatted text of the amount before it, as in the field: "R$ 0,19" and
    // "9" give digits 00199, so 1.99.
    amount = key === '<' ? readTyped(shown.slice(0, -1), amount, true) : readTyped(shown + key, amount, false);
  }
  return amount === null ? '' : formatMoney(amount);
}

it.each([
  ['5', 'R$ 0,05'],
  ['1990', 'R$ 19,90'],
  ['123456', 'R$ 1.234,56'],
  ['1990<', 'R$ 1,99'],
  ['0', 'R$ 0,00'],
  ['000', 'R$ 0,00'],
  ['0<', ''],
  ['5<', ''],
  ['1a2', 'R$ 0,12'],
  ['a', ''],
  ['9999999991', 'R$ 9.999.999,99'],
])('typing %s shows "%s"', (keys, shown) => {
  expect(press(keys)).toBe(shown);
});

it.each(['7R$ 0,00', 'R$ 70,00', 'R$ 0,007'])('the first digit typed into a zero, as "%s", is the first one', (typed) => {
  expect(readTyped(typed, 0, false)).toBe(0.07);
});

// Without a comma the text isn't a filled-up zero, so the last 0 of 350 counts.
it('what takes the place of a zero at once keeps its own zeros', () => {
  expect(readTyped('350', 0, false)).toBe(3.5);
});

// One or two digits after the last separator are decimals; three, as in "1.234", are thousands.
// Eight whole digits exceed the seven that fit beside the cents.
it.each([
  ['30', 30],
  ['R$ 1.234,56', 1234.56],
  ['1.234', 1234],
  ['1234.5', 1234.5],
  ['12,90 ', 12.9],
  ['0', 0],
  ['grátis', null],
  ['99999999', null],
])('reads a pasted %s as %s', (text, amount) => {
  expect(readPasted(text)).toBe(amount);
});

it.each([
  ['R$ 12,34', '', 'R$ 12,34|'],
  ['R$ 12,34', '34', 'R$ 12|,34'],
  ['R$ 1.234,56', '4,56', 'R$ 1.23|4,56'],
  ['R$ 1.234,56', '1.234,56', 'R$ |1.234,56'],
])('in "%s" the caret stays before "%s"', (text, behind, expected) => {
  const caret = findMoneyCaret(text, behind);
  expect(`${text.slice(0, caret)}|${text.slice(caret)}`).toBe(expected);
});
