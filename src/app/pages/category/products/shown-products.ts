import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Attempts } from '../../../core/attempts';
import { EventBus } from '../../../core/event-bus';
import { pageList } from '../../../core/page-list';
import { MenuCategory } from '../../../services/menu/menu-category';
import { Product } from '../../../services/menu/product';
import { ProductService } from '../../../services/menu/product.service';
import { Channel } from './channels';

/** The products on screen, those of one of the store's categories. */
@Injectable()
export class ShownProducts {
  private readonly productService = inject(ProductService);
  private readonly attempts = inject(Attempts);
  readonly category = signal<MenuCategory | undefined>(undefined);
  /** Those to choose from, inactive ones included. */
  readonly categories = signal<readonly MenuCategory[]>([]);
  readonly list = pageList(
    (categoryId: number) => this.productService.getAll(categoryId),
    (error) => this.attempts.treatError(error, 'Products'),
  );
  /** Something was changed in the editor since they were read. */
  private outdated = false;

  constructor() {
    inject(EventBus).on('products:reload', () => (this.outdated = true), inject(DestroyRef));
  }

  async load(): Promise<void> {
    const id = this.category()?.id;
    if (id && (await this.list.load(id))) {
      this.outdated = false;
    }
  }

  async loadChanges(): Promise<void> {
    if (this.outdated) {
      await this.load();
    }
  }

  /** Shows changed channels without reading the list again. */
  showChannels(product: Product, channels: Partial<Record<Channel, boolean>>): void {
    const change = (other: Product) => (other.id === product.id ? new Product({ ...other, ...channels }) : other);
    this.list.set((this.list.value() ?? []).map(change));
  }
}
