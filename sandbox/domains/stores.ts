import { staff } from '../access.ts';
import { route } from '../http/router.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';
import { Places } from './places.ts';

const company = [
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
const address = ['zipCode', 'state', 'city', 'neighborhood', 'street', 'number', 'complement', 'landmark'] as const;

export interface Store
  extends Partial<
    Record<
      | (typeof company)[number]
      | (typeof address)[number]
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
}

export class Stores {
  readonly stores = new Table<Store>(101);
}

/** The full store record, the same in user info and everywhere else; user info adds the user's `authority`. */
export function storeRecord(world: World, store: Store): Record<string, unknown> {
  const { logoId, coverId, placeId, ...fields } = store;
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
      },
    }),
    ...Object.assign({}, ...world.domains.map((domain) => domain.storeFields?.(world, store))),
  };
}

export const stores: Domain = {
  routes: [
    route('GET v1/protected/stores/{estabId}', staff({ store: 'estabId' }), ({ world, input }) =>
      storeRecord(world, world.use(Stores).stores.get(input.number('estabId'))),
    ),
  ],

  seed(world) {
    const add = (tradeName: string, colour: string, more: Partial<Store>): void => {
      const id = world.use(Stores).stores.add({
        storeUuid: world.random.uuid(),
        status: 'ACTIVE',
        tradeName,
        establishmentName: `${tradeName} Alimentos Ltda`,
        ddiPhone: '55',
        establishmentPhone: '1130002000',
        cnpj: '11444777000161',
        contactName: 'Alice Moreira',
        contactEmail: 'admin@exemplo.com.br',
        ddiContactMobilePhone: '55',
        contactMobilePhone: '11900002000',
        ddiWhatsappPhone: '55',
        whatsappPhone: '11900002000',
        zipCode: '01001000',
        state: 'SP',
        city: 'São Paulo',
        neighborhood: 'Centro',
        street: 'Rua do Pomar',
        number: String(world.random.whole(10, 900)),
        lat: -23.5503,
        lon: -46.6339,
        businessType: 'ORDER_TABLE',
        acceptDelivery: true,
        offerPickup: true,
        optionForHere: true,
        offerDriveIn: false,
        allowPayLater: true,
        allowOnlinePayment: true,
        ...more,
      }).id;
      const store = world.use(Stores).stores.get(id);
      const initials = tradeName.split(' ').map((word) => word[0]).join('').slice(0, 2).toUpperCase();
      store.logoId = world.use(Files).draw({ store: id }, 200, 200, colour, initials);
      store.coverId = world.use(Files).draw({ store: id }, 1200, 400, colour, tradeName);
    };

    add('Cantina do Limoeiro', '#EF6C00', { description: 'Massas frescas, forno a lenha e um quintal com limoeiros.' });
    add('Limoeiro Café', '#6D4C41', { status: 'DRAFT' });
    add('Pastel da Figueira', '#F9A825', { placeId: 11 });
    add('Grelha da Vila', '#B71C1C', { placeId: 11 });
    add('Sushi do Canal', '#00695C', {});
    for (const name of ['Empório Jatobá', 'Tapioca da Praia', 'Bistrô Aroeira', 'Lanches Trilho Azul']) {
      add(name, '#455A64', { city: 'Santos' });
    }
  },
};
