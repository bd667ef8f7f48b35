/*
 * Reads a store, takes it through its set-up one section at a time, and seeds the sample stores.
 * The handlers fetch the row through `storeOf` and write straight onto it, with no separate save
 * step. What is still lacking is worked out afresh on each call: the `pendencies` hook looks at
 * the store's own fields, and `pendenciesOf` joins that with the other domains' answers and drops
 * what was dismissed. The same list decides whether online payment may be switched on.
 */
import { requireStaff, staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';
import { draft, seedStore } from './stores.seed.ts';
import { companyTexts, addressTexts, type Store, Stores, pendenciesOf, storeRecord } from './stores.ts';

/** Set-up items in the order of their ids. */
const pendencyTypes = [
  'COMPANY_DATA',
  'GEOLOCATION',
  'BUSINESS_HOURS',
  'BUSINESS_TYPE',
  'PRODUCTS',
  'TABLES',
  'RESERVATION',
  'BANK_ACCOUNT',
];

/**
 * BANK_ACCOUNT has to stay out of this list: a dismissed item vanishes from `pendenciesOf`, and
 * with it would go the refusal of online payment.
 */
const optionalPendencies = ['PRODUCTS', 'RESERVATION'];

const storeOf = ({ world, input }: Call, field: string): Store => world.use(Stores).stores.get(input.number(field));

export const stores: Domain = {
  routes: [
    route('GET v1/protected/stores/{estabId}', staff({ store: 'estabId' }), (call) =>
      storeRecord(call.world, storeOf(call, 'estabId')),
    ),

    route('POST v1/protected/stores/saveEstablishmentIdentity', staff({ store: 'id' }, ADMIN, MANAGER), (call) => {
      const store = storeOf(call, 'id');
      const files = call.world.use(Files);
      const logo = call.input.maybeText('logoBase64');
      const cover = call.input.maybeText('coverBase64');
      // Each picture is replaced only when one is sent; a missing or empty text keeps the current
      // one. `replace` takes the old id and its result must be stored as the new one.
      if (logo) store.logoId = files.replace(store.logoId, { store: store.id }, logo);
      if (cover) store.coverId = files.replace(store.coverId, { store: store.id }, cover);
      Object.assign(store, call.input.pick('description'));
    }),

    route('PUT v1/protected/stores/companyData', staff({ store: 'id' }, ADMIN, MANAGER), (call) => {
      Object.assign(storeOf(call, 'id'), call.input.pick(...companyTexts));
    }),

    route('PUT v1/protected/stores/{storeId}/address', staff({ store: 'storeId' }, ADMIN, MANAGER), (call) => {
      const store = storeOf(call, 'storeId');
      Object.assign(store, call.input.pick(...addressTexts));
      // A coordinate that wasn't sent keeps its value, and `??` still lets a 0 through, which `||`
      // would lose.
      store.lat = call.input.maybeNumber('lat') ?? store.lat;
      store.lon = call.input.maybeNumber('lon') ?? store.lon;
    }),

    route('PUT v1/protected/stores/changestatus', staff({ store: 'id' }), (call) => {
      const store = storeOf(call, 'id');
      const status = call.input.text('status');
      if (!['ACTIVE', 'PAUSED'].includes(status)) throw malformed('Campo inválido: status');
      // A draft can only become ACTIVE, and publishing takes an admin or manager, which the route
      // itself doesn't demand. After that, pausing and resuming need no more than the route's
      // check. As DRAFT isn't among the accepted values, a published store can't return to it
      // here.
      if (store.status === 'DRAFT') {
        if (status === 'PAUSED') throw refused('Publique o estabelecimento antes de pausar.');
        requireStaff(call, { store: store.id }, ADMIN, MANAGER);
      }
      store.status = status;
    }),

    route('PUT v1/protected/stores/businessModel', staff({ store: 'id' }, ADMIN, MANAGER), (call) => {
      const { input } = call;
      Object.assign(storeOf(call, 'id'), input.pick('businessType', 'whatsappPhone', 'ddiWhatsappPhone'), {
        acceptDelivery: input.flag('acceptDelivery'),
        offerPickup: input.flag('offerPickup'),
        optionForHere: input.flag('optionForHere'),
        offerDriveIn: input.flag('offerDriveIn'),
      });
    }),

    route('PUT v1/protected/stores/businessModelPayment', staff({ store: 'id' }, ADMIN, MANAGER), (call) => {
      const store = storeOf(call, 'id');
      const online = call.input.flag('allowOnlinePayment');
      // Checked before either setting is written, so a refusal leaves both as they were. Switching
      // online payment off needs no bank account.
      if (online && pendenciesOf(call.world, store).includes('BANK_ACCOUNT')) {
        throw refused('ESTABLISHMENT_REGISTRATION.BANK_ACCOUNT_REQUIRED');
      }
      store.allowOnlinePayment = online;
      store.allowPayLater = call.input.flag('allowPayLater');
    }),

    route('POST v1/protected/stores/{storeId}/createPaymentId', staff({ store: 'storeId' }), (call) => {
      const store = storeOf(call, 'storeId');
      // Made on the first call and kept, so repeated calls return the same id: a UUID without its
      // hyphens, 32 characters in capitals.
      store.paymentCustomerId ??= call.world.random.uuid().replaceAll('-', '').toUpperCase();
      return { paymentCustomerId: store.paymentCustomerId };
    }),

    route('GET v1/protected/establishmentPendings', staff({ store: 'establishmentId' }), (call) => {
      const store = storeOf(call, 'establishmentId');
      // The id is built from the store and the type's position: GEOLOCATION, at index 1, gives
      // 1041 for store 104. A type reported by any domain must be in `pendencyTypes`, as `indexOf`
      // would give -1, and an eleventh type would run into the next store's ids.
      return pendenciesOf(call.world, store).map((pendingType) => ({
        id: store.id * 10 + pendencyTypes.indexOf(pendingType),
        pendingType,
        status: 'PENDING',
        storeId: store.id,
      }));
    }),
    route('PUT v1/protected/storePendings', staff({ store: 'storeId' }), (call) => {
      const type = call.input.text('pendingType');
      if (!optionalPendencies.includes(type)) throw refused('Esta pendência é obrigatória.');
      // Dismissing a type twice stores it twice, which makes no difference to the `includes` in
      // `pendenciesOf`.
      storeOf(call, 'storeId').dismissedPendencies.push(type);
    }),
  ],

  // Coordinates are compared with undefined because 0 is a valid one, while an empty text counts
  // as lacking.
  pendencies: (_world, store) => [
    ...(store.establishmentName && store.cnpj && store.zipCode ? [] : ['COMPANY_DATA']),
    ...(store.lat === undefined || store.lon === undefined ? ['GEOLOCATION'] : []),
    ...(store.businessType ? [] : ['BUSINESS_TYPE']),
  ],

  // Ids follow the order of these calls, starting at 101, so the loop's four stores become 106 to
  // 109. The two lines after it, and the seeding of tables, name stores by such ids; a store
  // inserted earlier would shift them.
  seed(world) {
    seedStore(world, 'Cantina do Limoeiro', '#EF6C00', {
      ...(world.scenario === 'empty'
        ? draft
        : { offerDriveIn: true, description: 'Massas frescas, forno a lenha e um quintal com limoeiros.' }),
    });
    seedStore(world, 'Limoeiro Café', '#6D4C41', draft);
    seedStore(world, 'Pastel da Figueira', '#F9A825', {
      placeId: 11,
      description: 'Pastéis fritos na hora, doces e salgados, e caldo de cana.',
    });
    seedStore(world, 'Grelha da Vila', '#B71C1C', { placeId: 11, description: 'Carnes na brasa e acompanhamentos da fazenda.' });
    seedStore(world, 'Sushi do Canal', '#00695C', { ddiContactMobilePhone: '351', contactMobilePhone: '912000345' });
    for (const name of ['Empório Jatobá', 'Tapioca da Praia', 'Bistrô Aroeira', 'Lanches Trilho Azul']) {
      seedStore(world, name, '#455A64', { city: 'Santos', lat: -23.9608, lon: -46.3336 });
    }
    world.use(Stores).stores.get(106).allowOnlinePayment = false;
    world.use(Stores).stores.get(109).placeId = 12;
  },
};
