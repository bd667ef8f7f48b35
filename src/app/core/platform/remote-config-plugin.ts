import { registerPlugin } from '@capacitor/core';

/** The calls that the app makes; the plugin's own module would bring its web form, which no browser needs. */
interface RemoteConfigPlugin {
  setSettings(options: { minimumFetchIntervalInSeconds: number; fetchTimeoutInSeconds: number }): Promise<void>;
  fetchAndActivate(): Promise<void>;
  getString(options: { key: string }): Promise<{ value: string }>;
  getBoolean(options: { key: string }): Promise<{ value: boolean }>;
}

export const FirebaseRemoteConfig = registerPlugin<RemoteConfigPlugin>('FirebaseRemoteConfig');
