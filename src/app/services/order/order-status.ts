/** Its own text, its items' text, how lists show it, the series under which charts count it, and its rank. */
const status = <C extends string, I extends string, K extends string>(
  code: C,
  item: string,
  icon: I,
  color: K,
  chart: string,
  chartColor: string,
  ordination: number,
) => ({
  code,
  description: `ORDERS.${code}`,
  itemDescription: `ORDERS.${item}`,
  icon,
  color,
  chartLabel: `ORDERS.${chart}`,
  chartColor,
  ordination,
});

/** The status of an order or of one of its items. */
export const OrderStatus = {
  WAITING_PAYMENT: status(
    'WAITING_PAYMENT',
    'ITEM_WAITING_PAYMENT',
    'custom-queue',
    'primary',
    'ITEM_WAITING_PAYMENT',
    '#EF6C00',
    1,
  ),
  RESERVED: status('RESERVED', 'ITEM_RESERVED', 'custom-queue', 'primary', 'ITEM_IN_QUEUE', '#EF6C00', 1),
  IN_QUEUE: status('IN_QUEUE', 'ITEM_IN_QUEUE', 'custom-queue', 'red', 'ITEM_IN_QUEUE', '#EE8471', 1),
  IN_PRODUCTION: status('IN_PRODUCTION', 'ITEM_IN_PRODUCTION', 'custom-chef', 'primary', 'IN_PRODUCTION', '#F5BE31', 2),
  PARTIAL_DELIVERED: status(
    'PARTIAL_DELIVERED',
    'ITEM_IN_PRODUCTION',
    'custom-chef',
    'primary',
    'PARTIAL_DELIVERED',
    '#F5BE31',
    3,
  ),
  FINISHED: status('FINISHED', 'ITEM_FINISHED', 'custom-checkmark', 'green', 'FINISHED', '#A4D6C5', 4),
  DELIVERED: status('DELIVERED', 'ITEM_DELIVERED', 'custom-checkmark', 'green', 'FINISHED', '#A4D6C5', 5),
  RATED: status('RATED', 'ITEM_RATED', 'custom-star', 'yellow', 'FINISHED', '#A4D6C5', 6),
  CANCELED_BY_ESTABLISHMENT: status(
    'CANCELED_BY_ESTABLISHMENT',
    'ITEM_CANCELED',
    'custom-cancel',
    'dark',
    'CANCELED_BY_ESTABLISHMENT',
    '#F5BE31',
    7,
  ),
  CANCELED_BY_CUSTOMER: status(
    'CANCELED_BY_CUSTOMER',
    'ITEM_CANCELED',
    'custom-cancel',
    'dark',
    'CANCELED_BY_CUSTOMER',
    '#EE8471',
    8,
  ),
  NON_PAYMENT: status('NON_PAYMENT', 'NON_PAYMENT', 'custom-cancel', 'dark', 'NON_PAYMENT', '#EE8471', 8),
  /** A code that this list lacks. */
  UNDEFINED: {
    code: 'UNDEFINED',
    description: '',
    itemDescription: '',
    icon: '',
    color: 'dark',
    chartLabel: undefined,
    chartColor: undefined,
    ordination: undefined,
  },
} as const;
export type OrderStatus = (typeof OrderStatus)[keyof typeof OrderStatus];

type Code = OrderStatus['code'];
/** There is still something to do, in the order in which it is done. */
export const OPEN_ORDERS: readonly Code[] = ['RESERVED', 'IN_QUEUE', 'IN_PRODUCTION', 'PARTIAL_DELIVERED', 'FINISHED'];
const HANDED_OVER: readonly Code[] = ['DELIVERED', 'RATED'];
export const ENDED_ORDERS: readonly Code[] = [...HANDED_OVER, 'CANCELED_BY_ESTABLISHMENT', 'CANCELED_BY_CUSTOMER'];
/** What a customer at a table has to pay for. */
export const PAYABLE_ORDERS: readonly Code[] = [...OPEN_ORDERS.filter((code) => code !== 'RESERVED'), ...HANDED_OVER];
