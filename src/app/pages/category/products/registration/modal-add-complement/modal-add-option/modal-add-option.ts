/*
 * Edits one option of a complement group in a dialog: a record carries the option's texts, a small
 * signal form beside it carries the price, and both start from the option passed in. Saving checks
 * name and price, copies the price into the record and lets the record store the option through
 * the product service. The dialog hands back true after a save, and also on dismissal when the
 * record has noted changes by then.
 */
import { Component, inject, input, linkedSignal, OnInit, signal, ViewEncapsulation } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { BasePage } from '../../../../../../core/base-page';
import type { DialogLook } from '../../../../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../../../../core/text/texts';
import { Complement } from '../../../../../../services/menu/complement';
import { ComplementOption } from '../../../../../../services/menu/complement-option';
import { ProductService } from '../../../../../../services/menu/product.service';
import { MoneyField } from '../../../../../../shared/fields/money-field/money-field';
import { TranslatableField } from '../../../../../../shared/fields/translatable-field/translatable-field';
import { TranslatedRecord } from '../../../../../../shared/fields/translatable-field/translated-record';
import { CardDialog } from '../../../../../../shared/card-dialog/card-dialog';

/** Creates an option of a stored complement group or changes one; hands back true when anything was stored. */
@Component({
  selector: 'page-modal-add-option',
  templateUrl: './modal-add-option.html',
  styleUrl: './modal-add-option.css',
  encapsulation: ViewEncapsulation.None,
  imports: [CardDialog, MoneyField, TranslatableField, TranslatePipe],
})
export class ModalAddOption extends BasePage<true> implements OnInit {
  static readonly dialog: DialogLook = { size: 'fitted', dismissible: false };
  private readonly productService = inject(ProductService);
  readonly complement = input<Complement>();
  /** Absent for a new one. */
  readonly option = input<ComplementOption>();

  /**
   * Wraps the input in a new object, so the record doesn't work on the caller's instance.
   */
  protected readonly complementOption = linkedSignal(() => new ComplementOption(this.option()));
  protected readonly record = new TranslatedRecord(
    this.complementOption,
    'COMPLEMENT_OPTION',
    (error) => this.treatError(error, 'ModalAddOption'),
    ['price'],
  );
  /**
   * A price of null fails `required`, while 0 counts as filled in, so a new option starts with a
   * valid price.
   */
  private readonly amounts = linkedSignal<{ price: number | null }>(() => ({ price: this.option()?.price ?? 0 }));
  protected readonly form = form(this.amounts, (path) => required(path.price));
  protected readonly formSubmit = signal(false);

  constructor() {
    super();
    // Going back takes the same way out as dismissing, so changes are still reported to the
    // opener.
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    this.record.open();
  }

  ionViewWillEnter(): void {
    if (!this.complement()) {
      // opened by its address alone
      void this.close();
    }
  }

  protected async saveOption(): Promise<void> {
    // Set before the checks, so it is on even when the save is refused.
    this.formSubmit.set(true);
    if (!this.complementOption().name?.trim() || this.form().invalid()) {
      return;
    }
    // Must come before `store`, since the record knows nothing of the price form until now. Null
    // was refused above; the fallback satisfies the type.
    this.record.change({ price: this.amounts().price ?? 0 });
    const list = () => this.productService.getComplementOptions(this.complement()?.id as number);
    // The dialog closes only after a successful attempt; otherwise it stays open with what was
    // typed.
    if (await this.attempt(() => this.record.store(list, (option) => this.send(option)), 'ModalAddOption')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.close(true);
    }
  }

  private send(option: ComplementOption): Promise<number | undefined> {
    const complementId = this.complement()?.id;
    // The group's id comes last, so it wins over one that the option carries.
    return this.productService.saveComplementOption(new ComplementOption({ ...option, complementId }));
  }

  protected dismiss(): Promise<void> {
    // The result is either true or absent, so false turns into undefined.
    return this.close(this.record.hadChanges || undefined);
  }
}
