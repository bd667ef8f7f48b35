import type { World } from '../world/world.ts';
import type { Customer } from './customers.ts';
import { Params } from './params.ts';

interface WalletLine {
  storeId: number;
  /** Money in, or out when below 0. */
  amount: number;
  description: string;
  at: number;
}

const messagePrice = 0.12;

/** The money that stores paid in ahead for messages to their customers. */
export class Wallets {
  readonly lines: WalletLine[] = [];
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  balance(storeId: number): number {
    const cents = this.lines.reduce((sum, line) => sum + (line.storeId === storeId ? Math.round(line.amount * 100) : 0), 0);
    return cents / 100;
  }

  book(storeId: number, amount: number, description: string): void {
    this.lines.push({ storeId, amount, description, at: this.world.clock.now() });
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
    this.book(storeId, -messagePrice, `SMS para ${customer.name}`);
    return { comunicationResponse: { success: true } };
  }
}
