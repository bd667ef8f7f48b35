import { refused } from '../http/answers.ts';
import { addDays, dayOf } from '../world/clock.ts';
import { Table } from '../world/table.ts';
import type { World } from '../world/world.ts';
import { Cards } from './cards.ts';
import type { Customer } from './customers.ts';
import { Params } from './params.ts';
import { Stores } from './stores.ts';

export const depositTypes = ['PIX', 'BANK_SLIP', 'CREDIT_CARD'] as const;
export type DepositType = (typeof depositTypes)[number];

interface WalletLine {
  storeId: number;
  /** Money in, or out when below 0. */
  amount: number;
  category: 'SMS' | 'VOUCHER_TAVIMOR' | DepositType;
  at: number;
}

/** What the statement tells of one movement, or of a day's messages. */
interface StatementLine {
  date: string;
  value: number;
  category: WalletLine['category'];
  transactions: number;
}

/** When the platform charges the store's card by itself. */
export interface RechargeSettings {
  autoRecharge: boolean;
  rechargeValue?: number;
  minValueAutoRecharge?: number;
}

export interface Deposit {
  id: number;
  /** Names it in the address of its invoice. */
  key: string;
  storeId: number;
  total: number;
  type: DepositType;
  status: 'PENDING' | 'PAID' | 'UNAUTHORIZED' | 'IN_ANALYSIS';
  /** The card network's reason for a refusal. */
  errorMessageCode?: string;
  dueDate: string;
}

export const messagePrice = 0.12;
const smallestDeposit = 10;
/** Amounts with which a card charge fails, so that a refusal can be seen. */
const cardOutcomes: Record<number, Pick<Deposit, 'status' | 'errorMessageCode'>> = {
  51: { status: 'UNAUTHORIZED', errorMessageCode: '51' },
  99: { status: 'IN_ANALYSIS', errorMessageCode: '999' },
};

/** The money that stores paid in ahead for messages to their customers. */
export class Wallets {
  readonly lines: WalletLine[] = [];
  readonly deposits = new Table<Deposit>(1901);
  private readonly settings = new Map<number, RechargeSettings>();
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  balance(storeId: number): number {
    const cents = this.lines.reduce((sum, line) => sum + (line.storeId === storeId ? Math.round(line.amount * 100) : 0), 0);
    return cents / 100;
  }

  settingsOf(storeId: number): RechargeSettings {
    return this.settings.get(storeId) ?? { autoRecharge: false };
  }

  configure(storeId: number, settings: Partial<RechargeSettings>): void {
    this.settings.set(storeId, { ...this.settingsOf(storeId), ...settings });
  }

  book(storeId: number, amount: number, category: WalletLine['category'], at = this.world.clock.now()): void {
    this.lines.push({ storeId, amount, category, at });
  }

  /** Newest first; a day's messages are one line. */
  statement(storeId: number, startDate: string, endDate: string): StatementLine[] {
    const found: StatementLine[] = [];
    for (const { amount, category, at } of this.lines.filter((line) => line.storeId === storeId)) {
      const date = dayOf(at);
      if (date < startDate || date > endDate) continue;
      const sameDay = category === 'SMS' && found.find((line) => line.category === 'SMS' && line.date === date);
      if (sameDay) {
        sameDay.transactions++;
        sameDay.value = Math.round((sameDay.value + amount) * 100) / 100;
      } else {
        found.push({ date, value: amount, category, transactions: 1 });
      }
    }
    return found.toSorted((a, b) => b.date.localeCompare(a.date));
  }

  deposit(storeId: number, total: number, type: DepositType): Deposit {
    if (total < smallestDeposit) throw refused('O valor mínimo para recarga é de R$ 10,00.');
    const byCard = type === 'CREDIT_CARD';
    if (byCard && !this.hasCard(storeId)) throw refused('A loja não tem cartão cadastrado.');
    const deposit = this.deposits.add({
      key: this.world.random.uuid(),
      storeId,
      total,
      type,
      status: 'PENDING',
      dueDate: addDays(this.world.clock.today(), 3),
      ...(byCard && cardOutcomes[total]),
    });
    if (byCard && deposit.status === 'PENDING') this.pay(deposit);
    return deposit;
  }

  /** A second payment of the same invoice changes nothing. */
  pay(deposit: Deposit): void {
    if (deposit.status === 'PAID') return;
    deposit.status = 'PAID';
    this.book(deposit.storeId, deposit.total, deposit.type);
  }

  lastDeposit(storeId: number): Deposit | undefined {
    return this.deposits.filter((deposit) => deposit.storeId === storeId).at(-1);
  }

  private hasCard(storeId: number): boolean {
    return this.world.use(Cards).of(this.world.use(Stores).stores.get(storeId).paymentCustomerId).length > 0;
  }

  /**
   * Sends a customer a text message where the store has them switched on. What it yields goes into the answer: the
   * action itself succeeds even when the balance doesn't cover the message.
   */
  notify(storeId: number, customer: Customer): object {
    if (this.world.use(Params).value({ store: storeId }, 'SMS_NOTIFICATION') !== 'true' || !customer.phone) return {};
    if (this.balance(storeId) < messagePrice) {
      return { comunicationResponse: { success: false, code: 'WALLET_INSUFFICIENT_BALANCE' } };
    }
    this.book(storeId, -messagePrice, 'SMS');
    this.rechargeByItself(storeId);
    return { comunicationResponse: { success: true } };
  }

  private rechargeByItself(storeId: number): void {
    const { autoRecharge, rechargeValue = 0, minValueAutoRecharge = 0 } = this.settingsOf(storeId);
    if (autoRecharge && this.balance(storeId) <= minValueAutoRecharge && this.hasCard(storeId)) {
      this.deposit(storeId, rechargeValue, 'CREDIT_CARD');
    }
  }
}
