import { computed, Injectable, signal } from '@angular/core';
import { dismissOldToasts } from '../notices/toasts';

export interface Overlay {
  close: (role: string) => Promise<unknown>;
  /** What a step back does in place of closing. */
  back?: () => unknown;
  /** Tells what has happened: it is read whatever page has come behind it. */
  stays?: boolean;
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
  async present(element: OverlayElement, stays = false): Promise<() => Promise<OverlayEnd>> {
    const end = element.onDidDismiss();
    let unwanted: string | undefined;
    const remove = this.cover((role) => {
      unwanted = role;
      return element.dismiss(undefined, role);
    }, stays);
    element.addEventListener('willDismiss', ({ target }) => {
      if (target === element) {
        unwanted = undefined;
        remove();
      }
    });
    if (!element.matches('ion-popover')) {
      dismissOldToasts();
    }
    await element.present();
    nameForReaders(element);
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
  async presentOnce(
    name: string,
    create: () => Promise<OverlayElement>,
    stays?: boolean,
  ): Promise<(() => Promise<OverlayEnd>) | undefined> {
    if (this.appearing.has(name)) {
      return undefined;
    }
    this.appearing.add(name);
    try {
      return await this.present(await create(), stays);
    } finally {
      this.appearing.delete(name);
    }
  }

  /** For what is no overlay of the toolkit. Yields what to call as soon as it closes. */
  cover(close: Overlay['close'], stays = false): () => void {
    const overlay: Overlay = { close, stays };
    this.overlays.update((open) => [...open, overlay]);
    return () => this.overlays.update((open) => open.filter((other) => other !== overlay));
  }

  /** What belongs to the page that is left. */
  async closeAll(): Promise<void> {
    const left = this.overlays().filter(({ stays }) => !stays);
    await Promise.all(left.reverse().map(({ close }) => close('left')));
  }
}

/** Screen readers call a dialog by its heading, which the toolkit can't see, and a question without a title by its text. */
function nameForReaders(element: HTMLElement): void {
  const heading = element.querySelector('ion-title, h1, h2, [role="heading"]')?.textContent?.trim();
  if (heading) {
    const dialog = element.matches('[role="dialog"]') ? element : element.shadowRoot?.querySelector('[role="dialog"]');
    dialog?.setAttribute('aria-label', heading);
  }
  const question = element.querySelector('[role="alertdialog"]:not([aria-labelledby])');
  question?.setAttribute('aria-labelledby', question.getAttribute('aria-describedby') ?? '');
}
