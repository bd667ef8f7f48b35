import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

const list = ({ body }: Reply): Record<string, unknown>[] => body as unknown as Record<string, unknown>[];

test('a draft store loses its pendencies as its set-up is completed', async () => {
  const admin = await api.as('admin');
  const pending = async (id: number): Promise<unknown[]> =>
    list(await admin('GET', `v1/protected/establishmentPendings?establishmentId=${id}&status=PENDING`)).map(
      ({ pendingType }) => pendingType,
    );
  assert.deepEqual(await pending(101), []);
  for (const type of ['COMPANY_DATA', 'GEOLOCATION', 'BUSINESS_HOURS', 'BUSINESS_TYPE']) {
    assert.ok((await pending(102)).includes(type), type);
  }
  const eatingIn = { id: 102, businessType: 'ORDER_TABLE', optionForHere: true };
  await admin('PUT', 'v1/protected/stores/businessModel', eatingIn);
  await admin('PUT', 'v1/protected/stores/102/address', { lat: -23.5, lon: -46.6 });
  await admin('PUT', 'v1/protected/stores/companyData', { id: 102, cnpj: '11444777000161' });
  await admin('POST', 'v1/protected/businesshours', {
    establishmentId: 102,
    businessHours: [{ idDayOfWeek: 2, schedules: [{ from: '11:00', to: '15:00' }] }],
  });
  assert.ok((await pending(102)).includes('TABLES'));
  await admin('POST', 'v1/protected/tables', [{ establishmentId: 102, sector: 'SALÃO', mainIdentification: '1' }]);
  const basics = ['COMPANY_DATA', 'GEOLOCATION', 'BUSINESS_HOURS', 'BUSINESS_TYPE', 'TABLES'];
  assert.deepEqual(
    (await pending(102)).filter((type) => basics.includes(String(type))),
    [],
  );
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
