import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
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
