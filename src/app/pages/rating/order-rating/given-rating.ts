/*
 * Shows one rating as plain markup, driven by its two inputs alone. A missing rating and one of
 * zero stars both read as not rated, and the lead is then left out. The moderation status appears
 * only beneath a comment, and only while it differs from PUBLISH. Of several answers the first one
 * is shown.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '../../../core/text/texts';
import { CustomerRating } from '../../../services/rating/rating';
import { RatingStars } from '../../../shared/rating-stars/rating-stars';

/** Stars, comment and the store's first answer; without a rating, that there is none. */
@Component({
  selector: 'given-rating',
  template: `
    @let given = rating();
    @if (!given?.star) {
      <p class="none">Não avaliado</p>
    } @else if (lead()) {
      <p class="none">{{ lead() }}</p>
    }
    <rating-stars [rating]="given?.star" />
    @if (given?.comment) {
      <h4>Comentário</h4>
      <p class="written">{{ given?.comment }}</p>
      @if (given?.status && given?.status !== 'PUBLISH') {
        <small>{{ 'RATING.' + given?.status | translate }}</small>
      }
    }
    @if (given?.answers?.[0]; as answer) {
      <h4>Resposta do estabelecimento</h4>
      <p class="written">{{ answer.comment }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin: 0;
    }
    .none,
    small {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    .written {
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    h4 {
      margin: 12px 0 2px;
      font-size: var(--font-s);
      font-weight: 700;
    }
  `,
  imports: [RatingStars, TranslatePipe],
})
export class GivenRating {
  /**
   * May stay undefined: the template guards its accesses, and the stars are then handed undefined
   * too.
   */
  readonly rating = input<CustomerRating>();
  /** Introduces the stars. */
  readonly lead = input<string>();
}
