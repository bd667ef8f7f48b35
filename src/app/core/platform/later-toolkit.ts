import { inject, Injectable, Injector } from '@angular/core';
import type { AlertController, ModalController, PopoverController } from '@ionic/angular';

export interface OverlayMakers {
  alerts: AlertController;
  modals: ModalController;
  popovers: PopoverController;
}

/**
 * The toolkit's dialogs, popovers, alerts and side menu: a third of its code, which the sign-in page does without. It
 * comes once that page is there. Every other page waits for it, so that the menu stands beside it from the first moment.
 */
@Injectable({ providedIn: 'root' })
export class LaterToolkit {
  private readonly injector = inject(Injector);
  private loaded?: Promise<OverlayMakers>;

  /** Fails when the code can't be fetched. */
  load(): Promise<OverlayMakers> {
    this.loaded ??= this.fetch().catch((error: unknown) => {
      this.loaded = undefined;
      throw error;
    });
    return this.loaded;
  }

  private async fetch(): Promise<OverlayMakers> {
    const { AlertController, ModalController, PopoverController, defineMenu } = await import('./later-elements');
    defineMenu();
    const injector = Injector.create({ parent: this.injector, providers: [ModalController, PopoverController] });
    return {
      alerts: injector.get(AlertController),
      modals: injector.get(ModalController),
      popovers: injector.get(PopoverController),
    };
  }
}
