import { Component, computed, input } from '@angular/core';
import { Status } from '../../../core/model/status';

/**
 * How many items of a list are active, as "3 ativas de 5"; nothing for an empty list.
 * @example <count-line word="ativas" [items]="categories()" />
 */
@Component({
  selector: 'count-line',
  template: `
    @if (items()?.length; as total) {
      {{ actives() }} {{ word() }} de {{ total }}
    }
  `,
  styles: `
    :host {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
})
export class CountLine {
  readonly items = input.required<readonly { readonly status?: Status }[] | undefined>();
  readonly word = input<'ativos' | 'ativas'>('ativos');
  protected readonly actives = computed(() => this.items()?.filter(({ status }) => status?.code === Status.ACTIVE.code).length);
}
