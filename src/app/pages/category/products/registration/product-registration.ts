/*
 * Hosts the registration steps: it opens the editor with the given product, or a blank one for the
 * category, and moves between the steps through one index in the step handler. The shown segment
 * and the action of the next button follow from that index. Saving belongs to the step components,
 * which work on the shared editor. Afterwards a draft is led on to the next step or off the page,
 * while a product that is no draft stays where it is.
 */
import { Component, computed, input, OnInit, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmark, chevronBack, chevronForward } from 'ionicons/icons';
import { BasePage } from '../../../../core/base-page';
import type { PageParams } from '../../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../../core/text/texts';
import type { MenuCategory } from '../../../../services/menu/menu-category';
import { Product } from '../../../../services/menu/product';
import { PageFooter } from '../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { ReorderButtons } from '../../reorder/reorder-buttons';
import { SwipeViews } from '../../../../shared/swipe-views/swipe-views';
import { TabBar } from '../../../../shared/tab-bar/tab-bar';
import { ProductAvailabilityStep } from './availability-step/availability-step';
import { ProductComplementsStep } from './complements-step/complements-step';
import { ProductGeneralStep } from './general-step/general-step';
import { ProductEditor } from './product-editor';
import { StepHandler } from './registration-steps';
import { StepBar } from './step-bar/step-bar';

/** Creates a product in three steps that follow one another, or changes one, each step by itself. */
@Component({
  selector: 'produtct-registration-page',
  templateUrl: './product-registration.html',
  styleUrl: './product-registration.css',
  imports: [
    IonButton,
    IonIcon,
    PageFooter,
    PageHeader,
    ProductAvailabilityStep,
    ProductComplementsStep,
    ProductGeneralStep,
    ReorderButtons,
    StepBar,
    SwipeViews,
    TabBar,
    TranslatePipe,
  ],
})
export class ProductRegistration extends BasePage implements OnInit {
  /** Where to create one. */
  readonly category = input<MenuCategory>();
  /** The one to change. */
  readonly product = input<Product>();

  /**
   * Built in a field because the editor injects its services while being constructed.
   */
  protected readonly editor = new ProductEditor((error) => this.treatError(error, 'ProductRegistration'));
  protected readonly steps = new StepHandler();
  protected readonly title = signal('');
  protected readonly isDraft = this.editor.isDraft.asReadonly();
  /**
   * Same order as the steps of the handler, since the index is all that links them: 1 is
   * 'complements' here and COMPLEMENTS there.
   */
  protected readonly slidesArray = ['general', 'complements', 'availibility'] as const;
  protected readonly segment = computed(() => this.slidesArray[this.steps.index()]);
  /**
   * The titles are translated once, when the page is created.
   */
  protected readonly tabs = this.slidesArray.map((value, index) => ({
    value,
    title: this.texts.translate(this.steps.steps()[index].name),
  }));

  /**
   * Can be read only once the view has been rendered; before that, a required query throws.
   */
  private readonly general = viewChild.required(ProductGeneralStep);
  private readonly availability = viewChild.required(ProductAvailabilityStep);

  /** Without a category there is nothing to edit. */
  static accepts({ product, category }: PageParams): boolean {
    // A given product is judged by its own category id, even if a category is passed along with
    // it.
    return !!(product ? (product as Product).categoryId : (category as MenuCategory | undefined)?.id);
  }

  constructor() {
    super();
    addIcons({ checkmark, chevronBack, chevronForward });
  }

  ngOnInit(): void {
    const given = this.product();
    // The inputs are not yet set in the constructor, so opening waits until here. It must come
    // before the title, because `open` decides whether this is a draft.
    this.editor.open(new Product(given ?? { categoryId: this.category()?.id, stepStatus: 'START_REGISTER' }));
    this.title.set(this.isDraft() ? 'Cadastro' : (given?.name ?? ''));
    if (given) {
      void this.editor.readTranslations();
      if (this.isDraft()) {
        // A draft that was handed in has been stored before, so it goes on at the second step.
        this.steps.index.set(1);
        this.showToast('PRODUCTS_REGISTRATION.CONTINUE_REGISTRATION', 2000);
      }
    }
  }

  protected onSegmentChanged(segment: ProductRegistration['slidesArray'][number]): void {
    this.steps.index.set(this.slidesArray.indexOf(segment));
  }

  protected backCancel(): void {
    // The first step has nothing before it, so going back leaves the page and the index never
    // drops below 0.
    if (this.steps.index() === 0) {
      void this.navigator.pop();
    } else {
      this.steps.index.update((index) => index - 1);
    }
  }

  /**
   * Acts by the status of the current step. The middle step has nothing to save here and just
   * moves on; after the other two, `goOnAfterGeneral` and `finish` do the moving.
   */
  protected async nextSave(): Promise<void> {
    switch (this.steps.currentStep().status) {
      case 'START_REGISTER':
        return this.general().saveProduct();
      case 'COMPLEMENTS':
        return this.steps.index.set(2);
      case 'FINISHED':
        return this.availability().saveProductAvailability();
    }
  }

  /**
   * Outside a registration each step is saved by itself, so the user stays on this one.
   */
  protected goOnAfterGeneral(): void {
    if (this.isDraft()) {
      this.steps.index.set(1);
    }
  }

  protected finish(): void {
    // Still true after the last save made the product active, because the editor sets it only in
    // `open`.
    if (this.isDraft()) {
      void this.navigator.pop();
    }
  }
}
