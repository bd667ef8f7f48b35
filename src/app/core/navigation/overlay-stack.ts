import { computed, Injectable, signal } from '@angular/core';

export interface Overlay {
  close: (role: string) => Promise<unknown>;
  /** What a step back does in place of closing. */
  back?: () => unknown;
}

type OverlayElement = HTMLElement & {
  present(): Promise<void>;
  dismiss(data?: unknown, role?: string): Promise<boolean>;
};

/** What lies above the page (dialogs, popovers, alerts, the open menu), the topmost last. */
@Injectable({ providedIn: 'root' })
export class OverlayStack {
  private readonly overlays = signal<readonly Overlay[]>([]);
  private readonly appearing = new Set<string>();
  readonly depth = computed(() => this.overlays().length);
  readonly top = computed(() => this.overlays().at(-1));

  /** Shows an overlay of the toolkit; completes once it is there. */
  async present(element: OverlayElement): Promise<void> {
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
      // The toolkit dismisses only what is there: the page was left while this was appearing. Not awaited, as whoever
      // opened it listens for its end only from here on.
      void element.dismiss(undefined, unwanted);
    }
  }

  /**
   * Makes and shows an overlay, unless one by the same name is just appearing: a second click within moments
   * opens no second one, and yields nothing.
   */
  async presentOnce<T extends OverlayElement>(name: string, create: () => Promise<T>): Promise<T | undefined> {
    if (this.appearing.has(name)) {
      return undefined;
    }
    this.appearing.add(name);
    try {
      const element = await create();
      await this.present(element);
      return element;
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
