import { Component } from '@angular/core';

/** A thin stripe that runs over the edge of a list while it loads; it takes no room, so nothing jumps. */
@Component({
  selector: 'running-bar',
  template: '',
  styles: `
    :host {
      display: block;
      position: relative;
      z-index: 1;
      height: 3px;
      margin-bottom: -3px;
      background: linear-gradient(90deg, transparent, var(--ion-color-primary), transparent) 0 0 / 50% 100% no-repeat;
      animation: first-load 1.1s ease-in-out infinite;
    }
  `,
  host: { role: 'progressbar', 'aria-label': 'Carregando' },
})
export class RunningBar {}
