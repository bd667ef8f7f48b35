/*
 * Draws a small pencil button that does nothing but emit pressed; the card around it decides what
 * follows. Its accessible name joins both texts, as in 'Alterar: Endereço', so that several such
 * buttons on one page can be told apart.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { pencil } from 'ionicons/icons';

/** Beside a card's title: turns what it shows into a form. */
@Component({
  selector: 'edit-button',
  template: `
    <ion-button fill="clear" size="small" type="button" [attr.aria-label]="text() + ': ' + about()" (click)="pressed.emit()">
      <ion-icon slot="start" name="pencil" aria-hidden="true" />
      {{ text() }}
    </ion-button>
  `,
  styles: `
    ion-button {
      --padding-start: var(--space-s);
      --padding-end: var(--space-s);
      margin: 0;
      font-size: var(--font-s);
    }
  `,
  imports: [IonButton, IonIcon],
})
export class EditButton {
  readonly text = input.required<string>();
  /** What it edits, for screen readers. */
  readonly about = input.required<string>();
  readonly pressed = output();

  constructor() {
    // Registers the icon that the template asks for by name.
    addIcons({ pencil });
  }
}
