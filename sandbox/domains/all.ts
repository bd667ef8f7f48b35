import { accounts } from './accounts.ts';
import { deliveryFees } from './delivery-fees.ts';
import type { Domain } from './domain.ts';
import { files } from './files.ts';
import { hours } from './hours.ts';
import { menu } from './menu/routes.ts';
import { translations } from './menu/translations.ts';
import { orders } from './orders/board.ts';
import { ratings } from './orders/ratings.ts';
import { scheduling } from './orders/scheduling.ts';
import { outbox } from './outbox.ts';
import { params } from './params.ts';
import { paymentMethods } from './payment-methods.ts';
import { places } from './places.ts';
import { postalCodes } from './postal-codes.ts';
import { registration } from './registration.ts';
import { reservations } from './reservations.ts';
import { shortLinks } from './short-links.ts';
import { staff } from './staff.ts';
import { stores } from './stores.ts';
import { tables } from './tables.ts';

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
  deliveryFees,
  menu,
  translations,
  shortLinks,
  postalCodes,
  reservations,
  scheduling,
  ratings,
  orders,
];
