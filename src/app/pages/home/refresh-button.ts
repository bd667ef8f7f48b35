/*
 * Draws an icon-only button whose label for screen readers is built from what, so 'pedidos' reads
 * 'Atualizar pedidos'. It has no output of its own: the native click bubbles up to the host
 * element, where the parent listens.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { refresh } from 'ionicons/icons';

/** Reads a card's figures again. */
@Component({
  selector: 'refresh-button',
  template: `
    <ion-button fill="clear" [aria-label]="'Atualizar ' + what()">
      <ion-icon slot="icon-only" name="refresh" aria-hidden="true" />
    </ion-button>
  `,
  styles: `
    ion-button {
      min-width: 44px;
      margin: 0;
      --padding-start: 10px;
      --padding-end: 10px;
    }
  `,
  imports: [IonButton, IonIcon],
})
export class RefreshButton {
  /** As "pedidos". */
  readonly what = input.required<string>();

  constructor() {
    // Makes the template's name 'refresh' known to ion-icon.
    addIcons({ refresh });
  }
}
