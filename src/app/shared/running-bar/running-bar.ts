import { Component } from '@angular/core';

/**
 * A thin stripe that runs over the edge of a list while it loads; it takes no room, so nothing jumps. In a header it is
 * hidden in place: taken out, it would leave an empty text there each time.
 */
@Component({
  selector: 'running-bar',
  template: '',
  styles: `
    :host {
      position: relative;
      z-index: 1;
      margin-bottom: -3px;
    }
    :host([hidden]) {
      display: none;
    }
  `,
  host: { role: 'progressbar', 'aria-label': 'Carregando' },
})
export class RunningBar {}
