import { inject, Injectable } from '@angular/core';
import { AppSettings, Environment } from '../settings';
import { Device } from './device';
import { NativePlugins } from './native-plugins';
import { Outside } from './outside';

/** The installed app of phones and tablets, and its page in the app store. */
@Injectable({ providedIn: 'root' })
export class AppStore {
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private readonly outside = inject(Outside);

  /** What runs here: the installed app, or this build in a browser. Nothing when the device doesn't tell. */
  async getRunning(): Promise<{ version: string; build?: string } | undefined> {
    if (!this.device.isNative) {
      return { version: AppSettings.APP_VERSION };
    }
    try {
      const { App } = await this.plugins.app();
      return await App.getInfo();
    } catch {
      return undefined;
    }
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
