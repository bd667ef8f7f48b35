/*
 * Runs `TokenStore` against two in-memory maps, `records` for the record store and `secure` for
 * the phone's secure storage, so that a test can see where a token ended up. `fakePlatform` picks
 * the kind of device and must come before the store is injected, as the tests do. The flag
 * `refuses` makes the secure side throw, and some tests replace a method of `records` to make that
 * side fail. The cases follow a token through both stores and through the copies the store holds
 * in memory.
 */
import { TestBed } from '@angular/core/testing';
import { fakePlatform } from '../../../testing/fake-platform';
import { RecordStore } from './record-store';
import { TokenStore } from './token-store';

describe('TokenStore', () => {
  let records: Map<string, unknown>;
  let secure: Map<string, string>;
  let refuses: boolean;

  // Looks at `refuses` on each call, so a test can let the secure store fail and recover midway.
  const reach = () => {
    if (refuses) {
      throw new Error('The secure store refuses.');
    }
    return secure;
  };
  const SecureStoragePlugin = {
    get: async ({ key }: { key: string }) => {
      const value = reach().get(key);
      if (value === undefined) {
        // A missing key rejects rather than giving undefined; `getSecure` has to turn that into an
        // absent token.
        throw new Error('No such key.');
      }
      return { value };
    },
    set: async ({ key, value }: { key: string; value: string }) => void reach().set(key, value),
    remove: async ({ key }: { key: string }) => void reach().delete(key),
  };

  beforeEach(() => {
    records = new Map();
    secure = new Map();
    refuses = false;
    // The methods look up `records.get` and `records.set` when called, which lets later tests swap
    // them on the map itself.
    const store = {
      get: async (key: string) => records.get(key),
      set: async (key: string, value: unknown) => void records.set(key, value),
      remove: async (key: string) => void records.delete(key),
    };
    TestBed.configureTestingModule({ providers: [{ provide: RecordStore, useValue: store }] });
  });

  it("keeps a phone's tokens in its secure store alone", async () => {
    fakePlatform('android', { secureStorage: { SecureStoragePlugin } });
    const tokens = TestBed.inject(TokenStore);
    await tokens.set('token', 'abc');
    expect([secure.get('token'), records.size]).toEqual(['abc', 0]);
    expect(await tokens.get('token')).toBe('abc');
    await tokens.remove('token');
    expect(await tokens.get('token')).toBeUndefined();
  });

  it.each(['ios', 'desktop'] as const)('keeps them enciphered where there is no secure store to use (%s)', async (platform) => {
    refuses = true;
    fakePlatform(platform, { secureStorage: { SecureStoragePlugin } });
    const tokens = TestBed.inject(TokenStore);
    // The letters ç and ã take two bytes each in UTF-8, so this also checks that text becomes
    // bytes before it is enciphered.
    await tokens.set('token', 'abc-çã');
    expect(records.get('token')).not.toContain('abc');
    expect(await tokens.get('token')).toBe('abc-çã');
    await tokens.remove('token');
    expect(records.size).toBe(0);
  });

  it('forgets a token also while it is still being stored', async () => {
    fakePlatform('desktop');
    const tokens = TestBed.inject(TokenStore);
    // Not awaited on purpose: the removal has to queue behind the unfinished set, or the
    // enciphered record would be written after it.
    const stored = tokens.set('token', 'abc');
    await Promise.all([stored, tokens.remove('token')]);
    expect([records.size, await tokens.get('token')]).toEqual([0, undefined]);
  });

  it('keeps a token for this run where no store takes it', async () => {
    fakePlatform('desktop');
    const tokens = TestBed.inject(TokenStore);
    await tokens.set('token', 'old');
    // The old sealed record stays readable, so `get` must prefer the value held in `unkept` to
    // find 'new'.
    records.set = () => {
      throw new Error('The storage is full.');
    };
    await tokens.set('token', 'new');
    expect(await tokens.get('token')).toBe('new');
  });

  it('knows a token when the records get lost under an open page, until it is removed', async () => {
    fakePlatform('desktop');
    const tokens = TestBed.inject(TokenStore);
    await tokens.set('token', 'abc');
    records.get = () => {
      throw new DOMException('The connection was lost.', 'UnknownError');
    };
    expect(await tokens.get('token')).toBe('abc');
    await tokens.remove('token');
    expect(await tokens.get('token')).toBeUndefined();
  });

  it('counts an unreadable value as absent', async () => {
    fakePlatform('desktop');
    // Proper base64, so `atob` passes and the failure comes from deciphering.
    records.set('token', btoa('written with another passphrase, long ago'));
    expect(await TestBed.inject(TokenStore).get('token')).toBeUndefined();
  });

  it('reads the newest token after the secure store refused one', async () => {
    fakePlatform('ios', { secureStorage: { SecureStoragePlugin } });
    const tokens = TestBed.inject(TokenStore);
    await tokens.set('token', 'old');
    // From here 'old' lies in the secure store and 'new' sealed in the records, which are read
    // first. Storing 'newest' must also remove that record, or 'new' would go on hiding it.
    refuses = true;
    await tokens.set('token', 'new');
    refuses = false;
    expect(await tokens.get('token')).toBe('new');
    await tokens.set('token', 'newest');
    expect(await tokens.get('token')).toBe('newest');
  });
});
