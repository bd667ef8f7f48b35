/*
 * Renders one order item from its input alone, with no state of its own. Options are listed flat
 * across their complements, whose own names are not shown. Both loops track by index, so equal
 * options may repeat.
 */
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
      font-size: 0.85em;
    }
    /* what a cook must not miss */
    .note {
      width: fit-content;
      margin-block: 2px;
      padding: 2px var(--space-s);
      border-radius: 6px;
      background: var(--note-ground, #fff1b8);
      font-size: 0.85em;
      font-weight: 600;
      white-space: pre-line;
    }
  `,
})
export class ItemLines {
  /**
   * Only these four properties are needed, so a caller can pass a partial item.
   */
  readonly item = input.required<Pick<OrderItem, 'quantity' | 'productName' | 'complements' | 'note'>>();
  /**
   * When false, the note stays hidden even if the item has one; an empty note shows no box either
   * way.
   */
  readonly showNote = input(true);
}
