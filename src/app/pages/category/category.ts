/*
 * Lists the categories of the selected store and lets the staff add, edit, reorder, switch and
 * delete them. One page list holds them: the reorder mode works on it and the highlighted category
 * is derived from it. It is read on entering the page and again after an edit, a change of status
 * or a deletion, so the rows show what is stored and not a local guess. Adding and editing take
 * place in a dialog, which says whether a new read is needed.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { bookOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { Status } from '../../core/model/status';
import { pageList } from '../../core/page-list';
import { readAgain, removeOnce } from '../../core/saving';
import { html } from '../../core/text/markup';
import { TranslatePipe } from '../../core/text/texts';
import { CategoryService } from '../../services/menu/category.service';
import { MenuCategory } from '../../services/menu/menu-category';
import { CountLine } from './count-line/count-line';
import { FloatingAdd } from '../../shared/floating-add/floating-add';
import { chooseItemAction, ItemAction } from './item-status/item-action';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { ListHeading } from './list-heading/list-heading';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { Reorder } from './reorder/reorder';
import { ReorderButtons } from './reorder/reorder-buttons';
import { ReorderList } from './reorder/reorder-list';
import { CategoryRow } from './category-row/category-row';

/** The store's menu: its categories, each of which opens its products. */
@Component({
  selector: 'category-page',
  templateUrl: './category.html',
  imports: [
    CategoryRow,
    CountLine,
    FloatingAdd,
    IonContent,
    ListFaces,
    ListHeading,
    PageHeader,
    PageSheet,
    PullRefresh,
    ReorderButtons,
    ReorderList,
    TranslatePipe,
  ],
})
export class Category extends BasePage {
  private readonly categoryService = inject(CategoryService);
  protected readonly menuCategories = pageList(
    () => this.readCategories(),
    (error) => this.treatError(error, 'Category'),
  );
  protected readonly reorder = new Reorder(this.menuCategories, {
    context: 'Category',
    read: () => this.readCategories(),
    store: (categories) => this.categoryService.updateOrder(categories),
    quiet: true,
  });
  /**
   * The first category with a `highlightType`, or undefined when there is none or nothing is read
   * yet. The dialog needs it to refuse a second highlight.
   */
  private readonly highlightCategory = computed(() => this.menuCategories.value()?.find(({ highlightType }) => highlightType));

  constructor() {
    super();
    addIcons({ bookOutline });
  }

  /**
   * Ionic keeps a page alive beneath the ones pushed onto it, so this hook, unlike the
   * constructor, also runs on the way back and refreshes the list.
   */
  ionViewWillEnter(): void {
    const store = this.userService.estabSelected();
    // `readCategories` casts `storeUuid` to a string without checking it, so the first read must
    // not start without one.
    if (this.isStoreDataComplete() && store?.storeUuid) {
      void this.menuCategories.load();
    }
  }

  private readCategories(): Promise<MenuCategory[]> {
    return this.categoryService.get(this.userService.estabSelected()?.storeUuid as string);
  }

  protected async showAddCategory(category?: MenuCategory): Promise<void> {
    // Without a category the dialog creates a new one.
    const params = { category, highlightCategory: this.highlightCategory() };
    if (await this.navigator.openModal('ModalAddCategory', params)) {
      await this.menuCategories.reload();
    }
  }

  protected async showOptions(category: MenuCategory, event: Event): Promise<void> {
    // A menu closed without a choice gives `undefined`, which matches no case, so nothing happens.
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
    // Whatever isn't active becomes active, a category without a status included.
    const status = category.status?.code === Status.ACTIVE.code ? Status.INACTIVE : Status.ACTIVE;
    const save = async () => {
      // The rest of the category comes from a new read, so a colleague's new name isn't
      // overwritten by the row on screen. The status was settled above from that row: one shown as
      // active is sent as inactive, whatever it has become meanwhile.
      const current = await readAgain(category, () => this.readCategories());
      await this.categoryService.update(new MenuCategory({ ...current, status }));
    };
    if (await this.attempt(save, 'Category')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
    // also after a failure: a colleague may have removed it, or only the answer got lost
    await this.menuCategories.reload();
  }

  protected async remove({ id, name }: MenuCategory): Promise<void> {
    const removed = await this.confirm({
      title: 'CATEGORY.DELETE_CATEGORY',
      message: html`Confirma a exclusão da categoria <b>${name}</b> e <b>TODOS</b> os seus produtos?`,
      accept: 'GENERAL.DELETE',
      danger: true,
      closeFirst: true,
      // Wrapped in a function, so that neither the deletion nor the read starts before the
      // question is accepted.
      action: () =>
        removeOnce(
          id,
          (id) => this.categoryService.delete(id),
          () => this.readCategories(),
        ),
    });
    if (removed) {
      await this.menuCategories.reload();
    }
  }

  protected selectCategory(category: MenuCategory): void {
    // A tap opens the products only when the reorder mode is finished; until then it is ignored.
    // The loaded categories go along with the tapped one.
    if (this.reorder.isFinished()) {
      void this.navigator.push('Products', { category, categories: this.menuCategories.value() });
    }
  }
}
