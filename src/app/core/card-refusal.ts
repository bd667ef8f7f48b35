import type { Texts } from './text/texts';

/** The key of the text that tells why a card was refused, by the card network's code; nothing for a code without one. */
export function findCardRefusal(texts: Texts, code: string | undefined): string | undefined {
  const key = `PAYMENT.LR_ERRORS.${code}`;
  return texts.has(key) ? key : undefined;
}
