/*
 * Runs store queues through the API: staff call, confirm, cancel and undo, customers join, and a
 * join can send a message paid from a balance. The tests share one server, which is reset before
 * each of them, so each signs in for itself. Outcomes are read from HTTP codes, from `message`
 * codes or, through `list`, from arrays.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

type Data = Record<string, unknown>;
/**
 * The cast checks nothing at run time; it is for endpoints that answer with an array where `Reply`
 * has another type.
 */
const list = ({ body }: Reply): Data[] => body as unknown as Data[];
const active = 'v1/protected/queue?entityType=STORE&entityId=101&status=IN_QUEUE%2CNOTIFIED&sort=ASC';

test('the queue calls who has waited longest; actions are undone one by one and never skip a step', async () => {
  const host = await api.as('atendente');
  // Read before `next` is called, because that call turns the chosen entry into NOTIFIED and it
  // would drop out of this filter.
  const waiting = list(await host('GET', active)).filter(({ status }) => status === 'IN_QUEUE');
  const called = (await host('GET', 'v1/protected/queue/next?entityType=STORE&entityId=101')).body;
  assert.deepEqual([called['uuid'], called['status']], [waiting[0]?.['uuid'], 'NOTIFIED']);
  // Gives the new status on success and the HTTP code otherwise, so one comparison covers both
  // outcomes.
  const act = async (action: string): Promise<unknown> => {
    const { status, body } = await host('PATCH', `v1/protected/queue/${String(called['uuid'])}/${action}`, {});
    return status === 200 ? body['status'] : status;
  };
  assert.equal(await act('confirm'), 'CONFIRMED');
  assert.equal(await act('cancel'), 412);
  // The refused cancel left no step behind, so the first rollback undoes the confirmation and the
  // second the call. At IN_QUEUE nothing is left to undo, hence 412.
  assert.equal(await act('rollbackStatus'), 'NOTIFIED');
  assert.equal(await act('rollbackStatus'), 'IN_QUEUE');
  assert.equal(await act('rollbackStatus'), 412);
  assert.equal(await act('noshow'), 412, 'not called yet');

  // An editor that was open all the while brings no entry back to where it was.
  await act('cancel');
  // `called` still says NOTIFIED, from before the cancellation; the quota is taken from it, the
  // status is not.
  const edited = await host('PUT', `v1/protected/queue/${String(called['uuid'])}`, { ...called, quota: 9 });
  assert.deepEqual([edited.body['quota'], edited.body['status']], [9, 'CANCELED_BY_STORE']);
});

test('customers join by themselves, once, and show on the panel without a way to reach them', async () => {
  const host = await api.as('admin');
  await host('POST', 'v1/protected/params', [{ type: 'STORE', referenceId: 101, key: 'RESET_QUEUE_NUMBER', value: 'true' }]);
  const { uuid, queueNumber } = (await api.control('advance', { entity: 'queue', event: 'join' })).body;
  assert.equal(queueNumber, '0001');
  const joined = list(await host('GET', active)).find((entry) => entry['uuid'] === uuid);
  // The `user` of the listed entry makes this a second join by the same customer.
  const again = { store: { id: 101 }, quota: 2, user: joined?.['user'] };
  assert.equal((await host('POST', 'v1/protected/queue', again)).body['message'], 'QUEUE.QUEUE_USER_ALREADY_IN_QUEUE');

  const { storeUuid } = (await host('GET', 'v1/protected/stores/101')).body;
  const panel = list(await api.send('GET', `/api/v1/public/display/${String(storeUuid)}/QUEUE`));
  const shown = panel.find(({ password, status }) => password === '0001' && status === 'IN_QUEUE');
  // The exact keys are compared, so an added phone number would fail. An entry that isn't found
  // gives an empty list and fails too.
  assert.deepEqual(Object.keys(shown ?? {}), ['password', 'name', 'status']);
});

test('an action succeeds when the balance no longer pays for the message', async () => {
  const host = await api.as('rede');
  const join = async (phone: string): Promise<Data> =>
    (await host('POST', 'v1/protected/queue', { store: { id: 105 }, quota: 2, customerInfo: { name: 'Ana', phone } })).body;
  // The joins are awaited one after another, so it is the third that finds the balance used up.
  // The phones differ because a customer can't be in the queue twice.
  const outcomes = [await join('11900000001'), await join('11900000002'), await join('11900000003')].map(
    (entry) => entry['comunicationResponse'],
  );
  const empty = { success: false, code: 'WALLET_INSUFFICIENT_BALANCE' };
  assert.deepEqual(outcomes, [{ success: true }, { success: true }, empty]);
});
