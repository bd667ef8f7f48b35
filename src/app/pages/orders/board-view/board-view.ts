import { Component, input, output } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

/** One list of the board: scrolls on its own, is pulled down to refresh, and says when there is nothing. */
@Component({
  selector: 'board-view',
  template: `
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="pulled.emit($event)"><ion-refresher-content /></ion-refresher>
      <ng-content />
      @if (empty(); as text) {
        <div class="empty">
          <ion-icon src="assets/icon/custom-dish.svg" aria-hidden="true" />
          <p>{{ text }}</p>
        </div>
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
    }
    .empty {
      display: grid;
      justify-items: center;
      gap: var(--space-m);
      padding: 15vh var(--space-l) 0;
      color: var(--text-soft);
      font-size: var(--font-l);
      text-align: center;
    }
    .empty ion-icon {
      font-size: 96px;
      opacity: 0.5;
    }
    p {
      margin: 0;
    }
  `,
  imports: [IonContent, IonIcon, IonRefresher, IonRefresherContent],
})
export class BoardView {
  /** What to say of an empty list. */
  readonly empty = input<string | false>();
  readonly pulled = output<RefresherCustomEvent>();
}
