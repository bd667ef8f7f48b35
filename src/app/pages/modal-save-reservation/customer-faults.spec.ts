/*
 * Checks which fields `findCustomerFaults` names, and in which order, for a table of customers.
 * Each row holds a title, the customer's data, the two flags and the expected fields.
 */
import { Customer } from '../../services/customer/customer';
import { findCustomerFaults } from './customer-faults';

const CPF = '529.982.247-25';
const guest = { name: 'Ana', phone: '11900001111', type: 'PRE_USER' };
const user = { ...guest, id: 7, type: 'USER' };

describe('the customer of a reservation', () => {
  it.each([
    ['without documents', guest, { isNew: true, charged: false }, []],
    ['without documents, to be charged', guest, { isNew: true, charged: true }, ['cpf', 'email']],
    ['with documents, to be charged', { ...guest, cpf: CPF, email: 'ana@exemplo.com' }, { isNew: true, charged: true }, []],
    ['whose e-mail is none', { ...guest, email: 'ana@' }, { isNew: true, charged: false }, ['email']],
    ['of a changed reservation', { ...guest, email: 'ana@' }, { isNew: false, charged: true }, []],
    ['with a short number', { ...guest, phone: '119000011' }, { isNew: false, charged: false }, ['phone']],
    ['with a short number from abroad', { ...guest, phone: '912', countryPhoneCode: '351' }, { isNew: true, charged: false }, []],
    ['who uses the app, with a wrong new tax number', { ...user, cpf: '1' }, { isNew: false, charged: false }, ['cpf']],
  ])('%s', (_, customer, check, fields) => {
    // An identity check: only rows that pass `guest` itself go without a known customer. The
    // others are compared with `user`, who has no tax number, so the "1" of the last row counts as
    // newly filled in and is then found invalid.
    const known = customer === guest ? undefined : new Customer(user);
    const faults = findCustomerFaults({ customer: new Customer(customer), known, ...check });
    expect(faults.map(({ field }) => field)).toEqual(fields);
  });
});
