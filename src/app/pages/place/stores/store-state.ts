/*
 * Writes the translated description of a store's status in the status colour, with a dot before it
 * on request.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { Status } from '../../../core/model/status';
import { TranslatePipe } from '../../../core/text/texts';

/** How a store stands with the platform, in the colour of that. */
@Component({
  selector: 'store-state',
  template: `{{ dot() ? '● ' : '' }}{{ status()?.description | translate }}`,
  styles: `
    :host {
      font-weight: 600;
    }
  `,
  host: { '[style.color]': 'color()' },
  imports: [TranslatePipe],
})
export class StoreState {
  readonly status = input<Status>();
  readonly dot = input(false, { transform: booleanAttribute });
  protected readonly color = computed(() => {
    const color = this.status()?.color;
    // The status colour is used as the name of a CSS variable. Only primary is swapped: it gives
    // var(--primary-text), while a colour named danger would give var(--danger).
    return `var(--${color === 'primary' ? 'primary-text' : color})`;
  });
}
