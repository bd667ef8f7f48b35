import { Component, inject } from '@angular/core';
import { Busy } from '../core/notices/busy';

/** Covers the screen while work runs, so that every press counts once. */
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
    // not `inert`, which would take the focus from the field or dialog that has it
    for (const event of ['keydown', 'keyup', 'click']) {
      addEventListener(event, (given) => this.refuse(given as KeyboardEvent), { capture: true });
    }
  }

  private refuse(event: KeyboardEvent): void {
    const isShortcut = event.ctrlKey || event.metaKey || event.altKey || /^F\d/.test(event.key);
    // Enter held down on an alert's button would go on pressing what gets the focus after it
    const isHeldEnter = event.key === 'Enter' && event.repeat && !(event.target instanceof HTMLTextAreaElement);
    if ((this.busy.active() || isHeldEnter) && event.isTrusted && !isShortcut) {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
  }
}
