import { Injectable } from '@angular/core';
import { Environment, isProduction } from '../settings';
import { loadScript } from './load-script';

const ANSWER_WITHIN = 30_000;

/** What is typed into a card form. It goes to the payment gateway alone: never into a request, trace or store of ours. */
export interface TypedCard {
  number: string;
  /** Two digits. */
  month: string;
  year: string;
  firstName: string;
  lastName: string;
  verificationCode: string;
}

/** By the names of the refused fields. */
export type CardErrors = Readonly<Record<string, unknown>>;

interface GatewayCardObject {
  valid(): boolean;
  errors(): CardErrors;
}

/** The gateway's script, as far as it is used. */
export interface CardGateway {
  setAccountID(id: string): void;
  setTestMode(on: boolean): void;
  utils: {
    getBrandByCreditCardNumber(digits: string): string | false | undefined;
    validateCreditCardNumber(digits: string): boolean;
    validateExpirationString(expiry: string): boolean;
  };
  CreditCard: new (
    number: string,
    month: string,
    year: string,
    firstName: string,
    lastName: string,
    verificationCode: string,
  ) => GatewayCardObject;
  createPaymentToken(card: GatewayCardObject, done: (answer: { id?: string; errors?: CardErrors }) => void): void;
}

/** The gateway takes the card's data for wrong. */
export class CardRefusal extends Error {
  constructor(readonly errors: CardErrors) {
    super('The card tokenizer refused the data.');
  }
}

/** Checks typed cards and turns them into tokens, with which the platform can charge them. */
export class Tokenizer {
  constructor(private readonly gateway: CardGateway) {}

  findBrand(digits: string): string | undefined {
    return this.gateway.utils.getBrandByCreditCardNumber(digits) || undefined;
  }

  isNumber(digits: string): boolean {
    return this.gateway.utils.validateCreditCardNumber(digits);
  }

  /** @param expiry "MM/AA" */
  isExpiry(expiry: string): boolean {
    return this.gateway.utils.validateExpirationString(expiry);
  }

  /** Yields the token's id; fails with a `CardRefusal` where the data are wrong. */
  async createToken({ number, month, year, firstName, lastName, verificationCode }: TypedCard): Promise<string> {
    const { gateway } = this;
    const card = new gateway.CreditCard(number, month, year, firstName, lastName, verificationCode);
    if (!card.valid()) {
      throw new CardRefusal(card.errors());
    }
    const { id, errors } = await new Promise<{ id?: string; errors?: CardErrors }>((resolve, reject) => {
      setTimeout(() => reject(new Error('The card tokenizer does not answer.')), ANSWER_WITHIN);
      gateway.createPaymentToken(card, resolve);
    });
    if (errors || !id) {
      throw new CardRefusal(errors ?? {});
    }
    return id;
  }
}

/** The payment gateway's card tokenizer; a build without one, such as the local platform's, has a stand-in. */
@Injectable({ providedIn: 'root' })
export class CardTokenizer {
  private tokenizer?: Promise<Tokenizer>;

  /** Fails without a connection; the next call tries again. */
  load(): Promise<Tokenizer> {
    this.tokenizer ??= this.start().catch((error: unknown) => {
      this.tokenizer = undefined;
      throw error;
    });
    return this.tokenizer;
  }

  private async start(): Promise<Tokenizer> {
    const gateway = await this.loadGateway();
    gateway.setAccountID(Environment.paymentGateway.account);
    gateway.setTestMode(!isProduction());
    return new Tokenizer(gateway);
  }

  private async loadGateway(): Promise<CardGateway> {
    const { script } = Environment.paymentGateway;
    if (!script && !isProduction()) {
      return (await import('./local-card-gateway')).localCardGateway;
    }
    await loadScript(script);
    const { Iugu } = window as { Iugu?: CardGateway };
    if (!Iugu) {
      throw new Error('The card tokenizer is missing.');
    }
    return Iugu;
  }
}
