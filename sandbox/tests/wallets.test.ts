import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

type Data = Record<string, unknown>;
const wallet = 'v1/protected/wallet?entity=STORE&entityId=101';
const deposit = 'v1/protected/wallet/101/deposit';
const token = (lastDigits: string) =>
  `sandbox.${Buffer.from(JSON.stringify({ brand: 'Elo', lastDigits, holder: 'ANA', month: 1, year: 2040 })).toString('base64url')}`;

test('a Pix charge counts once it is paid at its link, a card charge at once, a refused one never', async () => {
  const staff = await api.as('gerente');
  const balance = async () => (await staff('GET', wallet)).body['balance'];
  assert.equal(await balance(), 37.4);

  const pix = (await staff('POST', deposit, { value: 50, paymentType: 'PIX' })).body as { payment: Data; providerInvoice: Data };
  assert.equal(pix.payment['status'], 'PENDING');
  assert.equal(await balance(), 37.4);
  const link = String(pix.providerInvoice['providerInvoiceLink']);
  for (let press = 0; press < 2; press++) assert.equal((await fetch(link, { method: 'POST' })).status, 200);
  assert.equal(await balance(), 87.4);

  const card = (value: number) => staff('POST', deposit, { value, paymentType: 'CREDIT_CARD' });
  assert.deepEqual((await card(51)).body['payment'], {
    ...((await staff('GET', 'v1/protected/wallet/lastinvoice?entity=STORE&entityId=101')).body['payment'] as Data),
    status: 'UNAUTHORIZED',
    errorMessageCode: '51',
  });
  assert.equal(await balance(), 87.4);
  await card(10);
  assert.equal(await balance(), 97.4);
  assert.equal((await card(9.99)).status, 412);
});

test('the newest card is the one charged; strangers reach no cards', async () => {
  const staff = await api.as('gerente');
  const { paymentCustomerId } = (await staff('POST', 'v1/protected/stores/101/createPaymentId')).body;
  const path = `v1/protected/payment/${String(paymentCustomerId)}`;
  assert.equal(
    (await staff('POST', 'v1/protected/payment', { customerId: paymentCustomerId, token: '4111111111111111' })).status,
    412,
  );
  await staff('POST', 'v1/protected/payment', { customerId: paymentCustomerId, token: token('9876') });
  const cards = (await staff('GET', path)).body as unknown as { id: string; data: Data }[];
  assert.deepEqual(
    cards.map(({ data }) => data['display_number']),
    ['XXXX-XXXX-XXXX-1111', 'XXXX-XXXX-XXXX-9876'],
  );
  for (const { id } of cards) await staff('POST', `v1/protected/payment/delete/${String(paymentCustomerId)}/${id}`, {});
  assert.equal((await staff('POST', deposit, { value: 20, paymentType: 'CREDIT_CARD' })).status, 412, 'no card is left');
  assert.equal((await (await api.as('local'))('GET', path)).status, 412);
});

test('the statement counts the messages of a day as one line, newest first', async () => {
  const staff = await api.as('gerente');
  const { body } = await staff(
    'GET',
    'v1/protected/wallet/stores/101/statement?startDate=2000-01-01&endDate=2999-12-31&size=10&page=4&orderBy=date&sort=desc',
  );
  const lines = body['statements'] as Data[];
  assert.equal(body['totalRecords'], 32);
  assert.deepEqual([lines.length, lines.at(-1)?.['category']], [2, 'VOUCHER_TAVIMOR']);
});
