/*
 * Turns a stored product into the record that is sent out, without changing anything. The starting
 * price is the product's own price plus the least that each mandatory complement can cost. The
 * sorted prices of the active options feed that sum, the `costFrom` flag and the warning about
 * groups with too few options.
 */
import { Accounts } from '../../world/accounts.ts';
import { dayOf } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { Files } from '../files.ts';
import { Ratings } from '../orders/ratings.ts';
import { chargeOptions, Menu, type Complement, type Product } from './menu.ts';

/** The product as the console lists it: with the starting price, its picture and what is wrong with it. */
export function productRecord(world: World, product: Product): Record<string, unknown> {
  const { photoId, creatorId, hours: _, ...fields } = product;
  const mandatory = world
    .use(Menu)
    .complementsOf(product.id)
    .filter(({ min }) => min > 0)
    .map((complement) => ({ complement, prices: activePrices(world, complement) }));
  const least = mandatory.reduce((sum, { complement, prices }) => sum + leastCharge(complement, prices), 0);
  const creator = world.use(Accounts).users.maybe(creatorId);
  // Prices are sorted, so first and last differ exactly when the prices vary; an empty group
  // compares undefined with undefined and gives false. Too few options takes precedence over an
  // ended sale period, and the `endSale` day itself still counts as on sale.
  return {
    ...fields,
    price: Math.round((product.mainPrice + least) * 100) / 100,
    costFrom: mandatory.some(({ prices }) => prices[0] !== prices.at(-1)),
    photo: world.use(Files).picture(photoId),
    ...ratingOf(world, product),
    createdBy: creator && { id: creator.id, name: creator.name },
    msgError: mandatory.some(({ complement, prices }) => prices.length < complement.min)
      ? 'Um complemento obrigatório tem poucas opções ativas: o cliente não consegue pedir este produto.'
      : product.endSale !== undefined && product.endSale < dayOf(world.clock.now())
        ? 'O período de vendas terminou.'
        : undefined,
  };
}

function ratingOf(world: World, { id }: Product): { numberReviews: number; averageRating?: number } {
  const stars = world
    .use(Ratings)
    .ratings.filter(({ productId, status }) => productId === id && !status.startsWith('REMOVED'))
    .map(({ star }) => star);
  const total = stars.reduce((sum, star) => sum + star, 0);
  // Without stars the average is left out, as 0 / 0 would give NaN.
  return { numberReviews: stars.length, ...(stars.length > 0 && { averageRating: total / stars.length }) };
}

/** From the cheapest to the dearest. */
function activePrices(world: World, complement: Complement): number[] {
  return world
    .use(Menu)
    .optionsOf(complement.id)
    .filter(({ status }) => status === 'ACTIVE')
    .map(({ price }) => price)
    .toSorted((a, b) => a - b);
}

/** What a customer pays who chooses as few and as cheap options as the group allows. */
function leastCharge({ chargeOption, min }: Complement, prices: number[]): number {
  // Relies on the ascending order from `activePrices`. For prices 2, 4 and 9 with `min` 2, the
  // first two are chosen: the sum is 6, the highest 4, the lowest 2 and the average 3. With fewer
  // options than `min`, those present are used.
  const chosen = prices.slice(0, min);
  const sum = chosen.reduce((total, price) => total + price, 0);
  switch (chargeOption) {
    case chargeOptions.HIGHEST_VALUE:
      return chosen.at(-1) ?? 0;
    case chargeOptions.LOWER_VALUE:
      return chosen[0] ?? 0;
    case chargeOptions.AVERAGE:
      return chosen.length > 0 ? sum / chosen.length : 0;
    default:
      return sum;
  }
}
