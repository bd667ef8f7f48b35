/*
 * Checks the display values that Customer and its list rows derive in their constructors, and the
 * URL a customer search requests. The search runs through CustomerService against a fake request
 * that supplies the answer and records the call.
 */
import { TestBed } from '@angular/core/testing';
import { fakeRequest } from '../../../testing/fake-request';
import { Customer, CustomerReportItem } from './customer';
import { CustomerFilter } from './customer-filter';
import { CustomerService } from './customer.service';

// "+55" is stripped to digits before the comparison with '55', so the second row still counts as
// Brazilian; without a phone, phoneFormatted stays unset.
it.each([
  [{ phone: '11987654321' }, '55', '(11) 98765-4321'],
  [{ countryPhoneCode: '+55', phone: '(11) 3456-7890' }, '55', '(11) 3456-7890'],
  [{ countryPhoneCode: '1', phone: '2025550100' }, '1', '+1 2025550100'],
  [{}, '55', undefined],
])('the phone of %o is shown as dialled', (received, countryPhoneCode, phoneFormatted) => {
  const customer = new Customer(received);
  expect([customer.countryPhoneCode, customer.phoneFormatted]).toEqual([countryPhoneCode, phoneFormatted]);
});

it('a row of the customer list tells where the customer was seen', () => {
  const row = new CustomerReportItem({
    modules: ['QUEUE', 'NEW', 'ORDER'],
    lastDate: '2024-03-05T20:10:00',
    customer: { id: 1 },
  });
  // NEW has no entry in MODULES, so flatMap drops it and no empty part appears between the commas.
  expect(row).toMatchObject({ modulesDescription: 'Fila, Pedidos', lastDate: '05/03/2024' });
  expect(row.customer).toBeInstanceOf(Customer);
});

it('a search sends what its filter holds', async () => {
  const request = fakeRequest();
  request.answer = { data: [{ id: 3, name: 'Ana' }] };
  const found = await TestBed.inject(CustomerService).searchAutocompleteCustomers(5, new CustomerFilter({ search: 'ana' }));
  expect(found[0]).toMatchObject({ id: 3, name: 'Ana' });
  expect(request.calls).toEqual(['GET v1/protected/stores/5/customers?orderBy=name&orderType=asc&page=1&size=20&search=ana']);
});
