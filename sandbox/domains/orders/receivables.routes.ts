import { staff } from '../../access.ts';
import type { Call } from '../../http/call.ts';
import { route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import type { Domain } from '../domain.ts';
import { Receivables } from './receivables.ts';

function read({ world, input }: Call): object[] {
  const store = input.maybeNumber('storeId');
  const [startDate, endDate, size] = [input.text('startDate'), input.text('endDate'), input.number('size')];
  const first = (input.number('page') - 1) * size;
  return world
    .use(Receivables)
    .of(store === undefined ? { place: input.number('placeId') } : { store })
    .filter(({ orderDate }) => orderDate.slice(0, 10) >= startDate && orderDate.slice(0, 10) <= endDate)
    .slice(first, first + size);
}

export const receivables: Domain = {
  routes: [route('GET v1/protected/transactions', staff({ store: 'storeId', place: 'placeId' }, ADMIN, MANAGER), read)],
};
