/*
 * Shows a text with an icon, an optional button and whatever the parent puts inside. The text
 * passes through the `markup` pipe together with `params` before it becomes the paragraph's HTML.
 * Inputs decide colour and icon, while the one piece of own state, `unfolded`, is flipped by
 * clicks on the host and decides whether the `slim` class stays.
 */
import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircleOutline, bulbOutline } from 'ionicons/icons';
import { Markup } from '../../core/text/markup';
import { MarkupPipe, TextParams } from '../../core/text/texts';

/**
 * A tip beside what it explains. Further buttons and links may lie in it.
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
    <ng-content />
  `,
  host: { '[class.warning]': 'warning()', '[class.slim]': 'slim() && !unfolded()', '(click)': 'unfolded.set(!unfolded())' },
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
    /* its size is for fingers, not for the eye */
    ion-button {
      margin-block: -6px;
      margin-inline-start: auto;
    }
    @media (max-width: 600px) {
      :host(.slim) {
        flex-wrap: nowrap;
        gap: var(--space-s);
        padding-block: 6px;
        font-size: 0.8125rem;
      }
      :host(.slim) ion-icon {
        font-size: 20px;
      }
      :host(.slim) p {
        overflow: hidden;
        text-overflow: ellipsis;
        white-space: nowrap;
      }
    }
  `,
  imports: [IonButton, IonIcon, MarkupPipe],
})
export class HintBox {
  readonly text = input.required<string | Markup>();
  readonly params = input<TextParams>();
  /** In red, for what must not be overlooked. */
  readonly warning = input(false);
  /** On phones a single line, which a tap unfolds. */
  readonly slim = input(false);
  /**
   * Starts folded. With `slim` set, the first tap makes this true and takes the class away, so the
   * text wraps; the second brings the single line back. Above 600px the class has no styles, so
   * taps change nothing visible there.
   */
  protected readonly unfolded = signal(false);
  /**
   * Shown as it is given, unlike `text`, which goes through a pipe; without a label no button is
   * drawn.
   */
  readonly button = input<string>();
  readonly pressed = output();

  constructor() {
    // Both are registered, as `warning` may change while the box is shown.
    addIcons({ alertCircleOutline, bulbOutline });
  }
}
