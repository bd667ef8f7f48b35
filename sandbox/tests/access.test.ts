/*
 * Checks over HTTP who may do what: calls beyond a person's role or stores are refused, and a
 * token from before a role change stops working until it is refreshed. One sandbox serves all the
 * tests and is reset before each, so a changed role or name does not reach the next test.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

/**
 * Compares status and message together, because other refusals share the 412, such as the one for
 * a stale token.
 */
const denied = ({ status, body }: Reply): void => {
  assert.deepEqual([status, body['message']], [412, 'ERRORS.ACCESS_DENIED']);
};
const list = ({ body }: Reply): Record<string, unknown>[] => body as unknown as Record<string, unknown>[];

test('calls are refused by role and by owner, whether the id is in path, query, body or behind another id', async () => {
  const [kitchen, manager, chain] = [await api.as('cozinha'), await api.as('gerente'), await api.as('rede')];
  // Both ids belong to store 101. The chain account tries them below, so its refusals concern the
  // owner and not a missing record.
  const fee = list(await manager('GET', 'v1/public/deliveryFees?storeId=101'))[0]?.['id'];
  const table = list(await manager('GET', 'v1/protected/tables?establishmentId=101'))[0]?.['id'];

  denied(await kitchen('PUT', 'v1/protected/stores/companyData', { id: 101, tradeName: 'X' }));
  denied(await manager('GET', 'v1/protected/stores/105'));
  denied(await manager('GET', 'v1/protected/tables?establishmentId=105'));
  // The body names store 105, which the chain account may use, but the fee belongs to 101. The
  // record's owner decides, not the store in the request.
  denied(await chain('POST', 'v1/protected/deliveryFees', { id: fee, store: 105, distance: 1, fee: 1 }));
  denied(await chain('DELETE', `v1/protected/deliveryFees/${String(fee)}`));
  denied(await chain('DELETE', `v1/protected/tables?ids=${String(table)}`));
  denied(
    await manager('POST', 'v1/protected/params', [{ type: 'STORE', referenceId: 105, key: 'SMS_NOTIFICATION', value: 'true' }]),
  );
  assert.equal((await manager('PUT', 'v1/protected/stores/companyData', { id: 101, tradeName: 'Nova' })).status, 200);
  assert.equal((await manager('GET', 'v1/protected/stores/101')).body['tradeName'], 'Nova');
});

test('managers grant only roles below their own, and nobody removes or demotes themself', async () => {
  const [admin, manager] = [await api.as('admin'), await api.as('gerente')];
  const users = 'v2/protected/stores/101/users';
  const idOf = async (who: string): Promise<unknown> =>
    list(await manager('GET', `${users}?status=1,2`)).find(({ username }) => username === `${who}@exemplo.com.br`)?.['id'];
  const [adminId, managerId, kitchenId] = [await idOf('admin'), await idOf('gerente'), await idOf('cozinha')];

  // The capital N goes in here, yet the mail is looked up in lower case below.
  const user = { name: 'Nova Pessoa', username: 'Nova@exemplo.com.br' };
  // A smaller number is a higher role: the manager may not grant 1 but may grant 2.
  denied(await manager('POST', users, { ...user, authority: 1 }));
  denied(await manager('PUT', users, { id: adminId, name: 'X' }));
  denied(await manager('DELETE', `${users}/${String(adminId)}`));
  assert.equal((await manager('POST', users, { ...user, authority: 2 })).status, 200);
  assert.ok((await api.mailTo('nova@exemplo.com.br')).link?.includes('/#/password/newEstablishmentUser?token='));

  // Editing oneself is fine as long as no `authority` is sent along.
  assert.equal((await manager('PUT', users, { id: managerId, name: 'Bruno T.' })).status, 200, 'the own name');
  assert.equal((await admin('DELETE', `${users}/${String(adminId)}`)).status, 412);
  denied(await admin('PUT', users, { id: adminId, name: 'Alice', authority: 2 }));
  assert.equal((await admin('PUT', users, { id: kitchenId, name: 'Davi', authority: 0 })).status, 200);
});

test('a changed role asks for a refreshed token', async () => {
  // Uses `signIn` because `as` keeps the access token to itself and drops the refresh token.
  const kitchen = (await api.signIn('cozinha')).body;
  const admin = await api.as('admin');
  const info = 'v1/protected/stores/users/info';
  const { userId } = (await api.call(kitchen['access_token'], 'GET', info)).body;
  await admin('PUT', 'v2/protected/stores/101/users', { id: userId, name: 'Davi', authority: 1 });
  const stale = await api.call(kitchen['access_token'], 'GET', info);
  assert.deepEqual([stale.status, stale.body['message']], [412, 'USER.SHOULD_LOGIN_AGAIN']);
  const fresh = (await api.refresh(kitchen['refresh_token'])).body;
  assert.equal((await api.call(fresh['access_token'], 'GET', info)).status, 200);
});
