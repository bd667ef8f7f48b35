import { Component, inject, input, linkedSignal } from '@angular/core';
import { EventBus } from '../../../core/event-bus';
import { OrdersFilters } from '../../../services/order/order-topics';

/** Narrows the board's ready orders to deliveries. Each change shows at once; it hands nothing back. */
@Component({
  selector: 'popover-order-filter-component',
  template: `
    <label>
      Somente Delivery
      <input type="checkbox" [checked]="current().onlyDeliveryOrders" (change)="updateFilters()" />
    </label>
  `,
  styles: `
    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: var(--space-m);
      min-height: 56px;
      padding: 0 var(--space-m);
      font-weight: 500;
      cursor: pointer;
    }
    input {
      width: 24px;
      height: 24px;
      accent-color: var(--dark);
    }
  `,
})
export class PopoverOrderFilter {
  private readonly bus = inject(EventBus);
  readonly filters = input<OrdersFilters>({ onlyDeliveryOrders: false });
  protected readonly current = linkedSignal(() => this.filters());

  protected updateFilters(): void {
    this.current.update(({ onlyDeliveryOrders }) => ({ onlyDeliveryOrders: !onlyDeliveryOrders }));
    this.bus.publish('orders:filter', this.current());
  }
}
