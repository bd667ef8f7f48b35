/*
 * Answers the console's calls about signing in, the signed-in user and passwords, and fills in the
 * demonstration users. The state lives in the world's `Accounts`; the routes here check the input,
 * change users there and shape the answers. Sign-in gives tokens, which `signedIn` then asks of
 * the protected routes. People without a session come by e-mailed links instead: a link leads to
 * its owner, the owner is changed, and the link is then used up.
 */
import { anyone, signedIn, type Access } from '../access.ts';
import { Answer, malformed, refused, unauthorized } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { Accounts, userStatus, type LinkKind } from '../world/accounts.ts';
import { seedUsers } from './demo-users.ts';
import type { Domain } from './domain.ts';
import { placeRecord, Places } from './places.ts';
import { storeRecord, Stores } from './stores.ts';

/** The console itself, by its credentials at the token endpoint. */
const client: Access = ({ world, headers }) => {
  // The whole header is compared, so for credentials `a:b` it has to be exactly `Basic YTpi`.
  const expected = `Basic ${Buffer.from(world.clientCredentials).toString('base64')}`;
  if (headers.authorization !== expected) throw unauthorized('Credenciais do aplicativo inválidas.');
};

/**
 * Gives tokens for either a password or a refresh token; a missing or other `grant_type` ends in
 * the default case.
 */
function token({ world, input }: Call): object {
  const accounts = world.use(Accounts);
  if (input.maybeText('client_type') !== 'partner') throw malformed('client_type deve ser "partner".');
  switch (input.maybeText('grant_type')) {
    case 'password': {
      const user = accounts.named(input.maybeText('username') ?? '');
      const password = input.maybeText('password');
      // An unknown name, a user who isn't active and a wrong password get one and the same answer.
      // The test for an empty password comes before the comparison, because a missing one would
      // equal a password that was not set.
      if (!user || user.status !== userStatus.ACTIVE || !password || user.password !== password) {
        throw malformed('E-mail ou senha inválidos.');
      }
      return accounts.signIn(user);
    }
    case 'refresh_token': {
      const tokens = accounts.refresh(input.maybeText('refresh_token'));
      if (!tokens) throw malformed('Sua sessão expirou. Entre novamente.');
      return tokens;
    }
    default:
      throw malformed('grant_type desconhecido.');
  }
}

function userInfo({ world, user }: Call): object {
  // One membership can add to both lists below, by its `storeId` and by its `placeId`.
  const mine = world.use(Accounts).memberships.filter((membership) => membership.userId === user.id);
  return {
    userId: user.id,
    email: user.username,
    userCompleteName: user.name,
    cpf: user.cpf,
    ddiPhone: user.ddiPhone,
    phone: user.phone,
    establishments: mine.flatMap(({ storeId, authority }) => {
      const store = world.use(Stores).stores.maybe(storeId);
      // A membership whose store isn't found adds nothing. `authority` comes last, so the
      // membership's role stands over a field of that name in the record.
      return store ? [{ ...storeRecord(world, store), authority }] : [];
    }),
    places: mine.flatMap(({ placeId, authority }) => {
      const place = world.use(Places).places.maybe(placeId);
      return place ? [{ ...placeRecord(world, place), authority }] : [];
    }),
  };
}

/** Saves the password that the owner of an e-mail link chose. */
function passwordByLink(...kinds: LinkKind[]): (call: Call) => void {
  // `kinds` limits which links are accepted, so that each route takes its own kind. The link is
  // used up last: if an earlier step throws, that call is not reached.
  return ({ world, input }) => {
    const accounts = world.use(Accounts);
    const link = input.text('emailToken');
    const user = accounts.linkOwner(link, ...kinds);
    accounts.setPassword(user, input.text('password'));
    // Sign-in takes active users only, so a draft user becomes active with the first password; any
    // other status stays as it is.
    if (user.status === userStatus.DRAFT) user.status = userStatus.ACTIVE;
    accounts.useLink(link);
  };
}

export const accounts: Domain = {
  routes: [
    route('POST v1/oauth/token', client, token),
    route('DELETE v1/oauth/token', client, ({ world, headers }) => {
      // Node gives header names in lower case. A header may be missing or a list, hence the
      // default and `String`.
      world.use(Accounts).revoke(String(headers['revokeaccesstoken'] ?? ''));
      return new Answer(204);
    }),
    route('GET v1/protected/stores/users/info', signedIn, userInfo),

    route('POST v1/public/users/forgotPassword', anyone, ({ world, input }) => {
      const user = world.use(Accounts).named(input.text('email'));
      // Unknown addresses get the same answer, so that nobody can learn who has an account.
      if (user?.status === userStatus.ACTIVE) world.use(Accounts).sendLink('reset', user, 'Redefina sua senha');
    }),
    route('GET v1/public/users/verifyUpdatePasswordLink', anyone, ({ world, input }) => {
      world.use(Accounts).linkOwner(input.text('emailToken'));
    }),
    route('POST v1/public/users/activeAccount', anyone, ({ world, input }) => {
      const user = world.use(Accounts).linkOwner(input.text('token'), 'activeAccount');
      user.status = userStatus.ACTIVE;
      world.use(Accounts).useLink(input.text('token'));
    }),
    route('POST v1/public/users/updatePassword', anyone, passwordByLink('reset')),
    route('POST v1/public/users/createPassword', anyone, passwordByLink('new')),
    route('POST v1/public/users/createPasswordNewUser', anyone, passwordByLink('newEstablishmentUser')),
    route('POST v1/protected/users/updatePassword', signedIn, ({ world, input, user, headers }) => {
      // The id in the form has to be the caller's own, so a session can't change someone else's
      // password.
      if (input.number('id') !== user.id) throw refused('ERRORS.ACCESS_DENIED');
      if (input.text('oldPassword') !== user.password) throw refused('A senha atual não confere.');
      // `signedIn` has already required the `Bearer ` prefix, so the slice leaves the bare token
      // of the current session. The change by link has no session and passes none.
      world.use(Accounts).setPassword(user, input.text('newPassword'), headers.authorization?.slice('Bearer '.length));
    }),

    /** `{ tokenSeconds }`: how long new access tokens live. */
    route('POST /__test/tokens', anyone, ({ world, input }) => {
      world.use(Accounts).tokenSeconds = input.number('tokenSeconds');
    }),
    route('POST v1/public/errortrace', anyone, () => undefined),
  ],

  events: {
    /** `id`: an e-mail address. `register`: a customer signs up in the customers' app and is sent a link to confirm it. */
    customer(world, id, event) {
      if (event !== 'register') throw malformed(`Evento desconhecido: ${event}`);
      // Sends the kind of link that `activeAccount` above accepts, which then makes the user
      // active.
      world.use(Accounts).invite('activeAccount', 'Cliente', id);
    },
  },

  seed(world) {
    seedUsers(world);
  },
};
