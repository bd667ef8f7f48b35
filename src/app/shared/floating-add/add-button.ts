/*
 * Draws a labelled button with a plus sign and has no output of its own: the click bubbles from
 * the inner button to the host element, where the parent listens.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { TranslatePipe } from '../../core/text/texts';

/**
 * Adds an item to a list, where there is room for the word.
 * @example <add-button (click)="showAddOption()" />
 */
@Component({
  selector: 'add-button',
  template: `
    <ion-button [fill]="fill()">
      <ion-icon slot="start" name="add" aria-hidden="true" />
      <span>{{ 'GENERAL.ADD' | translate }}</span>
    </ion-button>
  `,
  styles: `
    span {
      display: inline-block;
    }
    span::first-letter {
      text-transform: uppercase;
    }
  `,
  imports: [IonButton, IonIcon, TranslatePipe],
})
export class AddButton {
  readonly fill = input<'solid' | 'outline'>('solid');

  constructor() {
    // The template asks for the icon by name, which works once it is registered here.
    addIcons({ add });
  }
}
