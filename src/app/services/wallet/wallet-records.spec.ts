/*
 * Checks the rules by which wallet and card records turn into what is shown or sent: the fields of
 * a recharge update, statement descriptions, masked card numbers, and names of refused card
 * fields. Most cases build a record directly and need no request. The last one replaces the
 * request service to count how many customer records get made.
 */
import { TestBed } from '@angular/core/testing';
import { RequestService } from '../../core/rest/request.service';
import { Establishment } from '../../core/session/establishment';
import { UserService } from '../../core/session/user.service';
import { CreditCard } from './credit-card';
import { PaymentService } from './payment.service';
import { StoreWallet } from './store-wallet';
import { WalletStatementList } from './wallet-statement';

describe('the wallet and its cards', () => {
  it('never send the balance back, nor amounts that were never set', () => {
    // `toJsonUpdate` leaves out the balance, and JSON drops the two undefined amounts;
    // `autoRecharge` stays, because false is a value.
    const wallet = new StoreWallet({ id: 7, balance: 30, autoRecharge: false });
    expect(JSON.stringify(wallet.toJsonUpdate())).toBe('{"id":7,"autoRecharge":false}');
  });

  // For card, slip and Pix the sign decides: just an amount above 0 is credit, so Pix with 0 gets
  // the plain key. Another category is shown as it is, and the description serves where there is
  // no category.
  it.each([
    [{ category: 'CREDIT_CARD', value: 50 }, 'WALLET.CREDIT_ADDED_BY_CREDIT_CARD'],
    [{ category: 'CREDIT_CARD', value: -5 }, 'WALLET.CREDIT_CARD'],
    [{ category: 'PIX', value: 0 }, 'WALLET.PIX'],
    [{ category: 'SMS', value: -0.12 }, 'Envio de SMS'],
    [{ category: 'OTHER', value: 1 }, 'OTHER'],
    [{ description: 'Ajuste', value: 1 }, 'Ajuste'],
  ])('tell what a movement %j was', (line, description) => {
    expect(new WalletStatementList({ statements: [line] }).statements[0].description).toBe(description);
  });

  it('show a card by its last digits', () => {
    // Hyphens become spaces and each X a dot; the month gets no leading zero.
    const data = { brand: 'Visa', display_number: 'XXXX-XXXX-XXXX-1111', month: 3, year: 2030 };
    expect(new CreditCard({ id: 'a', data })).toMatchObject({ displayNumber: '●●●● ●●●● ●●●● 1111', displayDate: '3/2030' });
  });

  it('name each refused field of a card once', () => {
    const service = TestBed.inject(PaymentService);
    // Only the keys count, so `true` stands in for the messages.
    const name = (...fields: string[]) =>
      service.getCardValidationMessageError(Object.fromEntries(fields.map((field) => [field, true])));
    expect(name('number', 'verification_value')).toBe('Número do cartão, Código CVV');
    // Both name fields share one label, which is listed once.
    expect(name('first_name', 'last_name', 'month')).toBe('Nome no cartão, Mês');
    expect(name('unknown')).toBe('');
  });

  it('make one customer record for two lists that open together', async () => {
    let created = 0;
    // A second creation would answer "customer 2", so the number shows how often it ran.
    const postData = async () => ({ paymentCustomerId: `customer ${++created}` });
    // Must precede the first `inject`, after which the test module can't be configured.
    TestBed.configureTestingModule({
      providers: [{ provide: RequestService, useValue: { postData, setUserService: () => undefined } }],
    });
    const users = TestBed.inject(UserService);
    // An id without a `paymentCustomerId` is what makes `findCustomer` create a record.
    users.estabSelected.set(new Establishment({ id: 101 }));
    const service = TestBed.inject(PaymentService);
    // The first call stores its pending creation before it waits, so the second finds and shares
    // it.
    const found = await Promise.all([service.findCustomer(), service.findCustomer()]);
    expect(found.map(({ id }) => id)).toEqual(['customer 1', 'customer 1']);
    // The selected store now carries the id, so a later call would return it without creating.
    expect(users.estabSelected()?.paymentCustomerId).toBe('customer 1');
  });
});
