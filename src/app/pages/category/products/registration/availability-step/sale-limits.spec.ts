/*
 * Checks the sale limits with two tables: which limits give which error, and what a product holds
 * once limits are written to it. Each row names only the fields that matter to its case and is
 * laid over a base. The first table starts from the limits of an empty product, the second from
 * limits with a daily capacity and both periods filled in.
 */
import { Product } from '../../../../../services/menu/product';
import { findLimitError, SaleLimits, toSaleLimits, withSaleLimits } from './sale-limits';

const none = toSaleLimits(new Product());
const stock = { availabilityControl: true };
const capacity = { ...stock, quotaType: 'CAPACITY' } as const;
const sale = { limitSalePeriod: true, startSale: '2025-03-10', endSale: '2025-03-20' };
const consumption = (startConsummation: string | null, endConsummation: string | null) =>
  ({ ...sale, periodToConsume: 'OTHER', startConsummation, endConsummation }) as const;

// The rows follow the order of the checks. Consumption until the 19th fails because the sale runs
// until the 20th; until the 20th it passes.
it.each<[Partial<SaleLimits>, RegExp | undefined]>([
  [{ quota: '', quotaByDay: '' }, undefined],
  [stock, /total disponível/],
  [{ ...stock, quota: '0' }, undefined],
  [{ ...capacity, quota: '5' }, /produtiva por dia/],
  [{ ...capacity, quotaByDay: '0' }, /produtiva por dia/],
  [{ ...sale, startSale: null }, /início e fim das vendas/],
  [{ ...sale, endSale: '2025-03-09' }, /fim das vendas não pode/],
  [{ ...sale, endSale: '2025-03-10' }, undefined],
  [{ ...consumption('2025-03-12', null), limitSalePeriod: false }, undefined],
  [consumption('2025-03-12', null), /início e fim para consumo/],
  [consumption('2025-03-10', '2025-03-20'), /não podem ser as mesmas/],
  [consumption('2025-03-25', '2025-03-24'), /fim para consumo não pode/],
  [consumption('2025-03-01', '2025-03-19'), /final das vendas/],
  [consumption('2025-03-01', '2025-03-20'), undefined],
])('checks %o', (changes, message) => {
  // The message stands behind the title, at index 1. No error becomes '', which only /^$/ accepts.
  const error = findLimitError({ ...none, ...changes })?.[1];
  expect(error ?? '').toMatch(message ?? /^$/);
});

const everything = { ...capacity, ...consumption('2025-03-12', '2025-03-25'), quota: '7', quotaByDay: '9' };
const days = { startSale: '2025-03-10', endSale: '2025-03-20' };

// toMatchObject compares just the keys named. In the first row CAPACITY is chosen, so quota '7'
// becomes null and quotaByDay '9' becomes 9.
it.each<[Partial<SaleLimits>, object]>([
  [{}, { quota: null, quotaByDay: 9, ...days, startConsummation: '2025-03-12', endConsummation: '2025-03-25' }],
  [{ quotaType: 'STOCK' }, { quota: 7, quotaByDay: null }],
  [{ availabilityControl: false }, { availabilityControl: false, quota: null, quotaByDay: null }],
  [{ periodToConsume: 'SAME' }, { ...days, startConsummation: null, endConsummation: null }],
  [{ limitSalePeriod: false }, { startSale: null, endSale: null, startConsummation: null, endConsummation: null }],
])('stores only what is chosen: %o', (changes, expected) => {
  expect(withSaleLimits(new Product({ id: 1 }), { ...everything, ...changes }).toJson()).toMatchObject(expected);
});
