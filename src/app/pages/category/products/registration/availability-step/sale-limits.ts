/*
 * Translates between a product and the limits that a form can hold, and judges whether those
 * limits can be saved. toSaleLimits fills gaps with defaults and turns numbers into text;
 * withSaleLimits goes the other way and gives a new product. findLimitError works on the form's
 * values alone and reports the first rule that is broken, so the order of its checks decides which
 * message appears.
 */
import { toDay } from '../../../../../core/local-date';
import { Product } from '../../../../../services/menu/product';

/** How much of a product is sold, and on which days. Days are "YYYY-MM-DD". */
export interface SaleLimits {
  availabilityControl: boolean;
  quotaType: 'STOCK' | 'CAPACITY';
  quota: string;
  quotaByDay: string;
  limitSalePeriod: boolean;
  startSale: string | null;
  endSale: string | null;
  periodToConsume: 'SAME' | 'OTHER';
  startConsummation: string | null;
  endConsummation: string | null;
}

/** Values that only make sense together. */
export const LIMIT_GROUPS: readonly (readonly (keyof SaleLimits)[])[] = [
  ['availabilityControl', 'quotaType', 'quota', 'quotaByDay'],
  ['limitSalePeriod', 'startSale', 'endSale', 'periodToConsume', 'startConsummation', 'endConsummation'],
];

/**
 * A stored total of 0 is shown as '0', since `??` only replaces a missing value. A daily quantity
 * of 0 is shown as empty, since `||` replaces 0 too and no capacity of 0 is accepted.
 */
export function toSaleLimits(product: Product): SaleLimits {
  return {
    availabilityControl: !!product.availabilityControl,
    quotaType: product.quotaType ?? 'STOCK',
    quota: String(product.quota ?? ''),
    quotaByDay: String(product.quotaByDay || ''),
    limitSalePeriod: !!product.limitSalePeriod,
    startSale: toDay(product.startSale) ?? null,
    endSale: toDay(product.endSale) ?? null,
    periodToConsume: product.periodToConsume ?? 'SAME',
    startConsummation: toDay(product.startConsummation) ?? null,
    endConsummation: toDay(product.endConsummation) ?? null,
  };
}

/** The product with these limits; whatever its choices leave out is emptied. */
export function withSaleLimits(product: Product, limits: SaleLimits): Product {
  const { availabilityControl, quotaType, limitSalePeriod, periodToConsume } = limits;
  // An own consumption period counts only within a limited sale: with limitSalePeriod off, OTHER
  // and its days are dropped.
  const hasOwnPeriod = limitSalePeriod && periodToConsume === 'OTHER';
  // Later entries win over the spread product. With STOCK, '7' is stored as 7 and the daily
  // quantity as null. An empty total would become 0, because Number('') is 0, so findLimitError
  // has to come first.
  return new Product({
    ...product,
    ...{ availabilityControl, quotaType, limitSalePeriod, periodToConsume },
    quota: availabilityControl && quotaType === 'STOCK' ? Number(limits.quota) : null,
    quotaByDay: availabilityControl && quotaType === 'CAPACITY' ? Number(limits.quotaByDay) : null,
    startSale: limitSalePeriod ? limits.startSale : null,
    endSale: limitSalePeriod ? limits.endSale : null,
    startConsummation: hasOwnPeriod ? limits.startConsummation : null,
    endConsummation: hasOwnPeriod ? limits.endConsummation : null,
  });
}

const QUANTITY = 'Controle de quantidade';
const SALE = 'Período de vendas';
const CONSUMPTION = 'Período de consumo';

/** What keeps the limits from being saved: a title and its explanation. */
export function findLimitError(limits: SaleLimits): [title: string, message: string] | undefined {
  const { quotaType, startSale, endSale, startConsummation, endConsummation } = limits;
  if (limits.availabilityControl) {
    // a stock of 0 is a stock: sold out
    if (quotaType === 'STOCK' && !limits.quota) {
      return [QUANTITY, 'Insira a quantidade total disponível'];
    }
    // Number turns both '' and '0' into 0, so either is refused.
    if (quotaType === 'CAPACITY' && !Number(limits.quotaByDay)) {
      return [QUANTITY, 'Insira a quantidade total produtiva por dia'];
    }
  }
  // Without a limited sale the consumption days are not looked at either; withSaleLimits empties
  // them in that case.
  if (!limits.limitSalePeriod) {
    return undefined;
  }
  if (!startSale || !endSale) {
    return [SALE, 'Insira uma data para início e fim das vendas'];
  }
  // Days written as "YYYY-MM-DD" sort as text in the order of the calendar: '2025-03-09' comes
  // before '2025-03-10'. Equal days make a sale of one day and pass.
  if (endSale < startSale) {
    return [SALE, 'A data fim das vendas não pode ser anterior à data início.'];
  }
  if (limits.periodToConsume === 'SAME') {
    return undefined;
  }
  if (!startConsummation || !endConsummation) {
    return [CONSUMPTION, 'Insira uma data para início e fim para consumo'];
  }
  // Both days must match to be refused; sharing only the start or only the end is fine.
  if (startConsummation === startSale && endConsummation === endSale) {
    return [
      CONSUMPTION,
      'Data de início e fim de consumo não podem ser as mesmas do período de venda. Selecione a opção do mesmo período de vendas caso queira manter as mesmas datas.',
    ];
  }
  if (endConsummation < startConsummation) {
    return [CONSUMPTION, 'A data fim para consumo não pode ser anterior à data início.'];
  }
  // Only the ends are compared. For a sale from the 10th to the 20th, consumption from the 1st to
  // the 20th passes, while an end on the 19th is refused.
  return endConsummation < endSale
    ? [CONSUMPTION, 'Data fim de consumo não pode ser anterior a data final das vendas.']
    : undefined;
}
