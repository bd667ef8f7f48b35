/*
 * Keeps one signal that tells whether there is a connection, fed by the network plugin in the
 * native shell and by window events elsewhere.
 */
import { inject, Injectable, signal } from '@angular/core';
import { Device } from './device';
import { NativePlugins } from './native-plugins';

/** Whether there is a connection. */
@Injectable({ providedIn: 'root' })
export class NetworkStatus {
  private readonly connected = signal(navigator.onLine);
  readonly online = this.connected.asReadonly();

  constructor() {
    if (inject(Device).isNative) {
      // A constructor can't wait, so `navigator.onLine` counts until the plugin answers. If it
      // fails, the browser's events take over.
      this.followDevice(inject(NativePlugins)).catch(() => this.followBrowser());
    } else {
      this.followBrowser();
    }
  }

  private followBrowser(): void {
    addEventListener('online', () => this.connected.set(true));
    addEventListener('offline', () => this.connected.set(false));
  }

  /** The web view's own notion of "online" is unreliable on phones. */
  private async followDevice(plugins: NativePlugins): Promise<void> {
    const { Network } = await plugins.network();
    // Listens before asking, so that no change between the two calls is missed.
    await Network.addListener('networkStatusChange', (status) => this.connected.set(status.connected));
    this.connected.set((await Network.getStatus()).connected);
  }
}
