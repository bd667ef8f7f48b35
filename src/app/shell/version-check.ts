import { Injectable } from '@angular/core';

/** Keeps the app current and tells what is new. */
@Injectable({ providedIn: 'root' })
export class VersionCheck {
  async initFirebaseConfig(): Promise<void> {}
  async checkVersion(): Promise<void> {}
  async checkRemoteConfigs(): Promise<void> {}
  checkVersionNews(): void {}
  async seeNews(): Promise<void> {}
}
