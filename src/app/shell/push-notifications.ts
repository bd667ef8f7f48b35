import { inject, Injectable, Injector } from '@angular/core';
import { ringBell } from '../core/platform/bell';
import { Device } from '../core/platform/device';
import { NativePlugins } from '../core/platform/native-plugins';
import type { PushService } from '../core/platform/push-service';
import { UserService } from '../core/session/user.service';
import { Environment, isProduction } from '../core/settings';

/** Registers the signed-in user for notifications of new orders and reservations. Its failures are its own. */
@Injectable({ providedIn: 'root' })
export class PushNotifications {
  private readonly users = inject(UserService);
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private readonly injector = inject(Injector);
  private starting?: Promise<PushService | undefined>;
  private service?: PushService;

  /** After the start and each sign-in. It may wait for the user's answer to a prompt. */
  async initPushNotification(): Promise<void> {
    if (!this.users.user()) {
      return;
    }
    try {
      this.starting ??= this.device.isNative ? this.configureNativePush() : this.configureWebPush();
      this.service = await this.starting;
    } catch {
      this.starting = undefined;
      return;
    }
    await this.register().catch(() => undefined);
  }

  private async register(): Promise<void> {
    const user = this.users.user();
    if (!this.service || !user) {
      return;
    }
    if (user.userId) {
      await this.service.logIn(`${isProduction() ? 'PRD' : 'HOM'}-${user.userId}`);
    }
    this.setAuthorityTagPushNotification();
    await this.service.subscribe();
  }

  private async configureNativePush(): Promise<PushService | undefined> {
    const { Device: info } = await this.plugins.device();
    if ((await info.getInfo()).isVirtual) {
      return undefined;
    }
    const [{ NativePush }, { ReceivedPush }] = await Promise.all([
      import('../core/platform/native-push'),
      import('./received-push'),
    ]);
    const push = this.injector.get(NativePush);
    const received = this.injector.get(ReceivedPush);
    await push.start((payload, tapped) => received.prepareNativePush(payload, tapped));
    return push;
  }

  private async configureWebPush(): Promise<PushService | undefined> {
    if (!this.device.isDesktopBrowser || location.hostname === 'localhost' || !Environment.push.script) {
      return undefined;
    }
    const { WebPush } = await import('../core/platform/web-push');
    const push = this.injector.get(WebPush);
    await push.start((pushType) => {
      if (pushType === 'ORDERS') {
        ringBell();
      }
    });
    return push;
  }

  /** The user's role where they work now. */
  setAuthorityTagPushNotification(): void {
    const code = (this.users.estabSelected() ?? this.users.placeSelected())?.authority?.code;
    if (code !== undefined) {
      this.service?.sendAuthority(String(code));
    }
  }

  async unsubscribePush(): Promise<void> {
    await this.service?.logOut().catch(() => undefined);
  }
}
