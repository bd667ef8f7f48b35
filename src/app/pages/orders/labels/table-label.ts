import { Component, computed, input } from '@angular/core';
import { StoreTable } from '../../../services/store/store-table';

/** A table's name, with its sector unless that is the general one. */
@Component({
  selector: 'table-label',
  template: `
    <strong>{{ prefix() }}{{ table().mainIdentification }}</strong>
    @if (sector(); as name) {
      <small>({{ name }})</small>
    }
  `,
  styles: `
    small {
      margin-inline-start: var(--space-xs);
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
})
export class TableLabel {
  readonly table = input.required<StoreTable>();
  /** Stands before the name, in the same type. */
  readonly prefix = input('');
  protected readonly sector = computed(() => {
    const { sector } = this.table();
    return sector === 'GERAL' ? undefined : sector;
  });
}
