/*
 * Turns a stored card into the text of a form, holds the rules for that text, and turns it into
 * what the tokenizer takes. The rules read the tokenizer through a signal, so they are judged
 * again once it has loaded; until then they check little more than that something was typed.
 */
import { Signal } from '@angular/core';
import { required, schema, Schema, validate } from '@angular/forms/signals';
import type { Tokenizer, TypedCard } from '../../../core/platform/card-tokenizer';
import type { CreditCard } from '../../../services/wallet/credit-card';

export interface CreditCardForm {
  cardNumber: string;
  /** "MM/AA" */
  expirationDate: string;
  cvv: string;
  holderName: string;
}

/** The card that is replaced leaves its holder and expiry; number and code are known to nobody. */
export function toForm({ holderName = '', month = '', year = '' }: Partial<CreditCard> = {}): CreditCardForm {
  // Month "3" and year "2027" give "03/27". A year that isn't four characters long, or a missing
  // month, leaves the field empty rather than half filled.
  const expirationDate = month && year.length === 4 ? `${month.padStart(2, '0')}/${year.slice(-2)}` : '';
  return { cardNumber: '', expirationDate, cvv: '', holderName };
}

export const toDigits = (text: string): string => text.replace(/\s/g, '');

/** Number and expiry are judged by the tokenizer, once it is there. */
export const cardRules = (tokenizer: Signal<Tokenizer | undefined>): Schema<CreditCardForm> =>
  schema<CreditCardForm>((card) => {
    // An empty number fails even without the tokenizer; any other passes until it is there. Blanks
    // from the grouping are removed before it judges.
    validate(card.cardNumber, ({ value }) =>
      value() && (tokenizer()?.isNumber(toDigits(value())) ?? true)
        ? undefined
        : { kind: 'cardInvalid', message: 'Digite um número de cartão válido' },
    );
    // Five characters are the full length of "MM/AA", so a half typed date fails before the
    // tokenizer is asked.
    validate(card.expirationDate, ({ value }) =>
      value().length === 5 && (tokenizer()?.isExpiry(value()) ?? true)
        ? undefined
        : { kind: 'dateInvalid', message: 'Data inválida' },
    );
    validate(card.cvv, ({ value }) =>
      value().length >= 3
        ? undefined
        : { kind: 'cvv', message: 'Digite o código de 3 ou 4 dígitos que está no verso do cartão.' },
    );
    required(card.holderName, { message: 'GENERAL.MANDATORY_FIELD' });
  });

/** The first name ends at the first blank. */
export function toTypedCard({ cardNumber, expirationDate, cvv, holderName }: CreditCardForm): TypedCard {
  // "03/27" becomes month "03" and year "27": the year keeps two digits, and whoever needs four
  // has to add the century.
  const [month, year] = expirationDate.split('/');
  // "a b c" becomes first name "A" and last name "B C". A single name leaves the last name empty.
  const [firstName, ...others] = holderName.toUpperCase().split(' ');
  return { number: cardNumber, month, year, firstName, lastName: others.join(' ').trim(), verificationCode: cvv };
}
