import { computed, Injectable, signal } from '@angular/core';

export interface Overlay {
  element: HTMLElement & { dismiss(data?: unknown, role?: string): Promise<boolean> };
  /** Alerts hold no page. */
  kind: 'page' | 'alert';
  /** What a step back does in place of closing. */
  back?: () => unknown;
}

/** The dialogs, popovers and alerts on screen, the topmost last. */
@Injectable({ providedIn: 'root' })
export class OverlayStack {
  private readonly overlays = signal<readonly Overlay[]>([]);
  readonly depth = computed(() => this.overlays().length);
  readonly top = computed(() => this.overlays().at(-1));

  add(overlay: Overlay): void {
    this.overlays.update((open) => [...open, overlay]);
    overlay.element.addEventListener('didDismiss', (event) => {
      if (event.target === overlay.element) {
        this.remove(overlay);
      }
    });
  }

  remove(overlay: Overlay): void {
    this.overlays.update((open) => open.filter((other) => other !== overlay));
  }

  async closeAll(): Promise<void> {
    await Promise.all([...this.overlays()].reverse().map(({ element }) => element.dismiss(undefined, 'left')));
  }
}
