/*
 * Builds the side menu for a store or for a place and cuts it down to what a role may open. The
 * tables are made anew on each call, and the store's one needs the address of its queue panel.
 * Sub-entries are filtered before their groups, so that a group can be judged by what is left in
 * it.
 */
import { Authority, FRONT_OF_HOUSE, hasAuthority, MANAGERS } from '../core/model/authority';
import type { PageParams } from '../core/navigation/page-contracts';
import type { PageName } from '../core/navigation/page-names';

/** An entry of the side menu: it opens a page, an outside address, or a group of entries. */
export interface MenuItem {
  /**
   * `Menu` remembers open groups by title, so two groups of one table must not share one. Single
   * entries may, as 'Configurações' does.
   */
  title: string;
  page?: PageName;
  /**
   * Has to be among those that `addMenuIcons` registers, so a new icon is added there too.
   */
  icon?: string;
  authorities: readonly Authority[];
  /**
   * Empty for a single entry. `Menu.openPage` takes a filled list as the sign to fold or unfold
   * instead of opening a page.
   */
  subMenus: readonly MenuItem[];
  hasDivider?: boolean;
  /**
   * Comes into play only without a `page`, which `Menu.openPage` tries first.
   */
  externalUrl?: string;
  /**
   * Options that `Menu` has kept for the page go before these.
   */
  options?: PageParams;
}

const { ADMIN, MANAGER, ATTENDANT, KITCHEN, DELIVERYMAN } = Authority;
const ALL = [ADMIN, MANAGER, ATTENDANT, KITCHEN, DELIVERYMAN];

const item = (title: string, page: PageName, authorities: readonly Authority[], icon?: string): MenuItem => ({
  title,
  page,
  icon,
  authorities,
  subMenus: [],
});
const group = (title: string, icon: string, subMenus: MenuItem[]): MenuItem => ({ title, icon, authorities: [], subMenus });

const storeMenu = (panelUrl: string): MenuItem[] => [
  item('Início', 'Home', ALL, 'home'),
  item('Cardápio', 'Category', FRONT_OF_HOUSE, 'book'),
  group('Pedidos', 'receipt', [
    item('Gestor de pedidos (KDS)', 'Orders', ALL),
    item('Pagamentos pendentes', 'TablesPayment', FRONT_OF_HOUSE),
    item('Estatísticas', 'Statistics', MANAGERS),
    item('Avaliações', 'Rating', MANAGERS),
    item('Configurações', 'OrdersConfig', FRONT_OF_HOUSE),
  ]),
  group('Reservas', 'calendar', [
    item('Gestor de Reservas', 'ReservationList', FRONT_OF_HOUSE),
    item('Estatísticas', 'ReservationStatistics', MANAGERS),
    item('Configurações', 'ReservationConfig', FRONT_OF_HOUSE),
  ]),
  group('Fila de espera', 'man', [
    item('Gestor de fila', 'Queue', FRONT_OF_HOUSE),
    { title: 'Painel de senha', externalUrl: panelUrl, authorities: MANAGERS, subMenus: [] },
    item('Configurações', 'QueueConfig', FRONT_OF_HOUSE),
  ]),
  {
    ...group('Minha loja', 'restaurant', [
      item('Configurações', 'StoreDetails', MANAGERS),
      item('Cadastrar nova loja', 'StoreInternRegistration', [ADMIN]),
    ]),
    hasDivider: true,
  },
  group('Pagamentos', 'cash', [
    item('Conta de Pagamentos', 'PaymentAccount', MANAGERS),
    item('Dados bancários', 'BankAccount', [ADMIN]),
  ]),
  item('CRM', 'Customers', MANAGERS, 'people'),
  item('Carteira', 'Wallet', MANAGERS, 'card'),
  item('Config. de notificações', 'NotificationConfig', FRONT_OF_HOUSE, 'notifications'),
  item('Ferramentas', 'Tools', MANAGERS, 'hammer'),
  item('Usuários', 'User', MANAGERS, 'person-add'),
];

const placeMenu = (): MenuItem[] => [
  item('Início', 'PlaceHome', [ADMIN, MANAGER, DELIVERYMAN], 'home'),
  { ...item('Configurações do Local', 'PlaceDetails', MANAGERS, 'restaurant'), hasDivider: true },
  item('Dados bancários', 'BankAccount', [ADMIN], 'card'),
  item('Estatísticas', 'PlaceStatistics', MANAGERS, 'trending-up'),
  item('Ferramentas', 'Tools', MANAGERS, 'hammer'),
  item('Usuários', 'User', MANAGERS, 'people'),
];

interface Workplace {
  store?: { authority?: Authority; storeUuid?: string };
  place?: { authority?: Authority };
}

/** The entries that the user's role in the selected store, else place, may see. */
export function getMenuByAuthority({ store, place }: Workplace, origin: string): MenuItem[] {
  // A selected store decides alone: if it has no authority, the place's is not used instead, and
  // the menu stays empty.
  const role = (store ?? place)?.authority;
  const table = store ? storeMenu(`${origin}/#/panel/${store.storeUuid}/QUEUE`) : placeMenu();
  const mayOpen = ({ authorities }: MenuItem) => hasAuthority(authorities, role);
  // A group has no roles of its own and stays as long as one sub-entry is left. Where a role
  // passes for MANAGERS but not for [ADMIN], 'Pagamentos' keeps 'PaymentAccount', loses
  // 'BankAccount' and is still shown. Entries are copied with their shorter list, not changed in
  // place.
  return role
    ? table
        .map((entry) => ({ ...entry, subMenus: entry.subMenus.filter(mayOpen) }))
        .filter((entry) => entry.subMenus.length > 0 || mayOpen(entry))
    : [];
}
