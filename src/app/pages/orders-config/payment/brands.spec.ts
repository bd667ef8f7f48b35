/*
 * Checks that brands are dropped and taken whatever their stored case, that an own brand keeps its
 * button, and that unfit names are refused.
 */
import { AcceptedPaymentMethod } from '../../../services/store/payment-methods';
import { addBrand, findBrandFault, selectBrand } from './brands';

/**
 * The available brands are left to the constructor; the tests count on Visa being among them even
 * when no brand is taken.
 */
const cards = (brands: string[]): AcceptedPaymentMethod =>
  new AcceptedPaymentMethod({ type: 'LOCAL_DEBIT_CARD', accepted: true, brands });

it('takes a brand no more in whatever case it was stored, and takes it again once', () => {
  const without = selectBrand(cards(['visa', 'VISA', 'Banco X']), 'Visa');
  expect(without.brands).toEqual(['Banco X']);
  expect(selectBrand(without, 'Visa').brands).toEqual(['Banco X', 'Visa']);
});

it('keeps the button of an own brand that is taken no more', () => {
  const method = selectBrand(addBrand(cards([]), 'Banco X'), 'Banco X');
  expect(method.brands).toEqual([]);
  expect(method.brandsAvailable.at(-1)).toEqual({ name: 'Banco X', accepted: false });
});

// The 21 letters are one above the limit, and " visa " covers both the trimming and the case.
it.each([
  ['  ', /válida/],
  ['x'.repeat(21), /20 caracteres/],
  [' visa ', /já existe/],
])('refuses "%s" as a new brand', (typed, fault) => {
  const found = findBrandFault(cards([]), typed);
  expect(typeof found === 'string' ? found : found?.html).toMatch(fault);
});
