import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import { Files } from './files.ts';

export const placeTexts = [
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

export interface Place extends Partial<Record<(typeof placeTexts)[number], string>> {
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
