/*
 * Exercises VersionCheck with faked platforms, plugins, service worker, notices and navigation.
 * The outer beforeEach sets up fresh toasts, alerts and local config, and each test then picks its
 * platform through fakePlatform, which has to happen before check() first injects the service.
 * Phone tests feed versions through a fake remote config and read the recorded toasts and alert
 * buttons. Browser tests run on fake timers and push events through versionUpdates.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertButton } from '@ionic/angular';
import { SwUpdate } from '@angular/service-worker';
import { Subject } from 'rxjs';
import { fakePlatform } from '../../testing/fake-platform';
import { Navigator } from '../core/navigation/navigator';
import { Notices, ToastRequest } from '../core/notices/notices';
import { LocalConfig } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { AppSettings, Environment } from '../core/settings';
import { VersionCheck } from './version-check';

let localConfig: LocalConfig;
let toasts: ToastRequest[];
let alerts: AlertButton[][];
let closeAlert: () => void;
let activePage: string;
const openModal = vi.fn<(...args: unknown[]) => Promise<void>>();
const versionUpdates = new Subject<{ type: string }>();
const worker = {
  isEnabled: true,
  versionUpdates,
  checkForUpdate: vi.fn(async () => true),
  activateUpdate: vi.fn(async () => true),
};

const check = () => TestBed.inject(VersionCheck);

beforeEach(() => {
  // The provider below captures this very object and Object.assign changes it in place, so tests
  // must set its properties; assigning a new object to the variable would leave the service with
  // the old one.
  localConfig = {};
  activePage = 'Home';
  toasts = [];
  alerts = [];
  openModal.mockReset().mockResolvedValue(undefined);
  const notices = {
    openToast: async (toast: ToastRequest) => void toasts.push(toast),
    showToast: (message: string) => void toasts.push({ message }),
    openAlert: (_title: string, _message: string, buttons: AlertButton[]) => {
      alerts.push(buttons);
      // The alert stays pending until a test calls closeAlert, which lets it look at the open
      // alert before it is dismissed.
      return new Promise<void>((resolve) => (closeAlert = resolve));
    },
  };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: UserService,
        useValue: { localConfig, updateLocalConfig: (changes: LocalConfig) => Object.assign(localConfig, changes) },
      },
      { provide: Notices, useValue: notices },
      { provide: Navigator, useValue: { openModal, activePage: () => activePage, hasOverlay: () => false } },
      { provide: SwUpdate, useValue: worker },
    ],
  });
});

describe('VersionCheck on phones', () => {
  const openUrl = vi.fn(async () => ({ completed: true }));
  const exitApp = vi.fn(async () => undefined);

  function start(platform: 'android' | 'ios', installed: string, remote: (key: string) => string): void {
    fakePlatform(platform, {
      app: { App: { getInfo: async () => ({ version: installed }), exitApp } },
      appLauncher: { AppLauncher: { openUrl } },
      remoteConfig: {
        FirebaseRemoteConfig: {
          getString: async ({ key }: { key: string }) => ({ value: remote(key) }),
          getBoolean: async () => ({ value: true }),
        },
      },
    });
  }
  const published = (currentVersion: string, isMandatory = false) => JSON.stringify({ currentVersion, isMandatory });
  const texts = () => alerts.map((buttons) => buttons.map(({ text }) => text));

  // Versions compare by numeric parts: 2.4.0 is older than 2.38.0, although it sorts after it as
  // text. A missing part counts as older, so 2.38 gets an offer for 2.38.0. The mandatory flag
  // matters only when the published version is newer: 2.39.0 against a mandatory 2.38.9 stays
  // quiet.
  it.each([
    ['2.38.0', published('2.38.0'), 'nothing'],
    ['2.38.0', published('2.38.1'), 'offer'],
    ['2.38', published('2.38.0'), 'offer'],
    ['2.4.0', published('2.38.0'), 'offer'],
    ['2.39.0', published('2.38.9', true), 'nothing'],
    ['2.38.0', published('2.39', true), 'demand'],
    ['2.38.0', '{}', 'nothing'],
    ['2.38.0', '', 'nothing'],
    ['2.38.0', 'no JSON', 'offer'],
  ])('with %s installed and %s published: %s', async (installed, remote, outcome) => {
    // A stored version newer than every installed one shows which answers ignore it: '{}' and ''
    // must give nothing, while unreadable text still leads to an offer.
    localConfig.remoteVersion = { currentVersion: '2.50.0' };
    start('android', installed, () => remote);
    await check().checkVersion();
    expect({ toasts: toasts.length, alerts: alerts.length }).toEqual({
      toasts: outcome === 'offer' ? 1 : 0,
      alerts: outcome === 'demand' ? 1 : 0,
    });
  });

  it.each([
    ['android', ['Mais tarde', 'Atualizar'], `market://details?id=${Environment.appStores.playStorePackage}`],
    ['ios', ['Atualizar'], `itms-apps://apps.apple.com/app/id${Environment.appStores.appStoreId}`],
  ] as const)('holds an %s user until the update', async (platform, buttons, url) => {
    // Only the key of the running platform gets an answer, so reading the other platform's key
    // would find no update and fail the test.
    start(platform, '2.38.0', (key) => (key === `${platform}_version` ? published('2.39', true) : ''));
    await check().checkVersion();
    expect(localConfig.remoteVersion).toEqual({ currentVersion: '2.39', isMandatory: true });
    expect(texts()).toEqual([buttons]);
    // An Ionic alert stays open when a button's handler returns false, so neither choice may
    // dismiss a mandatory update. Calling every handler here also triggers the store link and, on
    // Android, the exit that the next lines check.
    expect(alerts[0].map(({ handler }) => handler?.({}))).toEqual(buttons.map(() => false));
    await vi.waitFor(() => expect(openUrl).toHaveBeenLastCalledWith({ url }));
    expect(exitApp).toHaveBeenCalledTimes(platform === 'android' ? 1 : 0);
    // Both rows share this mock; a call left over from the Android row would break the count of 0
    // expected for iOS.
    exitApp.mockClear();

    // Even an alert that gets closed some other way must come back with the same buttons.
    closeAlert();
    await vi.waitFor(() => expect(texts()).toEqual([buttons, buttons]));
  });

  it('says when the app store does not open', async () => {
    // Applies to one call only; later ones get the completed answer again.
    openUrl.mockResolvedValueOnce({ completed: false });
    start('android', '2.38.0', () => published('2.38.1'));
    await check().checkVersion();
    // The first toast is the offer; its action tries the store, and the failure arrives as the
    // second toast.
    await toasts[0].close?.action();
    expect(toasts[1].message).toBe('Houve um erro ao tentar abrir a loja de aplicativos');
  });

  it('goes on when nothing can be read', async () => {
    // Without any plugins each native step fails, yet all three calls must resolve and leave no
    // trace.
    fakePlatform('ios');
    await check().initFirebaseConfig();
    await check().checkVersion();
    await check().checkRemoteConfigs();
    expect([toasts, alerts, localConfig]).toEqual([[], [], {}]);
  });

  it('keeps the remote flag', async () => {
    start('ios', '2.38.0', () => '');
    await check().checkRemoteConfigs();
    expect(localConfig.showSmsWalletNews).toBe(true);
  });
});

describe('VersionCheck in browsers', () => {
  beforeEach(() => {
    // Timers have to be faked before the service starts its interval or delay, or advancing the
    // clock would not reach them.
    vi.useFakeTimers();
    fakePlatform('desktop');
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('looks for a new version every 6 hours, offers it once, and activates it before it reloads', async () => {
    const steps: string[] = [];
    vi.stubGlobal('location', { reload: () => steps.push('reload') });
    // push returns the new length, so this notes the step and reports a successful activation in
    // one go: 1 > 0 is true.
    worker.activateUpdate.mockImplementation(async () => steps.push('activate') > 0);
    await check().checkVersion();
    expect(worker.checkForUpdate).toHaveBeenCalledTimes(1);
    // One check at once plus two from the interval, at 6 and 12 hours, makes 3.
    vi.advanceTimersByTime(12 * 60 * 60 * 1000);
    expect(worker.checkForUpdate).toHaveBeenCalledTimes(3);

    versionUpdates.next({ type: 'VERSION_DETECTED' });
    expect(toasts).toEqual([]);
    versionUpdates.next({ type: 'VERSION_READY' });
    // A repeated event must not stack a second toast on the first.
    versionUpdates.next({ type: 'VERSION_READY' });
    expect(toasts).toEqual([expect.objectContaining({ position: 'top' })]);
    expect(toasts[0].duration).toBeUndefined();
    await toasts[0].close?.action();
    expect(steps).toEqual(['activate', 'reload']);
  });

  it('shows the release notes of an unseen version, one dialog at a time', async () => {
    localConfig.lastLocalVersion = '2.37.0';
    localConfig.hideHomeNewsVersion = true;
    // Stands in for the dialog noting the version as seen, which keeps the last check of this test
    // quiet.
    openModal.mockImplementation(async () => void (localConfig.lastLocalVersion = AppSettings.APP_VERSION));
    const service = check();
    service.checkVersionNews();
    // The user leaves Home within the delay, so this first round ends without a dialog and frees
    // the way for the next.
    activePage = 'Orders';
    await vi.advanceTimersByTimeAsync(1000);
    activePage = 'Home';
    service.checkVersionNews();
    // Joins the round already waiting: after 999 ms nothing is open, and the last millisecond
    // opens exactly one dialog.
    service.checkVersionNews();
    await vi.advanceTimersByTimeAsync(999);
    expect(openModal).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(openModal).toHaveBeenCalledExactlyOnceWith('WhatsNew', { version: AppSettings.APP_VERSION, from: 'Home' });
    expect(localConfig.hideHomeNewsVersion).toBe(false);

    service.checkVersionNews();
    await vi.advanceTimersByTimeAsync(1000);
    expect(openModal).toHaveBeenCalledTimes(1);
  });
});

// The plugin reports 2.36.1 in both rows, but a desktop browser must show the version built into
// the app instead.
it.each([
  ['desktop', AppSettings.APP_VERSION],
  ['android', '2.36.1'],
] as const)('shows the notes of the running version on %s when asked', async (platform, version) => {
  fakePlatform(platform, { app: { App: { getInfo: async () => ({ version: '2.36.1' }) } } });
  await check().seeNews();
  expect(openModal).toHaveBeenCalledWith('WhatsNew', { version, from: 'Menu' });
});
