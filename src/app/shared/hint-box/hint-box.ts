import { Component, input, output } from '@angular/core';
import { IonButton, IonIcon } from '@ionic/angular';
import { addIcons } from 'ionicons';
import { bulbOutline } from 'ionicons/icons';
import { Markup } from '../../core/text/markup';
import { MarkupPipe, TextParams } from '../../core/text/texts';

/**
 * A tip beside what it explains.
 * @example <hint-box text="QUEUE.HINT" [params]="{ name: store.tradeName }" button="Configurar" (pressed)="configure()" />
 */
@Component({
  selector: 'hint-box',
  template: `
    <ion-icon name="bulb-outline" aria-hidden="true" />
    <p [innerHTML]="text() | markup: params()"></p>
    @if (button(); as label) {
      <ion-button fill="clear" size="small" (click)="pressed.emit()">{{ label }}</ion-button>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-m);
      padding: var(--space-s) var(--space-m);
      border-radius: var(--radius-m);
      background: var(--primary-soft);
    }
    ion-icon {
      flex: none;
      font-size: 24px;
      color: var(--ion-color-primary);
    }
    p {
      flex: 1;
      margin: 0;
    }
  `,
  imports: [IonButton, IonIcon, MarkupPipe],
})
export class HintBox {
  readonly text = input.required<string | Markup>();
  readonly params = input<TextParams>();
  readonly button = input<string>();
  readonly pressed = output();

  constructor() {
    addIcons({ bulbOutline });
  }
}
