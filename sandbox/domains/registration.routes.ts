/*
 * Brings new stores and their administrators into the sandbox in three ways: a public sign-up, a
 * branch opened by a signed-in administrator, and a store added to a place. Sign-up takes two
 * requests, which share the codes in EmailCodes: one sends a code to the address, the other must
 * present it. Each way ends by registering the store and joining an account to it as ADMIN.
 */
import { anyone, staff } from '../access.ts';
import { created, malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { route } from '../http/router.ts';
import { Accounts, ADMIN, userStatus } from '../world/accounts.ts';
import { Outbox } from '../world/outbox.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { EmailCodes } from './registration.ts';
import { addressTexts, companyTexts, Stores } from './stores.ts';

function refuseKnownEmail(world: World, email: string): void {
  if (world.use(Accounts).named(email)) throw refused('ESTABLISHMENT_REGISTRATION.EMAIL_ALREADY_IN_USE');
}

function signUp({ world, input }: Call): void {
  const user = input.record('user');
  // Codes are stored under the lowercase address, so the lookup below needs the same form.
  const username = user.text('username').toLowerCase();
  const tradeName = input.record('store').text('tradeName');
  refuseKnownEmail(world, username);
  const { codes } = world.use(EmailCodes);
  // An address that was never sent a code has none stored, so it fails this comparison as well.
  if (codes.get(username) !== input.text('emailValidationCode').trim()) {
    throw refused('O código de verificação não confere.');
  }
  const accounts = world.use(Accounts);
  // Comes before the code is deleted, so somebody whose password is refused can try again with the
  // same code.
  accounts.checkPassword(user.text('password'));
  // A code works for one sign-up only.
  codes.delete(username);
  const owner = accounts.users.add({
    name: user.text('name'),
    username,
    password: user.text('password'),
    status: userStatus.ACTIVE,
    ddiPhone: user.maybeText('ddiContactMobilePhone') ?? '55',
    phone: user.maybeText('phone'),
    rolesVersion: 0,
  });
  const store = world.use(Stores).register({
    tradeName,
    howKnow: input.record('store').maybeText('howKnow'),
    contactName: owner.name,
    contactEmail: username,
    ddiContactMobilePhone: owner.ddiPhone,
    contactMobilePhone: owner.phone,
  });
  // The store must exist first, because the membership refers to its id.
  accounts.join(owner, { store: store.id }, ADMIN);
}

export const registration: Domain = {
  routes: [
    route('POST v1/public/storeregister/pre', anyone, ({ input }) => {
      // A lead for the platform's sales team, which the sandbox does not have.
      for (const field of ['tradeName', 'contactName', 'phone', 'email']) input.text(field);
    }),
    route('GET v1/public/users/validate', anyone, ({ world, input }) => {
      const email = input.text('email');
      // Asks only for one @ with something on both sides and no spaces, so "a@b" passes.
      if (!/^[^\s@]+@[^\s@]+$/.test(email)) throw malformed('Informe um e-mail válido.');
      refuseKnownEmail(world, email);
    }),
    route('POST v1/public/storeregister/sendEmailValidation', anyone, ({ world, input }) => {
      const email = input.text('email').toLowerCase();
      const code = String(world.random.whole(100_000, 999_999));
      // Asking again replaces the earlier code, so only the latest one sent is accepted.
      world.use(EmailCodes).codes.set(email, code);
      const text = `Olá, ${input.text('name')}! Seu código de verificação é ${code}.`;
      // The code travels as a field of its own besides standing in the text, so a reader of the
      // outbox need not parse the message.
      world.use(Outbox).send({ to: email, subject: 'Código de verificação', text, code });
    }),
    route('POST v1/public/storeregister', anyone, signUp),

    route('POST v1/protected/stores/branchs', staff({ store: 'storeReference' }, ADMIN), ({ world, input, user }) => {
      const store = world.use(Stores).register(input.pick(...companyTexts, ...addressTexts));
      // The branch goes to the person who asked for it; no new account is made.
      world.use(Accounts).join(user, { store: store.id }, ADMIN);
      return created('v1/protected/stores', store.id);
    }),

    route('POST v1/protected/places/addStoreToplace', staff({ place: 'placeId' }, ADMIN), ({ world, input }) => {
      const accounts = world.use(Accounts);
      // The owner will be a new account, so an address that already has one is refused.
      refuseKnownEmail(world, input.text('contactEmail'));
      const { stores } = world.use(Stores);
      // Searches all stores, not just those of this place. It runs before the invitation, so a
      // CNPJ already in use leaves no account behind.
      if (stores.find(({ cnpj }) => cnpj === input.text('cnpj'))) {
        throw refused('ESTABLISHMENT_REGISTRATION.CNPJ_ALREADY_IN_USE');
      }
      const owner = accounts.invite('new', input.text('contactName'), input.text('contactEmail'));
      const details = input.pick(...companyTexts, ...addressTexts);
      // The same placeId that the access check was made for ties the store to its place.
      const store = world.use(Stores).register({ ...details, placeId: input.number('placeId') });
      accounts.join(owner, { store: store.id }, ADMIN);
      return created('v1/protected/stores', store.id);
    }),
  ],
};
