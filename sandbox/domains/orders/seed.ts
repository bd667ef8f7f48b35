/*
 * Fills a world with orders according to its scenario. Everything is first planned as a list of
 * wishes, then sorted by time, and only then placed one by one, with follow-up steps and ratings
 * coming right after each purchase. The plans and the ratings draw from the one random source of
 * the world, so an added, dropped or moved draw changes what comes after it.
 */
import { addDays, at, weekday } from '../../world/clock.ts';
import type { World } from '../../world/world.ts';
import { StoreTables } from '../tables.ts';
import { Customers } from '../customers.ts';
import { Order, type OrderStatus, type Purchase } from './order.ts';
import { Orders } from './orders.ts';
import { Ratings, type RatingStatus } from './ratings.ts';
import { placeOrder, type Wish } from './shopping.ts';

const minute = 60_000;
const hour = 60 * minute;
const historyDays = 60;

/** Sixty days of business and the evening that is under way, oldest first so that the numbers follow the time. */
export function seedOrders(world: World): void {
  const { scenario } = world;
  if (scenario === 'empty') return;
  // The evening is added to either list, and the top-up for busy comes last because it counts what
  // is already planned: 13 wishes of the evening are open at the main store, so 287 more make 300.
  const wishes = scenario === 'exactPages' ? twentyEnded(world) : [...history(world), ...lastHours(world)];
  wishes.push(...evening(world));
  if (scenario === 'busy') wishes.push(...rush(world, 300 - wishes.filter(isOpenAtMainStore).length));
  for (const wish of wishes.toSorted((a, b) => a.at - b.at)) {
    const purchase = placeOrder(world, wish);
    // Runs before the next order is placed, as it works on this purchase.
    wish.then?.(purchase);
    if (wish.status === 'RATED') rate(world, purchase);
  }
}

type Planned = Wish & { at: number; then?: (purchase: Purchase) => void };

/**
 * Goes by the first store of a wish. Delivered orders do not count as open, even when unpaid.
 */
const isOpenAtMainStore = ({ status, storeIds }: Wish): boolean =>
  storeIds[0] === 101 && ['RESERVED', 'IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED', 'FINISHED'].includes(status);

function history(world: World): Planned[] {
  const { random } = world;
  const today = world.clock.today();
  const planned: Planned[] = [];
  // Counts down to 1, so today gets nothing here; its orders come from the other planners.
  for (let daysAgo = historyDays; daysAgo > 0; daysAgo--) {
    const day = addDays(today, -daysAgo);
    const weekend = [1, 6, 7].includes(weekday(day));
    const sell = (storeIds: number[], count: number): void => {
      for (let index = 0; index < count; index++) {
        // Each order draws twice for its time, first lunch or dinner, then the minutes after
        // opening, and once more for its end.
        const opening = at(day, random.next() < 0.4 ? '11:30' : '18:30');
        planned.push({ storeIds, at: opening + random.whole(0, 220) * minute, status: ended(world) });
      }
    };
    sell([101], weekend ? random.whole(18, 24) : random.whole(10, 14));
    sell([103], weekend ? 4 : 2);
    sell([104], weekend ? 4 : 2);
    sell([105], weekend ? 4 : 2);
    // One purchase shared by two stores, on weekend days only.
    if (weekend) sell([103, 104], 1);
  }
  return planned;
}

function ended({ random }: World): OrderStatus {
  // A single draw decides, with each limit taking over where the one before stops: 0.03 is
  // canceled by the store, 0.07 by the customer, 0.3 is rated and 0.8 just delivered.
  const fate = random.next();
  if (fate < 0.05) return 'CANCELED_BY_ESTABLISHMENT';
  if (fate < 0.09) return 'CANCELED_BY_CUSTOMER';
  return fate < 0.5 ? 'RATED' : 'DELIVERED';
}

/** What was served before the orders that are open now. */
function lastHours(world: World): Planned[] {
  const now = world.clock.now();
  // Nine orders, 25 minutes apart, from 300 minutes ago to 100 minutes ago.
  return Array.from({ length: 9 }, (_, index) => ({
    storeIds: [101],
    at: now - 5 * hour + index * 25 * minute,
    status: ended(world),
  }));
}

/**
 * Covers the states an order can be in while work goes on: waiting, in production, partly served,
 * finished, reserved ahead, and served but unpaid. Times are minutes before now. The nearest
 * reservation is three hours away, rounded up to the half hour: at 18:10 that is 21:30. The
 * regular customer has two orders at the same table, one partly served and one unpaid.
 */
function evening(world: World): Planned[] {
  const now = world.clock.now();
  const orders = world.use(Orders);
  const tables = world.use(StoreTables).of(101);
  const regular = world.use(Customers).customers.all()[4];
  // The wish is spread last, so it can override store, time and status.
  const main = (minutesAgo: number, status: OrderStatus, wish: Partial<Planned>): Planned => ({
    storeIds: [101],
    at: now - minutesAgo * minute,
    status,
    ...wish,
  });
  // Ticks one item off only if others remain, so an order with a single item is left as it is.
  const tickFirst = ({ parts }: Purchase): void => {
    const [item, ...others] = parts[0]?.items ?? [];
    if (item && others.length > 0) orders.setItem(item.id, 'FINISHED');
  };
  // On the half hour, as customers choose it.
  const soon = Math.ceil((now + 3 * hour) / (30 * minute)) * 30 * minute;
  const tomorrow = addDays(world.clock.today(), 1);

  return [
    main(2, 'IN_QUEUE', { how: 'DELIVERY', paymentMethod: 'LOCAL_MONEY' }),
    main(5, 'IN_QUEUE', { how: 'TABLE', tableId: tables[2]?.id }),
    main(9, 'IN_QUEUE', { how: 'TO_GO', paymentMethod: 'APP_PIX' }),
    main(16, 'IN_PRODUCTION', { how: 'TABLE', tableId: tables[9]?.id, then: tickFirst }),
    main(21, 'IN_PRODUCTION', { how: 'DELIVERY', paymentMethod: 'APP_CREDIT_CARD', coupon: true }),
    main(27, 'IN_PRODUCTION', { how: 'DRIVE_IN' }),
    main(33, 'PARTIAL_DELIVERED', { how: 'TABLE', tableId: tables[5]?.id, customer: regular }),
    main(38, 'FINISHED', { how: 'DELIVERY', paymentMethod: 'APP_PIX' }),
    main(44, 'FINISHED', { how: 'DELIVERY', paymentMethod: 'LOCAL_CREDIT_CARD' }),
    // Somebody forgot to confirm that it was picked up.
    main(25 * 60, 'FINISHED', { how: 'TO_GO' }),
    main(4 * 60, 'RESERVED', { how: 'DELIVERY', scheduledFor: soon }),
    main(26 * 60, 'RESERVED', { how: 'TO_GO', scheduledFor: at(tomorrow, '20:00') }),
    main(50 * 60, 'RESERVED', { how: 'TO_GO', scheduledFor: now + 5 * 24 * hour, preSale: true }),
    // Served, but the bill is still open.
    main(75, 'DELIVERED', { how: 'TABLE', tableId: tables[5]?.id, customer: regular, unpaid: true }),
    main(82, 'DELIVERED', { how: 'TABLE', tableId: tables[0]?.id, unpaid: true }),
    main(90, 'DELIVERED', { how: 'FOR_HERE', unpaid: true }),

    {
      ...main(12, 'IN_QUEUE', { how: 'FOR_HERE' }),
      storeIds: [103, 104],
      // The second store has not accepted its part yet.
      then: (purchase) => orders.move(new Order(purchase, purchase.parts[0]), 'IN_PRODUCTION'),
    },
    { storeIds: [103], at: now - 4 * minute, status: 'IN_QUEUE', how: 'TO_GO' },
    { storeIds: [104], at: now - 19 * minute, status: 'IN_PRODUCTION', how: 'DELIVERY' },
    { storeIds: [103], at: now - 36 * minute, status: 'FINISHED', how: 'DELIVERY' },
    { storeIds: [105], at: now - 7 * minute, status: 'IN_QUEUE', how: 'DELIVERY' },
    { storeIds: [105], at: now - 22 * minute, status: 'IN_PRODUCTION', how: 'DELIVERY' },
  ];
}

function rush({ clock, random }: World, count: number): Planned[] {
  const statuses = ['IN_QUEUE', 'IN_PRODUCTION', 'IN_PRODUCTION', 'FINISHED'] as const;
  // The four statuses take turns, so about half of the orders are in production. A count of zero
  // or less gives an empty list, as Array.from takes a negative length for 0.
  return Array.from({ length: count }, (_, index) => ({
    storeIds: [101],
    at: clock.now() - random.whole(1, 170) * minute,
    status: statuses[index % statuses.length] ?? 'IN_QUEUE',
  }));
}

/** Exactly one full page of ended orders, half of them rated. Those still unpaid tonight count too. */
function twentyEnded(world: World): Planned[] {
  // These 17 and the three unpaid DELIVERED orders of the evening make twenty, ten of them rated.
  // Another delivered order in the evening would break the full page. They lie 30 to 46 hours
  // back, an hour apart.
  return Array.from({ length: 17 }, (_, index) => ({
    storeIds: [101],
    at: world.clock.now() - (index + 30) * hour,
    status: index < 10 ? 'RATED' : 'DELIVERED',
  }));
}

const praise = ['Tudo delicioso, voltaremos!', 'Chegou quente e bem embalado.', 'Massa no ponto certo.', 'Nota dez!'];
const complaint = ['Demorou mais do que o combinado.', 'Veio sem os talheres.', 'A massa chegou fria.'];
const answers = ['Obrigada pela visita, até a próxima!', 'Agradecemos o retorno, vamos melhorar.'];
const moderation: RatingStatus[] = ['WAITING_APPROVAL', 'IN_REVIEW_REQUESTED_BY_PARTNER', 'REMOVED_BY_ADMIN', 'REMOVED_BY_IA'];

/**
 * Rates each part of the purchase by itself, so a purchase from two stores gets two verdicts that
 * may differ.
 */
function rate(world: World, { parts, orderedAt }: Purchase): void {
  const { random } = world;
  for (const part of parts) {
    // Repeats are weights: 5 comes up three times in seven, 4 twice, 3 and 2 once each.
    const star = random.pick([5, 5, 5, 4, 4, 3, 2]);
    const comment = random.next() < 0.5 ? random.pick(star > 3 ? praise : complaint) : undefined;
    // Without a comment there is nothing to moderate: the rating is published, and no draw is used
    // up.
    const status = comment && random.next() < 0.15 ? random.pick(moderation) : 'PUBLISH';
    // Two hours after the order, but at least an hour before now. For an order of 100 minutes ago
    // the first would lie 20 minutes ahead, so it is rated 40 minutes after it was placed.
    const rating = world.use(Ratings).rate(part, star, comment, status, Math.min(orderedAt + 2 * hour, world.clock.now() - hour));
    judgeProducts(world, part.id);
    // Answers go only to published comments, in keeping with the route, which refuses ratings that
    // are removed or have no comment.
    if (comment && status === 'PUBLISH' && random.next() < 0.5) {
      rating.answers.push({ comment: random.pick(answers), userNameAnswer: 'Alice Moreira' });
    }
  }
}

/** Some customers have a word on the dish itself. */
function judgeProducts(world: World, orderId: number): void {
  const { ratings } = world.use(Ratings);
  const products = ratings.filter((rating) => rating.orderId === orderId && rating.type === 'PRODUCT');
  // by their ids: drawing lots would change everything that is seeded later
  for (const rating of products.filter(({ id }) => id % 5 === 0)) {
    // The text follows the star given to the store, before the half star is taken off: 4 brings
    // praise and becomes 3.5, 3 brings the other text and becomes 2.5.
    rating.comment = rating.star > 3 ? 'Muito saboroso, recomendo.' : 'Esperava uma porção maior.';
    rating.star -= 0.5;
  }
}
