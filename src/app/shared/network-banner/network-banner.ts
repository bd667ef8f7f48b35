import { Component, input } from '@angular/core';
import { LiveList } from '../../core/live-list';

/** Tells above a live list that the connection is gone, or back. */
@Component({
  selector: 'network-banner',
  template: `
    @if (state(); as state) {
      <p [class]="state">{{ state === 'offline' ? 'Sem conexão com a internet' : 'Conexão ativa!' }}</p>
    }
  `,
  styles: `
    p {
      margin: 0;
      padding: var(--space-s) var(--space-m);
      color: white;
      font-size: var(--font-s);
      font-weight: 700;
      text-align: center;
    }
    .offline {
      background: var(--red);
    }
    .back {
      background: var(--green);
    }
  `,
  host: { role: 'status' },
})
export class NetworkBanner {
  /** The list's `banner`. */
  readonly state = input<ReturnType<LiveList<unknown>['banner']>>();
}
