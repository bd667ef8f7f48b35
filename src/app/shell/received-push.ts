/*
 * Decides by type, by the page on screen and by a tap whether a received notification opens a page
 * at once, offers it in a toast or does nothing. Types other than orders and reservations are
 * dropped.
 */
import { inject, Injectable } from '@angular/core';
import { Navigator } from '../core/navigation/navigator';
import { Notices, ToastRequest } from '../core/notices/notices';
import { NativePush } from '../core/platform/native-push';
import type { PushPayload } from '../core/platform/push-service';
import { html } from '../core/text/markup';

/** What a notification does on phones and tablets. */
@Injectable({ providedIn: 'root' })
export class ReceivedPush {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly push = inject(NativePush);

  prepareNativePush(push: PushPayload, tapped: boolean): void {
    if (push.pushType === 'ORDERS') {
      this.prepareOrderPushByScreen(push, tapped);
    } else if (push.pushType === 'RESERVATION' && push.isAppInFocus) {
      this.offer(push, () => this.navigator.setRoot('ReservationList'));
    }
  }

  private prepareOrderPushByScreen(push: PushPayload, tapped: boolean): void {
    if (this.navigator.activePage() === 'Orders') {
      return;
    }
    // A tap counts before the focus: the page opens directly, even with the app in front, and no
    // toast is made.
    if (tapped) {
      void this.navigator.goTo('Orders');
      this.push.clearNotifications();
    } else if (push.isAppInFocus) {
      this.offer(push, () => this.navigator.goTo('Orders'));
    }
  }

  private offer({ body }: PushPayload, action: NonNullable<ToastRequest['close']>['action']): void {
    // The `html` tag escapes the body, so markup in a message shows as plain characters.
    void this.notices.openToast({ message: html`${body}`, duration: 8000, position: 'top', close: { text: 'Ver', action } });
  }
}
