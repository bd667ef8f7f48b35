import { Component, effect, inject } from '@angular/core';
import { Busy } from '../core/notices/busy';

/** Covers the screen while work runs. */
@Component({
  selector: 'busy-overlay',
  template: `
    @if (busy.active()) {
      <div class="cover" role="status" aria-live="polite">
        <div class="card">
          <span class="ring"></span>
          <span [class.for-readers]="!busy.text()">{{ busy.text() || 'Carregando' }}</span>
        </div>
      </div>
    }
  `,
  styleUrl: './busy-overlay.css',
})
export class BusyOverlay {
  protected readonly busy = inject(Busy);

  constructor() {
    // the covered console is inert, which takes the focus away: it goes back to where it was
    let focused: Element | null = null;
    effect(() => {
      if (this.busy.active()) {
        focused ??= document.activeElement;
      } else {
        const last = focused;
        focused = null;
        setTimeout(() => {
          if (last instanceof HTMLElement && last.isConnected && document.activeElement === document.body) {
            last.focus({ preventScroll: true });
          }
        });
      }
    });
  }
}
