import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';

/**
 * What a row offers, as a quiet round button with nothing but an icon, which the page added. A `tooltip` or `aria-label` names it.
 * @example <button iconButton="trash-outline" tooltip="GENERAL.DELETE" (click)="remove()"></button>
 */
@Component({
  selector: 'button[iconButton]',
  template: '<ion-icon aria-hidden="true" [name]="iconButton()" />',
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      width: 44px;
      height: 44px;
      padding: 0;
      border-radius: 50%;
      color: var(--text-soft);
      font-size: 22px;
      vertical-align: middle;
    }
    :host(:hover) {
      background: var(--line);
      color: var(--text);
    }
  `,
  imports: [IonIcon],
  host: { type: 'button' },
})
export class IconButton {
  readonly iconButton = input.required<string>();
}
