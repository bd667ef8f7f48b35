import { Accounts, type Authority } from './world/accounts.ts';
import { denied, refused, unauthorized } from './http/answers.ts';
import type { Call } from './http/call.ts';

/** What a route asks of its caller; throws when the caller may not pass. */
export type Access = (call: Call) => void;

/** Finds the owner of a call: a field that holds its id, or a function that looks it up from another id. */
type OwnerId = string | ((call: Call) => number | number[] | undefined);

/** No sign-in needed. */
export const anyone: Access = () => {};

export const signedIn: Access = (call) => {
  const bearer = /^Bearer (.+)$/.exec(call.headers.authorization ?? '')?.[1];
  const session = call.world.use(Accounts).session(bearer);
  if (!session) throw unauthorized('GENERAL.AUTHENTICATION_REQUIRED');
  if (session.rolesVersion !== session.user.rolesVersion) throw refused('USER.SHOULD_LOGIN_AGAIN');
  call.user = session.user;
};

/**
 * Staff of the store or place that the call is about, in one of the roles (any when none is given):
 * `staff({ store: 'storeId' }, ADMIN, MANAGER)`, `staff({ store: 'storeId', place: 'placeId' })` when the
 * caller names either, `staff({ store: (call) => tableOf(call).storeId })` when an id tells the owner.
 */
export function staff(owner: { store?: OwnerId; place?: OwnerId }, ...roles: Authority[]): Access {
  return (call) => {
    signedIn(call);
    const stores = ids(call, owner.store);
    const places = ids(call, owner.place);
    if (stores.length + places.length === 0) throw denied();
    for (const store of stores) requireStaff(call, { store }, ...roles);
    for (const place of places) requireStaff(call, { place }, ...roles);
  };
}

/** The same check inside a handler, for owners known only there. */
export function requireStaff(call: Call, owner: { store: number } | { place: number }, ...roles: Authority[]): void {
  const role = call.world.use(Accounts).roleOf(call.user, owner);
  if (role === undefined || (roles.length > 0 && !roles.includes(role))) throw denied();
}

function ids(call: Call, owner: OwnerId | undefined): number[] {
  const found = typeof owner === 'string' ? call.input.maybeNumber(owner) : owner?.(call);
  return found === undefined ? [] : [found].flat();
}
