import { Component } from '@angular/core';

/** A thin stripe that runs over the edge of a list while it loads; it takes no room, so nothing jumps. */
@Component({
  selector: 'running-bar',
  template: '',
  styles: `
    :host {
      position: relative;
      z-index: 1;
      margin-bottom: -3px;
    }
  `,
  host: { role: 'progressbar', 'aria-label': 'Carregando' },
})
export class RunningBar {}
