/*
 * Works out what each store has earned online and books what leaves the account. Sales are not
 * stored here: `entries` derives them anew from the orders and joins them with the booked
 * movements, and `balance` sums those released by a given moment. `withdraw` checks against that
 * balance before it books, and `withdrawDue` calls it for each morning that has passed since the
 * settings were last handled. Keep `releasedAt` right on every entry, since balance and statements
 * both depend on it.
 */
import { refused } from '../http/answers.ts';
import { addDays, at, dayOf, weekday } from '../world/clock.ts';
import type { World } from '../world/world.ts';
import { BankAccounts } from './bank-accounts.ts';
import { cents, type Order } from './orders/order.ts';
import { Orders } from './orders/orders.ts';

/** Money in, or out when `amount` is below 0. */
export interface Entry {
  type: 'PAYABLE' | 'TRANSFER' | 'FEE_COLLECTION';
  movement: { type: string; status?: string; paymentMethod?: string };
  amount: number;
  /**
   * Given as a positive number and taken off `amount`: a withdrawal of -100 with a fee of 3.67
   * counts as -103.67.
   */
  fee: number;
  at: number;
  /** From then on it is part of the balance. */
  releasedAt: number;
}

export interface TransferSettings {
  autoWithdrawal: boolean;
  transferInterval?: string;
  /**
   * Day of the month for MONTHLY. For WEEKLY it is one less than the number that `weekday` gives.
   */
  transferDay?: number;
}

const dayMs = 86_400_000;
const withdrawFee = 3.67;
export const fixedFee = 0.99;
const cardFee = 0.0362;
const pixFee = 0.0099;

export const totalOf = (entries: Entry[]): number => cents(entries.reduce((sum, { amount, fee }) => sum + amount - fee, 0));

/** What customers paid a store online: Pix is there at once, cards after 30 days. */
function entriesOf({ purchase, part, total, paymentStatus }: Order): Entry[] {
  // Only orders that belong to a store's part and whose money came in leave a trace; a pending or
  // cancelled payment gives no entry.
  if (!part || !['PAID', 'REVERSED'].includes(paymentStatus)) return [];
  const paid = { type: 'PAYABLE', amount: total, at: purchase.orderedAt } as const;
  if (part.paymentMethod === 'APP_CREDIT_CARD' && paymentStatus === 'PAID') {
    // A sale of 100 costs 3.62 plus 0.99, so 4.61.
    const fee = cents(total * cardFee + fixedFee);
    return [{ ...paid, fee, releasedAt: paid.at + 30 * dayMs, movement: { type: 'CREDIT', paymentMethod: 'CREDIT_CARD' } }];
  }
  // Also catches a card payment that was reversed, which therefore leaves neither a sale nor a
  // refund.
  if (part.paymentMethod !== 'APP_PIX') return [];
  const entry: Entry = {
    ...paid,
    fee: cents(total * pixFee),
    releasedAt: paid.at,
    movement: { type: 'CREDIT', paymentMethod: 'PIX' },
  };
  // Without an end time the refund falls on the moment of the order.
  const backAt = part.endedAt ?? paid.at;
  const back: Entry = { ...entry, amount: -total, fee: 0, at: backAt, releasedAt: backAt, movement: { type: 'REFUND' } };
  // The fee is not given back: a reversed Pix sale of 100 adds 99.01, then takes 100, and leaves
  // -0.99.
  return paymentStatus === 'PAID' ? [entry] : [entry, back];
}

/** The money that stores got online, until it goes to their banks. */
export class PaymentAccounts {
  private readonly booked = new Map<number, Entry[]>();
  /**
   * `doneUntil` is the last day whose morning was handled; it is internal and `settingsOf` strips
   * it.
   */
  private readonly settings = new Map<number, TransferSettings & { doneUntil: string }>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  /** Newest first. */
  entries(storeId: number): Entry[] {
    // Because sales are derived at each call, a change in an order's payment status shows up at
    // once, even in balances asked for past moments.
    const sold = this.world.use(Orders).of({ store: storeId }).flatMap(entriesOf);
    return [...sold, ...(this.booked.get(storeId) ?? [])].toSorted((a, b) => b.releasedAt - a.releasedAt);
  }

  balance(storeId: number, now = this.world.clock.now()): number {
    return totalOf(this.entries(storeId).filter(({ releasedAt }) => releasedAt <= now));
  }

  /**
   * Booked entries count from their own time on, with no waiting period.
   */
  book(storeId: number, entry: Omit<Entry, 'releasedAt'>): void {
    this.booked.set(storeId, [...(this.booked.get(storeId) ?? []), { ...entry, releasedAt: entry.at }]);
  }

  withdraw(storeId: number, value: number, now = this.world.clock.now()): void {
    if (this.world.use(BankAccounts).statusOf({ store: storeId }) !== 'ACTIVE') {
      throw refused('A Conta de Pagamento ainda não pode movimentar o saldo.');
    }
    // The fee comes on top of the value: withdrawing 100 needs a balance of at least 103.67.
    if (value < 1 || cents(value + withdrawFee) > this.balance(storeId, now)) throw refused('Saldo insuficiente para o saque.');
    this.book(storeId, { type: 'TRANSFER', movement: { type: 'TED' }, amount: -value, fee: withdrawFee, at: now });
  }

  settingsOf(storeId: number): TransferSettings {
    const { doneUntil: _, ...settings } = this.settings.get(storeId) ?? { autoWithdrawal: false, doneUntil: '' };
    return settings;
  }

  configure(storeId: number, settings: TransferSettings): void {
    // Marks today as handled, so the first automatic withdrawal can come at 06:00 tomorrow at the
    // earliest, and past days are not made up for.
    this.settings.set(storeId, { ...settings, doneUntil: this.world.clock.today() });
  }

  /** The whole balance, on the mornings that the settings name. */
  withdrawDue(): void {
    const morningAfter = (day: string): number => at(addDays(day, 1), '06:00');
    for (const [storeId, settings] of this.settings) {
      // Catches up day by day when the clock has jumped, so three missed mornings are judged one
      // after another, each with its own balance.
      while (morningAfter(settings.doneUntil) <= this.world.clock.now()) {
        const morning = morningAfter(settings.doneUntil);
        // Must move on even when nothing is withdrawn, or the loop would never end.
        settings.doneUntil = dayOf(morning);
        // Leaves room for the fee: a balance of 250 gives 246.33, and the account ends at 0.
        const value = cents(this.balance(storeId, morning) - withdrawFee);
        const isActive = this.world.use(BankAccounts).statusOf({ store: storeId }) === 'ACTIVE';
        // Tests beforehand what `withdraw` would refuse, because an exception here would keep the
        // remaining stores from their turn.
        if (isActive && value >= 1 && isDue(settings, settings.doneUntil)) this.withdraw(storeId, value, morning);
      }
    }
  }
}

function isDue({ autoWithdrawal, transferInterval, transferDay = 0 }: TransferSettings, day: string): boolean {
  if (!autoWithdrawal) return false;
  if (transferInterval === 'WEEKLY') return weekday(day) === transferDay + 1;
  // the last day of a month that is too short
  const isLast = addDays(day, 1).endsWith('-01');
  const date = Number(day.slice(8));
  // With `transferDay` 31 in a month of 30 days, day 30 is the last and below 31, so the
  // withdrawal happens then.
  return transferInterval === 'DAILY' || date === transferDay || (isLast && date < transferDay);
}

/**
 * Both end days are included. Comparing as text works because the days are written year first with
 * fixed widths.
 */
export const isWithin = (ms: number, { startDate, endDate }: { startDate: string; endDate: string }): boolean =>
  dayOf(ms) >= startDate && dayOf(ms) <= endDate;
