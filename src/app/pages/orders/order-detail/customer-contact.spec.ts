/*
 * Checks that masks are stripped from phone and country code, and that a missing or empty code
 * becomes 55.
 */
import { Order } from '../../../services/order/order';
import { contactNumber, phoneLink } from './customer-contact';

describe('customer contact', () => {
  // Without a phone the result is the country code alone, as the last two rows show.
  it.each([
    ['(11) 99999-8888', '55', '5511999998888'],
    ['11999998888', undefined, '5511999998888'],
    ['1133334444', '', '551133334444'],
    ['912 345 678', '+351', '351912345678'],
    [undefined, '351', '351'],
    [undefined, undefined, '55'],
  ])('reaches %s of country %s', (customerPhone, customerCountryPhoneCode, number) => {
    const order = new Order({ customerPhone, customerCountryPhoneCode });
    expect(contactNumber(order)).toBe(number);
    expect(phoneLink(order)).toBe(`tel:+${number}`);
  });
});
