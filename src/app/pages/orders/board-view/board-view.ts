import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { LoadState } from '../../../core/latest';
import { Order } from '../../../services/order/order';
import { customIcons } from '../../../shared/custom-icons/custom-icons';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';

/** One list of the board: scrolls on its own, is pulled down to refresh, and tells why there is nothing. */
@Component({
  selector: 'board-view',
  template: `
    <ion-content>
      <pull-refresh [list]="pull()" />
      <ng-content />
      @if (orders()?.length === 0) {
        @if (emptyText() && face() !== 'loading') {
          <div class="empty">
            <ion-icon [src]="dish" aria-hidden="true" />
            <p>{{ emptyText() }}</p>
          </div>
        }
      } @else if (!orders() && face() === 'loading') {
        <div class="cards" [class.rows]="rows()" aria-hidden="true">
          @for (card of skeletons; track card) {
            <div class="skeleton"></div>
          }
        </div>
      } @else if (!orders() && face() === 'failed') {
        <div class="empty" role="alert">
          <ion-icon [src]="dish" aria-hidden="true" />
          <p>Não foi possível carregar os pedidos</p>
          <ion-button fill="outline" (click)="retried.emit()">Tentar novamente</ion-button>
        </div>
      }
    </ion-content>
  `,
  styleUrls: ['../cards/card-grid.css', './board-view.css'],
  imports: [IonButton, IonContent, IonIcon, PullRefresh],
})
export class BoardView {
  /** Without both the content tells it all itself. */
  readonly orders = input<readonly Order[]>();
  /** Reads again what is on screen. */
  readonly pull = input.required<{ refresh(): Promise<unknown> }>();
  /** How the last load went; nothing before the first. */
  readonly face = input<LoadState<unknown>['face']>();
  /** For a list that was read; without one the content tells it itself. */
  readonly emptyText = input<string>();
  /** They stand in lines rather than on cards. */
  readonly rows = input(false);
  readonly retried = output();
  protected readonly dish = customIcons['custom-dish'];
  protected readonly skeletons = Array.from({ length: 8 }, (_, index) => index);
}
