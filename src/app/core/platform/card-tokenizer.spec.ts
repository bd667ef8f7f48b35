/*
 * Tests `Tokenizer` without a network. The first test keeps the local gateway's card checks but
 * replaces its answer to `createPaymentToken` with a fixed one; the second runs the local
 * gateway's own checks on sample numbers and dates.
 */
import { CardErrors, CardGateway, CardRefusal, Tokenizer, TypedCard } from './card-tokenizer';
import { localCardGateway } from './local-card-gateway';

const card: TypedCard = {
  number: '4111 1111 1111 1111',
  month: '12',
  year: '39',
  firstName: 'ANA',
  lastName: 'LIMA',
  verificationCode: '123',
};

describe('the card tokenizer', () => {
  const answering = (answer: { id?: string; errors?: CardErrors }): Tokenizer =>
    new Tokenizer({ ...localCardGateway, createPaymentToken: (_, done) => done(answer) } satisfies CardGateway);

  it('yields the token, or the fields that the gateway refuses', async () => {
    expect(await answering({ id: 'token' }).createToken(card)).toBe('token');
    const errors = { number: ['is invalid'] };
    await expect(answering({ errors }).createToken(card)).rejects.toMatchObject({ errors });
    // Four digits fail `valid()`, so the refusal comes before the gateway is asked, although it
    // would have answered with a token.
    await expect(answering({ id: 'token' }).createToken({ ...card, number: '4111' })).rejects.toBeInstanceOf(CardRefusal);
  });

  it('has a stand-in that knows brands, check digits and past months', () => {
    const tokenizer = new Tokenizer(localCardGateway);
    const numbers = ['4111111111111111', '5555555555554444', '378282246310005', '30569309025904', '6362970000457013'];
    expect(numbers.map((number) => tokenizer.findBrand(number))).toEqual(['visa', 'mastercard', 'amex', 'diners', 'elo']);
    expect(numbers.every((number) => tokenizer.isNumber(number))).toBe(true);
    expect(tokenizer.isNumber('4111111111111112')).toBe(false);
    // The refused ones are, in order, a month gone by, a month that doesn't exist and a month of
    // one digit.
    expect(['12/39', '12/19', '13/39', '1/39'].map((expiry) => tokenizer.isExpiry(expiry))).toEqual([true, false, false, false]);
  });
});
