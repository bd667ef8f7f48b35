/*
 * Shows a single checkbox and publishes the new filters on the event bus at each change, so
 * `TablesPayment` can apply them without waiting for a result from the popover.
 */
import { Component, inject, input } from '@angular/core';
import { EventBus } from '../../../core/event-bus';
import { FilterCheck } from '../../../shared/popover/filter-check';
import { TablesPaymentFilters } from '../pending-payments';

/** Narrows the tables to those that owe. */
@Component({
  selector: 'page-popover-filter',
  template: `
    <filter-check [checked]="filters().onlyPending" (changed)="updateFilters($event)">Somente pendentes</filter-check>
  `,
  imports: [FilterCheck],
})
export class PopoverFilter {
  private readonly bus = inject(EventBus);
  readonly filters = input<TablesPaymentFilters>({ onlyPending: false });

  protected updateFilters(onlyPending: boolean): void {
    // `onlyPending` comes after the spread, so it replaces the old value while other filters are
    // kept.
    this.bus.publish('tables-filters:update', { ...this.filters(), onlyPending });
  }
}
