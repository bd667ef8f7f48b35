import { Component, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { LoadState } from '../../core/latest';
import { formatTime } from '../../core/local-date';

/** The last line of a card of figures: the way to all of them, and when they were read. */
@Component({
  selector: 'card-end',
  template: `
    <ion-button fill="clear" size="small" (click)="pressed.emit()">{{ button() }}</ion-button>
    @if (readAt(); as time) {
      <small>Atualizado às {{ time }}</small>
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-s);
      margin-block: auto calc(-1 * var(--space-s));
    }
    ion-button {
      margin-inline-start: calc(-1 * var(--space-s));
    }
    small {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
  imports: [IonButton],
})
export class CardEnd {
  readonly button = input.required<string>();
  readonly state = input.required<LoadState<unknown>>();
  readonly pressed = output();
  protected readonly readAt = linkedSignal<LoadState<unknown>, string>({
    source: this.state,
    computation: ({ face }, previous) => (face === 'ready' ? formatTime(new Date()) : (previous?.value ?? '')),
  });
}
