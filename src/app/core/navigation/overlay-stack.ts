import { computed, Injectable, signal } from '@angular/core';

export interface Overlay {
  close: (role: string) => Promise<unknown>;
  /** What a step back does in place of closing. */
  back?: () => unknown;
}

export interface OverlayEnd {
  data?: unknown;
  role?: string;
}

type OverlayElement = HTMLElement & {
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
  onDidDismiss(): Promise<OverlayEnd>;
};

/** What lies above the page (dialogs, popovers, alerts, the open menu), the topmost last. */
@Injectable({ providedIn: 'root' })
export class OverlayStack {
  private readonly overlays = signal<readonly Overlay[]>([]);
  private readonly appearing = new Set<string>();
  readonly depth = computed(() => this.overlays().length);
  readonly top = computed(() => this.overlays().at(-1));

  /**
   * Shows an overlay of the toolkit; completes once it is there, and yields what to call to await its end. The end is
   * listened for from the start: a quick tap may come while it still appears.
   */
  async present(element: OverlayElement): Promise<() => Promise<OverlayEnd>> {
    const end = element.onDidDismiss();
    let unwanted: string | undefined;
    const remove = this.cover((role) => {
      unwanted = role;
      return element.dismiss(undefined, role);
    });
    element.addEventListener('willDismiss', ({ target }) => {
      if (target === element) {
        unwanted = undefined;
        remove();
      }
    });
    await element.present();
    if (unwanted) {
      // the toolkit dismisses only what is there: the page was left while this was appearing
      await element.dismiss(undefined, unwanted);
    }
    return () => end;
  }

  /**
   * Makes and shows an overlay, unless one by the same name is just appearing: a second click within moments
   * opens no second one, and yields nothing.
   */
  async presentOnce(name: string, create: () => Promise<OverlayElement>): Promise<(() => Promise<OverlayEnd>) | undefined> {
    if (this.appearing.has(name)) {
      return undefined;
    }
    this.appearing.add(name);
    try {
      return await this.present(await create());
    } finally {
      this.appearing.delete(name);
    }
  }

  /** For what is no overlay of the toolkit. Yields what to call as soon as it closes. */
  cover(close: Overlay['close']): () => void {
    const overlay: Overlay = { close };
    this.overlays.update((open) => [...open, overlay]);
    return () => this.overlays.update((open) => open.filter((other) => other !== overlay));
  }

  async closeAll(): Promise<void> {
    await Promise.all([...this.overlays()].reverse().map(({ close }) => close('left')));
  }
}
