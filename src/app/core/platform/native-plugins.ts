import { Injectable } from '@angular/core';
import { CapacitorHttp } from '@capacitor/core';

/**
 * The native shell's plugins, each loaded when first used, so that browsers never fetch them.
 * They come inside their module: a plugin itself answers to `then` and can't be awaited.
 */
@Injectable({ providedIn: 'root' })
export class NativePlugins {
  /** Comes with the bridge itself. */
  readonly http: Pick<typeof CapacitorHttp, 'request'> = CapacitorHttp;
  readonly app = () => import('@capacitor/app');
  readonly appLauncher = () => import('@capacitor/app-launcher');
  readonly browser = () => import('@capacitor/browser');
  readonly camera = () => import('./camera-plugin');
  readonly device = () => import('@capacitor/device');
  readonly filesystem = () => import('@capacitor/filesystem');
  readonly network = () => import('@capacitor/network');
  readonly share = () => import('@capacitor/share');
  readonly splashScreen = () => import('@capacitor/splash-screen');
  readonly statusBar = () => import('@capacitor/status-bar');
  readonly printer = () => import('./printer-plugin');
  readonly secureStorage = () => import('capacitor-secure-storage-plugin');
  readonly push = () => import('./push-plugin');
  readonly remoteConfig = () => import('./remote-config-plugin');
}
