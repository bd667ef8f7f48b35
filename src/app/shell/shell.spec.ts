/*
 * Checks pure functions of the shell with tables of input and result: which menu entries each role
 * sees, how hashes and pages translate into each other, which hashes count as deep links, and
 * which API base is chosen. Only the menu entries, the pages and the settings passed in matter, so
 * nothing has to be injected.
 */
import { Authority } from '../core/model/authority';
import { buildHash, findRoute } from '../core/navigation/page-table';
import { resolveApiBase } from '../core/settings';
import { getMenuByAuthority } from './menu-items';
import { PAGES } from './pages';
import { isCurrentRedirectPageDeeplink } from './root-screen';

describe('side menu', () => {
  // Flattens the menu into one list in its display order, with a dot before each sub-entry, so one
  // comparison covers both levels.
  const titles = (workplace: Parameters<typeof getMenuByAuthority>[0]) =>
    getMenuByAuthority(workplace, 'https://console.example').flatMap(({ title, subMenus }) => [
      title,
      ...subMenus.map((sub) => `· ${sub.title}`),
    ]);
  const ofStore = (authority: Authority) => titles({ store: { authority, storeUuid: 'u1' } });
  const ofPlace = (authority: Authority) => titles({ place: { authority } });

  it('shows each role of a store exactly its entries', () => {
    const all = ofStore(Authority.ADMIN);
    // Entries and sub-entries are counted together.
    expect(all).toHaveLength(27);
    // Built from the administrator's list, so the order must agree as well as the content.
    expect(ofStore(Authority.MANAGER)).toEqual(
      all.filter((title) => !['· Cadastrar nova loja', '· Dados bancários'].includes(title)),
    );
    expect(ofStore(Authority.ATTENDANT)).toEqual([
      'Início',
      'Cardápio',
      'Pedidos',
      '· Gestor de pedidos (KDS)',
      '· Pagamentos pendentes',
      '· Configurações',
      'Reservas',
      '· Gestor de Reservas',
      '· Configurações',
      'Fila de espera',
      '· Gestor de fila',
      '· Configurações',
      'Config. de notificações',
    ]);
    expect(ofStore(Authority.KITCHEN)).toEqual(['Início', 'Pedidos', '· Gestor de pedidos (KDS)']);
    expect(ofStore(Authority.DELIVERYMAN)).toEqual(ofStore(Authority.KITCHEN));
  });

  it('shows each role of a place exactly its entries', () => {
    expect(ofPlace(Authority.ADMIN)).toEqual([
      'Início',
      'Configurações do Local',
      'Dados bancários',
      'Estatísticas',
      'Ferramentas',
      'Usuários',
    ]);
    expect(ofPlace(Authority.DELIVERYMAN)).toEqual(['Início']);
    expect(ofPlace(Authority.KITCHEN)).toEqual([]);
    expect(titles({})).toEqual([]);
  });
});

describe('routes', () => {
  it('lead to one page each', () => {
    // Every page gets the same three parameters, whether its route uses them or not.
    const hashes = Object.keys(PAGES).map((name) =>
      buildHash(PAGES, name as keyof typeof PAGES, { type: 'a', storeId: 'b', page: 'c' }),
    );
    // Two pages with the same hash would fall together in the set and lower the number.
    expect(new Set(hashes).size).toBe(106);
    expect(hashes.map((hash) => findRoute(PAGES, hash)?.name)).toEqual(Object.keys(PAGES));
  });

  // The rows show that an escaped space is decoded, that a slash after the question mark doesn't
  // split the path, and that a route with a missing parameter finds no page.
  it.each([
    ['#/panel/ab%20c/QUEUE', { name: 'PasswordPanel', params: { storeId: 'ab c', type: 'QUEUE' } }],
    ['#/password/reset?token=x/y', { name: 'EmailConfirmation', params: { type: 'reset' } }],
    ['#/tools/meta-pixel', { name: 'MetaPixel', params: {} }],
    ['#/panel/x', undefined],
  ])('%s', (hash, route) => expect(findRoute(PAGES, hash)).toEqual(route));

  // "forgot-password" passes because it contains "password"; "#home" fails for want of a slash.
  it.each([
    ['#/forgot-password', true],
    ['#/orders-config', true],
    ['#/queue', false],
    ['#home', false],
    ['', false],
  ])('start at %s as asked: %s', (hash, asked) => {
    expect(isCurrentRedirectPageDeeplink(['home', 'password', 'orders'], hash)).toBe(asked);
  });
});

describe('API base', () => {
  const elsewhere = { hostname: 'parceiros.example', port: '', protocol: 'https:' };
  const developing = { hostname: 'localhost', port: '81', protocol: 'http:' };
  const settings = { api: 'https://api.example', proxy: '/proxy' };
  // The stored address counts in the HML row that has one, while PROD ignores it. The local host
  // with its port goes through the proxy.
  it.each([
    [elsewhere, 'PROD', 'https://other.example', 'https://api.example/api/'],
    [elsewhere, 'HML', 'https://other.example', 'https://other.example/api/'],
    [elsewhere, 'HML', '', 'https://api.example/api/'],
    [developing, 'PROD', null, '/proxy/api/'],
  ])('at %o in %s with "%s"', (place, mode, stored, base) =>
    expect(resolveApiBase(place, { ...settings, mode }, stored)).toBe(base),
  );
});
