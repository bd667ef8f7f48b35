import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', { scenario: 'default' }));

const list = ({ body }: Reply): Record<string, unknown>[] => body as unknown as Record<string, unknown>[];

test('a new store is set up from nothing to ready, and user info shows each step', async () => {
  await api.control('reset', { scenario: 'empty' });
  const admin = await api.as('admin');
  const save = async (method: string, path: string, body: unknown) =>
    assert.ok((await admin(method, path, body)).status < 300, `${method} ${path}`);
  const pending = async (): Promise<unknown[]> =>
    list(await admin('GET', 'v1/protected/establishmentPendings?establishmentId=101&status=PENDING')).map(
      ({ pendingType }) => pendingType,
    );
  const all = ['COMPANY_DATA', 'GEOLOCATION', 'BUSINESS_TYPE', 'BUSINESS_HOURS', 'BANK_ACCOUNT', 'PRODUCTS', 'RESERVATION'];
  assert.deepEqual((await pending()).toSorted(), all.toSorted());

  const company = { id: 101, establishmentName: 'Cantina Ltda', cnpj: '11444777000161', contactEmail: 'a@exemplo.com.br' };
  await save('PUT', 'v1/protected/stores/companyData', company);
  const address = { zipCode: '01310100', street: 'Avenida Paulista', number: '0', complement: '-', lat: -23.56, lon: -46.65 };
  await save('PUT', 'v1/protected/stores/101/address', address);
  const picture = 'data:image/png;base64,iVBORw0KGgo=';
  await save('POST', 'v1/protected/stores/saveEstablishmentIdentity', { id: 101, description: 'Massas', logoBase64: picture });
  await save('PUT', 'v1/protected/stores/businessModel', { id: 101, businessType: 'ORDER_TABLE', optionForHere: true });
  const week = [{ idDayOfWeek: 2, schedules: [{ from: '11:00', to: '15:00' }] }];
  await save('POST', 'v1/protected/businesshours', { establishmentId: 101, businessHours: week });
  assert.ok((await pending()).includes('TABLES'), 'eating in needs tables');
  await save('POST', 'v1/protected/tables', [{ establishmentId: 101, mainIdentification: '1' }]);
  await save('POST', 'v1/protected/deliveryFees', { store: 101, distance: 3, fee: 5 });
  await save('POST', 'v1/protected/shortLink', { storeId: 101, slashtag: 'cantina', destination: 'https://exemplo.com.br/#/x' });

  const online = { id: 101, allowOnlinePayment: true, allowPayLater: true };
  const early = await admin('PUT', 'v1/protected/stores/businessModelPayment', online);
  assert.equal(early.body['message'], 'ESTABLISHMENT_REGISTRATION.BANK_ACCOUNT_REQUIRED');
  const [bank] = list(await admin('GET', 'v1/protected/bankAccount/banks?status=1'));
  const account = {
    storeId: 101,
    accountOwner: 'Cantina',
    agency: '1',
    accountNumber: '2',
    accountType: 'CHECKING_ACCOUNT',
    bank,
  };
  await save('POST', 'v1/protected/bankAccount', account);
  await save('PUT', 'v1/protected/stores/businessModelPayment', online);
  assert.deepEqual((await pending()).toSorted(), ['PRODUCTS', 'RESERVATION'], 'the rest is optional');

  const [store] = (await admin('GET', 'v1/protected/stores/users/info')).body['establishments'] as Record<string, unknown>[];
  const { logoImage, shortLink, ...shown } = store as { logoImage: { name: string }; shortLink: { slashtag: string } };
  assert.equal(shortLink.slashtag, 'cantina');
  assert.equal((await fetch(logoImage.name)).headers.get('content-type'), 'image/png');
  const expected = { ...company, ...address, ...online, description: 'Massas', paymentProviderStatus: 'WAITING_APPROVAL' };
  assert.deepEqual({ ...shown, ...expected }, shown);
});

test('two thousand tables are added and removed at once, by their own staff alone', async () => {
  const [admin, stranger] = [await api.as('admin'), await api.as('rede')];
  const tables = Array.from({ length: 2000 }, (_, index) => ({
    establishmentId: 102,
    sector: 'SALÃO',
    mainIdentification: String(index + 1),
  }));
  const started = performance.now();
  const ids = list(await admin('POST', 'v1/protected/tables', tables)).map(({ id }) => id);
  assert.equal(ids.length, 2000);
  const remove = (who: typeof admin, from: number) =>
    who('DELETE', `v1/protected/tables?ids=${ids.slice(from, from + 500).join(',')}`);
  assert.equal((await remove(stranger, 0)).status, 412);
  for (const from of [0, 500, 1000, 1500]) assert.equal((await remove(admin, from)).status, 200);
  assert.equal((await remove(admin, 0)).status, 200, 'a removal sent again');
  assert.deepEqual(list(await admin('GET', 'v1/protected/tables?establishmentId=102')), []);
  assert.ok(performance.now() - started < 3000);
});

test('of several new tables, one that exists already keeps all from being added', async () => {
  const admin = await api.as('admin');
  const count = async () => list(await admin('GET', 'v1/protected/tables?establishmentId=101')).length;
  const before = await count();
  const tables = ['98', '99', '1'].map((mainIdentification) => ({ establishmentId: 101, sector: 'Salão', mainIdentification }));
  assert.equal((await admin('POST', 'v1/protected/tables', tables)).status, 412);
  assert.equal(await count(), before);
  assert.equal((await admin('POST', 'v1/protected/tables', tables.slice(0, 2))).status, 200);
});

test('opening status follows the hours, past midnight too, until the staff decide otherwise', async () => {
  const statusAt = async (now: string): Promise<Record<string, unknown>> => {
    await api.control('clock', { now });
    return (await (await api.as('rede'))('GET', 'v1/protected/stores/105')).body;
  };
  // 2025-03-14 is a Friday; dinner ends at 01:00.
  const cases: [string, string][] = [
    ['2025-03-14T12:00-03:00', 'OPEN'],
    ['2025-03-14T14:45-03:00', 'CLOSE_SOON'],
    ['2025-03-14T16:00-03:00', 'CLOSED'],
    ['2025-03-15T00:15-03:00', 'OPEN'],
    ['2025-03-15T01:00-03:00', 'CLOSED'],
  ];
  for (const [now, expected] of cases) assert.equal((await statusAt(now))['openingStatus'], expected, now);

  await statusAt('2025-03-14T14:45-03:00');
  await (
    await api.as('rede')
  )('POST', 'v1/protected/stores/open/105', {});
  const kept = await statusAt('2025-03-14T16:00-03:00');
  assert.equal(kept['openingStatus'], 'OPEN', 'kept open after the closing time');
  assert.equal(kept['nextClosingDate'], Date.parse('2025-03-14T18:00-03:00'));
  assert.equal((await statusAt('2025-03-14T23:30-03:00'))['nextClosingDate'], undefined);
});

test('a place says what it manages for its stores; the store record carries parameters as real values', async () => {
  const manage = (value: string) => [{ type: 'STORE', referenceId: 103, key: 'MANAGER_BY_PLACE', value }];
  const [place, chain] = [await api.as('local'), await api.as('rede')];
  const managed = 'DELIVERY_AND_PAYMENTS_MANAGER_BY_PLACE';
  assert.equal((await chain('POST', 'v1/protected/params', manage('UNINFORMED'))).status, 412);
  assert.equal((await place('POST', 'v1/protected/params', manage(managed))).status, 200);
  const store = (await chain('GET', 'v1/protected/stores/103')).body;
  assert.equal(store['placeManagementsType'], managed);
  assert.equal(store['allowOrderReservation'], false);

  // One refused parameter leaves the whole batch unsaved.
  const batch = [
    { type: 'STORE', referenceId: 103, key: 'ALLOW_ORDER_RESERVATION', value: true },
    { type: 'STORE', referenceId: 101, key: 'ALLOW_ORDER_RESERVATION', value: true },
  ];
  assert.equal((await chain('POST', 'v1/protected/params', batch)).status, 412);
  assert.equal((await chain('GET', 'v1/protected/stores/103')).body['allowOrderReservation'], false);
});

test('new stores: the public sign-up, a branch and a store of a place', async () => {
  const email = 'dona@exemplo.com.br';
  const signUp = (code: string | undefined) =>
    api.send('POST', '/api/v1/public/storeregister', {
      emailValidationCode: code,
      store: { tradeName: 'Café da Dona' },
      user: { name: 'Dona Rosa', username: email, phone: '11900003000', password: 'console123' },
    });
  await api.send('POST', '/api/v1/public/storeregister/sendEmailValidation', { name: 'Dona Rosa', email });
  const { code } = await api.mailTo(email);
  assert.equal((await signUp('000000')).status, 412);
  assert.equal((await signUp(code)).status, 200);
  assert.equal((await signUp(code)).body['message'], 'ESTABLISHMENT_REGISTRATION.EMAIL_ALREADY_IN_USE');

  const owner = (await (await api.as('dona'))('GET', 'v1/protected/stores/users/info')).body;
  const [store] = owner['establishments'] as { id: number; status: string; authority: number }[];
  assert.deepEqual([store?.status, store?.authority], ['DRAFT', 0]);

  const branch = await (
    await api.as('dona')
  )('POST', 'v1/protected/stores/branchs', {
    storeReference: store?.id,
    tradeName: 'Café da Dona 2',
  });
  const branchId = branch.headers.get('location')?.split('/').at(-1);
  assert.equal(branch.status, 201);
  assert.equal((await (await api.as('dona'))('GET', `v1/protected/stores/${branchId}`)).body['tradeName'], 'Café da Dona 2');

  const inPlace = {
    placeId: 11,
    tradeName: 'Quiosque',
    contactName: 'Léo',
    cnpj: '1',
    contactEmail: 'leo@exemplo.com.br',
  };
  assert.equal((await (await api.as('local'))('POST', 'v1/protected/places/addStoreToplace', inPlace)).status, 201);
  assert.ok((await api.mailTo('leo@exemplo.com.br')).link?.includes('/#/password/new?token='));
});
