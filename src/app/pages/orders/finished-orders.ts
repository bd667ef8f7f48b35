import { computed, inject, signal } from '@angular/core';
import { Latest, latest } from '../../core/latest';
import { Order } from '../../services/order/order';
import { OrderService } from '../../services/order/order.service';

const SIZE = 20;

interface Pages {
  /** The last one read. */
  page: number;
  full: boolean;
  orders: Order[];
}

/** The delivered and cancelled orders, newest first, read page by page as far as somebody scrolls. */
export class FinishedOrders {
  private readonly service = inject(OrderService);
  private readonly pages: Latest<[page: number], Pages>;
  private refreshed?: Promise<unknown>;

  readonly orders = computed(() => this.pages.value()?.orders);
  readonly isLoading = computed(() => this.pages.state().face === 'loading');
  /** Shown beside the list. */
  readonly selected = signal<Order | undefined>(undefined);

  constructor(storeId: number | undefined, placeId: number | undefined, onError: (error: unknown) => void) {
    this.pages = latest(async (page) => {
      const answer = await this.service.getOrders(storeId, placeId, false, page, SIZE);
      const before = page === 1 ? [] : (this.orders() ?? []);
      // orders that ended meanwhile push others on to the next page
      const known = new Set(before.map(({ id }) => id));
      return { page, full: answer.length === SIZE, orders: [...before, ...answer.filter(({ id }) => !known.has(id))] };
    }, onError);
  }

  /** From the first page again. */
  async load(): Promise<void> {
    const loading = this.pages.load(1);
    this.refreshed = loading;
    const loaded = await loading;
    this.selected.update((selected) => loaded?.orders.find(({ id }) => id === selected?.id) ?? selected);
  }

  async loadMore(): Promise<void> {
    // the end tells only once that it came into view
    await this.refreshed;
    const last = this.pages.value();
    if (last?.full && !this.isLoading()) {
      await this.pages.load(last.page + 1);
    }
  }
}
