import { inject, Injectable } from '@angular/core';
import { SwUpdate } from '@angular/service-worker';

/** Keeps the web build's files in the browser and fetches new versions of them. */
@Injectable({ providedIn: 'root' })
export class UpdateWorker {
  private readonly updates = inject(SwUpdate);
  readonly isActive = this.updates.isEnabled;

  onNewVersion(handler: () => void): void {
    this.updates.versionUpdates.subscribe(({ type }) => {
      if (type === 'VERSION_READY') {
        handler();
      }
    });
  }

  /** A new version is told to `onNewVersion`. */
  check(): void {
    this.updates.checkForUpdate().catch(() => undefined);
  }

  /** Starts the app anew with the new version; without activating it first, the old one would come back. */
  async update(): Promise<void> {
    await this.updates.activateUpdate().catch(() => undefined);
    location.reload();
  }
}
