import { inject, Injectable, Injector } from '@angular/core';
import { ringBell } from '../core/platform/bell';
import { Device } from '../core/platform/device';
import { NativePlugins } from '../core/platform/native-plugins';
import { LAST_USER, textStore } from '../core/platform/preferences';
import type { PushService } from '../core/platform/push-service';
import { TokenOwner } from '../core/session/token-owner';
import { UserService } from '../core/session/user.service';
import { Environment, isProduction } from '../core/settings';

/** Whether this device is registered: kept, as a sign-in may end while the console is closed. */
const REGISTERED = 'pushRegistered';

/** Registers the signed-in user for notifications of new orders and reservations. Its failures are its own. */
@Injectable({ providedIn: 'root' })
export class PushNotifications {
  private readonly users = inject(UserService);
  private readonly owner = inject(TokenOwner);
  private readonly device = inject(Device);
  private readonly plugins = inject(NativePlugins);
  private readonly injector = inject(Injector);
  private starting?: Promise<PushService | undefined>;
  private service?: PushService;
  private leaving?: Promise<void>;

  /** After the start and each sign-in. It may wait for the user's answer to a prompt. */
  async initPushNotification(): Promise<void> {
    if (this.users.user()) {
      await this.register().catch(() => undefined);
    } else {
      await this.unsubscribePush();
    }
  }

  private start(): Promise<PushService | undefined> {
    this.starting ??= (this.device.isNative ? this.configureNativePush() : this.configureWebPush()).catch((error: unknown) => {
      this.starting = undefined;
      throw error;
    });
    return this.starting;
  }

  private async register(): Promise<void> {
    this.service = await this.start();
    await this.leaving;
    const user = this.users.user();
    if (!this.service || !user) {
      return;
    }
    textStore.set(REGISTERED, 'true');
    if (user.userId) {
      await this.service.logIn(`${isProduction() ? 'PRD' : 'HOM'}-${user.userId}`);
    }
    if (!this.users.user()) {
      // signed out meanwhile
      await this.unsubscribePush();
      return;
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

  /** A device without a signed-in user gets no notifications, also when an earlier run has registered it. */
  unsubscribePush(): Promise<void> {
    this.leaving = this.leave().catch(() => undefined);
    return this.leaving;
  }

  private async leave(): Promise<void> {
    // those that registered before this was noted have a last user at least
    const isRegistered = textStore.get(REGISTERED) ?? textStore.get(LAST_USER);
    if (!isRegistered || this.owner.isKept()) {
      return;
    }
    const service = await this.start();
    if (!this.users.user()) {
      await service?.logOut();
      textStore.set(REGISTERED, '');
    }
  }
}
