/*
 * Lets the general data of a product be edited, while the product, the form and the translations
 * live in the ProductEditor handed in. The computed signals read from that editor and the handlers
 * write back to it; of its own the step keeps only whether saving was tried. saveProduct is the
 * way to storage: it checks the form, then the promotion, stores the product, tells the page and
 * stores the translations last. Locking takes the same way with one extra change, whereas a photo
 * is removed through the editor directly.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { lockClosed, lockOpenOutline } from 'ionicons/icons';
import { Attempts } from '../../../../../core/attempts';
import { EventBus } from '../../../../../core/event-bus';
import { Busy } from '../../../../../core/notices/busy';
import { Notices } from '../../../../../core/notices/notices';
import { PopoverOption } from '../../../../../core/model/popover-option';
import { html } from '../../../../../core/text/markup';
import { MarkupPipe, TranslatePipe } from '../../../../../core/text/texts';
import type { TranslationField } from '../../../../../services/language/translation';
import { Product, ProductRegisterType } from '../../../../../services/menu/product';
import { ProductService } from '../../../../../services/menu/product.service';
import { tellFaults } from '../../../../../shared/fields/fault-text';
import { ChoiceField } from '../../../../../shared/fields/choice-field/choice-field';
import { HelpButton } from '../../../../../shared/help-button/help-button';
import { HintBox } from '../../../../../shared/hint-box/hint-box';
import { MoneyField } from '../../../../../shared/fields/money-field/money-field';
import { FieldGrid } from '../../../../../shared/page-sheet/field-grid';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { PhotoChooser } from '../../../../../shared/photo-chooser/photo-chooser';
import { TextField } from '../../../../../shared/fields/text-field/text-field';
import { TranslatableField, TranslatedText } from '../../../../../shared/fields/translatable-field/translatable-field';
import { HighlightButton } from '../../../highlight-button';
import type { ProductEditor } from '../product-editor';
import { INVALID_PROMOTION, isPromotionValid } from './general-data';

const LOCK = html`Bloquear para que <b>apenas eu</b> possa alterar esse produto?`;

/** What a product is: its photo, names, kind, prices and sales channels. */
@Component({
  selector: 'product-general-step',
  templateUrl: './general-step.html',
  styleUrls: ['../../../chip.css', './general-step.css'],
  imports: [
    ChoiceField,
    FieldGrid,
    HelpButton,
    HighlightButton,
    HintBox,
    IonCheckbox,
    IonContent,
    IonIcon,
    MarkupPipe,
    MoneyField,
    PageSheet,
    PhotoChooser,
    TextField,
    TranslatableField,
    TranslatePipe,
  ],
})
export class ProductGeneralStep {
  private readonly tellFaults = tellFaults();
  private readonly attempts = inject(Attempts);
  private readonly bus = inject(EventBus);
  private readonly busy = inject(Busy);
  private readonly notices = inject(Notices);
  readonly editor = input.required<ProductEditor>();
  /** The product is stored; a part of what belongs to it may still follow. */
  readonly stored = output();

  protected readonly product = computed(() => this.editor().product());
  protected readonly data = computed(() => this.editor().general());
  protected readonly highlighted = computed(() => this.product().highlightType === 'FIXED');
  protected readonly eventText = computed(
    () =>
      html`Você está fazendo parte do <b>${this.editor().event()?.tradeName}</b>. Gostaria de vincular este produto ao evento?`,
  );
  protected readonly formSubmit = signal(false);
  protected readonly productTypeOptions = inject(ProductService)
    .getListProductType()
    .map(({ code, description }) => new PopoverOption(code, description));
  /**
   * The one kind for which withGeneralData keeps the alcoholic mark; for others it stores false.
   */
  protected readonly drinks = ProductRegisterType.DRINKS.code;
  /**
   * The keys are fields of GeneralData. `as const` keeps them as literal types, so they can be
   * used to pick the matching field of the form.
   */
  protected readonly channels = [
    { key: 'delivery', text: 'PRODUCT.AVAILABLE_ON_DELIVERY' },
    { key: 'takeaway', text: 'PRODUCT.AVAILABLE_ON_TAKEAWAY' },
    { key: 'localOrder', text: 'PRODUCT.AVAILABLE_ON_LOCAL_ORDER' },
  ] as const;

  constructor() {
    addIcons({ lockClosed, lockOpenOutline });
  }

  /**
   * Takes the text for the form and the translations for the editor together, so that both speak
   * of the same wording. Every field but NAME is written to the description.
   */
  protected changeText(field: TranslationField, { text, group, saved }: TranslatedText): void {
    const { form } = this.editor();
    (field === 'NAME' ? form.name : form.description)().value.set(text);
    // A new object is built because a signal given the same reference again does not tell its
    // readers.
    this.editor().translations.update((translations) => ({ ...translations, [field]: group }));
    // The texts are already stored at this point, so lists elsewhere need to reload and the editor
    // reads its translations again, without this method waiting for it.
    if (saved) {
      this.bus.publish('products:reload');
      void this.editor().readTranslations();
    }
  }

  protected explainResolution(): void {
    void this.notices.showOKAlert('', 'PRODUCT.PHOTO_RESOLUTION');
  }

  protected async removePhoto(): Promise<void> {
    // No action is passed here: the dialog only asks, and the removal follows below with its own
    // handling of errors.
    const confirmed = await this.attempts.confirm({
      title: 'GENERAL.DELETE',
      message: 'PRODUCTS_REGISTRATION.CONFIRM_PHOTO_DELETE',
      accept: 'GENERAL.DELETE',
      danger: true,
    });
    if (!confirmed) {
      return;
    }
    try {
      // Three outcomes: a truthy result shows the success toast, a falsy one stays silent, and an
      // exception shows the failure toast.
      if (await this.busy.run(() => this.editor().removePhoto())) {
        this.notices.showToast('GENERAL.DELETED_SUCCESS');
      }
    } catch {
      this.notices.showToast('GENERAL.FAIL_OPERATION');
    }
  }

  protected highlightProduct(): void {
    // Works as a switch: FIXED becomes null, and anything else becomes FIXED.
    this.editor().change({ highlightType: this.highlighted() ? null : 'FIXED' });
  }

  protected async blockToChange(): Promise<void> {
    // Read before the question, so that the wording and the value stored afterwards agree. A
    // product without the mark counts as unlocked and gets true.
    const locked = !!this.product().onlyChangedByCreator;
    const confirmed = await this.attempts.confirm(
      locked
        ? { title: 'Desbloquear', message: 'Permitir que outros usuários possam alterar esse produto?' }
        : {
            title: 'Bloquear edição',
            message: LOCK,
          },
    );
    if (confirmed) {
      // Goes through the full save: other edits are stored along with the lock, and an invalid
      // form or promotion keeps the lock from being changed.
      await this.saveProduct({ onlyChangedByCreator: !locked });
    }
  }

  /** @param changes reach the page once they are stored */
  async saveProduct(changes: Partial<Product> = {}): Promise<void> {
    // Held in a constant so that all steps, also those after waiting, work on the same editor.
    const editor = this.editor();
    // Set before the checks, so that it is also true when they end the method early.
    this.formSubmit.set(true);
    if (editor.form().invalid()) {
      this.tellFaults();
      return;
    }
    // This rule spans several fields and is checked apart from the form's validity. With a regular
    // price of 30, a promotion at 25 passes and one at 30 is refused.
    if (!isPromotionValid(this.data())) {
      this.notices.showToast(INVALID_PROMOTION);
      return;
    }
    await this.attempts.run(async () => {
      // `changes` come last and win over the edited values. If storing throws, nothing below runs,
      // so `stored` is not emitted.
      await editor.store(new Product({ ...editor.edited(), ...changes }));
      // While the editor still regards the product as a draft the toast is left out, but `stored`
      // is emitted either way.
      if (!editor.isDraft()) {
        this.notices.showToast('GENERAL.SAVED_SUCCESS');
      }
      // Emitted before the translations are sent: if those fail, the page still learns that the
      // product itself was stored.
      this.stored.emit();
      await editor.storeTranslations();
    }, 'ProductRegistration');
  }
}
