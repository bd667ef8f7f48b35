import { requireStaff, staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { cnpj } from '../world/documents.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';
import { Places } from './places.ts';

export const companyTexts = [
  'establishmentName',
  'tradeName',
  'ddiPhone',
  'establishmentPhone',
  'cnpj',
  'contactName',
  'cpf',
  'contactEmail',
  'ddiContactMobilePhone',
  'contactMobilePhone',
] as const;
export const addressTexts = ['zipCode', 'state', 'city', 'neighborhood', 'street', 'number', 'complement', 'landmark'] as const;

export interface Store extends Partial<
  Record<
    | (typeof companyTexts)[number]
    | (typeof addressTexts)[number]
    | 'description'
    | 'businessType'
    | 'whatsappPhone'
    | 'ddiWhatsappPhone'
    | 'howKnow'
    | 'paymentCustomerId',
    string
  >
> {
  id: number;
  /** Names the store in public links. */
  storeUuid: string;
  status: string;
  placeId?: number;
  lat?: number;
  lon?: number;
  acceptDelivery: boolean;
  offerPickup: boolean;
  optionForHere: boolean;
  offerDriveIn: boolean;
  allowPayLater: boolean;
  allowOnlinePayment: boolean;
  logoId?: number;
  coverId?: number;
  /** Optional set-up items that the staff put aside. */
  dismissedPendencies: string[];
}

export class Stores {
  readonly stores = new Table<Store>(101);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** A store as it begins: a draft that offers nothing yet. */
  register(details: Partial<Omit<Store, 'id'>>): Store {
    return this.stores.add({
      storeUuid: this.world.random.uuid(),
      status: 'DRAFT',
      acceptDelivery: false,
      offerPickup: false,
      optionForHere: false,
      offerDriveIn: false,
      allowPayLater: false,
      allowOnlinePayment: false,
      dismissedPendencies: [],
      ...details,
    });
  }
}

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
const optionalPendencies = ['PRODUCTS', 'RESERVATION'];

/** What the store still lacks, told by each domain for its own subject. */
export function pendenciesOf(world: World, store: Store): string[] {
  return world.domains
    .flatMap((domain) => domain.pendencies?.(world, store) ?? [])
    .filter((type) => !store.dismissedPendencies.includes(type));
}

/** The full store record, the same in user info and everywhere else; user info adds the user's `authority`. */
export function storeRecord(world: World, store: Store): Record<string, unknown> {
  const { logoId, coverId, placeId, dismissedPendencies: _, ...fields } = store;
  const place = world.use(Places).places.maybe(placeId);
  return {
    ...fields,
    logoImage: world.use(Files).picture(logoId),
    coverImage: world.use(Files).picture(coverId),
    ...(place && {
      place: {
        id: place.id,
        placeUuid: place.placeUuid,
        tradeName: place.tradeName,
        type: place.type,
        status: place.status,
        hostname: place.hostname,
        uniquePayment: place.uniquePayment,
        description: place.description,
        startDate: place.startDate,
        endDate: place.endDate,
      },
    }),
    ...Object.assign({}, ...world.domains.map((domain) => domain.storeFields?.(world, store))),
  };
}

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
      if (logo) store.logoId = files.savePicture({ store: store.id }, logo);
      if (cover) store.coverId = files.savePicture({ store: store.id }, cover);
      Object.assign(store, call.input.pick('description'));
    }),

    route('PUT v1/protected/stores/companyData', staff({ store: 'id' }, ADMIN, MANAGER), (call) => {
      Object.assign(storeOf(call, 'id'), call.input.pick(...companyTexts));
    }),

    route('PUT v1/protected/stores/{storeId}/address', staff({ store: 'storeId' }, ADMIN, MANAGER), (call) => {
      const store = storeOf(call, 'storeId');
      Object.assign(store, call.input.pick(...addressTexts));
      store.lat = call.input.maybeNumber('lat') ?? store.lat;
      store.lon = call.input.maybeNumber('lon') ?? store.lon;
    }),

    route('PUT v1/protected/stores/changestatus', staff({ store: 'id' }), (call) => {
      const store = storeOf(call, 'id');
      const status = call.input.text('status');
      if (!['ACTIVE', 'PAUSED'].includes(status)) throw malformed('Campo inválido: status');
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
      if (online && pendenciesOf(call.world, store).includes('BANK_ACCOUNT')) {
        throw refused('ESTABLISHMENT_REGISTRATION.BANK_ACCOUNT_REQUIRED');
      }
      store.allowOnlinePayment = online;
      store.allowPayLater = call.input.flag('allowPayLater');
    }),

    route('POST v1/protected/stores/{storeId}/createPaymentId', staff({ store: 'storeId' }), (call) => {
      const store = storeOf(call, 'storeId');
      store.paymentCustomerId ??= call.world.random.uuid().replaceAll('-', '').toUpperCase();
      return { paymentCustomerId: store.paymentCustomerId };
    }),

    route('GET v1/protected/establishmentPendings', staff({ store: 'establishmentId' }), (call) => {
      const store = storeOf(call, 'establishmentId');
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
      storeOf(call, 'storeId').dismissedPendencies.push(type);
    }),
  ],

  pendencies: (_world, store) => [
    ...(store.establishmentName && store.cnpj && store.zipCode ? [] : ['COMPANY_DATA']),
    ...(store.lat === undefined || store.lon === undefined ? ['GEOLOCATION'] : []),
    ...(store.businessType ? [] : ['BUSINESS_TYPE']),
  ],

  seed(world) {
    seedStore(world, 'Cantina do Limoeiro', '#EF6C00', {
      ...(world.scenario === 'empty' ? draft : { offerDriveIn: true }),
      description: 'Massas frescas, forno a lenha e um quintal com limoeiros.',
    });
    seedStore(world, 'Limoeiro Café', '#6D4C41', draft);
    seedStore(world, 'Pastel da Figueira', '#F9A825', { placeId: 11 });
    seedStore(world, 'Grelha da Vila', '#B71C1C', { placeId: 11 });
    seedStore(world, 'Sushi do Canal', '#00695C', {});
    for (const name of ['Empório Jatobá', 'Tapioca da Praia', 'Bistrô Aroeira', 'Lanches Trilho Azul']) {
      seedStore(world, name, '#455A64', { city: 'Santos', lat: -23.9608, lon: -46.3336 });
    }
    world.use(Stores).stores.get(109).placeId = 12;
  },
};

/** What a store that has just signed up lacks. */
const draft: Partial<Store> = {
  status: 'DRAFT',
  cnpj: undefined,
  lat: undefined,
  lon: undefined,
  businessType: undefined,
  acceptDelivery: false,
  offerPickup: false,
  optionForHere: false,
  allowPayLater: false,
  allowOnlinePayment: false,
};

function seedStore(world: World, tradeName: string, colour: string, details: Partial<Store>): void {
  const company = world.use(Stores).stores.all().length + 1;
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
  const initials = tradeName
    .split(' ')
    .map((word) => word[0])
    .join('')
    .slice(0, 2)
    .toUpperCase();
  store.logoId = world.use(Files).draw({ store: store.id }, 200, 200, colour, initials);
  store.coverId = world.use(Files).draw({ store: store.id }, 1200, 400, colour, tradeName);
}
