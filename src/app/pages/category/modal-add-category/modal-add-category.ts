/*
 * Edits a new or existing category and stores it. `edited` holds the working copy; `record` takes
 * the changes to it, stores it and knows whether there were any, while the highlight signals are
 * read from the copy. A highlight can be set only while no other category has it, so the opener
 * passes in the one that does.
 */
import { Component, computed, inject, input, linkedSignal, OnInit, signal } from '@angular/core';
import { BasePage } from '../../../core/base-page';
import type { DialogLook } from '../../../core/navigation/page-contracts';
import { html } from '../../../core/text/markup';
import { CategoryService } from '../../../services/menu/category.service';
import { MenuCategory } from '../../../services/menu/menu-category';
import { TranslatableField } from '../../../shared/fields/translatable-field/translatable-field';
import { TranslatedRecord } from '../../../shared/fields/translatable-field/translated-record';
import { CardDialog } from '../../../shared/card-dialog/card-dialog';
import { HighlightButton } from '../highlight-button';

/** Creates a category or changes one; hands back true when anything was stored. */
@Component({
  selector: 'page-modal-add-category',
  templateUrl: './modal-add-category.html',
  styleUrl: './modal-add-category.css',
  imports: [CardDialog, HighlightButton, TranslatableField],
})
export class ModalAddCategory extends BasePage<true> implements OnInit {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false, cssClass: 'no-shadow-modal' };
  private readonly categories = inject(CategoryService);
  /** Absent for a new one. */
  readonly category = input<MenuCategory>();
  /** The store's highlighted category: there is one at most. */
  readonly highlightCategory = input<MenuCategory>();

  /**
   * Built as a new object, so that editing leaves the opener's category as it was. A new one
   * starts with an amount of 0 and the id of the selected store.
   */
  protected readonly edited = linkedSignal(
    () => new MenuCategory(this.category() ?? { amount: 0, establishmentId: this.userService.estabSelected()?.id }),
  );
  protected readonly record = new TranslatedRecord(
    this.edited,
    'CATEGORY',
    (error) => this.treatError(error, 'ModalAddCategory'),
    ['highlightType'],
  );
  protected readonly highlighted = computed(() => this.edited().highlightType === 'FIXED');
  /**
   * Compared by id, so that the highlighted category itself can still be switched off. With
   * category 7 highlighted, editing 7 gives false; editing 9, or a new one without an id, gives
   * true.
   */
  protected readonly highlightTaken = computed(
    () => !!this.highlightCategory() && this.highlightCategory()?.id !== this.edited().id,
  );
  protected readonly submitted = signal(false);

  constructor() {
    super();
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    // Not in the constructor, because `edited` depends on an input that is set only after it.
    this.record.open();
  }

  protected highlight(): void {
    if (this.highlightTaken()) {
      const message = html`Você pode destacar no máximo <b>uma categoria</b>!<br>Primeiro remova o destaque da categoria <b>${this.highlightCategory()?.name}</b>.`;
      void this.showOKAlert('Destaque', message);
    } else {
      this.record.change({ highlightType: this.highlighted() ? null : 'FIXED' });
    }
  }

  protected async save(): Promise<void> {
    this.submitted.set(true);
    // Spaces alone don't count as a name. Nothing is sent then and the dialog stays open.
    if (!this.edited().name?.trim()) {
      this.showToast('CATEGORY.INSERT_VALID_NAME');
      return;
    }
    // Both are handed over as functions, so that the record itself starts reading and sending,
    // within the attempt that deals with failures.
    const list = () => this.categories.get(this.userService.estabSelected()?.storeUuid as string);
    const send = (category: MenuCategory) => this.categories.saveUpdate(category);
    if (await this.attempt(() => this.record.store(list, send), 'ModalAddCategory')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.close(true);
    }
  }

  protected dismiss(): Promise<void> {
    // Nothing rather than false when there were no changes, so that the opener can skip its new
    // read.
    return this.close(this.record.hadChanges || undefined);
  }
}
