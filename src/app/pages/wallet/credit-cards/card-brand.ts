import { Component, computed, input } from '@angular/core';

/** The accepted brands, by the names of their pictures. */
export const BRANDS = ['mastercard', 'visa', 'amex', 'diners', 'elo'] as const;

/** The logo of a card's brand; nothing for one without a picture. */
@Component({
  selector: 'card-brand',
  template: `
    @if (picture(); as name) {
      <img width="48" height="30" [src]="'assets/img/cards/' + name + '.svg'" [alt]="name" />
    }
  `,
  styles: `
    :host,
    img {
      display: block;
    }
  `,
})
export class CardBrand {
  /** As the payment gateway calls it. */
  readonly brand = input<string>();
  protected readonly picture = computed(() => {
    const brand = this.brand()?.toLowerCase();
    return BRANDS.find((known) => known === (brand === 'master' ? 'mastercard' : brand));
  });
}
