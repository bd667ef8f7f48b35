/*
 * Starts the server on a temporary app folder and checks what surrounds the API: static files,
 * ordered faults, the request log and resets. The folder is filled before the start and removed
 * after the server has closed. Calls go out through `api`, except in the static file test, which
 * uses `rawGet` to keep paths unchanged.
 */
import assert from 'node:assert/strict';
import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises';
import { request } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, beforeEach, test } from 'node:test';
import { startClient } from './client.ts';

const folder = await mkdtemp(join(tmpdir(), 'sandbox-'));
const appDir = join(folder, 'app');
await mkdir(appDir);
// Lies beside the app folder, so a single step up from there would reach it.
await writeFile(join(folder, 'secret.txt'), 'secret');
await writeFile(join(appDir, 'index.html'), '<title>Console</title>');
// The part after `main-` holds a hyphen, capitals and an underscore, and the file must still get
// the long-lived cache header.
await writeFile(join(appDir, 'main-A-cdEf_2.js'), 'start()');

const api = await startClient({ appDir });
after(async () => {
  await api.close();
  await rm(folder, { recursive: true });
});
beforeEach(() => api.control('reset', {}));

/** Sends a path as it is; `fetch` would tidy it first. */
const rawGet = (path: string): Promise<{ status: number | undefined; text: string; cache: string | undefined }> =>
  new Promise((resolve, reject) => {
    request({ host: '127.0.0.1', port: api.port, path }, (response) => {
      let text = '';
      response.on('data', (chunk: Buffer) => (text += chunk.toString()));
      response.on('end', () => resolve({ status: response.statusCode, text, cache: response.headers['cache-control'] }));
    })
      .on('error', reject)
      .end();
  });

test('serves the console and nothing outside its folder', async () => {
  // No file is called `orders`; the path gets the start page, so the console can handle it.
  // `no-cache` makes browsers check that page again before reusing it.
  for (const path of ['/', '/orders']) {
    assert.deepEqual(await rawGet(path), { status: 200, text: '<title>Console</title>', cache: 'no-cache' });
  }
  assert.match((await rawGet('/main-A-cdEf_2.js')).cache ?? '', /immutable/);
  // The step up is written plainly, with encoded dots, with an encoded slash, and behind a folder:
  // `x/../../secret.txt` comes down to `../secret.txt`. Each must give 404, not the start page
  // that `/orders` gets.
  for (const path of ['/../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '/x/..%2f..%2fsecret.txt']) {
    assert.equal((await rawGet(path)).status, 404, path);
  }
});

test('faults hit as many matching calls as ordered, then the platform answers again', async () => {
  const path = '/api/v1/public/businesshours?establishmentId=101';
  const get = () => api.send('GET', path);
  await api.control('fault', { path: 'businesshours', method: 'GET', status: 500, times: 2 });
  // Both calls are finished before the first check, which uses up the two ordered faults; the
  // third call gets 200.
  for (const reply of [await get(), await get()]) {
    assert.equal(reply.status, 500);
    assert.ok(reply.body['requestId']);
  }
  assert.equal((await get()).status, 200);

  await api.control('fault', { path: 'businesshours', drop: true });
  // A dropped connection gives no reply, so the promise rejects instead of carrying a status.
  await assert.rejects(get());
  await api.control('fault', { path: 'businesshours', delayMs: 80 });
  const start = performance.now();
  assert.equal((await get()).status, 200);
  // Asks for 75 of the 80 ms, leaving a little room for timer rounding.
  assert.ok(performance.now() - start >= 75);
});

test('logs the calls as received, under both API bases', async () => {
  const trace = { requestId: 'r1', url: 'v1/x', method: 'GET', data: null };
  await api.send('POST', '/proxy/webservice/prod/api/v1/public/errortrace?a=1&a=2', trace);
  const [logged] = (await api.control('requests')).body as unknown as Record<string, unknown>[];
  // The log holds the path without its base and turns the repeated `a` into an array. The reset
  // sent before this test doesn't take the first place in the log.
  assert.deepEqual(
    [logged?.['method'], logged?.['path'], logged?.['query'], logged?.['body'], logged?.['status']],
    ['POST', 'v1/public/errortrace', { a: ['1', '2'] }, trace, 200],
  );
});

test('a reset starts anew in the asked scenario', async () => {
  const admin = (await api.signIn('admin')).body['access_token'];
  await api.control('reset', { scenario: 'empty' });
  // The token was issued before the reset and is no longer accepted, so the test signs in again.
  // Store 101 exists in `empty` too, but as a DRAFT.
  assert.equal((await api.call(admin, 'GET', 'v1/protected/stores/101')).status, 401);
  const again = await api.as('admin');
  assert.equal((await again('GET', 'v1/protected/stores/101')).body['status'], 'DRAFT');
  assert.equal((await api.control('reset', { scenario: 'nenhum' })).status, 400);
  await api.control('reset', { scenario: 'default' });
});
