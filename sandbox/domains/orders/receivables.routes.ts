/*
 * Answers one page of the receivables of a store or a place, cut to a range of days.
 */
import { staff } from '../../access.ts';
import type { Call } from '../../http/call.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import type { Domain } from '../domain.ts';
import { Receivables } from './receivables.ts';

function read({ world, input }: Call): object[] {
  // A storeId wins; placeId is read only when there is none.
  const store = input.maybeNumber('storeId');
  const [startDate, endDate] = [input.text('startDate'), input.text('endDate')];
  // Days are compared as text, both ends included, which works because year, month and day stand
  // in that order: start and end 2024-01-07 keep that whole day.
  const found = world
    .use(Receivables)
    .of(store === undefined ? { place: input.number('placeId') } : { store })
    .filter(({ orderDate }) => orderDate.slice(0, 10) >= startDate && orderDate.slice(0, 10) <= endDate);
  return pageOf(input, found);
}

export const receivables: Domain = {
  routes: [route('GET v1/protected/transactions', staff({ store: 'storeId', place: 'placeId' }, ADMIN, MANAGER), read)],
};
