/*
 * Splits its work by platform: in the native shell each step goes to the lazily loaded
 * NativeVersion, while browsers watch the service worker and offer a reload in a toast. An offer
 * that is put off, or an update that fails, comes back after an hour. Release notes take a
 * separate path, either by themselves after a short delay on a home page or on request, and both
 * end in openNews.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Navigator } from '../core/navigation/navigator';
import { Notices } from '../core/notices/notices';
import { AppStore } from '../core/platform/app-store';
import { Device } from '../core/platform/device';
import { UpdateWorker } from '../core/platform/update-worker';
import { Restart } from '../core/restart';
import { UserService } from '../core/session/user.service';
import { AppSettings } from '../core/settings';
import type { NativeVersion } from './native-version';

const UPDATE_CHECK_PAUSE = 6 * 60 * 60 * 1000;
const NEWS_DELAY = 1000;
const UPDATE_REMINDER = 60 * 60 * 1000;

/** Keeps the app current and tells what is new. Its failures are its own. */
@Injectable({ providedIn: 'root' })
export class VersionCheck {
  private readonly device = inject(Device);
  private readonly users = inject(UserService);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly restart = inject(Restart);
  private readonly store = inject(AppStore);
  private readonly worker = inject(UpdateWorker);
  private readonly injector = inject(Injector);
  private alreadyDisplayedAvailableUpdate = false;
  /**
   * Set while a round of checkVersionNews is waiting or its dialog is open; undefined otherwise.
   */
  private news?: Promise<void>;

  initFirebaseConfig(): Promise<void> {
    return this.inNativeShell((version) => version.fetchConfig());
  }

  async checkVersion(): Promise<void> {
    await this.inNativeShell((version) => version.checkVersion());
    if (!this.device.isNative && this.worker.isActive) {
      this.worker.onNewVersion(() => {
        // Limits the worker's events to one offer per run. Reminders call offerUpdate() directly
        // and so pass this flag.
        if (!this.alreadyDisplayedAvailableUpdate) {
          this.alreadyDisplayedAvailableUpdate = true;
          this.offerUpdate();
        }
      });
      this.worker.check();
      setInterval(() => this.worker.check(), UPDATE_CHECK_PAUSE);
    }
  }

  checkRemoteConfigs(): Promise<void> {
    return this.inNativeShell((version) => version.readFlags());
  }

  private async inNativeShell(step: (version: NativeVersion) => Promise<void>): Promise<void> {
    if (this.device.isNative) {
      // The dynamic import keeps the native code out of the browser's start, and the injector
      // creates the class once it is loaded. The catch covers the import, the injection and the
      // step itself, so callers get a resolved promise even on failure.
      await import('./native-version').then((m) => step(this.injector.get(m.NativeVersion))).catch(() => undefined);
    }
  }

  private offerUpdate(): void {
    void this.notices.openToast({
      message: 'Olá, existe uma nova atualização disponível! Atualize para continuar utilizando.',
      position: 'top',
      close: { text: 'Atualizar', action: () => this.update() },
      putOff: () => this.remind(),
    });
  }

  private async update(): Promise<void> {
    // A falsy result means the update didn't go through, so the offer returns later instead of
    // being lost.
    if (!(await this.restart.run(() => this.worker.update()))) {
      this.remind();
    }
  }

  private remind(): void {
    setTimeout(() => this.offerUpdate(), UPDATE_REMINDER);
  }

  /** The release notes of a version that this browser hasn't shown yet. */
  checkVersionNews(): void {
    // While a round is running, further calls join it, which prevents a second dialog. The reset
    // in finally runs after failures too, so a later call can start afresh.
    this.news ??= this.showUnseenNews()
      .catch(() => undefined)
      .finally(() => (this.news = undefined));
  }

  private async showUnseenNews(): Promise<void> {
    await new Promise((resolve) => setTimeout(resolve, NEWS_DELAY));
    // whoever has begun to work meanwhile sees them next time
    const atHome = ['Home', 'PlaceHome'].includes(this.navigator.activePage() ?? '') && !this.navigator.hasOverlay();
    if (atHome && AppSettings.SHOW_RELEASE_NOTES && this.users.localConfig.lastLocalVersion !== AppSettings.APP_VERSION) {
      // Not awaited yet, so that the flag below is written while the dialog is opening. Awaiting
      // it afterwards keeps the round occupied until openModal settles. lastLocalVersion isn't
      // written here; until it equals APP_VERSION, later rounds show the notes again.
      const closed = this.openNews(AppSettings.APP_VERSION, 'Home');
      this.users.updateLocalConfig({ hideHomeNewsVersion: false });
      await closed;
    }
  }

  async seeNews(): Promise<void> {
    const running = await this.store.getRunning();
    // without the installed version there is nothing to tell
    if (running) {
      await this.openNews(running.version, 'Menu');
    }
  }

  private openNews(version: string, from: 'Home' | 'Menu'): Promise<void> {
    return this.navigator.openModal('WhatsNew', { version, from });
  }
}
