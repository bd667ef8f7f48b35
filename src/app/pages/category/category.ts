import { Component, computed, inject } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { bookOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { Status } from '../../core/model/status';
import { html } from '../../core/text/markup';
import { TranslatePipe } from '../../core/text/texts';
import { CategoryService } from '../../services/menu/category.service';
import { MenuCategory } from '../../services/menu/menu-category';
import { CountLine } from '../../shared/count-line/count-line';
import { EmptyState } from '../../shared/empty-state/empty-state';
import { FloatingAdd } from '../../shared/floating-add/floating-add';
import { chooseItemAction, ItemAction } from '../../shared/item-status/item-action';
import { ListHeading } from '../../shared/list-heading/list-heading';
import { PageHeader } from '../../shared/page-header/page-header';
import { Reorder } from '../../shared/reorder/reorder';
import { ReorderButtons } from '../../shared/reorder/reorder-buttons';
import { ReorderList } from '../../shared/reorder/reorder-list';
import { CategoryRow } from './category-row/category-row';

/** The store's menu: its categories, each of which opens its products. */
@Component({
  selector: 'category-page',
  templateUrl: './category.html',
  styleUrl: './list.css',
  imports: [
    CategoryRow,
    CountLine,
    EmptyState,
    FloatingAdd,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    ListHeading,
    PageHeader,
    ReorderButtons,
    ReorderList,
    TranslatePipe,
  ],
})
export class Category extends BasePage {
  private readonly categoryService = inject(CategoryService);
  private readonly menuCategories = latest(
    (storeUuid: string) => this.categoryService.get(storeUuid),
    (error) => this.treatError(error, 'Category'),
  );
  protected readonly reorder = new Reorder(this.menuCategories.value, (categories) => this.saveReorder(categories));
  private readonly highlightCategory = computed(() => this.menuCategories.value()?.find(({ highlightType }) => highlightType));

  constructor() {
    super();
    addIcons({ bookOutline });
  }

  ionViewWillEnter(): void {
    if (this.isStoreDataComplete()) {
      void this.loadMenuCategories();
    }
  }

  /** A pull shows its own progress. */
  protected async loadMenuCategories(pull?: RefresherCustomEvent): Promise<void> {
    const store = this.userService.estabSelected();
    if (store?.id && store.storeUuid) {
      await this.busy.run(() => this.menuCategories.load(store.storeUuid as string), { silent: !!pull });
    }
    await pull?.target.complete();
  }

  protected async showAddCategory(category?: MenuCategory): Promise<void> {
    const params = { category, highlightCategory: this.highlightCategory() };
    const options = { backdropDismiss: false, cssClass: 'no-shadow-modal fitted-modal' };
    if (await this.navigator.openModal<true>('ModalAddCategory', params, options)) {
      await this.loadMenuCategories();
    }
  }

  protected async showOptions(category: MenuCategory, event: Event): Promise<void> {
    switch (await chooseItemAction(this.navigator, category, event)) {
      case ItemAction.EDIT:
        return this.showAddCategory(category);
      case ItemAction.CHANGE_STATUS:
        return this.changeStatus(category);
      case ItemAction.DELETE:
        return this.remove(category);
    }
  }

  protected async changeStatus(category: MenuCategory): Promise<void> {
    const status = category.status?.code === Status.ACTIVE.code ? Status.INACTIVE : Status.ACTIVE;
    if (await this.attempt(() => this.categoryService.update(new MenuCategory({ ...category, status })), 'Category')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.loadMenuCategories();
    }
  }

  protected async remove({ id, name }: MenuCategory): Promise<void> {
    const removed = await this.confirm({
      title: 'CATEGORY.DELETE_CATEGORY',
      message: html`Confirma a exclusão da categoria <b>${name}</b> e <b>TODOS</b> os seus produtos?`,
      accept: 'GENERAL.DELETE',
      danger: true,
      closeFirst: true,
      action: () => this.categoryService.delete(id as number),
    });
    if (removed) {
      await this.loadMenuCategories();
    }
  }

  protected selectCategory(category: MenuCategory): void {
    if (this.reorder.isFinished()) {
      void this.navigator.push('Products', { category, categories: this.menuCategories.value() });
    }
  }

  private async saveReorder(categories: readonly MenuCategory[]): Promise<boolean> {
    const stored = await this.attempt(() => this.categoryService.updateOrder(categories), 'Category');
    if (stored) {
      void this.loadMenuCategories();
    }
    return stored;
  }
}
