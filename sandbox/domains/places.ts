import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';

const texts = [
  'tradeName',
  'companyName',
  'type',
  'status',
  'description',
  'cnpj',
  'cpf',
  'phone',
  'contactPhone',
  'zipCode',
  'street',
  'number',
  'complement',
  'neighborhood',
  'city',
  'state',
  'startDate',
  'endDate',
  'hostname',
] as const;

export interface Place extends Partial<Record<(typeof texts)[number], string>> {
  id: number;
  placeUuid: string;
  lat?: number;
  lon?: number;
  allowOnlinePayment: boolean;
  allowPayLater: boolean;
  /** The place's customers pay once for the orders of several stores. */
  uniquePayment: boolean;
  logoId?: number;
  coverId?: number;
}

export class Places {
  readonly places = new Table<Place>(11);
}

/** The place as the console reads it; user info adds the user's `authority`. */
export function placeRecord(world: World, place: Place): Record<string, unknown> {
  const { logoId, coverId, ...fields } = place;
  return {
    ...fields,
    logoImage: world.use(Files).picture(logoId),
    coverImage: world.use(Files).picture(coverId),
    ...Object.assign({}, ...world.domains.map((domain) => domain.placeFields?.(world, place))),
  };
}

export const places: Domain = {
  routes: [],

  seed(world) {
    const place = world.use(Places).places.add({
      placeUuid: world.random.uuid(),
      tradeName: 'Vila das Figueiras',
      companyName: 'Vila das Figueiras Gastronomia Ltda',
      type: 'LOCAL',
      status: 'ACTIVE',
      description: 'Praça de alimentação ao ar livre, com mesas à sombra das figueiras.',
      cnpj: '11222333000181',
      phone: '1130001100',
      contactPhone: '11900001100',
      zipCode: '01001000',
      street: 'Rua das Figueiras',
      number: '250',
      neighborhood: 'Centro',
      city: 'São Paulo',
      state: 'SP',
      lat: -23.5503,
      lon: -46.6339,
      allowOnlinePayment: true,
      allowPayLater: true,
      uniquePayment: false,
    });
    place.logoId = world.use(Files).draw({ place: place.id }, 200, 200, '#2E7D32', 'VF');
    place.coverId = world.use(Files).draw({ place: place.id }, 1200, 400, '#33691E', 'Vila das Figueiras');
  },
};
