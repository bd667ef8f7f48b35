/*
 * Shows a store's average rating as a number and as stars, with the count of ratings below. The
 * figures come from the parent through inputs; the card loads nothing itself. What it sends back
 * is details, from a button that exists only while hasDetails is true.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { CardSection } from '../../shared/page-sheet/card-section';
import { RatingStars } from '../../shared/rating-stars/rating-stars';

/** What customers think of the store. */
@Component({
  selector: 'rating-card',
  template: `
    <card-section>
      <div>
        <strong>{{ format(average()) }}</strong>
        <rating-stars [rating]="average() ?? undefined" />
        <span>{{ count() ?? 0 }} {{ count() === 1 ? 'avaliação' : 'avaliações' }}</span>
        @if (hasDetails()) {
          <ion-button fill="clear" size="small" (click)="details.emit()">Ver avaliações</ion-button>
        }
      </div>
    </card-section>
  `,
  styles: `
    :host,
    card-section {
      height: 100%;
    }
    card-section {
      box-sizing: border-box;
      align-content: center;
    }
    div {
      display: grid;
      justify-items: center;
      gap: var(--space-s);
    }
    strong {
      font-size: 2.5rem;
      line-height: 1;
    }
    span {
      color: var(--text-soft);
    }
  `,
  imports: [CardSection, IonButton, RatingStars],
})
export class RatingCard {
  /** A store without ratings has none. */
  readonly average = input<number | null>();
  /**
   * Shown as 0 until it is set; exactly 1 takes the singular 'avaliação'.
   */
  readonly count = input<number>();
  /**
   * Off unless the parent turns it on, so details can't fire by default.
   */
  readonly hasDetails = input(false);
  readonly details = output();

  /** "4,0" */
  protected readonly format = (value?: number | null): string => value?.toFixed(1).replace('.', ',') ?? '';
}
