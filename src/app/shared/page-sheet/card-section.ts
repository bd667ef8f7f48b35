import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../core/text/texts';

/**
 * A white card on a page's sheet, with its title. An element marked `end` stands beside the title, one marked `title`
 * takes its place.
 * @example
 * <card-section heading="Horários">
 *   <ion-button end fill="clear" (click)="configure()">Configurar</ion-button>
 *   <business-hour />
 * </card-section>
 */
@Component({
  selector: 'card-section',
  template: `
    <header>
      <ng-content select="[title]">
        @if (heading(); as heading) {
          <h2>{{ heading | translate }}</h2>
        }
      </ng-content>
      <ng-content select="[end]" />
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      align-content: start;
      /* labels stand on the upper edge of their fields */
      gap: var(--space-m);
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--surface);
      box-shadow: var(--shadow-1);
    }
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: 12px var(--space-s);
    }
    /* a button beside the title makes the card's head no higher */
    header ::ng-deep > :is(ion-button, edit-button, refresh-button)[end] {
      flex: none;
      margin-block: -10px;
    }
    header ::ng-deep > ion-button[end][fill='outline'] {
      margin-block: -4px;
    }
    header:not(:has(*)) {
      display: none;
    }
    /* long headings break beside what stands at their end */
    h2 {
      flex: 1 1 8em;
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
      overflow-wrap: anywhere;
    }
  `,
  imports: [TranslatePipe],
})
export class CardSection {
  /** A key of the language file, or plain text. */
  readonly heading = input<string>();
}
