import { inject, Injectable } from '@angular/core';
import { Environment } from '../settings';
import { Device } from './device';
import { NativePlugins } from './native-plugins';
import { Outside } from './outside';

/** The installed app of phones and tablets, and its page in the app store. */
@Injectable({ providedIn: 'root' })
export class AppStore {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private readonly outside = inject(Outside);

  async getInstalledVersion(): Promise<string> {
    return (await this.getInstalled()).version;
  }

  async getInstalled(): Promise<{ version: string; build: string }> {
    const { App } = await this.plugins.app();
    return App.getInfo();
  }

  openAppPage(): Promise<void> {
    const { appStoreId, playStorePackage } = Environment.appStores;
    return this.outside.openApp(
      this.device.isIos ? `itms-apps://apps.apple.com/app/id${appStoreId}` : `market://details?id=${playStorePackage}`,
    );
  }

  /** Only Android lets an app close itself. */
  async closeApp(): Promise<void> {
    const { App } = await this.plugins.app();
    await App.exitApp();
  }
}
