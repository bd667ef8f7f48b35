/*
 * Checks how the general data of a form is written back to a product: the prices, the alcoholic
 * mark, the empty texts and the place. `save` makes the full round trip from product to form to
 * product, so a row shows what one change does while the rest stays untouched.
 */
import { Product } from '../../../../../services/menu/product';
import { GeneralData, isPromotionValid, toGeneralData, withGeneralData } from './general-data';

const stored = new Product({ id: 7, name: 'Suco', type: 'DRINKS', originalPrice: 30, price: 30, placeId: 4 });
const save = (product: Product, changes: Partial<GeneralData>, eventId?: number) =>
  withGeneralData(product, { ...toGeneralData(product, eventId), ...changes }, eventId).toJson();

// With promotion on, 25 is charged and 30 stays the regular price; with it off, the typed 25 is
// ignored.
it.each<[Partial<GeneralData>, object]>([
  // a new regular price makes no promotion
  [{ originalPrice: 35 }, { price: 35, originalPrice: 35 }],
  [{ originalPrice: null }, { price: 0, originalPrice: 0 }],
  [
    { promote: true, promotionPrice: 25 },
    { price: 25, originalPrice: 30 },
  ],
  [
    { promote: false, promotionPrice: 25 },
    { price: 30, originalPrice: 30 },
  ],
  [{ alcoholic: true }, { alcoholic: true }],
  [{ alcoholic: true, type: 'DESSERTS' }, { alcoholic: false }],
  [
    { servesPeople: '', externalId: '' },
    { servesPeople: null, externalId: '' },
  ],
])('stores %o', (changes, expected) => {
  expect(save(stored, changes)).toMatchObject(expected);
});

// The comparison is strict, so 30 in place of 30 fails. A missing regular price counts as 0, and 0
// is not below 0.
it.each([
  [null, 30, false],
  [30, 30, false],
  [29.99, 30, true],
  [0, 30, true],
  [0, null, false],
])('takes a promotion at %s in place of %s: %s', (promotionPrice, originalPrice, valid) => {
  expect(isPromotionValid({ ...toGeneralData(stored), promote: true, promotionPrice, originalPrice })).toBe(valid);
});

// The stored product is bound to place 4. While event 5 runs, its box is therefore off, and saving
// untouched releases the product.
it.each<[string, number | undefined, Partial<GeneralData>, number | null]>([
  ['no event runs: bound as before', undefined, {}, 4],
  ['bound to another place', 5, {}, null],
  ['bound to the running event', 4, {}, 4],
  ['newly bound', 5, { bindPlace: true }, 5],
  ['released', 4, { bindPlace: false }, null],
])('%s', (_, eventId, changes, placeId) => {
  expect(save(stored, changes, eventId)).toMatchObject({ placeId });
});
