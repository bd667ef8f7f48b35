/*
 * Serves a store's payment account: balance, statements, withdrawal settings, withdrawals and the
 * identity check. Handlers take the store from `storeOf` and leave the money rules to
 * PaymentAccounts, whose entries are reshaped here into two kinds of statement line. The identity
 * check runs in two steps: `kycLink` gives out a URL with its QR code, and opening that URL calls
 * `identify`. On each tick the due automatic withdrawals are made, and seeding books movements
 * that depend on the scenario.
 */
import { toBuffer } from 'qrcode';
import { anyone, staff } from '../access.ts';
import { Answer, malformed, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { pageOf } from '../http/paging.ts';
import { route } from '../http/router.ts';
import { ADMIN, MANAGER } from '../world/accounts.ts';
import { addDays, at, iso } from '../world/clock.ts';
import type { World } from '../world/world.ts';
import { BankAccounts } from './bank-accounts.ts';
import type { Domain } from './domain.ts';
import { cents } from './orders/order.ts';
import { fixedFee, isWithin, PaymentAccounts, totalOf, type Entry } from './payment-accounts.ts';
import { Stores } from './stores.ts';

const minute = 60_000;
/**
 * Treats `entityId` as the id of a store, which holds because `storeOf` refuses any other
 * `entity`.
 */
const managers = staff({ store: 'entityId' }, ADMIN, MANAGER);

const storeOf = ({ input }: Call): number => {
  if (input.text('entity') !== 'STORE') throw malformed('Campo inválido: entity');
  return input.number('entityId');
};

/**
 * Dated by `releasedAt`, the moment the money counted, so a card payment appears 30 days after its
 * order.
 */
const processed = ({ type, movement, amount, fee, releasedAt }: Entry): object => ({
  type,
  amount,
  fee,
  createdAt: iso(releasedAt),
  movementObject: movement,
});

/** Without the fixed fee, which the console puts back. */
const payable = ({ amount, fee, at, releasedAt }: Entry): object => ({
  type: 'PAYABLE',
  paymentType: 'credit_card',
  amount: cents(amount - fixedFee),
  fee: cents(fee - fixedFee),
  createdAt: iso(at),
  paymentDate: iso(releasedAt),
});

/**
 * One routine for both lists: `released` picks the entries, their order and the shape of a line.
 */
function statements(call: Call, released: boolean): object {
  const { world, input } = call;
  const now = world.clock.now();
  const period = { startDate: input.text('startDate'), endDate: input.text('endDate') };
  // The comparison with `now` is worked out first and then matched with `released`, so true keeps
  // what is already in the balance and false what is still to come. The period applies to the
  // release day, not the order day.
  const found = world
    .use(PaymentAccounts)
    .entries(storeOf(call))
    .filter(({ releasedAt }) => releasedAt <= now === released && isWithin(releasedAt, period));
  // what comes next stands first
  if (!released) found.reverse();
  // The page is cut after filtering and ordering, so only its own lines are reshaped.
  return { data: pageOf(input, found).map(released ? processed : payable) };
}

async function kycLink({ world, input }: Call): Promise<object> {
  // An unknown store has to fail here, before any picture is drawn, as the link is built from its
  // `storeUuid`.
  const url = `${world.origin}/identity/${world.use(Stores).stores.get(input.number('storeId')).storeUuid}`;
  const picture = await toBuffer(url, { width: 400, margin: 1 });
  return { url, expiresAt: iso(world.clock.now() + 15 * minute), base64QrCode: picture.toString('base64') };
}

/** The payment provider's own page: whoever opens it has shown face and papers. */
function identify({ world, input }: Call): Answer {
  // The uuid in the path is all that names the store, since this page is open to anyone without
  // signing in.
  const store = world.use(Stores).stores.find(({ storeUuid }) => storeUuid === input.text('storeUuid'));
  if (!store) throw refused('Link inválido.');
  world.use(BankAccounts).identify({ store: store.id });
  const text = 'Recebemos seus documentos e sua prova de vida. A análise leva cerca de um minuto.';
  const page = `<!doctype html><html lang="pt-BR"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>Validação de Identidade</title><body style="font:1.25rem/1.5 sans-serif;max-width:30em;margin:4em auto;padding:1em"><h1>Validação de Identidade</h1><p>${text}</p>`;
  return new Answer(200, page, { 'Content-Type': 'text/html; charset=utf-8' });
}

/** Withdrawals, one that the bank sent back, a dispute and what the gateway charged. */
function seedMovements(world: World, storeId: number): void {
  const accounts = world.use(PaymentAccounts);
  // Counts back from the world's today, so the movements stay recent whatever day the world starts
  // on.
  const on = (daysAgo: number, time: string): number => at(addDays(world.clock.today(), -daysAgo), time);
  const transfer = { type: 'TRANSFER', fee: 0 } as const;
  // The older withdrawal comes first, so that the second one finds a balance already lowered by
  // it.
  for (const daysAgo of [26, 12]) {
    const now = on(daysAgo, '09:20');
    // Takes 80% of the balance of that day in whole units: 512.30 gives 409.84, so 409. The floor
    // of 1 meets the least value that `withdraw` accepts, which still refuses if the balance
    // cannot cover the fee as well.
    accounts.withdraw(storeId, Math.max(1, Math.floor(accounts.balance(storeId, now) * 0.8)), now);
  }
  // Booked directly, because `withdraw` would add its fee and its checks. With the line after it,
  // -150 and 150 cancel out and the balance is as before.
  accounts.book(storeId, { ...transfer, movement: { type: 'TED', status: 'FAILED' }, amount: -150, at: on(5, '10:02') });
  accounts.book(storeId, { ...transfer, movement: { type: 'TED', status: 'FAILED' }, amount: 150, at: on(4, '08:00') });
  accounts.book(storeId, { ...transfer, movement: { type: 'INTER_RECIPIENT' }, amount: 42.5, at: on(3, '14:10') });
  accounts.book(storeId, { type: 'PAYABLE', movement: { type: 'CHARGEBACK' }, amount: -38.9, fee: 0, at: on(2, '11:45') });
  // The amount is 0 and only the fee counts, so this line lowers the balance by 1.20.
  accounts.book(storeId, { type: 'FEE_COLLECTION', movement: { type: 'FEE' }, amount: 0, fee: 1.2, at: on(1, '03:00') });
}

/** As many lines as fill two pages of the period that the console shows first. */
function seedFullPages(world: World, storeId: number): void {
  const accounts = world.use(PaymentAccounts);
  const period = { startDate: addDays(world.clock.today(), -8), endDate: world.clock.today() };
  const now = world.clock.now();
  // Counts with the same conditions as the statement of released entries, so sales already in the
  // period take up their share of the lines.
  const shown = accounts.entries(storeId).filter(({ releasedAt }) => releasedAt <= now && isWithin(releasedAt, period));
  // With 13 lines present it adds 7, with amounts from 23 to 29, so each added line can be told
  // apart. With 20 or more it adds nothing.
  for (let count = shown.length; count < 20; count++) {
    accounts.book(storeId, { type: 'TRANSFER', movement: { type: 'INTER_RECIPIENT' }, amount: 10 + count, fee: 0, at: now });
  }
}

export const paymentAccounts: Domain = {
  routes: [
    route('GET v1/protected/payment-accounts/balance', managers, (call) => {
      const [accounts, storeId, now] = [call.world.use(PaymentAccounts), storeOf(call), call.world.clock.now()];
      // Net of fees, like the balance; card payments make up this sum until their 30 days are
      // over.
      const waiting = accounts.entries(storeId).filter(({ releasedAt }) => releasedAt > now);
      return { balance: accounts.balance(storeId), waitingFundsAmount: totalOf(waiting) };
    }),
    route('GET v1/protected/payment-accounts/statements', managers, (call) => statements(call, true)),
    route('GET v1/protected/payment-accounts/statements/paybles', managers, (call) => statements(call, false)),
    route('GET v1/protected/payment-accounts/transfer-settings', managers, (call) => ({
      entity: 'STORE',
      entityId: storeOf(call),
      ...call.world.use(PaymentAccounts).settingsOf(storeOf(call)),
    })),
    route('PUT v1/protected/payment-accounts/transfer-settings', managers, (call) => {
      const { input } = call;
      const settings = {
        autoWithdrawal: input.flag('autoWithdrawal'),
        transferInterval: input.maybeText('transferInterval'),
        transferDay: input.maybeNumber('transferDay'),
      };
      const { autoWithdrawal, transferInterval, transferDay } = settings;
      // WEEKLY and MONTHLY need a day other than 0, as 0 counts as not given; DAILY needs none.
      const isKnown = transferInterval === 'DAILY' || (['WEEKLY', 'MONTHLY'].includes(transferInterval ?? '') && transferDay);
      // The interval matters only when automatic withdrawal is on, so switching it off works
      // without one.
      if (autoWithdrawal && !isKnown) throw malformed('Campo inválido: transferInterval');
      call.world.use(PaymentAccounts).configure(storeOf(call), settings);
    }),
    route('POST v1/protected/payment-accounts/withdrawals', staff({ store: 'entityId' }, ADMIN), (call) =>
      call.world.use(PaymentAccounts).withdraw(storeOf(call), call.input.number('value')),
    ),
    route('GET v1/protected/stores/{storeId}/kyc-qrcode', staff({ store: 'storeId' }, ADMIN), kycLink),
    route('GET /identity/{storeUuid}', anyone, identify),
  ],
  // Safe to call at any pace: days already handled are remembered in the settings.
  tick: (world) => world.use(PaymentAccounts).withdrawDue(),
  seed(world) {
    if (world.scenario === 'exactPages') seedFullPages(world, 101);
    else if (world.scenario !== 'empty') seedMovements(world, 101);
  },
};
