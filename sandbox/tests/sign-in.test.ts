import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient } from './client.ts';

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', {}));

const info = 'v1/protected/stores/users/info';
const linkToken = (link: string | undefined): string => link?.split('token=')[1] ?? '';

test('a session lives by its tokens: expiry, refresh with a minute of grace, revocation', async () => {
  const first = (await api.signIn('GERENTE')).body;
  assert.equal((await api.call(first['access_token'], 'GET', info)).body['userCompleteName'], 'Bruno Tavares');

  await api.control('clock', { advanceMs: 3_600_000 });
  assert.equal((await api.call(first['access_token'], 'GET', info)).status, 401);

  // Two requests that overlap refresh with the same token, and both go on working.
  const pairs = [(await api.refresh(first['refresh_token'])).body, (await api.refresh(first['refresh_token'])).body];
  for (const pair of pairs) assert.equal((await api.call(pair['access_token'], 'GET', info)).status, 200);
  await api.control('clock', { advanceMs: 61_000 });
  assert.equal((await api.refresh(first['refresh_token'])).status, 400);

  assert.equal((await api.signOut(pairs[1]?.['access_token'])).status, 204);
  assert.equal((await api.signOut('unknown')).status, 204);
  for (const pair of pairs) {
    assert.equal((await api.call(pair['access_token'], 'GET', info)).status, 401);
    assert.equal((await api.refresh(pair['refresh_token'])).status, 400);
  }
});

test('refused sign-ins do not tell why', async () => {
  const refusals = [await api.signIn('gerente', 'errada99'), await api.signIn('ninguem'), await api.signIn('pendente')];
  assert.deepEqual(
    refusals.map(({ status }) => status),
    [400, 400, 400],
  );
  assert.equal(new Set(refusals.map(({ body }) => body['message'])).size, 1);
  assert.equal((await api.token({ grant_type: 'password' }, 'Basic x')).status, 401);
  assert.equal((await api.send('GET', `/api/${info}`, undefined, { 'X-Api-Key': 'WRONG' })).status, 401);
});

test('a forgotten password is reset by a link that works once and ends the other sessions', async () => {
  const old = (await api.signIn('cozinha')).body;
  const ask = (email: string) =>
    api.send('POST', '/api/v1/public/users/forgotPassword', new URLSearchParams({ email, isCustomer: 'false' }));
  const [known, unknown] = [await ask('cozinha@exemplo.com.br'), await ask('ninguem@exemplo.com.br')];
  assert.deepEqual([known.status, known.body], [unknown.status, unknown.body]);

  const emailToken = linkToken((await api.mailTo('cozinha@exemplo.com.br')).link);
  const verify = () => api.send('GET', `/api/v1/public/users/verifyUpdatePasswordLink?emailToken=${emailToken}`);
  const save = (kind: string, password: string) =>
    api.send('POST', `/api/v1/public/users/${kind}`, new URLSearchParams({ emailToken, password }));
  assert.equal((await verify()).status, 200);
  assert.equal((await save('createPassword', 'novasenha1')).status, 412, 'a link of another kind');
  assert.equal((await save('updatePassword', 'semnumero')).status, 412);
  assert.equal((await save('updatePassword', 'novasenha1')).status, 200);
  assert.equal((await save('updatePassword', 'outrasenha1')).status, 412);
  assert.equal((await verify()).status, 412);

  assert.equal((await api.call(old['access_token'], 'GET', info)).status, 401);
  assert.equal((await api.signIn('cozinha', 'novasenha1')).status, 200);
});

test('an invited person signs in after choosing a password', async () => {
  const emailToken = linkToken((await api.mailTo('pendente@exemplo.com.br')).link);
  const form = new URLSearchParams({ emailToken, password: 'console123' });
  assert.equal((await api.send('POST', '/api/v1/public/users/createPasswordNewUser', form)).status, 200);
  assert.equal((await api.signIn('pendente')).status, 200);
});

test('changing the own password keeps this session and ends the others', async () => {
  const here = (await api.signIn('atendente')).body['access_token'];
  const elsewhere = (await api.signIn('atendente')).body['access_token'];
  const id = (await api.call(here, 'GET', info)).body['userId'];
  const change = (oldPassword: string) =>
    api.call(here, 'POST', 'v1/protected/users/updatePassword', { id, oldPassword, newPassword: 'novasenha1' });
  assert.equal((await change('errada99')).status, 412);
  assert.equal((await change('console123')).status, 200);
  assert.equal((await api.call(here, 'GET', info)).status, 200);
  assert.equal((await api.call(elsewhere, 'GET', info)).status, 401);
});
