import { Component, inject } from '@angular/core';
import { Busy } from '../core/notices/busy';

/** What can be pressed while a page only reads: the ways out of it, and what stands above it. */
const LEADS_AWAY = '[leads-away], ion-menu, ion-menu-button, ion-backdrop, ion-alert, ion-action-sheet, ion-toast';

/** Covers the screen while something is written, so that every press counts once. */
@Component({
  selector: 'busy-overlay',
  template: `
    @if (busy.active() || busy.reading()) {
      <div class="cover" [class.open]="busy.reading()" role="status" aria-live="polite">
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
    // not `inert`, which would take the focus from the field or dialog that has it
    for (const event of ['keydown', 'keyup', 'click']) {
      addEventListener(event, (given) => this.refuse(given as KeyboardEvent), { capture: true });
    }
  }

  private refuse(event: KeyboardEvent): void {
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey || /^F\d/.test(event.key);
    // Enter held down on an alert's button would go on pressing what gets the focus after it
    const isHeldEnter = event.key === 'Enter' && event.repeat && !(event.target instanceof HTMLTextAreaElement);
    if ((this.isBarred(event) || isHeldEnter) && event.isTrusted && !isShortcut) {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
  }

  private isBarred({ key, target }: KeyboardEvent): boolean {
    const leadsAway = ['Tab', 'Escape'].includes(key) || (target instanceof Element && target.closest(LEADS_AWAY));
    return this.busy.active() || (this.busy.reading() && !leadsAway);
  }
}
