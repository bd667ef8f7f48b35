/*
 * Compares the running app's version with the published one and, when it is behind, shows either
 * an alert that keeps coming back or a passing toast; both lead to the app's store page. The
 * published version is JSON text in the remote config, under one key per platform. Each good read
 * is kept in the user's local config, which answers when a later read fails.
 */
import { inject, Injectable } from '@angular/core';
import { Busy } from '../core/notices/busy';
import { Notices } from '../core/notices/notices';
import { AppStore } from '../core/platform/app-store';
import { Device } from '../core/platform/device';
import { RemoteConfig } from '../core/platform/remote-config';
import { RemoteVersionInfo } from '../core/session/user-info';
import { UserService } from '../core/session/user.service';
import { compareVersions, VersionComparison } from '../core/text/versions';

/** Asks for an update of the installed app when a newer one is published. */
@Injectable({ providedIn: 'root' })
export class NativeVersion {
  private readonly users = inject(UserService);
  private readonly device = inject(Device);
  private readonly config = inject(RemoteConfig);
  private readonly store = inject(AppStore);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);

  fetchConfig(): Promise<void> {
    return this.config.fetch();
  }

  async checkVersion(): Promise<void> {
    const installed = await this.store.getRunning();
    if (installed) {
      // Reached only when a running version is known; otherwise nothing is read or compared.
      this.compareVersion(installed.version, await this.readRemoteVersion());
    }
  }

  /** The published version; the last one known when it can't be read. */
  private async readRemoteVersion(): Promise<RemoteVersionInfo | undefined> {
    try {
      const text = await this.config.getText(this.device.isAndroid ? 'android_version' : 'ios_version');
      // Empty text or a JSON `null` gives undefined, not the stored version. Malformed JSON throws
      // and ends in the catch, like a failed read.
      const remote = text ? (JSON.parse(text) as RemoteVersionInfo | null) : undefined;
      if (remote) {
        this.users.updateLocalConfig({ remoteVersion: remote });
      }
      return remote ?? undefined;
    } catch {
      return this.users.localConfig.remoteVersion;
    }
  }

  private compareVersion(installed: string, remote: RemoteVersionInfo | undefined): void {
    // Equal versions stop here: 2.1.0 against 2.1.0 asks nothing, against 2.2.0 it goes on.
    if (
      !remote?.currentVersion ||
      compareVersions(installed, remote.currentVersion) !== VersionComparison.REMOTE_VERSION_HIGHER
    ) {
      return;
    }
    if (remote.isMandatory) {
      void this.demandUpdate();
    } else {
      const close = { text: 'Atualizar', action: () => this.updateApp() };
      void this.notices.openToast({ message: 'Olá, existe uma nova versão do aplicativo Tavimor', duration: 7000, close });
    }
  }

  private async demandUpdate(): Promise<void> {
    // Returning false keeps the alert open after a tap, while the action runs on unawaited.
    const stayOpen = (action: () => Promise<void>) => () => {
      void action();
      return false;
    };
    const later = { text: 'Mais tarde', handler: stayOpen(() => this.store.closeApp()) };
    const update = { text: 'Atualizar', handler: stayOpen(() => this.updateApp()) };
    const message = 'Existe uma nova atualização no aplicativo Tavimor. Atualize para continuar utilizando.';
    // Android alone gets the button that closes the app.
    await this.notices.openAlert('Atualização', message, this.device.isAndroid ? [later, update] : [update]);
    // a step back or another page has closed it
    await this.demandUpdate();
  }

  private async updateApp(): Promise<void> {
    try {
      // A failure becomes a toast, so callers can leave the promise unawaited.
      await this.busy.run(() => this.store.openAppPage());
    } catch {
      this.notices.showToast('Houve um erro ao tentar abrir a loja de aplicativos', 3000);
    }
  }

  async readFlags(): Promise<void> {
    // Unlike the version, a failed read here rejects to the caller.
    this.users.updateLocalConfig({ showSmsWalletNews: await this.config.getFlag('show_sms_wallet_news') });
  }
}
