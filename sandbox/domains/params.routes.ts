/*
 * Reads and saves the settings of stores and places over HTTP, and adds some of them to the store
 * and place records. A request names its owner by `type` and `referenceId`, which `ownerOf` turns
 * into the form that Params and the access checks use. Saving a batch goes through `prepare`,
 * which checks rights and values parameter by parameter and hands back functions that run
 * afterwards. A key may also be a command of another domain, which is then run in place of a save.
 */
import { requireStaff, signedIn, staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import type { Fields } from '../http/fields.ts';
import { route } from '../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER, type Authority, type Owner } from '../world/accounts.ts';
import type { Domain } from './domain.ts';
import { type Param, channels, Params } from './params.ts';
import { Stores } from './stores.ts';

/**
 * Keys that may be saved through the batch route. META_PIXEL is not among them, as it has its own
 * route with its own checks.
 */
const storedKeys = [
  'MINIMUM_DELIVERY_PRICE',
  'MANAGER_BY_PLACE',
  'ALLOW_ORDER_RESERVATION',
  'ALLOW_ONLY_ORDER_RESERVATION',
  ...Object.keys(channels),
];

function ownerOf(param: Fields): Owner {
  const id = param.number('referenceId');
  switch (param.text('type')) {
    case 'STORE':
      return { store: id };
    case 'PLACE':
      return { place: id };
    default:
      throw malformed('Campo inválido: type');
  }
}

/**
 * Gives undefined for a place, just as `placeOf` does for a store, so one of the two names the
 * owner whose staff may pass.
 */
const storeOf = ({ input }: Call): number | undefined => {
  const owner = ownerOf(input);
  return 'store' in owner ? owner.store : undefined;
};

const placeOf = ({ input }: Call): number | undefined => {
  const owner = ownerOf(input);
  return 'place' in owner ? owner.place : undefined;
};

/** Checks one parameter and yields what saves it, so that a batch is saved whole or not at all. */
function prepare(call: Call, param: Fields): () => void {
  const { world } = call;
  const owner = ownerOf(param);
  const key = param.text('key');
  // The first domain that offers a command under this key wins.
  const command = world.domains.map((domain) => domain.commands?.[key]).find((found) => found !== undefined);
  if (key === 'MANAGER_BY_PLACE') {
    // What a place manages for its stores is the place's to say.
    const placeId = 'store' in owner ? world.use(Stores).stores.get(owner.store).placeId : undefined;
    // Reached both for a store outside any place and when the owner is itself a place, as the
    // setting is kept for each store.
    if (placeId === undefined) throw refused('Esta loja não faz parte de um local.');
    // Rights are checked against the place, though the value is saved under the store: staff of
    // the store alone do not pass.
    requireStaff(call, { place: placeId }, ADMIN, MANAGER);
  } else {
    // Attendants may switch notification channels and run commands, but not change the other
    // settings.
    const roles: Authority[] = key in channels || command ? [ADMIN, MANAGER, ATTENDANT] : [ADMIN, MANAGER];
    requireStaff(call, owner, ...roles);
  }
  // Comes before the check of stored keys, because a command's key need not be listed there.
  if (command) return () => command(world, owner);
  if (!storedKeys.includes(key)) throw malformed(`Parâmetro desconhecido: ${key}`);
  // The price is read as a number and kept as text; leaving it out saves '0' and so removes the
  // minimum.
  const value = key === 'MINIMUM_DELIVERY_PRICE' ? String(param.maybeNumber('value') ?? 0) : param.text('value');
  return () => world.use(Params).save(owner, key, value);
}

/** An own domain stays pending until it is checked, which here nobody does. */
function savePixel({ world, input }: Call): Param {
  const owner = ownerOf(input);
  const previous = pixel(world.use(Params).value(owner, 'META_PIXEL'));
  const next = pixel(input.text('value'));
  // A new hostname waits, and so does an unchanged one that was still pending. Saving the same
  // hostname again after it became active does not send it back to waiting.
  const waits = next.hostname && (next.hostname !== previous.hostname || previous.status === 'PENDING');
  const status = waits ? 'PENDING' : (next.status ?? 'ACTIVE');
  // `status` is spread last so that it replaces whatever status the request sent along.
  return world.use(Params).save(owner, 'META_PIXEL', JSON.stringify({ ...next, status }));
}

function pixel(value: string | undefined): { id?: string; hostname?: string; status?: string } {
  try {
    // The second fallback is for the text 'null', which parses well but would break the property
    // reads that follow.
    return (JSON.parse(value ?? '{}') ?? {}) as { id?: string; hostname?: string; status?: string };
  } catch {
    throw malformed('Campo inválido: value');
  }
}

export const params: Domain = {
  routes: [
    route('GET v1/protected/params', staff({ store: storeOf, place: placeOf }), ({ world, input }) => {
      const keys = input.texts('keys');
      // Keys that were never saved are simply absent from the answer; no defaults are filled in
      // here.
      return world
        .use(Params)
        .of(ownerOf(input))
        .filter((param) => keys.includes(param.key));
    }),
    route('POST v1/protected/params', signedIn, (call) => {
      // `map` finishes before the first save runs, so if the third parameter is refused, the first
      // two are not saved either.
      for (const save of call.items.map((param) => prepare(call, param))) save();
    }),
    ...['POST', 'PUT'].map((method) =>
      route(
        `${method} v1/protected/integrations/meta-pixel`,
        staff({ store: storeOf, place: placeOf }, ADMIN, MANAGER),
        savePixel,
      ),
    ),
  ],

  storeFields(world, store) {
    // Values are text, so flags are compared with 'true' and an unsaved flag reads as false.
    const value = (key: string): string | undefined => world.use(Params).value({ store: store.id }, key);
    return {
      minimumDeliveryPrice: Number(value('MINIMUM_DELIVERY_PRICE') ?? 0),
      allowOrderReservation: value('ALLOW_ORDER_RESERVATION') === 'true',
      allowOnlyOrderReservation: value('ALLOW_ONLY_ORDER_RESERVATION') === 'true',
      notificationParams: Object.keys(channels).flatMap((key) => (value(key) === 'true' ? [channels[key]] : [])),
      ...(store.placeId !== undefined && { placeManagementsType: value('MANAGER_BY_PLACE') ?? 'UNINFORMED' }),
    };
  },
  placeFields: (world, place) => ({
    minimumDeliveryPrice: Number(world.use(Params).value({ place: place.id }, 'MINIMUM_DELIVERY_PRICE') ?? 0),
  }),

  seed(world) {
    if (world.scenario === 'empty') return;
    const params = world.use(Params);
    params.save({ store: 101 }, 'SMS_NOTIFICATION', 'true');
    params.save({ store: 101 }, 'WHATSAPP_NOTIFICATION_MANUAL', 'true');
    params.save({ store: 101 }, 'ALLOW_ORDER_RESERVATION', 'true');
    params.save({ store: 101 }, 'MINIMUM_DELIVERY_PRICE', '25');
    params.save({ store: 104 }, 'MANAGER_BY_PLACE', 'DELIVERY_AND_PAYMENTS_MANAGER_BY_PLACE');
    params.save({ store: 105 }, 'SMS_NOTIFICATION', 'true');
  },
};
