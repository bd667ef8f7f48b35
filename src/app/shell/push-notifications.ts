import { inject, Injectable } from '@angular/core';
import { UserService } from '../core/session/user.service';

/** Tells the staff's devices of new orders and reservations. */
@Injectable({ providedIn: 'root' })
export class PushNotifications {
  private readonly users = inject(UserService);

  async initPushNotification(): Promise<void> {
    void this.users;
  }
  setAuthorityTagPushNotification(): void {}
  async unsubscribePush(): Promise<void> {}
}
