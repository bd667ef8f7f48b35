/*
 * Checks how typed birth dates are read and how bank account details survive copying and sending.
 * Edited text must win over the stored values it came from, and accounts without a representative
 * must still yield one.
 */
import { BankAccountDetails, ManagerInfo } from './bank-account-details';
import { readBirthdate } from './birthdate';

/**
 * A fixed day in May 2026 (months count from 0), so that "12/05" without a year always means 2026.
 */
const today = new Date(2026, 4, 20, 10);

it.each<[string, [number, number, number] | undefined]>([
  ['29/02/1980', [1980, 2, 29]],
  ['30/02/1980', undefined],
  ['10/13/1980', undefined],
  ['01/02/85', [1985, 2, 1]],
  ['01/02/19', [2019, 2, 1]],
  ['12/05', [2026, 5, 12]],
  ['', undefined],
])('a birth date typed as "%s"', (typed, expected) => {
  const date = readBirthdate(typed, today);
  expect(date && [date.getFullYear(), date.getMonth() + 1, date.getDate()]).toEqual(expected);
});

it('keeps an edited phone and birth date through copies', () => {
  const stored = { birthdate: '1980-02-29', phone: { areaCode: '11', phoneNumber: '900002001' } };
  // Stored and typed values now disagree. Each further copy must keep the typed ones, from which
  // the sent values are made.
  const edited = { ...new ManagerInfo(stored), cellPhone: '(21) 98888-7777', birthdateFormatted: '01/03/1981' };
  const account = new BankAccountDetails(new BankAccountDetails({ managingPartner: edited }));
  expect(account.managingPartner.toJson()).toMatchObject({
    birthdate: '1981-03-01',
    phone: { areaCode: '21', phoneNumber: '988887777' },
  });
});

it('reads the representative of an older account from the account itself', () => {
  const { managingPartner } = new BankAccountDetails({ fullName: 'Alice', cellPhone: '1130002001' });
  // The phone is masked on the way from the account to its representative, and the missing email
  // becomes an empty text.
  expect(managingPartner).toMatchObject({ name: 'Alice', email: '', cellPhone: '(11) 3000-2001' });
  expect(managingPartner.toJson()).toMatchObject({ birthdate: undefined });
});
