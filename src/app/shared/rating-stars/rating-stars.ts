/*
 * Derives a row of icons and one label from the same number; with the role of an image, screen
 * readers announce the label while the icons stay hidden from them.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starHalf, starOutline } from 'ionicons/icons';
import { buildStarByRating } from '../../core/text/stars';

/** A customer's rating as five stars, grey when there is none. */
@Component({
  selector: 'rating-stars',
  template: `
    @for (name of stars(); track $index) {
      <ion-icon [name]="name" aria-hidden="true" />
    }
  `,
  host: { role: 'img', '[attr.aria-label]': 'label()', '[class.rated]': '!!rating()' },
  styles: `
    :host {
      display: inline-flex;
      gap: 2px;
      font-size: 20px;
      color: #b5aaa1;
    }
    :host(.rated) {
      color: var(--yellow);
    }
  `,
  imports: [IonIcon],
})
export class RatingStars {
  /**
   * Undefined and 0 look alike: neither sets the `rated` class.
   */
  readonly rating = input<number>();
  protected readonly stars = computed(() => buildStarByRating(this.rating()));
  /**
   * Written with a decimal comma: 4.5 reads "4,5 de 5 estrelas", no rating "0 de 5 estrelas".
   */
  protected readonly label = computed(() => `${String(this.rating() || 0).replace('.', ',')} de 5 estrelas`);

  constructor() {
    addIcons({ star, starHalf, starOutline });
  }
}
