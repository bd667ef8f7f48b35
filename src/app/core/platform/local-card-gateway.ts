/*
 * Implements the gateway's interface in the browser alone. A `LocalCard` runs all its checks when
 * it is built and keeps the failed ones; the token is then encoded from its `shown` part. Number,
 * expiry and brand checks are the same functions that `utils` offers, so a form and the card judge
 * alike.
 */
import type { CardErrors, CardGateway } from './card-tokenizer';

/**
 * The first match wins, so elo has to stand before visa: 4011 would also match the plain 4.
 */
const BRANDS: readonly [brand: string, prefixes: RegExp][] = [
  ['elo', /^(4011|4312|4389|4576|5041|5066|5067|509|6277|6362|6363|650|6516|6550)/],
  ['visa', /^4/],
  ['mastercard', /^(5[1-5]|2[2-7])/],
  ['amex', /^3[47]/],
  ['diners', /^3(0[0-5]|[68])/],
];

const findBrand = (digits: string): string | undefined => BRANDS.find(([, prefixes]) => prefixes.test(digits))?.[0];

/** The check digit that all card numbers have. */
function hasCheckDigit(digits: string): boolean {
  // Counted from the right, every second digit is doubled, less 9 if that exceeds 9. For
  // 4111111111111111 the doubled digits give 8 + 7 × 2 = 22, the others 8; the sum of 30 passes,
  // while a last digit of 2 makes 31 and fails.
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const value = Number(digit) * (index % 2 ? 2 : 1);
    return total + (value > 9 ? value - 9 : value);
  }, 0);
  return /^\d{13,16}$/.test(digits) && sum % 10 === 0;
}

function isExpiry(expiry: string): boolean {
  const [, month, year] = /^(\d\d)\/(\d\d)$/.exec(expiry) ?? [];
  // `Date` counts months from 0, so the typed number already means the following month: 12/39
  // gives 1 January 2040, and the card holds through December. Text of another form ends in NaN,
  // which fails each comparison below.
  const firstDayAfter = new Date(2000 + Number(year), Number(month), 1);
  return Number(month) >= 1 && Number(month) <= 12 && firstDayAfter > new Date();
}

class LocalCard {
  /** What of a card may be told: never the whole number, nor the code. */
  readonly shown: object;
  private readonly faults: CardErrors;

  constructor(number: string, month: string, year: string, firstName: string, lastName: string, code: string) {
    const digits = number.replace(/\D/g, '');
    const checks = {
      number: hasCheckDigit(digits),
      month: isExpiry(`${month}/${year}`),
      first_name: !!firstName,
      last_name: !!lastName,
      verification_value: code.length === (findBrand(digits) === 'amex' ? 4 : 3),
    };
    // Keeps just the failed checks, by field name: a wrong number alone leaves `{ number: false
    // }`, and an empty object means a valid card.
    this.faults = Object.fromEntries(Object.entries(checks).filter(([, passed]) => !passed));
    this.shown = {
      brand: findBrand(digits),
      lastDigits: digits.slice(-4),
      holder: `${firstName} ${lastName}`,
      month: Number(month),
      year: 2000 + Number(year),
    };
  }

  valid = (): boolean => Object.keys(this.faults).length === 0;
  errors = (): CardErrors => this.faults;
}

/**
 * `btoa` takes no characters above 255, so the text becomes UTF-8 bytes first, as a holder's name
 * may need.
 */
const encode = (value: object): string =>
  btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(value))))
    .replaceAll('+', '-')
    .replaceAll('/', '_');

/** Stands in for the payment gateway's script where there is none: its tokens serve the local platform alone. */
export const localCardGateway: CardGateway = {
  setAccountID: () => undefined,
  setTestMode: () => undefined,
  utils: {
    getBrandByCreditCardNumber: findBrand,
    validateCreditCardNumber: hasCheckDigit,
    validateExpirationString: isExpiry,
  },
  CreditCard: LocalCard,
  // The timer lets the answer come after the call has returned, as a gateway's would. The cast
  // relies on the card coming from this object's own `CreditCard`.
  createPaymentToken: (card, done) => setTimeout(() => done({ id: `sandbox.${encode((card as LocalCard).shown)}` })),
};
