import { Component, input } from '@angular/core';
import { OrderItem } from '../../services/order/order';

/** What was ordered: quantity and product, the chosen options, the customer's note. */
@Component({
  selector: 'item-lines',
  template: `
    <div class="product">
      <strong>{{ item().quantity }}x</strong>
      {{ item().productName }}
    </div>
    @for (complement of item().complements; track $index) {
      @for (option of complement.complementOptions; track $index) {
        <div class="option">{{ option.quantity }}x {{ option.name }}</div>
      }
    }
    @if (showNote() && item().note) {
      <div class="note">
        <strong>Obs:</strong>
        {{ item().note }}
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }
    .option {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    .note {
      font-size: var(--font-s);
      white-space: pre-line;
    }
  `,
})
export class ItemLines {
  readonly item = input.required<Pick<OrderItem, 'quantity' | 'productName' | 'complements' | 'note'>>();
  readonly showNote = input(true);
}
