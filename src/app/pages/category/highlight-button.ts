/*
 * Draws a toggle on a plain button: star, label and pressed state follow the `highlighted` input.
 * It keeps no state and has no output, so the parent handles the native click and passes the new
 * value back in.
 */
import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';

/**
 * Puts a category or product in the menu's highlights, or takes it out.
 * @example <button highlightButton [highlighted]="highlighted()" (click)="highlight()"></button>
 */
@Component({
  selector: 'button[highlightButton]',
  template: `
    <ion-icon [name]="highlighted() ? 'star' : 'star-outline'" aria-hidden="true" />
    {{ highlighted() ? 'Em destaque' : 'Destacar' }}
  `,
  styleUrl: './chip.css',
  styles: `
    ion-icon {
      color: var(--yellow);
    }
    :host([aria-pressed='true']) {
      border-color: var(--yellow);
      background: #fff5dc;
    }
  `,
  host: { type: 'button', '[attr.aria-pressed]': 'highlighted()' },
  imports: [IonIcon],
})
export class HighlightButton {
  readonly highlighted = input.required<boolean>();

  constructor() {
    // Both are registered, as the template switches between them by name.
    addIcons({ star, starOutline });
  }
}
