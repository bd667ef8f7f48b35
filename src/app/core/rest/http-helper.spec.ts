/*
 * Checks the native path of `HttpHelper`: what it hands to the phone's HTTP client and how it
 * reads what comes back. `fakePlatform` supplies an Android device whose client is the mock
 * `request`, so a test sets the answer first and then inspects the options or the result. Files go
 * to the mock `writeFile`, which answers with an address made from the path.
 */
import { TestBed } from '@angular/core/testing';
import type { HttpOptions } from '@capacitor/core';
import { fakePlatform } from '../../../testing/fake-platform';
import { HttpHelper } from './http-helper';

describe('HttpHelper on phones', () => {
  const request = vi.fn<(options: HttpOptions) => Promise<object>>();
  const writeFile = vi.fn(async ({ path }: { path: string }) => ({ uri: `file:///documents/${path}` }));
  const FORM = { 'Content-Type': 'application/x-www-form-urlencoded' };

  beforeEach(() => {
    request.mockReset().mockResolvedValue({ status: 200, headers: {}, data: '' });
    fakePlatform('android', {
      http: { request },
      filesystem: { Directory: { Documents: 'DOCUMENTS' }, Filesystem: { writeFile } },
    });
  });
  // Injects only when called, after `beforeEach` has set up the platform.
  const http = () => TestBed.inject(HttpHelper);

  // Forms must arrive as encoded text: a bare + would be read as a space and a bare & as the next
  // field. A record goes over as an object, and without a body no content type is added.
  it.each([
    [
      'a form',
      FORM,
      { username: 'a+b@c.example', password: 'x&y=1' },
      'username=a%2Bb%40c.example&password=x%26y%3D1',
      FORM['Content-Type'],
    ],
    ['a record', {}, { name: 'Ana' }, { name: 'Ana' }, 'application/json'],
    ['no body', {}, undefined, undefined, undefined],
  ])('sends %s', async (_, headers, body, data, type) => {
    await http().send('POST', 'https://api.example/api/v1/x', headers, body);
    expect(request.mock.calls[0][0].data).toEqual(data);
    expect(request.mock.calls[0][0].headers?.['Content-Type']).toBe(type);
  });

  // The client hands header names over as a plain object, so their case matters to a lookup. The
  // body may come as text or already parsed, and text that is no JSON counts as no body.
  it.each([
    ['Location', '{"id":57}', { id: 57 }],
    ['location', { id: 57 }, { id: 57 }],
    ['LOCATION', '<html>', undefined],
  ])('reads the header "%s" and the body %o', async (name, data, body) => {
    request.mockResolvedValue({ status: 201, headers: { [name]: '/api/v1/x/57' }, data });
    expect(await http().send('POST', '/x', {})).toEqual({ status: 201, location: '/api/v1/x/57', body });
  });

  it('knows a time-out, whatever the phone calls it', async () => {
    // The two readings of the clock are the start and the failure: 30000 - 0 is not below the
    // limit of 30000, so it counts as a time-out.
    const now = vi.spyOn(Date, 'now').mockReturnValueOnce(0).mockReturnValueOnce(30_000);
    request.mockRejectedValue(new Error('O tempo acabou.'));
    await expect(http().send('GET', '/x', {})).rejects.toMatchObject({ name: 'TimeoutError' });
    now.mockRestore();
  });

  it('saves a file among the documents, and none of an empty or failed answer', async () => {
    request.mockResolvedValueOnce({ status: 200, headers: {}, data: 'YWJj' });
    expect((await http().download('/x', {}, 'pedidos.csv')).file).toBe('file:///documents/pedidos.csv');
    expect(writeFile).toHaveBeenCalledExactlyOnceWith({ path: 'pedidos.csv', data: 'YWJj', directory: 'DOCUMENTS' });
    // Status 200 alone is not enough: empty data must not leave an empty file behind.
    request.mockResolvedValueOnce({ status: 200, headers: {}, data: '' });
    expect((await http().download('/x', {}, 'a')).file).toBeUndefined();
    request.mockResolvedValueOnce({ status: 412, headers: {}, data: { message: 'Sem pedidos' } });
    expect(await http().download('/x', {}, 'a')).toEqual({ status: 412, body: { message: 'Sem pedidos' } });
    expect(writeFile).toHaveBeenCalledTimes(1);
  });
});
