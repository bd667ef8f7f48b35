import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

/** Values that the maker of the app changes without a new version; on phones and tablets only. */
@Injectable({ providedIn: 'root' })
export class RemoteConfig {
  private readonly plugins = inject(NativePlugins);

  async fetch(): Promise<void> {
    const { FirebaseRemoteConfig } = await this.plugins.remoteConfig();
    // the start waits for the answer, so a poor connection must not hold it for long
    await FirebaseRemoteConfig.setSettings({ minimumFetchIntervalInSeconds: 600, fetchTimeoutInSeconds: 5 });
    await FirebaseRemoteConfig.fetchAndActivate();
  }

  async getText(key: string): Promise<string> {
    const { FirebaseRemoteConfig } = await this.plugins.remoteConfig();
    return (await FirebaseRemoteConfig.getString({ key })).value;
  }

  async getFlag(key: string): Promise<boolean> {
    const { FirebaseRemoteConfig } = await this.plugins.remoteConfig();
    return (await FirebaseRemoteConfig.getBoolean({ key })).value;
  }
}
