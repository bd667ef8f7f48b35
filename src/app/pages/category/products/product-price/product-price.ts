import { booleanAttribute, Component, computed, input } from '@angular/core';
import { formatAmount, formatMoney } from '../../../../core/text/plain';
import { TranslatePipe } from '../../../../core/text/texts';
import { Product } from '../../../../services/menu/product';

/** What customers pay for a product now, and during a promotion what they would pay without it. */
@Component({
  selector: 'product-price',
  template: `
    @if (product().costFrom) {
      <small>{{ 'PRODUCT.COST_FROM' | translate }}</small>
    }
    <strong>{{ format()(product().price) }}</strong>
    @if (regularPrice(); as regular) {
      <s>
        <span class="for-readers">preço normal:</span>
        {{ format()(regular) }}
      </s>
    }
  `,
  host: { '[class.line]': 'currency()' },
  styles: `
    :host(.line) {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: flex-end;
      gap: 0 var(--space-s);
    }
    :host(.line) strong {
      order: 1;
    }
    small,
    s {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    s {
      display: block;
    }
    strong {
      font-weight: 700;
      white-space: nowrap;
    }
  `,
  imports: [TranslatePipe],
})
export class ProductPrice {
  readonly product = input.required<Product>();
  /** Beside no title that names the currency. */
  readonly currency = input(false, { transform: booleanAttribute });
  protected readonly format = computed(() => (this.currency() ? formatMoney : formatAmount));

  /** The options that the price shown includes cost the same without the promotion. */
  protected readonly regularPrice = computed(() => {
    const { price = 0, mainPrice = 0, originalPrice = 0 } = this.product();
    return originalPrice > mainPrice ? price - mainPrice + originalPrice : undefined;
  });
}
