/*
 * Checks how a signed-in user's store or place is selected, how tokens shared between windows stay
 * with their owner, and how stores turn received records into members, addresses and links. The
 * selection cases set the user directly, while the token case runs a whole login against a fake
 * request and an in-memory token store. Browser storage carries state between calls, so its
 * content matters to the order of steps.
 */
import { TestBed } from '@angular/core/testing';
import { fakeRequest } from '../../../testing/fake-request';
import { RequestService } from '../rest/request.service';
import { TokenStore } from '../platform/token-store';
import { Establishment } from './establishment';
import { Place } from './place';
import { buildStoreLink } from './store-link';
import { UserService } from './user.service';

const stores = (...ids: number[]) => ids.map((id) => new Establishment({ id, authority: 0 }));
const places = (...ids: number[]) => ids.map((id) => new Place({ id, authority: 0 }));

describe('UserService', () => {
  // A workplace left by an earlier case belongs to the same user 1 and would win over the next
  // case's localConfig.
  beforeEach(() => sessionStorage.clear());
  // A remembered id rules out the fallback to an only store: with id 9 remembered and store 1
  // left, nothing is selected.
  it.each([
    ['the only store, whatever the places', {}, [1], [11, 12], 1, undefined],
    ['the only place without stores', {}, [], [11], undefined, 11],
    ['nothing among several', {}, [1, 2], [], undefined, undefined],
    ['the store used last', { lastEstablishmentId: 2 }, [1, 2], [11], 2, undefined],
    ['the place used last', { lastPlaceId: 11 }, [1], [11], undefined, 11],
    ['nothing when the store used last is gone', { lastEstablishmentId: 9 }, [1], [], undefined, undefined],
  ])('selects %s', (_, localConfig, storeIds, placeIds, store, place) => {
    const users = TestBed.inject(UserService);
    users.localConfig = localConfig;
    const person = { userId: 1, email: 'a@exemplo.com.br', userCompleteName: 'Ana' };
    users.user.set({ ...person, establishments: stores(...storeIds), places: places(...placeIds) });
    users.selectEstablishmentOrPlace();
    expect([users.estabSelected()?.id, users.placeSelected()?.id]).toEqual([store, place]);
  });

  it('neither takes nor removes the tokens of somebody who signed in in another window', async () => {
    const kept = new Map<string, string>();
    const store = {
      get: async (name: string) => kept.get(name),
      set: async (name: string, value: string) => void kept.set(name, value),
      remove: async (name: string) => void kept.delete(name),
    };
    TestBed.configureTestingModule({ providers: [{ provide: TokenStore, useValue: store }] });
    const request = fakeRequest();
    request.answer = { access_token: 'kitchen', refresh_token: 'r1', expires_in: 60, userId: 5 };
    const users = TestBed.inject(UserService);
    await users.login('cozinha@exemplo.com.br', 'console123');
    await vi.waitFor(() => expect(localStorage.getItem('tokenOwner')).toBe('5'));
    await users.refreshToken('kitchen');

    // Plays the other window, where user 6 signs in: the token changes first, then its owner.
    kept.set('token', 'manager');
    localStorage.setItem('tokenOwner', '6');
    await expect(users.refreshToken('kitchen')).rejects.toThrow('another window');
    expect(TestBed.inject(RequestService).getAuthToken()).toBe('kitchen');
    // The first call leaves this window's owner as an empty string, not undefined. So on the
    // second call "6" still counts as somebody else's, and the manager's token stays.
    await users.removeUser();
    // the sign-in page does so each time it is entered
    await users.removeUser();
    expect(kept.get('token')).toBe('manager');
  });
});

describe('Establishment', () => {
  it('reads role and status codes, 0 included, and keeps members', () => {
    // The inner store already holds members, so the outer one proves that converting twice does no
    // harm, as happens when a selected store is copied.
    const store = new Establishment(new Establishment({ id: 1, authority: 0, status: 'PAUSED', number: 'null' }));
    expect(store).toMatchObject({ authority: { description: 'USER.ADMIN' }, status: { color: 'primary' }, number: undefined });
    // An id without a status gives UNKNOWN; without an id the status stays undefined.
    expect(new Establishment({ id: 1 }).status?.code).toBe('UNKNOWN');
  });

  // The number "0" is written as "S/N", and a "-" complement is dropped before the text is built.
  it.each([
    [{ street: 'Rua A', number: '0', city: 'Santos', state: 'SP' }, 'Rua A, S/N, Santos - SP'],
    [{ street: 'Rua A', number: '10', complement: 'fundos', neighborhood: 'Centro' }, 'Rua A, 10, fundos - Centro'],
    [{ street: 'Rua A', number: '10', complement: '-', neighborhood: 'Centro' }, 'Rua A, 10 - Centro'],
  ])('writes the address of %o', (fields, text) => expect(new Establishment(fields).fullAddress).toBe(text));
});

describe('store link', () => {
  // Two blanks give two dashes, "&" stays, and "%?" becomes "%25%3F". Only the link's end is
  // compared, because the default host comes from the build settings.
  it.each([
    ['Bar do Zé', undefined, '/#/store/bar-do-ze/u1'],
    ['Café & Cia  50%?', { hostname: 'praca.example' }, 'https://praca.example/#/store/cafe-&-cia--50%25%3F/u1'],
  ])('of %s', (tradeName, place, end) =>
    expect(buildStoreLink({ tradeName, place, storeUuid: 'u1' })).toMatch(new RegExp(`${end.replace(/[?&%]/g, '\\$&')}$`)),
  );
});
