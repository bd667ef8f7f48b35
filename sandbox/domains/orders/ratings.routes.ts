/*
 * Serves a store's ratings to its staff, takes the answer to a customer's comment, and lets an
 * outside event change a rating's status. The access check and the reading split on the same
 * orderId field: with it a request is about one order, without it about the filtered list of a
 * store. Routes, event and the store's averages all work on the one table in Ratings, so they have
 * to agree on what counts as removed.
 */
import { signedIn, requireStaff, staff, type Access } from '../../access.ts';
import { malformed, refused } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import { pageOf } from '../../http/paging.ts';
import { route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import { iso } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import type { Domain } from '../domain.ts';
import { orderStaff } from './access.ts';
import { Orders } from './orders.ts';
import { type Rating, isRemoved, Ratings, ratingStatuses } from './ratings.ts';

/**
 * Has to branch on orderId just as read does, or a request would be checked against one thing and
 * answered with another.
 */
const readers: Access = (call) => {
  if (call.input.has('orderId')) orderStaff('orderId')(call);
  else staff({ store: 'establishmentId' }, ADMIN, MANAGER)(call);
};

function read({ world, input }: Call): object {
  const { ratings } = world.use(Ratings);
  if (input.has('orderId')) {
    // Ratings hang on the ids of an order's parts. An order that is not found leaves ids
    // undefined, and the answer is an empty list.
    const ids = world
      .use(Orders)
      .find(input.number('orderId'))
      ?.parts.map(({ id }) => id);
    return { ratings: ratings.filter(({ orderId }) => ids?.includes(orderId) ?? false).map(ratingRecord) };
  }
  // An empty list puts no limit on its field.
  const [types, statuses] = [input.texts('types'), input.texts('status')];
  const productId = input.maybeNumber('productId');
  const found = ratings
    .filter(
      (rating) =>
        rating.storeId === input.number('establishmentId') &&
        (types.length === 0 || types.includes(rating.type)) &&
        (statuses.length === 0 || statuses.includes(rating.status)) &&
        (productId === undefined || rating.productId === productId),
    )
    .toSorted((a, b) => b.ratedAt - a.ratedAt);
  // The count is taken before paging, so 45 matches give 45 on whichever page is asked for.
  return {
    ratings: pageOf(input, found).map(ratingRecord),
    count: input.flag('count') ? found.length : null,
  };
}

const ratingRecord = ({ ratedAt, ...rating }: Rating): object => ({ ...rating, dateTimeRate: iso(ratedAt) });

export const ratings: Domain = {
  routes: [
    route('GET v1/protected/rate/getRateByFilter', readers, read),
    route('POST v1/protected/rate/saveRateResponse', signedIn, (call) => {
      // The rating is fetched first, since its storeId decides whose staff may answer.
      const rating = call.world.use(Ratings).ratings.get(call.input.number('rateId'));
      requireStaff(call, { store: rating.storeId }, ADMIN, MANAGER);
      if (!rating.comment || isRemoved(rating)) throw refused('Esta avaliação não pode ser respondida.');
      if (rating.answers.length > 0) throw refused('Este comentário já foi respondido.');
      rating.answers.push({ comment: call.input.text('comment'), userNameAnswer: call.user.name });
    }),
  ],

  events: {
    /** `moderate { status }`: the platform publishes or removes a rating. */
    rating(world, id, event, details) {
      // Nothing is written until both the event and the status are known ones.
      const status = ratingStatuses.find((known) => known === details.text('status'));
      if (event !== 'moderate' || !status) throw malformed(`Evento desconhecido: ${event}`);
      world.use(Ratings).ratings.get(Number(id)).status = status;
    },
  },

  storeFields(world: World, store) {
    const counted = world
      .use(Ratings)
      .ratings.filter((rating) => rating.storeId === store.id && rating.type === 'ESTABLISHMENT' && !isRemoved(rating));
    // Product ratings and removed ones are already out. Stars 5, 4 and 4 make 13 / 3 = 4.33, times
    // ten and rounded 43, so 4.3. Without ratings the average is null, as 0 / 0 would give NaN.
    const stars = counted.reduce((total, { star }) => total + star, 0);
    return {
      numberReviews: counted.length,
      averageRating: counted.length > 0 ? Math.round((stars / counted.length) * 10) / 10 : null,
    };
  },
};
