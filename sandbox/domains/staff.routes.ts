/*
 * Lists, adds, changes and removes the members of a store or place, with one set of handlers
 * behind both kinds of path. `routes` turns the path's id into an owner and picks where the user's
 * fields lie; the handlers then work on the memberships in `Accounts`. The route's access check
 * settles who may call, while `grantable` and `refuseAboveOwn` settle which roles that caller may
 * touch.
 */
import { requireStaff, staff as staffOf } from '../access.ts';
import { denied, malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import type { Fields } from '../http/fields.ts';
import { route, type Route } from '../http/router.ts';
import {
  Accounts,
  ADMIN,
  ATTENDANT,
  DELIVERYMAN,
  KITCHEN,
  MANAGER,
  type Authority,
  type Membership,
  type Owner,
} from '../world/accounts.ts';
import type { Domain } from './domain.ts';

const storeRoles: Authority[] = [ADMIN, MANAGER, ATTENDANT, KITCHEN, DELIVERYMAN];

const placeRoles: Authority[] = [ADMIN, DELIVERYMAN];

/** The role named in a request, when the caller may grant it. */
function grantable(call: Call, owner: Owner, sent: Fields): Authority {
  // Searching the owner's own list turns down roles of the other kind too: MANAGER passes for a
  // store but is malformed for a place.
  const role = ('store' in owner ? storeRoles : placeRoles).find((known) => known === sent.number('authority'));
  if (role === undefined) throw malformed('Campo inválido: authority');
  refuseAboveOwn(call, owner, role);
  return role;
}

/** A manager works with the roles below the own one. */
function refuseAboveOwn(call: Call, owner: Owner, role: Authority): void {
  const own = call.world.use(Accounts).roleOf(call.user, owner);
  // A manager can touch neither admins nor fellow managers; an admin passes for every role.
  if (own !== ADMIN && (role === ADMIN || role === MANAGER)) throw denied();
}

/**
 * Only the owner's memberships are searched, so the id of someone who works elsewhere is refused
 * here.
 */
function memberOf(call: Call, owner: Owner, userId: number): Membership {
  const member = call.world
    .use(Accounts)
    .membershipsOf(owner)
    .find((candidate) => candidate.userId === userId);
  if (!member) throw refused('Usuário não encontrado.');
  return member;
}

function list({ world, input }: Call, owner: Owner): object[] {
  const statuses = input.texts('status').map(Number);
  return world
    .use(Accounts)
    .membershipsOf(owner)
    .map(({ userId, authority }) => {
      const { id, name, username, status } = world.use(Accounts).users.get(userId);
      return { id, name, username, status, authority };
    })
    .filter(({ status }) => statuses.length === 0 || statuses.includes(status));
}

/**
 * The role is checked before anyone is invited, so a refused role leaves no stray account. A known
 * username joins with the existing account and the name sent is ignored.
 */
function add(call: Call, owner: Owner, sent: Fields): void {
  const accounts = call.world.use(Accounts);
  const authority = grantable(call, owner, sent);
  const known = accounts.named(sent.text('username'));
  if (known && accounts.roleOf(known, owner) !== undefined) throw refused('Este e-mail já é de um usuário daqui.');
  const user = known ?? accounts.invite('newEstablishmentUser', sent.text('name'), sent.text('username'));
  accounts.join(user, owner, authority);
}

function change(call: Call, owner: Owner, sent: Fields): void {
  const accounts = call.world.use(Accounts);
  const member = memberOf(call, owner, sent.number('id'));
  const name = sent.text('name');
  const self = member.userId === call.user.id;
  // The PUT route names no roles, so that members can rename themselves; changing others is
  // checked here. The member's present role counts as well: otherwise a manager could turn an
  // admin into an attendant, a role that `grantable` allows.
  if (!self) {
    requireStaff(call, owner, ADMIN, MANAGER);
    refuseAboveOwn(call, owner, member.authority);
  }
  // Renaming oneself sends no role.
  if (sent.has('authority') && sent.number('authority') !== member.authority) {
    // Nobody changes the own role, so the last admin always stays one.
    if (self) throw denied();
    accounts.changeRole(member, grantable(call, owner, sent));
  }
  // The name belongs to the user, not the membership, so it changes wherever that user works.
  accounts.users.get(member.userId).name = name;
}

function remove(call: Call, owner: Owner): void {
  const member = memberOf(call, owner, call.input.number('userId'));
  // Removing an admin takes another admin, so with this refusal one is left.
  if (member.userId === call.user.id) throw refused('USER.CANT_REMOVE_MESSAGE');
  refuseAboveOwn(call, owner, member.authority);
  call.world.use(Accounts).leave(member);
}

/** The same four calls for a store and for a place; a place's bodies wrap the user in `user`. */
function routes(path: string, kind: 'store' | 'place', field: string): Route[] {
  const owner = ({ input }: Call): Owner => (kind === 'store' ? { store: input.number(field) } : { place: input.number(field) });
  const sent = ({ input }: Call): Fields => (kind === 'store' ? input : input.record('user'));
  const managers = staffOf({ [kind]: field }, ADMIN, MANAGER);
  return [
    route(`GET ${path}`, managers, (call) => list(call, owner(call))),
    route(`POST ${path}`, managers, (call) => add(call, owner(call), sent(call))),
    route(`PUT ${path}`, staffOf({ [kind]: field }), (call) => change(call, owner(call), sent(call))),
    route(`DELETE ${path}/{userId}`, managers, (call) => remove(call, owner(call))),
  ];
}

export const staff: Domain = {
  routes: [
    ...routes('v2/protected/stores/{storeId}/users', 'store', 'storeId'),
    ...routes('v1/protected/places/{placeId}/users', 'place', 'placeId'),
  ],
};
