/*
 * Brings OneSignal's notifications into the app's `PushService` form. `start` loads the plugin,
 * keeps it and registers two listeners that turn what arrives into a `PushPayload` for one
 * callback. The other public methods reach the plugin through `?.`, so before `start` has kept it
 * they quietly do nothing. Both listeners share a set of ids, by which a tap can be told to belong
 * to a notification that had arrived in front.
 */
import { inject, Injectable } from '@angular/core';
import type { OneSignalPlugin, OSNotification } from 'onesignal-cordova-plugin';
import { Environment } from '../settings';
import { NativePlugins } from './native-plugins';
import { PUSH_TAGS, PushPayload, PushService } from './push-service';

/** Push notifications of phones and tablets. */
@Injectable({ providedIn: 'root' })
export class NativePush implements PushService {
  private readonly plugins = inject(NativePlugins);
  private plugin?: OneSignalPlugin;
  private readonly arrivedInFront = new Set<string>();

  /** Called once. @param receive hears of each notification that arrives in front, and of each that is tapped */
  async start(receive: (push: PushPayload, tapped: boolean) => void): Promise<void> {
    const { OneSignal } = await this.plugins.push();
    if (!OneSignal) {
      throw new Error('The push plugin is missing.');
    }
    this.plugin = OneSignal;
    OneSignal.initialize(Environment.push.nativeAppId);
    OneSignal.Notifications.addEventListener('click', ({ notification }) => receive(this.read(notification), true));
    // the system shows it too, as nobody prevents that
    OneSignal.Notifications.addEventListener('foregroundWillDisplay', (event) => {
      const notification = event.getNotification();
      // Noted before `read` looks the id up, so this payload has `isAppInFocus` true, and so has
      // that of a later tap on the same notification.
      this.arrivedInFront.add(notification.notificationId);
      receive(this.read(notification), false);
    });
  }

  private read({ notificationId, body, additionalData }: OSNotification): PushPayload {
    // A notification may carry no additional data; `pushType` is then undefined.
    const { pushType } = (additionalData ?? {}) as { pushType?: string };
    return { body, pushType, isAppInFocus: this.arrivedInFront.has(notificationId) };
  }

  async logIn(externalUserId: string): Promise<void> {
    this.plugin?.login(externalUserId);
  }

  sendAuthority(code: string): void {
    this.plugin?.User.addTag('authority', code);
  }

  async subscribe(): Promise<void> {
    if (await this.askPermission()) {
      this.plugin?.User.pushSubscription.optIn();
    }
  }

  private async askPermission(): Promise<boolean> {
    const notifications = this.plugin?.Notifications;
    // Asks the user only when permission is not there yet and can still be requested. Without a
    // plugin the answer is false, so `subscribe` does not opt in.
    return (
      !!notifications &&
      ((await notifications.getPermissionAsync()) ||
        ((await notifications.canRequestPermission()) && (await notifications.requestPermission(true))))
    );
  }

  async logOut(): Promise<void> {
    this.plugin?.logout();
    this.plugin?.User.removeTags(PUSH_TAGS);
  }

  /** Takes all of the app's notifications off the device's list. */
  clearNotifications(): void {
    this.plugin?.Notifications.clearAll();
  }
}
