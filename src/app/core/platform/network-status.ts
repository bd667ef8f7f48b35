import { inject, Injectable, signal } from '@angular/core';
import { Device } from './device';
import { NativePlugins } from './native-plugins';

/** Whether there is a connection. */
@Injectable({ providedIn: 'root' })
export class NetworkStatus {
  private readonly connected = signal(navigator.onLine);
  readonly online = this.connected.asReadonly();

  constructor() {
    addEventListener('online', () => this.connected.set(true));
    addEventListener('offline', () => this.connected.set(false));
    if (inject(Device).isNative) {
      void this.followDevice(inject(NativePlugins));
    }
  }

  /** The web view's own notion of "online" is unreliable on phones. */
  private async followDevice(plugins: NativePlugins): Promise<void> {
    const { Network } = await plugins.network();
    await Network.addListener('networkStatusChange', (status) => this.connected.set(status.connected));
    this.connected.set((await Network.getStatus()).connected);
  }
}
