/*
 * Exercises push registration and received notifications twice, against a hand-made native plugin
 * for phones and against a stubbed page script for browsers. On phones every faked plugin action
 * writes a line of text into one shared array, so the tests compare the calls together with their
 * order; in browsers the script's methods are mocks that are asked one by one. The fakes have to
 * be set up before the first `TestBed.inject`, since the providers are fixed from then on. Several
 * tests change the user mock midway to play a sign-out.
 */
import { TestBed } from '@angular/core/testing';
import { fakePlatform } from '../../testing/fake-platform';
import { Authority } from '../core/model/authority';
import { Navigator } from '../core/navigation/navigator';
import type { PageName } from '../core/navigation/page-names';
import { Notices, ToastRequest } from '../core/notices/notices';
import type { PushScript } from '../core/platform/web-push';
import { UserService } from '../core/session/user.service';
import { Environment } from '../core/settings';
import { Markup } from '../core/text/markup';
import { PushNotifications } from './push-notifications';

/**
 * Wide enough for both plugin events, whose shapes differ: one hands over a function that returns
 * the notification, the other the notification itself.
 */
type Listener = (event: unknown) => void;

/** Who is signed in, and where they work. */
function signIn(where: { store?: Authority; place?: Authority } = {}) {
  // `user` is a mock so that a test can take the user away after the registration; the two
  // workplace readers give undefined where nothing was passed in.
  const users = {
    user: vi.fn<() => { userId: number } | undefined>(() => ({ userId: 1001 })),
    estabSelected: () => where.store && { authority: where.store },
    placeSelected: () => where.place && { authority: where.place },
  };
  // Providers of several `configureTestingModule` calls add up, so `start` can add its own to this
  // one before the first injection.
  TestBed.configureTestingModule({ providers: [{ provide: UserService, useValue: users }] });
  return users;
}

describe('PushNotifications on phones', () => {
  const calls: string[] = [];
  // Joins the name and the arguments with spaces, and an array inside them with commas:
  // `note('untag')(['authority', 'storeId'])` records "untag authority,storeId".
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void calls.push([name, ...args].join(' '));
  let listeners: Record<string, Listener>;
  // The plugin's fakes read this when they are called, so a test may replace the whole object up
  // to the moment it calls `push`.
  let permission: { granted: boolean; mayAsk: boolean; answer: boolean };
  let toasts: ToastRequest[];
  let activePage: PageName;

  const push = async (): Promise<PushNotifications> => {
    const service = TestBed.inject(PushNotifications);
    await service.initPushNotification();
    return service;
  };
  // Without a type the additional data is undefined too, which is the case of a message that
  // carries no data. The markup in the body serves the test of the toast's text.
  const notification = (pushType?: string) => ({
    notificationId: 'n1',
    body: 'Pedido <b>12</b>',
    additionalData: pushType && { pushType },
  });
  // Works only after `push`, as the listeners are filled in while the service starts.
  const arrive = (pushType?: string) => listeners['foregroundWillDisplay']({ getNotification: () => notification(pushType) });
  const tap = (pushType?: string) => listeners['click']({ notification: notification(pushType) });

  function start(isVirtual = false): void {
    const OneSignal = {
      initialize: note('initialize'),
      login: note('login'),
      logout: note('logout'),
      Notifications: {
        // Keeps one listener per event name; a second one for the same event would replace the
        // first.
        addEventListener: (event: string, listener: Listener) => (listeners[event] = listener),
        getPermissionAsync: async () => permission.granted,
        canRequestPermission: async () => permission.mayAsk,
        // Records the argument as well, hence "ask true" in the expectations, and then gives the
        // answer that the test has set.
        requestPermission: async (fallback: boolean) => {
          note('ask')(fallback);
          return permission.answer;
        },
        clearAll: note('clearAll'),
      },
      User: { addTag: note('tag'), removeTags: note('untag'), pushSubscription: { optIn: note('optIn') } },
    };
    fakePlatform('android', { device: { Device: { getInfo: async () => ({ isVirtual }) } }, push: { OneSignal } });
    TestBed.configureTestingModule({
      providers: [
        {
          provide: Navigator,
          useValue: {
            // Reads the variable at each call, so a test can change the page on screen after the
            // service has been made.
            activePage: () => activePage,
            setRoot: async (page: PageName) => note('open')(page),
            goTo: async (page: PageName) => note('go to')(page),
          },
        },
        { provide: Notices, useValue: { openToast: async (toast: ToastRequest) => void toasts.push(toast) } },
      ],
    });
  }

  beforeEach(() => {
    // The note of a registration outlives a service, so one left by an earlier test would make the
    // next start without a user log out.
    localStorage.clear();
    calls.length = 0;
    listeners = {};
    toasts = [];
    activePage = 'Home';
    permission = { granted: true, mayAsk: false, answer: false };
  });
  afterEach(() => {
    // The settings are one object shared by all tests, and one test switches it to production.
    Environment.mode = 'HML';
  });

  it('registers the user with their role', async () => {
    signIn({ store: Authority.ADMIN });
    start();
    await push();
    // The role goes out after the login and before the opt-in. The administrator's code is 0, so
    // this also holds the service to comparing with undefined: a check for truthiness would drop
    // the tag.
    expect(calls).toEqual([`initialize ${Environment.push.nativeAppId}`, 'login HOM-1001', 'tag authority 0', 'optIn']);
  });

  it("registers under production's own name, without a role where none is selected, and once for two sign-ins", async () => {
    Environment.mode = 'PROD';
    signIn();
    start();
    await (await push()).initPushNotification();
    // Only the first line, the initialization, is cut off. A second initialization would stand
    // among the remaining four and fail the comparison.
    expect(calls.slice(1)).toEqual(['login PRD-1001', 'optIn', 'login PRD-1001', 'optIn']);
  });

  it.each([
    [{ granted: false, mayAsk: true, answer: true }, ['ask true', 'optIn']],
    [{ granted: false, mayAsk: true, answer: false }, ['ask true']],
    [{ granted: false, mayAsk: false, answer: false }, []],
  ])('with the permission %o does %o', async (given, expected) => {
    permission = given;
    signIn();
    start();
    await push();
    // Skips the initialization and the login, which happen whatever the permission is. What is
    // left shows that the opt-in needs a yes, and that no question is put where asking is not
    // possible.
    expect(calls.slice(2)).toEqual(expected);
  });

  // On an emulator the start ends without a service, so no registration is noted and the later
  // `unsubscribePush` has nothing to take back. Without a user nothing is noted either.
  it.each([
    ['on an emulator', true, { userId: 1001 }],
    ['without a user', false, undefined],
  ])('does nothing %s', async (_, isVirtual, user) => {
    signIn().user.mockReturnValue(user);
    start(isVirtual);
    await (await push()).unsubscribePush();
    expect(calls).toEqual([]);
  });

  it('registers nobody who signed out while the plugin was starting', async () => {
    const users = signIn({ store: Authority.ADMIN });
    start();
    // Not awaited: the call has seen a user and is now waiting for the plugin. The next line signs
    // out in that gap, and `register` must notice it by reading the user again after the start.
    const registered = push();
    users.user.mockReturnValue(undefined);
    await registered;
    expect(calls).toEqual([expect.stringMatching(/^initialize/)]);
  });

  it('removes the registration', async () => {
    const users = signIn();
    start();
    const service = await push();
    // The user has to be gone first, because `leave` looks again after the start and keeps the
    // registration of someone who is signed in.
    users.user.mockReturnValue(undefined);
    calls.length = 0;
    await service.unsubscribePush();
    expect(calls).toEqual(['logout', 'untag authority,storeId']);
  });

  it.each([
    ['noted', 'pushRegistered', 'true', ['logout', 'untag authority,storeId']],
    ['from before it was noted', 'lastUserLogged', 'ana@exemplo.com.br', ['logout', 'untag authority,storeId']],
    ["that is another window's", 'tokenOwner', '5', []],
  ])('a start without a user removes a registration %s, once', async (_, key, value, expected) => {
    // Stored in every case. It is the only sign of a registration in the second row, and in the
    // third it shows that the kept token owner alone prevents the logout.
    localStorage.setItem('lastUserLogged', 'ana@exemplo.com.br');
    localStorage.setItem(key, value);
    signIn().user.mockReturnValue(undefined);
    start();
    await (await push()).initPushNotification();
    // The plugin has to be started before it can log out, so that line is left out. Two calls were
    // made, yet each expected line may occur only once.
    expect(calls.filter((call) => !call.startsWith('initialize'))).toEqual(expected);
  });

  describe('a notification', () => {
    const ORDERS_OPEN = ['go to Orders'];
    beforeEach(async () => {
      signIn();
      start();
      await push();
      // Leaves only what the notification itself causes.
      calls.length = 0;
    });

    // The columns after the title are the page on screen, the type, the events in order, the calls
    // made at once, and the calls made by the toast's button. Undefined in the last one means that
    // no toast may appear.
    it.each<[string, PageName, string | undefined, ('arrive' | 'tap')[], string[], string[] | undefined]>([
      ['tapped order', 'Home', 'ORDERS', ['tap'], ['clearAll', ...ORDERS_OPEN], undefined],
      ['tapped order, Orders on screen', 'Orders', 'ORDERS', ['tap'], [], undefined],
      ['order in front', 'Home', 'ORDERS', ['arrive'], [], ORDERS_OPEN],
      ['order in front, Orders on screen', 'Orders', 'ORDERS', ['arrive'], [], undefined],
      ['reservation in front', 'Home', 'RESERVATION', ['arrive'], [], ['open ReservationList']],
      ['reservation in front, Orders on screen', 'Orders', 'RESERVATION', ['arrive'], [], ['open ReservationList']],
      ['reservation in front, then tapped', 'Home', 'RESERVATION', ['arrive', 'tap'], [], ['open ReservationList']],
      ['reservation tapped from outside', 'Home', 'RESERVATION', ['tap'], [], undefined],
      ['news', 'Home', 'NEWS', ['arrive', 'tap'], [], undefined],
      ['without data', 'Home', undefined, ['arrive', 'tap'], [], undefined],
    ])('%s', async (_, page, pushType, events, done, offered) => {
      activePage = page;
      events.forEach((event) => (event === 'tap' ? tap : arrive)(pushType));
      // Gives work that was queued as a microtask one turn before the results are read.
      await Promise.resolve();
      // Sorted on both sides, as the order of opening the page and clearing the notifications
      // doesn't matter here.
      expect([...calls].sort()).toEqual([...done].sort());
      // Each event brings its own toast where one is expected: arriving and then being tapped
      // makes two.
      expect(toasts.length).toBe(offered ? events.length : 0);
      if (offered) {
        calls.length = 0;
        await toasts[0].close?.action();
        expect(calls).toEqual(offered);
      }
    });

    it('shows its text as text, at the top for 8 seconds', () => {
      arrive('ORDERS');
      expect(toasts[0]).toMatchObject({ duration: 8000, position: 'top', close: { text: 'Ver' } });
      expect((toasts[0].message as Markup).html).toBe('Pedido &lt;b&gt;12&lt;/b&gt;');
    });
  });
});

describe('PushNotifications in browsers', () => {
  const SCRIPT = 'https://push.example/page.js';
  let script: ReturnType<typeof fakeScript>;
  let rings: string[];

  const fakeScript = (permission: boolean) => ({
    init: vi.fn(async () => undefined),
    login: vi.fn(async () => undefined),
    logout: vi.fn(async () => undefined),
    Slidedown: { promptPush: vi.fn(async () => undefined) },
    Notifications: { permission, addEventListener: vi.fn<PushScript['Notifications']['addEventListener']>() },
    User: {
      addTag: vi.fn(),
      removeTags: vi.fn(),
      PushSubscription: { optIn: vi.fn(async () => undefined), optOut: vi.fn(async () => undefined) },
    },
  });

  beforeEach(() => {
    localStorage.clear();
    // Without a script address the service doesn't start in browsers at all, so it is set here and
    // taken back afterwards.
    Environment.push.script = SCRIPT;
    script = fakeScript(true);
    rings = [];
    // Any name but localhost, where web push stays off.
    vi.stubGlobal('location', { hostname: 'parceiros.example', href: 'https://parceiros.example/' });
    vi.stubGlobal(
      'Audio',
      class {
        constructor(private readonly file: string) {}
        /**
         * Records the file instead of playing it, so the number of rings can be checked.
         */
        play = async () => void rings.push(this.file);
      },
    );
    // Nothing is fetched: the script element counts as loaded as soon as it is appended.
    vi.spyOn(document.head, 'append').mockImplementation((element) => (element as HTMLScriptElement).onload?.(new Event('load')));
    // Stands in for the page script's queue and runs the callback at once with the fake.
    window.OneSignalDeferred = { push: (ready: (loaded: PushScript) => void) => ready(script) } as never;
  });
  afterEach(() => {
    Environment.push.script = '';
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
    delete window.OneSignalDeferred;
  });

  it('prompts once, registers at each sign-in, and rings for orders alone', async () => {
    const users = signIn({ place: Authority.MANAGER });
    fakePlatform('desktop');
    const service = TestBed.inject(PushNotifications);
    await service.initPushNotification();
    await service.initPushNotification();
    expect(script.init).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ appId: Environment.push.webAppId, autoRegister: false }),
    );
    expect(script.Slidedown.promptPush).toHaveBeenCalledTimes(1);
    // The service keeps its first start, so the second sign-in repeats the login and the opt-in
    // but neither the initialization nor the prompt.
    expect(script.login.mock.calls).toEqual([['HOM-1001'], ['HOM-1001']]);
    expect(script.User.addTag).toHaveBeenCalledWith('authority', '1');
    expect(script.User.PushSubscription.optIn).toHaveBeenCalledTimes(2);

    // The second argument of the registration is the service's own listener; calling it plays an
    // incoming notification.
    const [, shown] = script.Notifications.addEventListener.mock.calls[0];
    ['ORDERS', 'RESERVATION', undefined].forEach((pushType) =>
      shown({ notification: { additionalData: pushType ? { pushType } : undefined } }),
    );
    expect(rings).toEqual(['assets/sound/bell.mp3?1']);

    users.user.mockReturnValue(undefined);
    await service.unsubscribePush();
    expect(script.logout).toHaveBeenCalled();
    expect(script.User.removeTags).toHaveBeenCalledWith(['authority', 'storeId']);
    expect(script.User.PushSubscription.optOut).toHaveBeenCalled();
  });

  it.each([
    ['on localhost', 'desktop', 'localhost'],
    ['in a phone browser', 'mobileBrowser', 'parceiros.example'],
  ] as const)('stays away %s', async (_, platform, hostname) => {
    // Replaces the location from `beforeEach`. Each row fails one condition alone: the first has a
    // desktop browser on the excluded host, the second a permitted host on a phone.
    vi.stubGlobal('location', { hostname });
    signIn();
    fakePlatform(platform);
    await TestBed.inject(PushNotifications).initPushNotification();
    expect(script.init).not.toHaveBeenCalled();
  });
});
