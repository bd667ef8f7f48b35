/*
 * Answers the calls about a store's prepaid message money: balance, recharge settings, deposits,
 * statement, and the invoice pages on which a deposit is paid. Wallets holds the state; the
 * handlers read the input, call it and shape the result. A deposit is made first, then found again
 * by its key on the invoice page or as the store's last one, and paying it books the money.
 */
import { toDataURL } from 'qrcode';
import { anyone, staff } from '../access.ts';
import { Answer, malformed, Refusal, refused } from '../http/answers.ts';
import type { Call } from '../http/call.ts';
import { pageOf } from '../http/paging.ts';
import { route } from '../http/router.ts';
import { ADMIN, ATTENDANT, MANAGER } from '../world/accounts.ts';
import type { World } from '../world/world.ts';
import type { Domain } from './domain.ts';
import { drawBarcode, invoicePage } from './invoice-page.ts';
import { type Deposit, depositTypes, messagePrice, Wallets } from './wallets.ts';

/** A wallet's id tells its store. */
const firstWallet = 7000;

/**
 * Only PIX and bank slip deposits get a code to pay with; a card deposit has just the link. The
 * slip number has 44 digits: 0019, the total in cents over 14 and the id over 26, so a total of 50
 * gives 00000000005000 in the middle. Rounding keeps a float's fraction out of the cents.
 */
async function toInvoice({ origin }: World, deposit: Deposit): Promise<object> {
  const { key, type, status, errorMessageCode, total, dueDate } = deposit;
  const payload = `00020126580014br.gov.bcb.pix0136${key}5204000053039865802BR5907TAVIMOR6009SAO PAULO`;
  const slipNumber = `0019${String(Math.round(total * 100)).padStart(14, '0')}${String(deposit.id).padStart(26, '0')}`;
  return {
    payment: { status, errorMessageCode, total, dueDate },
    providerInvoice: {
      providerInvoiceLink: `${origin}/faturas/${key}`,
      ...(type === 'PIX' && { pix: { qrCodeImage: await toDataURL(payload, { width: 400 }), qrCodeText: payload } }),
      ...(type === 'BANK_SLIP' && { bankSlip: { barcodeImage: drawBarcode(slipNumber) } }),
    },
  };
}

function invoiceOf({ world, input }: Call): Deposit {
  const deposit = world.use(Wallets).deposits.find(({ key }) => key === input.text('key'));
  if (!deposit) throw new Refusal(404, 'Fatura não encontrada.');
  return deposit;
}
const showInvoice = (deposit: Deposit) => new Answer(200, invoicePage(deposit), { 'Content-Type': 'text/html; charset=utf-8' });

/** Four weeks of messages, paid ahead in three ways; R$ 37,40 are left. */
function seedMonth(world: World, storeId: number): void {
  // Booked as bare lines without deposits, so the store still has no last invoice afterwards.
  const wallets = world.use(Wallets);
  const daysAgo = (days: number): number => world.clock.now() - days * 86_400_000;
  wallets.book(storeId, 10, 'VOUCHER_TAVIMOR', daysAgo(29));
  wallets.book(storeId, 30, 'PIX', daysAgo(28));
  wallets.book(storeId, 20, 'BANK_SLIP', daysAgo(15));
  wallets.book(storeId, 20, 'CREDIT_CARD', daysAgo(5));
  for (let day = 28; day > 0; day--) {
    // Days vary from 8 to 16 messages, with a peak of 27 two days ago. That makes 355 messages, or
    // 42.60 at 0.12 each, out of the 80.00 paid in.
    const messages = day === 2 ? 27 : 8 + ((day * 5) % 9);
    for (let sent = 0; sent < messages; sent++) wallets.book(storeId, -messagePrice, 'SMS', daysAgo(day));
  }
}

export const wallets: Domain = {
  routes: [
    route('GET v1/protected/wallet', staff({ store: 'entityId' }), ({ world, input }) => {
      const storeId = input.number('entityId');
      const wallets = world.use(Wallets);
      // Store 101 has wallet 7101; the PUT below subtracts the same offset to get back to the
      // store.
      return { id: firstWallet + storeId, balance: wallets.balance(storeId), ...wallets.settingsOf(storeId) };
    }),
    route(
      'PUT v1/protected/wallet',
      staff({ store: ({ input }) => input.number('id') - firstWallet }, ADMIN, MANAGER, ATTENDANT),
      ({ world, input }) => {
        const rechargeValue = input.maybeNumber('rechargeValue');
        const minValueAutoRecharge = input.maybeNumber('minValueAutoRecharge');
        // The value must come with the same call, as one saved earlier is not looked at. A smaller
        // one would make the automatic deposit throw in the middle of notify, after the message is
        // booked.
        if (input.flag('autoRecharge') && (rechargeValue ?? 0) < 10) throw refused('O valor mínimo para recarga é de R$ 10,00.');
        // Values that were not sent are left out, so the saved ones survive the merge; a missing
        // autoRecharge, however, counts as false and switches it off.
        world.use(Wallets).configure(input.number('id') - firstWallet, {
          autoRecharge: input.flag('autoRecharge'),
          ...(rechargeValue !== undefined && { rechargeValue }),
          ...(minValueAutoRecharge !== undefined && { minValueAutoRecharge }),
        });
      },
    ),
    route(
      'POST v1/protected/wallet/{storeId}/deposit',
      staff({ store: 'storeId' }, ADMIN, MANAGER, ATTENDANT),
      ({ world, input }) => {
        const type = depositTypes.find((known) => known === input.text('paymentType'));
        if (!type) throw malformed('Campo inválido: paymentType');
        // A card deposit is settled at once: 51 comes back UNAUTHORIZED, 99 IN_ANALYSIS, other
        // totals from 10 up PAID. The other types stay PENDING until paid.
        return toInvoice(world, world.use(Wallets).deposit(input.number('storeId'), input.number('value'), type));
      },
    ),
    route('GET v1/protected/wallet/lastinvoice', staff({ store: 'entityId' }), ({ world, input }) => {
      const deposit = world.use(Wallets).lastDeposit(input.number('entityId'));
      // A store without deposits gets status 200 with an empty body.
      return deposit && toInvoice(world, deposit);
    }),
    route(
      'GET v1/protected/wallet/stores/{storeId}/statement',
      staff({ store: 'storeId' }, ADMIN, MANAGER, ATTENDANT),
      ({ world, input }) => {
        // Both days are included and compared as text, so they must have the form that dayOf
        // gives. The total counts the lines before paging.
        const lines = world.use(Wallets).statement(input.number('storeId'), input.text('startDate'), input.text('endDate'));
        return { totalRecords: lines.length, statements: pageOf(input, lines) };
      },
    ),

    // the payment gateway's own pages
    route('GET /faturas/{key}', anyone, (call) => showInvoice(invoiceOf(call))),
    route('POST /faturas/{key}', anyone, (call) => {
      const deposit = invoiceOf(call);
      // Changes the deposit in place, so the page below already shows it paid; sending the form
      // again books nothing more.
      call.world.use(Wallets).pay(deposit);
      return showInvoice(deposit);
    }),
  ],
  storeFields: (world, store) => ({ wallet: { balance: world.use(Wallets).balance(store.id) } }),

  events: {
    /** `id`: a store's, whose last deposit is paid. */
    deposit(world, id, event) {
      // An id that is no number becomes NaN, matches no store and ends in the refusal below.
      const deposit = world.use(Wallets).lastDeposit(Number(id));
      if (!deposit || event !== 'pay') throw refused('Recarga ou evento desconhecido.');
      world.use(Wallets).pay(deposit);
    },
  },

  seed(world) {
    if (world.scenario !== 'empty') seedMonth(world, 101);
    // Enough for two messages: 0.30 falls to 0.18, then 0.06, which no longer covers a third.
    world.use(Wallets).book(105, 0.3, 'PIX');
  },
};
