/*
 * Shows a button and the time of the last successful load. That time is taken here, at the moment
 * the state turns ready, and does not come from the loaded data.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { LoadState } from '../../core/latest';
import { formatDate } from '../../core/local-date';
import { Today } from '../../core/today';

/** The last line of a card of figures: the way to all of them, and when they were read. */
@Component({
  selector: 'card-end',
  template: `
    <ion-button fill="clear" size="small" (click)="pressed.emit()">{{ button() }}</ion-button>
    @if (readAt(); as time) {
      <small>Atualizado {{ time }}</small>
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
  private readonly today = inject(Today).start;
  /**
   * Needs its own previous value: while a reload runs or after it fails, the time of the last
   * ready state stands. Before the first ready state it is undefined.
   */
  private readonly lastRead = linkedSignal<LoadState<unknown>, Date | undefined>({
    source: this.state,
    computation: ({ face }, previous) => (face === 'ready' ? new Date() : previous?.value),
  });
  /**
   * A time before `today()` is told with its day, since the hour alone would read as today's. It
   * follows `today` too, so a card left open can gain the day without a new load.
   */
  protected readonly readAt = computed(() => {
    const time = this.lastRead();
    return formatDate(time, time && time < this.today() ? '[em] DD/MM [às] HH:mm' : '[às] HH:mm');
  });
}
