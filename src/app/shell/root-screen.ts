/*
 * Runs the console's start once, from the constructor, and then stays as the frame around the menu
 * and the pages. The texts, the session and the first drawing are awaited together; then the
 * navigator receives the page stack, a first page is chosen, and the version checks and the push
 * registration follow. The bus listeners are set before that waiting begins, so that events during
 * the start are heard. A later sign-in takes the shorter way through `enter`, which shares
 * `prepareHome` with the start.
 */
import {
  afterNextRender,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonNav } from '@ionic/angular/ion-nav';
import { AnalyticsEvent, AnalyticsService } from '../core/analytics';
import { EventBus } from '../core/event-bus';
import { Navigator, PageStack } from '../core/navigation/navigator';
import { OverlayStack } from '../core/navigation/overlay-stack';
import { PAGE_TABLE } from '../core/navigation/page-table';
import { Notices } from '../core/notices/notices';
import { CardTokenizer } from '../core/platform/card-tokenizer';
import { Device } from '../core/platform/device';
import { whenIdle } from '../core/platform/idle';
import { LaterToolkit } from '../core/platform/later-toolkit';
import { NativePlugins } from '../core/platform/native-plugins';
import { StartSteps } from '../core/session/start-steps';
import { TokenOwner } from '../core/session/token-owner';
import { loadAnew } from '../core/restart';
import { UserService } from '../core/session/user.service';
import { Environment } from '../core/settings';
import { Texts } from '../core/text/texts';
import { BusyOverlay } from './busy-overlay';
import { Menu } from './menu.service';
import { MenuTrouble } from './menu-trouble';
import { PagesAhead } from './pages-ahead';
import { PushNotifications } from './push-notifications';
import { SideMenu } from './side-menu/side-menu';
import { StartTrouble } from './start-trouble';
import { VersionCheck } from './version-check';

/** Routes whose page opens at the start as it is asked for; any other start leads to the landing page. */
const DEEP_LINKS = ['home', 'password', 'establishment-registration', 'place-home', 'orders', 'panel'];
/** Those of them that work without a signed-in user. */
const PUBLIC_LINKS = ['password', 'establishment-registration', 'panel'];

/**
 * Looks only at the part between the first and the second slash, and accepts a word anywhere in
 * it: "#/orders-config" splits into "#" and "orders-config", which contains "orders". A hash
 * without a slash has no such part and never matches.
 */
export const isCurrentRedirectPageDeeplink = (words: readonly string[], hash = location.hash): boolean =>
  words.some((word) => hash.split('/')[1]?.includes(word));

/** Holds the side menu and the pages for the whole run, and starts the console. */
@Component({
  selector: 'console-root',
  templateUrl: './root-screen.html',
  // the menu's elements are defined later
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  imports: [IonApp, IonNav, BusyOverlay, MenuTrouble, SideMenu, StartTrouble],
})
export class RootScreen {
  private readonly users = inject(UserService);
  protected readonly navigator = inject(Navigator);
  private readonly pages = inject(PAGE_TABLE);
  private readonly bus = inject(EventBus);
  private readonly notices = inject(Notices);
  private readonly texts = inject(Texts);
  private readonly analytics = inject(AnalyticsService);
  private readonly plugins = inject(NativePlugins);
  private readonly cards = inject(CardTokenizer);
  private readonly menu = inject(Menu);
  private readonly push = inject(PushNotifications);
  private readonly versions = inject(VersionCheck);
  private readonly owner = inject(TokenOwner);
  private readonly toolkit = inject(LaterToolkit);
  private readonly pagesAhead = inject(PagesAhead);
  protected readonly startSteps = inject(StartSteps);
  protected readonly device = inject(Device);
  protected readonly overlays = inject(OverlayStack);

  /**
   * Reads the element instead of the component, as the navigator works on the element. Being
   * required, it throws when read before the view exists.
   */
  private readonly nav = viewChild.required<IonNav, ElementRef<HTMLElement & PageStack>>(IonNav, { read: ElementRef });
  /** Beside the page on wide screens of computers, else above it. */
  protected readonly splitWhen = this.device.isDesktopBrowser ? '(min-width: 992px)' : false;
  protected closesMenu?: () => void;
  /**
   * Stays false when no first page could be opened, since the start then ends early.
   */
  protected readonly started = signal(false);
  /** The public pages have no menu. */
  protected readonly menuEnabled = computed(() => {
    const page = this.navigator.activePage();
    return !!this.users.user() && !!page && this.pages[page].access !== 'everyone';
  });

  /** Made for the first page that has it, so that the sign-in page opens without; it then stays. */
  protected readonly menuNeeded = linkedSignal<boolean, boolean>({
    source: this.menuEnabled,
    // Once true it remains true: enabled going false, true, false gives false, true, true. Signing
    // out therefore doesn't take the menu's elements away again.
    computation: (enabled, before) => enabled || !!before?.value,
  });

  /**
   * Made in a field because `afterNextRender` needs the injection context, which is gone after the
   * first await.
   */
  private readonly drawn = new Promise<void>((resolve) => afterNextRender(() => resolve()));

  constructor() {
    void this.initializeApp();
  }

  private async initializeApp(): Promise<void> {
    this.analytics.init();
    // A failure here costs only the look of the bar and must not hold up the start.
    this.setupStatusBar().catch(() => undefined);
    this.listenAppEvents();
    if (this.owner.isKept()) {
      void this.toolkit.load().catch(() => undefined);
    }
    // all on their way while the screen is drawn
    await Promise.all([this.startSteps.take(() => this.texts.load()), this.resumeSignIn(), this.drawn]);
    // Possible only after the first drawing, and needed before the first page is opened on the
    // stack.
    this.navigator.attach(this.nav().nativeElement);
    this.setupIugu();
    await this.setupInitialPage();
    if (!this.navigator.activePage()) {
      // browsers don't fetch a page's code again after a failure, until the app is loaded anew
      await this.startSteps.waitForRetry();
      // Reached only after the user has asked for another try; what follows the first page is left
      // to the new run.
      await this.startSteps.take(loadAnew);
      return;
    }
    this.checkCompatibleBrowser();
    this.started.set(true);
    void whenIdle().then(() => this.toolkit.load().catch(() => undefined));
    this.pagesAhead.start();
    // Awaited in turn, so the push registration and the end of the splash screen come after all
    // three.
    await this.versions.initFirebaseConfig();
    await this.versions.checkVersion();
    await this.versions.checkRemoteConfigs();
    // Not awaited, because it may stand at a permission prompt and the splash screen would stay
    // until that is answered.
    void this.push.initPushNotification();
    this.hideSplashScreen();
  }

  private resumeSignIn(): Promise<void> {
    const isPublic = isCurrentRedirectPageDeeplink(PUBLIC_LINKS);
    // A public page needs no session, so only the local configuration is read and the sign-in
    // isn't made a step of the start.
    return isPublic ? this.users.loadLocalConfig() : this.startSteps.take(() => this.users.resumeSignIn());
  }

  private listenAppEvents(): void {
    this.menu.listenAppEvents();
    this.bus.on('user:login', () => void this.enter());
    // The device must not go on receiving a user's notifications after the session has ended.
    this.bus.on('user:sessionExpired', () => void this.push.unsubscribePush());
    this.bus.on('app:showModalMaintenance', () => void this.navigator.openModal('Maintenance'));
    this.bus.on('app:checkVersionNews', () => {
      if (!this.device.isNative) {
        this.versions.checkVersionNews();
      }
    });
    if (this.device.isNative) {
      void this.listenBackButton();
    }
  }

  private async enter(): Promise<void> {
    this.setupIugu();
    // Comes before the push registration: it can sign out a user without a workplace, and the
    // registration then has to see that nobody is left.
    await this.prepareHome();
    void this.push.initPushNotification();
    this.checkCompatibleBrowser();
  }

  private async setupInitialPage(): Promise<void> {
    // The route is tried only for the listed words; a result of false falls through to the choices
    // below.
    if (isCurrentRedirectPageDeeplink(DEEP_LINKS) && (await this.navigator.openRoute())) {
      return;
    }
    if (this.navigator.activePage()) {
      // the page asked for is not for strangers: they stand at the sign-in already
      return;
    }
    if (this.users.user()) {
      await this.prepareHome();
    } else {
      await this.navigator.setRoot('Login');
    }
  }

  /** The first page of the signed-in user. */
  private async prepareHome(): Promise<void> {
    const store = this.users.estabSelected();
    const place = this.users.placeSelected();
    // The empty defaults cover both a missing user and missing lists, so the sum below is always a
    // number.
    const { establishments = [], places = [] } = this.users.user() ?? {};
    // Refuses only those who have nothing selected and nothing to select. With no selection but
    // one place in the list the sum is 1, and the start goes on.
    if (!store && !place && establishments.length + places.length === 0) {
      await this.users.logout();
      await this.navigator.setRoot('Login', {
        message: 'Seu usuário não tem acesso a nenhum estabelecimento. Fale com o administrador.',
      });
      return;
    }
    if (store) {
      this.analytics.event(AnalyticsEvent.SELECT_STORE, store.tradeName);
    } else if (place) {
      this.analytics.event(AnalyticsEvent.SELECT_PLACE, place.tradeName);
    }
    // A selected place decides the page, even beside a selected store. With neither, the page is
    // Home.
    await this.menu.start(place ? 'PlaceHome' : 'Home');
  }

  /** Dark signs: the console's bars are white up to the edge of the screen. */
  private async setupStatusBar(): Promise<void> {
    if (this.device.isNative) {
      const { StatusBar, Style } = await this.plugins.statusBar();
      await StatusBar.setStyle({ style: Style.Light });
      if (this.device.isAndroid) {
        await StatusBar.setBackgroundColor({ color: '#00000000' });
      }
    }
  }

  /** The payment gateway's card tokenizer. */
  private setupIugu(): void {
    // Called at the start and again at each sign-in, since a start without a user loads nothing.
    if (Environment.paymentGateway.script && this.users.user()) {
      this.cards.load().catch(() => undefined);
    }
  }

  private checkCompatibleBrowser(): void {
    // This is the browser's own `navigator`, not the field. Internet Explorer 11 names itself by
    // "Trident" without "MSIE", hence both words.
    if (this.users.user() && /firefox|msie|trident/i.test(navigator.userAgent)) {
      const message = 'Para uma melhor experiência recomendamos o uso dos navegadores Chrome, Safari ou Edge.';
      void this.notices.openAlert('Olá!', message, [{ text: 'Ok, entendi' }]);
    }
  }

  private async listenBackButton(): Promise<void> {
    const { App } = await this.plugins.app();
    await App.addListener('backButton', async () => {
      // The app is minimized only when the navigator had nothing left to go back to.
      if (!(await this.navigator.back())) {
        await App.minimizeApp();
      }
    });
  }

  private hideSplashScreen(): void {
    if (this.device.isNative) {
      // Waits one more second after the start before the screen is lifted.
      setTimeout(() => void this.plugins.splashScreen().then(({ SplashScreen }) => SplashScreen.hide()), 1000);
    }
  }
}
