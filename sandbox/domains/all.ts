import { accounts } from './accounts.routes.ts';
import { bankAccounts } from './bank-accounts.routes.ts';
import { cards } from './cards.routes.ts';
import { customers } from './customers.routes.ts';
import { deliveryFees } from './delivery-fees.routes.ts';
import type { Domain } from './domain.ts';
import { files } from './files.routes.ts';
import { hours } from './hours.routes.ts';
import { menu } from './menu/menu.routes.ts';
import { translations } from './menu/translations.routes.ts';
import { orders } from './orders/orders.routes.ts';
import { ratings } from './orders/ratings.routes.ts';
import { receivables } from './orders/receivables.routes.ts';
import { scheduling } from './orders/scheduling.routes.ts';
import { outbox } from './outbox.routes.ts';
import { params } from './params.routes.ts';
import { paymentAccounts } from './payment-accounts.routes.ts';
import { paymentMethods } from './payment-methods.routes.ts';
import { places } from './places.routes.ts';
import { postalCodes } from './postal-codes.routes.ts';
import { queue } from './queue/queue.routes.ts';
import { registration } from './registration.routes.ts';
import { reservations } from './reservations/reservations.routes.ts';
import { shortLinks } from './short-links.routes.ts';
import { staff } from './staff.routes.ts';
import { statistics } from './statistics/statistics.routes.ts';
import { stores } from './stores.routes.ts';
import { tables } from './tables.routes.ts';
import { wallets } from './wallets.routes.ts';

/** In seeding order. */
export const domains: readonly Domain[] = [
  outbox,
  files,
  places,
  stores,
  accounts,
  staff,
  registration,
  params,
  hours,
  tables,
  paymentMethods,
  bankAccounts,
  deliveryFees,
  menu,
  translations,
  shortLinks,
  postalCodes,
  cards,
  wallets,
  customers,
  scheduling,
  ratings,
  orders,
  paymentAccounts,
  receivables,
  reservations,
  queue,
  statistics,
];
