import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircleOutline, bulbOutline } from 'ionicons/icons';
import { Markup } from '../../core/text/markup';
import { MarkupPipe, TextParams } from '../../core/text/texts';

/**
 * A tip beside what it explains.
 * @example <hint-box text="QUEUE.HINT" [params]="{ name: store.tradeName }" button="Configurar" (pressed)="configure()" />
 */
@Component({
  selector: 'hint-box',
  template: `
    <ion-icon [name]="warning() ? 'alert-circle-outline' : 'bulb-outline'" aria-hidden="true" />
    <p [innerHTML]="text() | markup: params()"></p>
    @if (button(); as label) {
      <ion-button fill="clear" size="small" (click)="pressed.emit()">{{ label }}</ion-button>
    }
  `,
  host: { '[class.warning]': 'warning()' },
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-m);
      padding: var(--space-s) var(--space-m);
      border-radius: var(--radius-m);
      background: var(--green-soft);
    }
    :host(.warning) {
      background: var(--red-soft);
    }
    :host(.warning) ion-icon {
      color: var(--red);
    }
    ion-icon {
      flex: none;
      font-size: 24px;
      color: var(--icon-color, var(--green));
    }
    /* the button goes below rather than squeeze it */
    p {
      flex: 1 1 min(200px, 100% - 40px);
      margin: 0;
    }
    ion-button {
      margin-inline-start: auto;
    }
  `,
  imports: [IonButton, IonIcon, MarkupPipe],
})
export class HintBox {
  readonly text = input.required<string | Markup>();
  readonly params = input<TextParams>();
  /** In red, for what must not be overlooked. */
  readonly warning = input(false);
  readonly button = input<string>();
  readonly pressed = output();

  constructor() {
    addIcons({ alertCircleOutline, bulbOutline });
  }
}
