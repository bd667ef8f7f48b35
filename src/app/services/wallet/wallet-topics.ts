import type { CreditCard } from './credit-card';

declare module '../../core/event-bus' {
  interface Topics {
    /** A card was saved or deleted in a dialog above the wallet; with the store's cards, where they could be read. */
    'wallet:addedCard': readonly CreditCard[] | undefined;
  }
}
