/*
 * Registers sample stores with a full set of default details, which the caller can override, and
 * draws pictures for those that aren't drafts. `draft` is such a set of overrides and blanks most
 * defaults again.
 */
import { cnpj } from '../world/documents.ts';
import type { World } from '../world/world.ts';
import { Files } from './files.ts';
import { addressTexts, type Store, Stores } from './stores.ts';

/** What a store that has just signed up lacks: all but its name and whom to call. */
export const draft: Partial<Store> = {
  status: 'DRAFT',
  acceptDelivery: false,
  offerPickup: false,
  optionForHere: false,
  allowPayLater: false,
  allowOnlinePayment: false,
  ...Object.fromEntries(
    ['establishmentName', 'cnpj', 'establishmentPhone', 'whatsappPhone', 'businessType', 'lat', 'lon', ...addressTexts].map(
      (field) => [field, undefined],
    ),
  ),
};

export function seedStore(world: World, tradeName: string, colour: string, details: Partial<Store>): void {
  // Derived from the number of stores so far, to keep documents and phones apart: the third store
  // gets street number 111 and phone 1130002003.
  const company = world.use(Stores).stores.all().length + 1;
  // `details` comes last and wins even where it holds undefined, which is how `draft` removes
  // defaults such as the cnpj.
  const store = world.use(Stores).register({
    status: 'ACTIVE',
    tradeName,
    establishmentName: `${tradeName} Alimentos Ltda`,
    cnpj: cnpj(company),
    ddiPhone: '55',
    establishmentPhone: `113000${2000 + company}`,
    contactName: 'Alice Moreira',
    contactEmail: 'admin@exemplo.com.br',
    ddiContactMobilePhone: '55',
    contactMobilePhone: `1190000${2000 + company}`,
    ddiWhatsappPhone: '55',
    whatsappPhone: `1190000${2000 + company}`,
    zipCode: '01001000',
    state: 'SP',
    city: 'São Paulo',
    neighborhood: 'Centro',
    street: 'Rua do Pomar',
    number: String(company * 37),
    lat: -23.5503,
    lon: -46.6339,
    businessType: 'ORDER_TABLE',
    acceptDelivery: true,
    offerPickup: true,
    optionForHere: true,
    allowPayLater: true,
    allowOnlinePayment: true,
    ...details,
  });
  if (store.status === 'DRAFT') return;
  // Takes the first two initials: "Cantina do Limoeiro" gives "CdL", cut and capitalised to "CD".
  const initials = tradeName
    .split(' ')
    .map((word) => word[0])
    .join('')
    .slice(0, 2)
    .toUpperCase();
  // Drawing needs the store's id as owner, so it can only follow the registration.
  store.logoId = world.use(Files).draw({ store: store.id }, 200, 200, colour, initials);
  store.coverId = world.use(Files).draw({ store: store.id }, 1200, 400, colour, tradeName);
}
