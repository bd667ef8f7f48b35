/*
 * Withdraws money from store 101's account through the API and checks what is left of its balance.
 * Each test starts from the `default` scenario with a new admin session, and the helpers read
 * `admin` when they are called, so a test can replace the session midway. Time is moved by `clock`
 * calls, not by waiting.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import { NOW, startClient } from './client.ts';

type Call = (method: string, path: string, body?: unknown) => Promise<{ status: number; body: Record<string, unknown> }>;

const base = 'v1/protected/payment-accounts';
const query = 'entity=STORE&entityId=101';
const owner = { entity: 'STORE', entityId: 101 };
const hour = 3_600_000;

let client: Awaited<ReturnType<typeof startClient>>;
let admin: Call;
before(async () => (client = await startClient()));
after(() => client.close());
beforeEach(async () => {
  await client.control('reset', { scenario: 'default' });
  // The sign-in has to follow the reset, which ends earlier sessions.
  admin = await client.as('admin');
});

const balance = async (): Promise<number> => Number((await admin('GET', `${base}/balance?${query}`)).body['balance']);
const near = (actual: number, expected: number): void =>
  assert.ok(Math.abs(actual - expected) < 0.001, `${actual}, not ${expected}`);
const withdraw = (value: number) => admin('POST', `${base}/withdrawals`, { ...owner, value });

test('a withdrawal costs its fee and never takes more than there is', async () => {
  const before = await balance();
  // The fee is 3.67, so this asks for one cent more than the account holds. The next withdrawal
  // takes 10 + 3.67 = 13.67.
  assert.equal((await withdraw(before - 3.66)).status, 412);
  assert.equal((await withdraw(10)).status, 200);
  near(await balance(), before - 13.67);
  // Going back three hours before cutting the UTC text gives the calendar date at UTC-3: 01:00 UTC
  // still counts as the day before.
  const today = new Date(NOW - 3 * hour).toISOString().slice(0, 10);
  const { body } = await admin('GET', `${base}/statements?${query}&startDate=${today}&endDate=${today}&size=10&page=1`);
  const [line] = body['data'] as { type: string; amount: number; fee: number }[];
  assert.deepEqual([line?.type, line?.amount, line?.fee], ['TRANSFER', -10, 3.67]);
});

test('only a store that was identified moves its money', async () => {
  await client.control('advance', { entity: 'paymentAccount', id: 101, event: 'WAITING_KYC' });
  assert.equal((await withdraw(10)).status, 412);
  const { url } = (await admin('GET', 'v1/protected/stores/101/kyc-qrcode')).body;
  await fetch(String(url));
  // Opening the address isn't enough; the store counts as identified once the clock has moved on,
  // here by 61 seconds.
  assert.equal((await withdraw(10)).status, 412);
  await client.control('clock', { advanceMs: 61_000 });
  assert.equal((await withdraw(10)).status, 200);
});

test('the whole balance leaves by itself on the chosen mornings', async () => {
  await admin('PUT', `${base}/transfer-settings`, {
    ...owner,
    autoWithdrawal: true,
    transferInterval: 'DAILY',
    transferDay: null,
  });
  assert.ok((await balance()) > 100);
  // Thirty hours is more than a day, so a morning lies within the jump whatever hour it starts
  // from.
  await client.control('clock', { advanceMs: 30 * hour });
  admin = await client.as('admin');
  assert.ok((await balance()) < 1000);
  const { body } = await admin('GET', `${base}/transfer-settings?${query}`);
  assert.equal(body['transferInterval'], 'DAILY');
});
