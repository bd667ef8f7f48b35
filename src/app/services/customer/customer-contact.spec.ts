/*
 * Checks that numbers lose their mask and plus sign, that a missing or empty country code becomes
 * 55, and that a missing phone leaves the code alone.
 */
import { contactNumber } from './customer-contact';

describe('contactNumber', () => {
  it.each([
    ['(11) 99999-8888', '55', '5511999998888'],
    ['11999998888', undefined, '5511999998888'],
    ['1133334444', '', '551133334444'],
    ['912 345 678', '+351', '351912345678'],
    [undefined, '351', '351'],
    [undefined, undefined, '55'],
  ])('reaches %s of country %s', (phone, countryPhoneCode, number) =>
    expect(contactNumber({ phone, countryPhoneCode })).toBe(number),
  );
});
