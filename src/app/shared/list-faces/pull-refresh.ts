import { Component, input } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';

/**
 * Reads a list again when the page is pulled down. A direct child of `ion-content`.
 * @example <ion-content><pull-refresh [list]="list" /> …</ion-content>
 */
@Component({
  selector: 'pull-refresh',
  template: `
    <ion-refresher slot="fixed" (ionRefresh)="pull($event)"><ion-refresher-content /></ion-refresher>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [IonRefresher, IonRefresherContent],
  host: { slot: 'fixed' },
})
export class PullRefresh {
  readonly list = input.required<{ refresh(): Promise<unknown> }>();

  protected async pull({ target }: RefresherCustomEvent): Promise<void> {
    await this.list().refresh();
    await target.complete();
  }
}
