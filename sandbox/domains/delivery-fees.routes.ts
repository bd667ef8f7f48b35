/*
 * Lists, saves and deletes delivery fees, each owned by a store or a place. One POST both creates
 * and changes: existing looks up the fee by the id in the call, and no id means a new fee. owners
 * uses the same lookup for the staff check, so that it gets the owner a fee already has as well as
 * the one the call names.
 */
import { anyone, staff } from '../access.ts';
import { malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { type DeliveryFee, DeliveryFees } from './delivery-fees.ts';
import type { Domain } from './domain.ts';

const existing = ({ world, input }: Call): DeliveryFee | undefined => {
  const id = input.maybeNumber('id');
  return id === undefined ? undefined : world.use(DeliveryFees).fees.get(id);
};

/** The owner named in the call and, for a fee that exists, the one it has. */
const owners =
  (kind: 'store' | 'place') =>
  (call: Call): number[] =>
    [call.input.maybeNumber(kind), existing(call)?.[kind]].filter((id) => id !== undefined);

export const deliveryFees: Domain = {
  routes: [
    route('GET v1/public/deliveryFees', anyone, ({ world, input }) =>
      world.use(DeliveryFees).of({ store: input.maybeNumber('storeId'), place: input.maybeNumber('placeId') }),
    ),

    route('POST v1/protected/deliveryFees', staff({ store: owners('store'), place: owners('place') }, ADMIN, MANAGER), (call) => {
      const { input } = call;
      const old = existing(call);
      // A fee that exists keeps its owner whatever the call sends, so a change cannot move it to
      // another store or place.
      const values = {
        store: old ? old.store : input.maybeNumber('store'),
        place: old ? old.place : input.maybeNumber('place'),
        distance: input.number('distance'),
        fee: input.maybeNumber('fee') ?? 0,
        minValueDeliveryFree: input.maybeNumber('minValueDeliveryFree'),
      };
      if (values.distance <= 0 || values.fee < 0) throw malformed('Taxa de entrega inválida.');
      // At fee 0 delivery is free for any order, so a value from which it becomes free would
      // contradict it: fee 0 with 120 is refused, fee 6.5 with 120 passes.
      if (values.fee === 0 && (values.minValueDeliveryFree ?? 0) > 0) {
        throw refused('ORDERS.DELIVERY_FEE_MIN_VALUE_FREE_VALIDATION');
      }
      return old ? Object.assign(old, values) : call.world.use(DeliveryFees).fees.add(values);
    }),

    route(
      'DELETE v1/protected/deliveryFees/{id}',
      staff({ store: owners('store'), place: owners('place') }, ADMIN, MANAGER),
      ({ world, input }) => {
        const { fees } = world.use(DeliveryFees);
        const fee = fees.get(input.number('id'));
        // The fee itself serves as the owner here, since it carries store or place. A length of 1
        // means it is the owner's last one, which has to stay.
        if (world.use(DeliveryFees).of(fee).length === 1) {
          throw refused('É obrigatório ter ao menos uma taxa de entrega');
        }
        fees.remove(fee.id);
      },
    ),
  ],

  seed(world) {
    if (world.scenario === 'empty') return;
    const { fees } = world.use(DeliveryFees);
    // These rows go straight into the table, past the checks of the POST, so they have to keep its
    // rules themselves.
    for (const owner of [{ store: 101 }, { place: 11 }]) {
      fees.add({ ...owner, distance: 2, fee: 0 });
      fees.add({ ...owner, distance: 5, fee: 6.5, minValueDeliveryFree: 120 });
      fees.add({ ...owner, distance: 8.5, fee: 12 });
    }
  },
};
