/*
 * Lists a product's complement groups and lets them be added, changed, copied, removed and put in
 * order. One list, `complements`, is shared by all of this: the effect in the constructor fills
 * it, Reorder works on it, and the handlers read it again after a stored change. Changing a group
 * happens in a dialog that reports whether it stored anything, while copying and removing first
 * ask for confirmation. Changes that other screens should notice are also published as
 * 'products:reload'.
 */
import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { addIcons } from 'ionicons';
import { copyOutline, ellipsisVertical, optionsOutline, trashOutline } from 'ionicons/icons';
import { Attempts } from '../../../../../core/attempts';
import { EventBus } from '../../../../../core/event-bus';
import { Navigator } from '../../../../../core/navigation/navigator';
import { Notices } from '../../../../../core/notices/notices';
import { PopoverOption } from '../../../../../core/model/popover-option';
import { pageList } from '../../../../../core/page-list';
import { duplicateOnce, removeOnce } from '../../../../../core/saving';
import { ScreenWidth } from '../../../../../core/screen-width';
import { MarkupPipe, TranslatePipe } from '../../../../../core/text/texts';
import { Complement } from '../../../../../services/menu/complement';
import { ProductService } from '../../../../../services/menu/product.service';
import { AddButton } from '../../../../../shared/floating-add/add-button';
import { FloatingAdd } from '../../../../../shared/floating-add/floating-add';
import { IconButton } from '../../../../../shared/icon-button/icon-button';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../../../shared/list-faces/pull-refresh';
import { ListHeading } from '../../../list-heading/list-heading';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { Reorder } from '../../../reorder/reorder';
import { ReorderButtons } from '../../../reorder/reorder-buttons';
import { ReorderHandle, ReorderList } from '../../../reorder/reorder-list';
import { Tooltip } from '../../../../../shared/tooltip/tooltip';

enum ComplementAction {
  DUPLICATE = 1,
  DELETE,
}

/**
 * The complement groups of a product. Every change is stored at once. The groups are read when the step first becomes
 * active. It brings its own content and, on phones, the footer that ends reordering; the button that starts it there
 * belongs to the page's header.
 * @example
 * <page-header …>@if (…) { <reorder-buttons place="header" [reorder]="complements.reorder" /> }</page-header>
 * <product-complements-step #complements [productId]="product().id" [active]="segment() === 'complements'" />
 */
@Component({
  selector: 'product-complements-step',
  templateUrl: './complements-step.html',
  styleUrls: ['../../../rows.css', './complements-step.css'],
  imports: [
    AddButton,
    FloatingAdd,
    IconButton,
    IonButton,
    IonContent,
    ListFaces,
    ListHeading,
    MarkupPipe,
    PageSheet,
    PullRefresh,
    ReorderButtons,
    ReorderHandle,
    ReorderList,
    Tooltip,
    TranslatePipe,
  ],
})
export class ProductComplementsStep {
  private readonly attempts = inject(Attempts);
  private readonly bus = inject(EventBus);
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly productService = inject(ProductService);
  /** Absent until the product is stored. */
  readonly productId = input<number>();
  /** It is the step on screen. */
  readonly active = input.required<boolean>();

  protected readonly narrow = inject(ScreenWidth).narrow;
  protected readonly complements = pageList(
    () => this.readComplements(),
    (error) => this.attempts.treatError(error, 'ProductRegistration'),
  );
  /**
   * Works on the same list object that the step shows. `store` receives the groups in the order to
   * be kept, and `read` fetches them from the service. While it is not finished,
   * showModalComplement does nothing.
   */
  readonly reorder = new Reorder(this.complements, {
    context: 'ProductRegistration',
    read: () => this.readComplements(),
    store: (complements) => this.productService.updateComplementsOrder(complements),
  });

  constructor() {
    addIcons({ copyOutline, ellipsisVertical, optionsOutline, trashOutline });
    // Runs again when the id or the active flag changes. A draft has no id, so nothing is read for
    // it; once the product is stored while this step is on screen, the id arrives and the groups
    // are read then.
    effect(() => {
      const id = this.productId();
      if (this.active() && id) {
        // untracked keeps the list's own signals out of the effect, which would otherwise run
        // again at each change of the list. An empty list is a value too, so `??` does not read
        // again for a product without groups.
        untracked(() => this.complements.value() ?? void this.complements.load());
      }
    });
  }

  /**
   * Called with a group to change it, without one to add a new one. The dialog stays shut during
   * reordering, because the reload after it would replace the list that is being ordered.
   */
  protected async showModalComplement(complement?: Complement): Promise<void> {
    if (!this.reorder.isFinished()) {
      return;
    }
    const params = { productId: this.productId(), complement };
    // The dialog hands back true once something was stored. Closing it without changes costs no
    // request and leaves the other screens alone.
    if (await this.navigator.openModal('ModalAddComplement', params)) {
      this.bus.publish('products:reload');
      await this.complements.reload();
    }
  }

  /**
   * The cast relies on a stored product; for the first load the effect makes sure that there is an
   * id.
   */
  private readComplements(): Promise<Complement[]> {
    return this.productService.loadComplements(this.productId() as number);
  }

  protected async duplicateComplement(complement: Complement): Promise<void> {
    // duplicateOnce is called once, before the question is asked, and what it returns is the
    // action. Whatever it keeps therefore lasts if that action is run more than once; an arrow
    // function around it would start afresh at each run.
    const duplicated = await this.attempts.confirm({
      title: 'GENERAL.DUPLICATE',
      message: 'COMPLEMENT.CONFIRM_DUPLICATE',
      params: { value: complement.name },
      accept: 'GENERAL.DUPLICATE',
      action: duplicateOnce(
        complement,
        () => this.productService.duplicateComplement(complement),
        () => this.readComplements(),
        ({ min, max, amount }) => [min, max, amount],
      ),
    });
    if (duplicated) {
      this.notices.showToast('GENERAL.SAVED_SUCCESS');
      await this.complements.reload();
    }
  }

  protected async removeComplement({ id, name }: Complement): Promise<void> {
    const removed = await this.attempts.confirm({
      title: 'GENERAL.DELETE',
      message: 'COMPLEMENT.CONFIRM_DELETE',
      params: { value: name },
      accept: 'GENERAL.DELETE',
      danger: true,
      // Unlike the duplicate, this calls removeOnce anew at each run; the id is all it needs to
      // know the group again.
      action: () =>
        removeOnce(
          id,
          (id) => this.productService.deleteComplement(id),
          () => this.readComplements(),
        ),
    });
    // A refused question or an unfinished removal ends here, so neither the toast nor the reload
    // claims a removal that did not happen.
    if (removed) {
      this.bus.publish('products:reload');
      this.notices.showToast('GENERAL.DELETED_SUCCESS');
      await this.complements.reload();
    }
  }

  /**
   * On phones the two actions sit behind one button; the event tells the popover where it was
   * opened. Both lead to the same methods as elsewhere, so their confirmations stay in place.
   */
  protected async showOptionsMobile(complement: Complement, event: Event): Promise<void> {
    const actionOptions = [
      new PopoverOption(ComplementAction.DUPLICATE, 'GENERAL.DUPLICATE'),
      new PopoverOption(ComplementAction.DELETE, 'GENERAL.DELETE'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    // Closing the popover without a choice leaves `chosen` empty and does nothing. Whatever is
    // chosen besides DUPLICATE is treated as a removal, so a further option needs its own branch
    // before the last one.
    if (chosen?.id === ComplementAction.DUPLICATE) {
      await this.duplicateComplement(complement);
    } else if (chosen) {
      await this.removeComplement(complement);
    }
  }

  protected whatIsThat(): void {
    void this.navigator.openModal('ModalHelpComplement');
  }
}
