/*
 * Follows one guest from joining a store's queue to the customer report, and checks that a role
 * without access to that report is refused.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { startClient } from './client.ts';

const api = await startClient();
after(() => api.close());

test('the customer report tells whom the store served, when and by what', async () => {
  const manager = await api.as('gerente');
  const report = 'v1/protected/report/stores/101/customers?search=Visita Nova';
  // Empty at first, so the single row found later must come from the queue entry below.
  assert.deepEqual((await manager('GET', report)).body, { data: [], totalRecords: 0 });

  const guest = { name: 'Visita Nova', phone: '11955554444', email: '=1+1@exemplo.com.br' };
  const entry = { store: { id: 101 }, quota: 2, customerInfo: guest };
  assert.ok((await manager('POST', 'v1/protected/queue', entry)).status < 300);
  const { data, totalRecords } = (await manager('GET', report)).body as { data: Record<string, unknown>[]; totalRecords: number };
  assert.equal(totalRecords, 1);
  assert.deepEqual(data[0]?.['modules'], ['QUEUE']);
  // One visit so far, so the first and the last date coincide.
  assert.equal(data[0]?.['firstDate'], data[0]?.['lastDate']);

  const refused = await (await api.as('atendente'))('GET', report);
  assert.equal(refused.status, 412);
});
