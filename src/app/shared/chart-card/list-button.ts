/*
 * Shows a small button that hands a chart's figures to the `ModalReport` modal through the
 * navigator. The inputs are plain pass-through: the component keeps no state of its own and reads
 * them when the button is clicked, so the modal gets the figures and dates as they stand at that
 * moment.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { Navigator } from '../../core/navigation/navigator';
import type { DayRange } from '../../services/chart/chart.service';
import type { Figures } from './figures';

/**
 * Opens the figures of a chart as a list.
 * @example <chart-card …><list-button end heading="Vendas" money [data]="sales()" [dates]="period()" /></chart-card>
 */
@Component({
  selector: 'list-button',
  template: `
    <ion-button fill="clear" size="small" [attr.aria-label]="label() + ': ' + heading()" (click)="open()">
      <ion-icon slot="start" name="list-outline" aria-hidden="true" />
      {{ label() }}
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
    }
    /* beside a title it makes the card's head no higher */
    ion-button {
      --padding-start: 4px;
      --padding-end: 4px;
      margin: -10px 0;
    }
  `,
  imports: [IonButton, IonIcon],
})
export class ListButton {
  private readonly navigator = inject(Navigator);
  readonly label = input('Ver em lista');
  readonly heading = input.required<string>();
  readonly data = input.required<Figures>();
  readonly dates = input.required<DayRange>();
  /**
   * Stays 0 unless the host gives one, and goes to the modal as it is; it is not summed from
   * `data` here.
   */
  readonly total = input(0);
  readonly money = input(false, { transform: booleanAttribute });
  /** Days without anything are left out. */
  readonly hideZeros = input(false, { transform: booleanAttribute });

  constructor() {
    // Registers the icon as "list-outline", the name that the template asks for.
    addIcons({ listOutline });
  }

  protected open(): void {
    // Nothing comes back from the list, so the promise is dropped on purpose.
    void this.navigator.openModal('ModalReport', {
      title: this.heading(),
      data: this.data(),
      dates: this.dates(),
      total: this.total(),
      isMoney: this.money(),
      hideIfZero: this.hideZeros(),
    });
  }
}
