import { computed, DestroyRef, inject, Injectable, Injector, signal } from '@angular/core';
import { AnalyticsEvent, AnalyticsService } from '../core/analytics';
import { EventBus, MenuPageRequest } from '../core/event-bus';
import { Navigator } from '../core/navigation/navigator';
import type { PageName } from '../core/navigation/page-names';
import { Busy } from '../core/notices/busy';
import { Notices } from '../core/notices/notices';
import { Outside } from '../core/platform/outside';
import { ApiError } from '../core/rest/api-error';
import { Restart } from '../core/restart';
import { UserService } from '../core/session/user.service';
import { getMenuByAuthority, MenuItem } from './menu-items';
import { PushNotifications } from './push-notifications';

/** What the side menu holds and does, and where the other ways into a menu page meet. */
@Injectable({ providedIn: 'root' })
export class Menu {
  private readonly users = inject(UserService);
  private readonly navigator = inject(Navigator);
  private readonly busy = inject(Busy);
  private readonly notices = inject(Notices);
  private readonly restart = inject(Restart);
  private readonly analytics = inject(AnalyticsService);
  private readonly injector = inject(Injector);
  private readonly outside = inject(Outside);
  private readonly push = inject(PushNotifications);
  private readonly bus = inject(EventBus);
  private readonly destroyRef = inject(DestroyRef);

  /** The options that an entry was last asked for with; it keeps them for later taps. */
  private readonly options = signal<Partial<Record<PageName, MenuItem['options']>>>({});
  private readonly opened = signal<ReadonlySet<string>>(new Set());
  private readonly workplace = computed(() => ({ store: this.users.estabSelected(), place: this.users.placeSelected() }));

  readonly menuPageSelected = signal<PageName>('Home');
  readonly menus = computed(() => (this.users.user() ? getMenuByAuthority(this.workplace(), location.origin) : []));
  readonly authorityDescription = computed(
    () => (this.workplace().store ?? this.workplace().place)?.authority?.description ?? '',
  );
  readonly selectedStoreName = computed(
    () => this.workplace().store?.tradeName ?? this.workplace().place?.tradeName ?? 'Selecione',
  );
  readonly showStoreSelect = computed(() => {
    const { establishments = [], places = [] } = this.users.user() ?? {};
    return establishments.length > 1 || places.length > 1 || (establishments.length === 1 && places.length > 0);
  });

  /** Subscribed once, for the whole run. */
  listenAppEvents(): void {
    this.bus.on('changeMenuPage', (page) => this.mark(page));
    this.bus.on('user:updated', () => {
      this.options.set({});
      // a group that somebody is looking through stays open
      this.mark(this.menuPageSelected());
    });
    // also for a single store: it may have taken the place of the one that this device remembers
    this.bus.on('user:showModalStores', () => void this.showModalStores());
    this.bus.on('reservation:goTo', (request) => void this.goToReservationPage(request));
    this.bus.on('app:openMenuPage', (request) => this.openMenuPage(request));
  }

  isOpen({ title }: MenuItem): boolean {
    return this.opened().has(title);
  }

  /** Marks a page's entry and opens the group that holds it. */
  mark(page: PageName): void {
    this.menuPageSelected.set(page);
    this.opened.update((opened) => new Set([...opened, ...this.groupsOf(page)]));
  }

  private groupsOf(page: PageName): string[] {
    return this.menus().flatMap((entry) => (entry.subMenus.some((sub) => sub.page === page) ? [entry.title] : []));
  }

  /** As the table has it, for the page that is marked. */
  private rebuild(): void {
    this.options.set({});
    this.opened.set(new Set(this.groupsOf(this.menuPageSelected())));
  }

  /** Yields whether the tap led somewhere, so that the menu closes. */
  async openPage(entry: Pick<MenuItem, 'page' | 'options'> & Partial<MenuItem>): Promise<boolean> {
    const { page, externalUrl, title, subMenus } = entry;
    if (page && page === this.navigator.activePage()) {
      return false;
    }
    if (title && subMenus?.length) {
      this.opened.update((opened) =>
        opened.has(title) ? new Set([...opened].filter((name) => name !== title)) : new Set([...opened, title]),
      );
      return false;
    }
    this.analytics.event(AnalyticsEvent.OPEN_PAGE_MENU, 'Menu', page);
    const options = (page && this.options()[page]) ?? entry.options;
    if (page === 'ReservationList') {
      void this.goToReservationPage({ page, options });
    } else if (page) {
      void this.openRoot(page, options);
    } else if (externalUrl) {
      void this.outside.openBrowser(externalUrl);
    }
    return true;
  }

  /** Marked at once; a page that doesn't open leaves the mark where it was. */
  private async openRoot(page: PageName, options: MenuItem['options']): Promise<void> {
    const before = this.menuPageSelected();
    this.mark(page);
    await this.navigator.setRoot(page, options);
    if (this.navigator.activePage() === page) {
      this.mark(page);
    } else if (this.menuPageSelected() === page) {
      this.menuPageSelected.set(before);
    }
  }

  private openMenuPage({ page, isSubmenu, options }: MenuPageRequest & { isSubmenu?: boolean }): void {
    const entries = isSubmenu ? this.menus().flatMap(({ subMenus }) => subMenus) : this.menus();
    const entry = entries.find((candidate) => candidate.page === page);
    if (entry) {
      if (options) {
        this.options.update((kept) => ({ ...kept, [page]: options }));
      }
      void this.openPage(entry);
    }
  }

  /** The reservation book once its settings are active, else the settings. */
  async goToReservationPage({ page, options }: MenuPageRequest): Promise<void> {
    const { asked } = this.navigator;
    // whoever went elsewhere meanwhile stays there
    const isAwaited = () => asked === this.navigator.asked;
    try {
      const storeId = this.users.estabSelected()?.id;
      const read = async () => (storeId ? this.readReservationSettings(storeId) : undefined);
      const settings = await this.busy.read(read, this.destroyRef);
      if (isAwaited()) {
        await this.openRoot(settings?.status === 'ACTIVE' ? page : 'ReservationConfig', options);
      }
    } catch (error) {
      if (!isAwaited()) {
        return;
      }
      if (error instanceof ApiError) {
        this.notices.showToast('Falha ao abrir a tela de reservas', 3000);
      } else {
        this.restart.offer('Não foi possível abrir a tela.');
      }
    }
  }

  /** The service is loaded when it is asked for: the console starts without it. */
  private async readReservationSettings(storeId: number) {
    const { ReservationService } = await import('../services/reservation/reservation.service');
    return this.injector.get(ReservationService).getReservationConfig(storeId);
  }

  /** The first page of a user, or of another store or place. */
  async start(page: PageName): Promise<void> {
    this.menuPageSelected.set(page);
    this.rebuild();
    await this.navigator.setRoot(page);
  }

  async showModalStores(): Promise<void> {
    const chosen = await this.navigator.openModal('ModalStores');
    if (chosen) {
      if (chosen.establishment) {
        this.push.setAuthorityTagPushNotification();
      }
      await this.start(chosen.establishment ? 'Home' : 'PlaceHome');
    }
  }
}
