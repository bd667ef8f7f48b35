/*
 * Shows one check and publishes its change on the event bus, from which the orders page sets the
 * board's filters.
 */
import { Component, inject, input } from '@angular/core';
import { EventBus } from '../../../core/event-bus';
import { OrdersFilters } from '../../../services/order/order-topics';
import { FilterCheck } from '../../../shared/popover/filter-check';

/** Narrows the board's ready orders to deliveries. */
@Component({
  selector: 'popover-order-filter-component',
  template: `
    <filter-check [checked]="filters().onlyDeliveryOrders" (changed)="updateFilters($event)">Somente Delivery</filter-check>
  `,
  imports: [FilterCheck],
})
export class PopoverOrderFilter {
  private readonly bus = inject(EventBus);
  readonly filters = input<OrdersFilters>({ onlyDeliveryOrders: false });

  protected updateFilters(onlyDeliveryOrders: boolean): void {
    // The input is left untouched: a copy takes over its other fields, so that changing this check
    // does not drop them.
    this.bus.publish('orders:filter', { ...this.filters(), onlyDeliveryOrders });
  }
}
