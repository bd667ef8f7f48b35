import { refused } from '../http/answers.ts';
import type { World } from '../world/world.ts';

interface Card {
  id: string;
  customerId: string;
  isDefault: boolean;
  /** What the payment gateway tells of a card; its number stays there. */
  details: { brand: string; display_number: string; holder_name: string; month: number; year: number };
}

/** The cards that stores keep at the payment gateway. */
export class Cards {
  private cards: Card[] = [];
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  of(customerId: string | undefined): Card[] {
    return this.cards.filter((card) => card.customerId === customerId);
  }

  add(customerId: string, details: Card['details']): Card {
    for (const other of this.of(customerId)) other.isDefault = false;
    const card = { id: this.world.random.uuid(), customerId, isDefault: true, details };
    this.cards.push(card);
    return card;
  }

  remove(customerId: string, id: string): void {
    const card = this.of(customerId).find((known) => known.id === id);
    if (!card) throw refused('Cartão não encontrado.');
    this.cards = this.cards.filter((other) => other !== card);
    const last = this.of(customerId).at(-1);
    if (card.isDefault && last) last.isDefault = true;
  }
}

/** A token of the console's own stand-in for the gateway's tokenizer: all but the number, in letters. */
export function readToken(token: string): Card['details'] {
  try {
    const [kind, text = ''] = token.split('.');
    const { brand, lastDigits, holder, month, year } = JSON.parse(Buffer.from(text, 'base64url').toString()) as Record<
      string,
      unknown
    >;
    if (kind !== 'sandbox' || !/^\d{4}$/.test(String(lastDigits))) throw new Error('Not of ours');
    return {
      brand: String(brand),
      display_number: `XXXX-XXXX-XXXX-${String(lastDigits)}`,
      holder_name: String(holder),
      month: Number(month),
      year: Number(year),
    };
  } catch {
    throw refused('Token de cartão inválido.');
  }
}
