import { Component, inject, input, linkedSignal, OnInit, signal, ViewEncapsulation } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { BasePage } from '../../../../../../core/base-page';
import { latest } from '../../../../../../core/latest';
import { TranslatePipe } from '../../../../../../core/text/texts';
import { LanguageService } from '../../../../../../services/language/language.service';
import { getTranslationByField, TranslationField, TranslationGroup } from '../../../../../../services/language/translation';
import { Complement } from '../../../../../../services/menu/complement';
import { ComplementOption } from '../../../../../../services/menu/complement-option';
import { ProductService } from '../../../../../../services/menu/product.service';
import { MoneyField } from '../../../../../../shared/money-field/money-field';
import { TranslatableField, TranslatedText } from '../../../../../../shared/translatable-field/translatable-field';

/** Creates an option of a stored complement group or changes one; hands back true when anything was stored. */
@Component({
  selector: 'page-modal-add-option',
  templateUrl: './modal-add-option.html',
  styleUrl: './modal-add-option.css',
  encapsulation: ViewEncapsulation.None,
  imports: [IonButton, MoneyField, TranslatableField, TranslatePipe],
})
export class ModalAddOption extends BasePage implements OnInit {
  private readonly productService = inject(ProductService);
  private readonly languages = inject(LanguageService);
  readonly complement = input<Complement>();
  /** Absent for a new one. */
  readonly option = input<ComplementOption>();

  protected readonly complementOption = linkedSignal(() => new ComplementOption(this.option()));
  private readonly amounts = linkedSignal<{ price: number | null }>(() => ({ price: this.option()?.price ?? 0 }));
  protected readonly form = form(this.amounts, (path) => required(path.price));
  protected readonly formSubmit = signal(false);
  private hadChanges = false;

  private readonly translations = latest(
    (id: number) => this.languages.getTranslations(id, 'COMPLEMENT_OPTION'),
    (error) => this.treatError(error, 'ModalAddOption'),
  );

  constructor() {
    super();
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    void this.getTranslations();
  }

  ionViewWillEnter(): void {
    if (!this.complement()) {
      // opened by its address alone
      void this.close();
    }
  }

  private async getTranslations(): Promise<void> {
    const { id } = this.complementOption();
    const groups = id && (await this.translations.load(id));
    if (groups) {
      const { nameTranslations: name, descriptionTranslations: description } = this.complementOption();
      // what still waits to be stored is newer than the server's
      const choose = (current: TranslationGroup | undefined, field: TranslationField) =>
        current && !current.originalId ? current : getTranslationByField(groups, field);
      this.change({ nameTranslations: choose(name, 'NAME'), descriptionTranslations: choose(description, 'DESCRIPTION') });
    }
  }

  private change(changes: Partial<ComplementOption>): void {
    this.complementOption.update((option) => new ComplementOption({ ...option, ...changes }));
  }

  protected changeName({ text, group, saved }: TranslatedText): void {
    this.change({ name: text, nameTranslations: group });
    this.noteTranslation(saved);
  }

  protected changeDescription({ text, group, saved }: TranslatedText): void {
    this.change({ description: text, descriptionTranslations: group });
    this.noteTranslation(saved);
  }

  private noteTranslation(saved: boolean): void {
    if (saved) {
      this.hadChanges = true;
      void this.getTranslations();
    }
  }

  protected async saveOption(): Promise<void> {
    this.formSubmit.set(true);
    if (!this.complementOption().name?.trim() || this.form().invalid()) {
      return;
    }
    if (await this.attempt(() => this.store(), 'ModalAddOption')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.close(true);
    }
  }

  private async store(): Promise<void> {
    const option = new ComplementOption({ ...this.complementOption(), ...this.amounts(), complementId: this.complement()?.id });
    const id = await this.productService.saveComplementOption(option);
    this.hadChanges = true;
    if (id) {
      // a new option exists from here on: if its translations fail, the next try must not create another
      this.change({ id });
      await this.languages.savePendingTranslations(id, [option.nameTranslations, option.descriptionTranslations]);
    }
  }

  protected dismiss(): Promise<void> {
    return this.close(this.hadChanges || undefined);
  }
}
