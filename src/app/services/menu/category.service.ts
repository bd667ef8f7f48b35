import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { orderListByStatusAndOrder } from '../../core/model/status';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { MenuCategory } from './menu-category';

/** The categories of a store's menu. */
@Injectable({ providedIn: 'root' })
export class CategoryService {
  private readonly request = inject(RequestService);

  /** Active ones first, as customers see them. */
  async get(storeUuid: string): Promise<MenuCategory[]> {
    const received = (await this.request.getData<object[]>(buildUrlPathParams({ storeUuid }, WEBSERVICE.GET_CATEGORIES))) ?? [];
    return orderListByStatusAndOrder(received.map((category) => new MenuCategory(category)));
  }

  /** Yields the category's id, whether new or not. */
  async saveUpdate(category: MenuCategory): Promise<number | undefined> {
    if (!category.id) {
      return this.save(category);
    }
    await this.update(category);
    return category.id;
  }

  save(category: MenuCategory): Promise<number | undefined> {
    return this.request.postForId(WEBSERVICE.CATEGOY, category.toJson());
  }

  update(category: MenuCategory): Promise<unknown> {
    return this.request.putData(WEBSERVICE.CATEGOY, category.toJson());
  }

  /** Stores the list's order; the categories take their new numbers once the server has them. */
  async updateOrder(categories: readonly MenuCategory[]): Promise<void> {
    const body = categories.map((category, index) => category.toReorderJson(index + 1));
    await this.request.putData(WEBSERVICE.PUT_CATEGORY_REORDER, body);
    categories.forEach((category, index) => (category.order = index + 1));
  }

  delete(id: number): Promise<unknown> {
    return this.request.deleteData(`${WEBSERVICE.CATEGOY}/${id}`);
  }
}
