/*
 * Serves places, the stores that belong to them and the public search for stores nearby.
 * Membership is held on the store as `placeId`, so joining and leaving a place change the store
 * and not the place. The protected routes check staff rights on the place, while the public search
 * copies a fixed list of fields out of the full store record. Seeding creates one lasting place
 * and one event that ends today.
 */
import { anyone, staff } from '../access.ts';
import { refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { pageOf } from '../http/paging.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { addDays } from '../world/clock.ts';
import type { Domain } from './domain.ts';
import { Files } from './files.ts';
import { Params } from './params.ts';
import { placeTexts, type Place, Places, placeRecord } from './places.ts';
import { addressTexts, storeRecord, Stores, type Store } from './stores.ts';

/**
 * Used twice in one request, first to find the place whose staff may pass and then to answer; an
 * unknown uuid gives undefined both times.
 */
const byUuid = ({ world, input }: Call): Place | undefined =>
  world.use(Places).places.find(({ placeUuid }) => placeUuid === input.text('uuid'));

function update({ world, input }: Call): void {
  const place = world.use(Places).places.get(input.number('id'));
  const files = world.use(Files);
  const logo = input.maybeText('logoBase64');
  const cover = input.maybeText('coverBase64');
  // An absent or empty picture leaves the present one alone, so a picture cannot be removed this
  // way.
  if (logo) place.logoId = files.replace(place.logoId, { place: place.id }, logo);
  if (cover) place.coverId = files.replace(place.coverId, { place: place.id }, cover);
  Object.assign(place, input.pick(...placeTexts));
  // `??` keeps a coordinate of 0 as a real value and falls back to the old one only when none is
  // sent.
  place.lat = input.maybeNumber('lat') ?? place.lat;
  place.lon = input.maybeNumber('lon') ?? place.lon;
  // Tests for presence first, so that a request without the flag is not taken as switching it off.
  if (input.has('allowOnlinePayment')) place.allowOnlinePayment = input.flag('allowOnlinePayment');
  if (input.has('allowPayLater')) place.allowPayLater = input.flag('allowPayLater');
}

/**
 * Treats the ground as flat, which is close enough for short distances. A degree of longitude
 * shrinks with latitude, hence the cosine: 0.01 degrees north is about 1113 metres, but 0.01 east
 * at latitude -23.55 only about 1020.
 */
function metresBetween(a: { lat: number; lon: number }, b: { lat: number; lon: number }): number {
  const metresPerDegree = 111_320;
  const east = (a.lon - b.lon) * Math.cos((a.lat * Math.PI) / 180);
  return Math.hypot(a.lat - b.lat, east) * metresPerDegree;
}

/** What anybody may learn of a store. */
const publicFields = [
  'id',
  'storeUuid',
  'tradeName',
  'establishmentName',
  'description',
  'status',
  'cnpj',
  'establishmentPhone',
  'logoImage',
  'place',
  'averageRating',
  'numberReviews',
  'lat',
  'lon',
  ...addressTexts,
];

function nearby({ world, input }: Call): object[] {
  const centre = { lat: input.number('lat'), lon: input.number('lon') };
  // Stores without coordinates are never near. `radius` is in metres, and a store exactly on the
  // edge is included.
  const near = ({ status, lat, lon }: Store): boolean =>
    status === 'ACTIVE' &&
    lat !== undefined &&
    lon !== undefined &&
    metresBetween(centre, { lat, lon }) <= input.number('radius');
  // Cuts the page before building records, so full records are made only for the stores that are
  // returned.
  return pageOf(input, world.use(Stores).stores.filter(near)).map((store) => {
    const record = storeRecord(world, store);
    // Works as a list of what is allowed: a field added to the store record stays out of public
    // answers until it is named in `publicFields`.
    return Object.fromEntries(publicFields.map((field) => [field, record[field]]));
  });
}

export const places: Domain = {
  routes: [
    route('GET v1/protected/places/{uuid}', staff({ place: (call) => byUuid(call)?.id }), (call) => {
      const place = byUuid(call);
      return place && placeRecord(call.world, place);
    }),
    route('PUT v1/protected/places', staff({ place: 'id' }, ADMIN, MANAGER), update),

    route('GET v1/protected/stores/getStoreByPlace', staff({ place: 'placeId' }), ({ world, input }) =>
      world
        .use(Stores)
        .stores.filter(({ placeId }) => placeId === input.number('placeId'))
        .map((store) => storeRecord(world, store)),
    ),
    route('GET v1/public/stores', anyone, nearby),
    route('POST v1/protected/places/setStoreToplace', staff({ place: 'placeId' }, ADMIN, MANAGER), ({ world, input }) => {
      const store = world.use(Stores).stores.get(input.number('id'));
      // A store belongs to one place at most, and joining again is refused even for the same
      // place; it has to be removed first.
      if (store.placeId !== undefined) throw refused('Esta loja já faz parte de um local.');
      store.placeId = input.number('placeId');
    }),
    route('POST v1/protected/places/removeStoreFromplace', staff({ place: 'placeId' }, ADMIN, MANAGER), ({ world, input }) => {
      const store = world.use(Stores).stores.get(input.number('id'));
      // Keeps the staff of one place from taking a store out of another, as their rights were
      // checked only for the `placeId` they sent.
      if (store.placeId !== input.number('placeId')) throw refused('Esta loja não faz parte deste local.');
      store.placeId = undefined;
      // What the place managed ends with the membership; otherwise the old setting would apply
      // again as soon as the store joined another place.
      world.use(Params).save({ store: store.id }, 'MANAGER_BY_PLACE', 'UNINFORMED');
    }),
  ],

  seed(world) {
    // Has no check of the scenario, so both places exist even in an empty world.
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
    // The pictures come after `add`, because they are filed under the id that the place gets
    // there.
    place.logoId = world.use(Files).draw({ place: place.id }, 200, 200, '#2E7D32', 'VF');
    place.coverId = world.use(Files).draw({ place: place.id }, 1200, 400, '#33691E', 'Vila das Figueiras');

    const today = world.clock.today();
    // Its period runs from two days ago up to and including today, so the event is on its last day
    // whenever the world starts.
    world.use(Places).places.add({
      placeUuid: world.random.uuid(),
      tradeName: 'Festival do Cais',
      type: 'EVENT',
      status: 'ACTIVE',
      description: 'Comida de rua à beira-mar. Hoje é o último dia.',
      startDate: addDays(today, -2),
      endDate: today,
      allowOnlinePayment: true,
      allowPayLater: false,
      uniquePayment: false,
    });
  },
};
