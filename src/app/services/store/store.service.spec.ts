/*
 * Tests the store service and the models it sends or builds, against a fake request object in
 * place of the network. A test sets the fake's answer or location, calls the service, and checks
 * what was recorded: calls holds the method and address as text, sent the calls with their bodies
 * and headers. The tests after the describe block build models directly and need neither the
 * service nor the fake.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { Establishment } from '../../core/session/establishment';
import { StoreRegisterType } from '../../core/session/store-register-type';
import { BusinessHour } from '../business-hour/business-hour';
import { Address } from './address';
import { CompanyData } from './company-data';
import { AcceptedPaymentMethod, StorePaymentMethods } from './payment-methods';
import { cleanSlashtag } from './short-link';
import { StoreService } from './store.service';

const HOUR = 60 * 60 * 1000;

describe('StoreService', () => {
  let request: FakeRequest;
  let service: StoreService;

  beforeEach(() => {
    // Comes before the injection, since StoreService takes its RequestService while it is being
    // constructed.
    request = fakeRequest();
    service = TestBed.inject(StoreService);
    // The payment method cache lives here and would otherwise carry over into the next test.
    localStorage.clear();
  });
  afterEach(() => vi.useRealTimers());

  it('files tables by sector, numbers by their value', async () => {
    const table = (mainIdentification: string | number, sector?: string) => ({ id: 1, mainIdentification, sector });
    // Mixes numbers and strings as names, stray spaces, two spellings of one sector, and a table
    // without a sector, which joins GERAL.
    request.answer = [table('10', 'salão '), table('deck '), table(2, 'SALÃO'), table('Bar', 'Geral')];
    const sectors = (await service.getTables(101)).map(({ sector, list }) => [sector, list.map((one) => one.mainIdentification)]);
    expect(sectors).toEqual([
      ['SALÃO', ['2', '10']],
      ['GERAL', ['BAR', 'DECK']],
    ]);
  });

  it('lists what is still to be set up by its urgency, the bank account last', async () => {
    // The index becomes the id, so MOON_PERMIT has id 1. The entry without a type must vanish, and
    // the unknown one ranks 998, just before the bank account's 999.
    request.answer = ['BANK_ACCOUNT', 'MOON_PERMIT', undefined, 'GEOLOCATION', 'COMPANY_DATA'].map((pendingType, id) => ({
      id,
      pendingType,
    }));
    const pendencies = await service.checkPendencies(101);
    expect(pendencies.map(({ pendingType }) => pendingType.code)).toEqual([
      'COMPANY_DATA',
      'GEOLOCATION',
      'MOON_PERMIT',
      'BANK_ACCOUNT',
    ]);
    await service.updatePendencyStore(101, pendencies[2]);
    // The request for the list was sent[0], so the update is sent[1].
    expect(request.sent[1].body).toEqual({ id: 1, pendingType: 'MOON_PERMIT', status: 'OK', storeId: 101 });
  });

  it('keeps payment methods on the device for a day', () => {
    vi.useFakeTimers();
    const methods = new StorePaymentMethods({ online: [{ type: 'APP_PIX', accepted: false }] });
    service.savePaymentMethodsInCache(101, methods);
    // 23 hours is inside the limit of 24; the 2 more below make 25 and pass it.
    vi.advanceTimersByTime(23 * HOUR);
    const kept = service.getPaymentMethodsInCache(101);
    expect(kept).toEqual(methods);
    expect(kept && service.checkToShowPixNews(kept)).toBe(true);
    expect(service.getPaymentMethodsInCache(102)).toBeUndefined();
    vi.advanceTimersByTime(2 * HOUR);
    expect(service.getPaymentMethodsInCache(101)).toBeUndefined();
    // Cut-off JSON makes the parser throw, which must read as an empty cache.
    localStorage.setItem('storePaymentMethodsOptions-101', '{"meth');
    expect(service.getPaymentMethodsInCache(101)).toBeUndefined();
  });

  it('signs a store up, with an empty proof of humanity where none is asked', async () => {
    const store = new Establishment({
      tradeName: 'Bar da Ana',
      contactName: 'Ana',
      contactEmail: 'ana@example.com',
      contactMobilePhone: '(11) 98765-4321',
    });
    // No token is passed, so the parameter's default of an empty string goes into the header.
    await service.registerNewStore(store, 'senha123', '4711');
    expect(request.sent[0].headers['g-recaptcha-response']).toBe('');
    expect(request.sent[0].body).toEqual({
      emailValidationCode: '4711',
      store: { tradeName: 'Bar da Ana' },
      user: { name: 'Ana', username: 'ana@example.com', ddiContactMobilePhone: '55', phone: '11987654321', password: 'senha123' },
    });
  });

  it.each([
    [StoreRegisterType.BRANCH, 'POST v1/protected/stores/branchs', { branch: true }],
    [StoreRegisterType.PLACE_STORE, 'POST v1/protected/places/addStoreToplace', { placeId: 11 }],
  ] as const)('yields the id of a new store (kind %i)', async (type, call, body) => {
    // The id is read from the end of this location and stays a string.
    request.location = '/api/v1/protected/stores/106';
    expect(await service.register(new Establishment({ placeId: 11 }), type)).toBe('106');
    expect(request.sent).toMatchObject([{ call, body }]);
  });

  it('reads an address from its postal code', async () => {
    request.answer = { logradouro: 'Rua A', bairro: 'Centro', localidade: 'Curitiba', uf: 'PR' };
    expect(await service.getZipCode('80000-000')).toEqual({
      street: 'Rua A',
      neighborhood: 'Centro',
      city: 'Curitiba',
      state: 'PR',
    });
    expect(request.calls[0]).toMatch(/ws\/80000000\/json\/$/);
    // An unknown code is answered normally, with erro set, rather than by a failed request.
    request.answer = { erro: true };
    expect(await service.getZipCode('00000000')).toBeUndefined();
  });

  // Without an id the link is created; with one it is changed, and the previous word goes along as
  // oldSlashtag. Only the owner's id that matches isPlace is sent.
  it.each([
    [
      { storeId: 101, newSlashtag: 'bar' },
      false,
      'POST v1/protected/shortLink',
      { slashtag: 'bar', isPlace: false, storeId: 101 },
    ],
    [
      { id: 1, placeId: 11, newSlashtag: 'vila', slashtag: 'praca' },
      true,
      'PUT v1/protected/shortLink',
      { slashtag: 'vila', oldSlashtag: 'praca', isPlace: true, placeId: 11 },
    ],
  ])('saves the short link %j', async (link, isPlace, call, body) => {
    await service.saveShortLink(link, isPlace);
    expect(request.sent[0]).toMatchObject({ call });
    expect(request.sent[0].body).toEqual(body);
  });

  it('saves the open days alone', async () => {
    const schedules = [{ from: '08:00', to: '12:00' }];
    const week = [1, 2].map((idDayOfWeek) => new BusinessHour({ idDayOfWeek, schedules, selected: idDayOfWeek === 2 }));
    await service.saveBusinessHours(101, week);
    expect(request.sent[0].body).toEqual({ businessHours: [{ idDayOfWeek: 2, schedules }], establishmentId: 101 });
  });

  it('deletes thousands of tables in requests of a length that servers take', async () => {
    // Seven digits each: a full batch of 300 takes 2100 digits and 299 commas, 2399 characters,
    // which leaves room under the 4000 checked below. The 2000 ids need seven requests, the last
    // with 200.
    const ids = Array.from({ length: 2000 }, (_, index) => 1_000_000 + index);
    await service.deleteTables(ids.map((id) => ({ id, mainIdentification: String(id) })));
    // Joining the ids of all requests proves that none is lost, repeated or reordered where one
    // batch ends.
    expect(request.calls.flatMap((call) => call.split('ids=')[1].split(',').map(Number))).toEqual(ids);
    expect(Math.max(...request.calls.map(({ length }) => length))).toBeLessThan(4000);
  });

  it('opens, closes, and changes tables', async () => {
    const tables = [1, 2].map((id) => ({ id, mainIdentification: String(id) }));
    await service.openClose(101, 'OPEN');
    await service.openClose(101, 'CLOSE');
    await service.deleteTables(tables);
    await service.addTables(tables.map((table) => ({ sector: 'GERAL', list: [table] })));
    expect(request.calls).toEqual([
      'POST v1/protected/stores/open/101',
      'POST v1/protected/stores/close/101',
      'DELETE v1/protected/tables?ids=1,2',
      'POST v1/protected/tables',
    ]);
    expect(request.sent[3].body).toEqual(tables);
  });
});

it('offers the usual brands, and keeps those that a store added', () => {
  // The lower-case 'visa' ticks the listed Visa despite its case, and the unlisted name is added
  // at the end as accepted.
  const method = new AcceptedPaymentMethod({ type: 'LOCAL_DEBIT_CARD', accepted: true, brands: ['visa', 'Vale da Vila'] });
  const expected = [
    { name: 'Visa', accepted: true },
    { name: 'MasterCard', accepted: false },
    { name: 'Elo', accepted: false },
    { name: 'Vale da Vila', accepted: true },
  ];
  expect(method.brandsAvailable).toEqual(expected);
  // Built from an instance, the list is worked out anew, so brands are not doubled.
  expect(new AcceptedPaymentMethod(method).brandsAvailable).toEqual(expected);
});

it('sends no brands of a method that is not accepted', () => {
  const local = [true, false].map((accepted) => ({ type: 'LOCAL_MEAL_TICKET', accepted, brands: ['VR'] }));
  expect(new StorePaymentMethods({ local }).toJson()).toEqual({
    online: [],
    local: [
      { accepted: true, type: 'LOCAL_MEAL_TICKET', brands: ['VR'] },
      { accepted: false, type: 'LOCAL_MEAL_TICKET', brands: [] },
    ],
  });
});

it('sends each half of a store without masks', () => {
  const store = new Establishment({ id: 101, cnpj: '11.222.333/0001-81', zipCode: '80000-000', street: 'Rua A', lat: -25 });
  expect(new CompanyData(store).toJson()).toMatchObject({ id: 101, cnpj: '11222333000181', cpf: '' });
  expect(new CompanyData(store).toJson()).not.toHaveProperty('zipCode');
  // Fields that the store lacks are undefined and ignored by toEqual, while complement and
  // landmark are filled with '-'.
  expect(new Address(store).toJson()).toEqual({ zipCode: '80000000', street: 'Rua A', complement: '-', landmark: '-', lat: -25 });
});

// An accented letter is dropped, not replaced by its plain form; the spaces and the exclamation
// mark go too, and the cut comes at 60.
it.each([
  ['Café da Vila!', 'cafdavila'],
  ['BAR_1-b', 'bar_1-b'],
  ['x'.repeat(70), 'x'.repeat(60)],
])('keeps of %s what a short link can hold', (typed, kept) => {
  expect(cleanSlashtag(typed)).toBe(kept);
});
