/*
 * Runs the page that lists the products of a category, where they can be reordered, opened for
 * editing, or exchanged for those of another category. The inputs are copied into ShownProducts
 * once, and from then on the current category is read from there, since the user can switch it.
 * Reorder works on the same shared list, and its rows are shown in steps unless reordering is
 * active. The category is set before a load, and a load follows a switch of category or a change
 * made to all of its products.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, caretDown, ellipsisVertical, restaurantOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { PopoverOption } from '../../../core/model/popover-option';
import { Status } from '../../../core/model/status';
import { ScreenWidth } from '../../../core/screen-width';
import { TranslatePipe } from '../../../core/text/texts';
import { MenuCategory } from '../../../services/menu/menu-category';
import { Product } from '../../../services/menu/product';
import { ProductService } from '../../../services/menu/product.service';
import { CountLine } from '../count-line/count-line';
import { FloatingAdd } from '../../../shared/floating-add/floating-add';
import { inSteps } from '../../../shared/in-steps';
import { InView } from '../../../shared/in-view';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { ListHeading } from '../list-heading/list-heading';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { Reorder } from '../reorder/reorder';
import { ReorderButtons } from '../reorder/reorder-buttons';
import { ReorderList } from '../reorder/reorder-list';
import { CHANNELS, toChannels } from './channels';
import { ProductActions } from './product-actions';
import { ProductCard } from './product-card/product-card';
import { ProductOptionAction } from './product-option-action';
import { ProductRow } from './product-row/product-row';
import { ShownProducts } from './shown-products';

/** The products of one category. */
@Component({
  selector: 'products-page',
  templateUrl: './products.html',
  styleUrls: ['./product-row/columns.css', './products.css'],
  imports: [
    CountLine,
    FloatingAdd,
    InView,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    ListHeading,
    PageHeader,
    PageSheet,
    ProductCard,
    ProductRow,
    PullRefresh,
    ReorderButtons,
    ReorderList,
    TranslatePipe,
  ],
  providers: [ShownProducts, ProductActions],
})
export class Products extends BasePage implements OnInit {
  private readonly productService = inject(ProductService);
  readonly category = input<MenuCategory>();
  /** The store's categories, inactive ones included. */
  readonly categories = input<readonly MenuCategory[]>([]);

  protected readonly shown = inject(ShownProducts);
  protected readonly actions = inject(ProductActions);
  protected readonly cards = inject(ScreenWidth).below(961);
  protected readonly channels = CHANNELS;
  protected readonly reorder = new Reorder(this.shown.list, {
    context: 'Products',
    // The category is looked up at the time of each read, so this follows a switch made after the
    // page was built.
    read: () => this.productService.getAll(this.shown.category()?.id as number),
    store: (products) => this.productService.updateProductsOrder(products),
  });
  protected readonly steps = inSteps(this.reorder.rows);
  /** A row can be dragged to any other, so all of them are there then. */
  protected readonly rows = computed(() => (this.reorder.active() ? this.reorder.rows() : this.steps.items()));
  /**
   * During reordering the rows are the whole list already, so there is nothing to add even when
   * steps still has more.
   */
  protected readonly growing = computed(() => !this.reorder.active() && this.steps.hasMore());

  constructor() {
    super();
    addIcons({ add, caretDown, ellipsisVertical, restaurantOutline });
  }

  ngOnInit(): void {
    // The inputs have no values from the parent yet in the constructor, where this test would
    // always fail, so the first load waits for this hook.
    if (this.category()) {
      this.shown.category.set(this.category());
      this.shown.categories.set(this.categories());
      void this.shown.load();
    } else {
      // opened by its address alone
      void this.goTo('Category');
    }
  }

  /**
   * Ionic calls this each time the page is about to show, also on return from a page pushed on top
   * of it, when ngOnInit does not run again.
   */
  ionViewWillEnter(): void {
    void this.shown.loadChanges();
  }

  protected openRegisterProduct(): void {
    void this.navigator.push('ProductRegistration', { category: this.shown.category() });
  }

  protected selectProduct(product: Product): void {
    // A press on a product opens nothing while a reordering is unfinished or when canEdit refuses.
    if (this.reorder.isFinished() && this.actions.canEdit(product)) {
      // the list's price may include options
      void this.navigator.push('ProductRegistration', { product: new Product({ ...product, price: product.mainPrice }) });
    }
  }

  protected describe({ name, status }: MenuCategory): string {
    // Codes are compared, not the status objects, so an equal status held in another object still
    // counts as inactive.
    return status?.code === Status.INACTIVE.code ? `${name} (${this.texts.translate(status.description)})` : (name ?? '');
  }

  protected async showCategories(event: Event): Promise<void> {
    // Another category would bring another list under the rows being moved, so there is no
    // switching until the reordering is finished.
    if (!this.reorder.isFinished()) {
      return;
    }
    const actionOptions = this.categories().map((category) => new PopoverOption(category.id, this.describe(category)));
    const params = { actionOptions, itemSelected: { id: this.shown.category()?.id } };
    const chosen = await this.navigator.choose(event, params);
    // Without a choice, or when the current category is chosen again, the list stays as it is and
    // no request is made.
    if (chosen && chosen.id !== this.shown.category()?.id) {
      this.shown.category.set(this.categories().find(({ id }) => id === chosen.id));
      await this.shown.load();
    }
  }

  protected async showCategoryOptions(event: Event): Promise<void> {
    const actionOptions = [new PopoverOption(ProductOptionAction.CHANGE_MENU_AVAILABILITY, 'PRODUCT.CHANGE_MENU_AVAILABILITY')];
    // The category is held from here on, so the dialog's title and the request are about the same
    // one whatever is shown by the time the user answers.
    const category = this.shown.category();
    // The popover has a single option, so having an answer is enough and its id is not looked at.
    if (!category || !(await this.navigator.choose(event, { actionOptions }))) {
      return;
    }
    const saved = await this.ask<string[]>({
      title: category.name,
      message: 'PRODUCT.CHANGE_ALL_PRODUCT_MENU_AVAILABILITY_ALERT_MESSAGE',
      inputs: this.actions.getInputsAvailability(),
      accept: 'GENERAL.SAVE',
      action: (chosen) =>
        this.productService.changeAllProductAvailability({ categoryId: category.id as number, ...toChannels(chosen) }),
    });
    // Without a saved result there is neither a toast nor a new load.
    if (saved) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      // The request changed products by category and not one by one, so the list is read again to
      // show their new channels.
      await this.shown.load();
    }
  }
}
