import { Component, input } from '@angular/core';

/**
 * The title of a `card-section` whose button or help stays beside it on phones, too.
 * @example
 * <card-section>
 *   <card-heading title text="Tipo da Reserva"><help-button about="Tipo da Reserva" text="…" /></card-heading>
 * </card-section>
 */
@Component({
  selector: 'card-heading',
  template: `
    <h2>{{ text() }}</h2>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      align-items: center;
      justify-content: space-between;
    }
    h2 {
      margin: 0;
      font-size: var(--font-l);
      font-weight: 700;
    }
    /* a button beside the title makes the card's head no higher */
    :host ::ng-deep > :not(h2) {
      margin-block: -10px;
    }
  `,
})
export class CardHeading {
  readonly text = input.required<string>();
}
