import { computed, inject, signal } from '@angular/core';
import { pagedList } from '../../core/paged-list';
import { Order } from '../../services/order/order';
import { OrderService } from '../../services/order/order.service';

/** The delivered and cancelled orders, newest first, read page by page as far as somebody scrolls. */
export class FinishedOrders {
  private readonly service = inject(OrderService);
  readonly list;
  readonly isLoading = computed(() => this.list.state().face === 'loading');
  /** Shown beside the list. */
  readonly selected = signal<Order | undefined>(undefined);

  constructor(storeId: number | undefined, placeId: number | undefined, onError: (error: unknown) => void) {
    this.list = pagedList({
      read: (page, size) => this.service.getOrders(storeId, placeId, false, page, size),
      size: 20,
      grows: true,
      onError,
    });
  }

  /** From the first page again. */
  async load(): Promise<void> {
    const orders = await this.list.load();
    this.selected.update((selected) => orders?.find(({ id }) => id === selected?.id) ?? selected);
  }
}
