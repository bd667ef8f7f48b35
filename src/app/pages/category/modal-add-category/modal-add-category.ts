import { Component, computed, inject, input, linkedSignal, OnInit, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { html } from '../../../core/text/markup';
import { TranslatePipe } from '../../../core/text/texts';
import { LanguageService } from '../../../services/language/language.service';
import { getTranslationByField } from '../../../services/language/translation';
import { CategoryService } from '../../../services/menu/category.service';
import { MenuCategory } from '../../../services/menu/menu-category';
import { TranslatableField, TranslatedText } from '../../../shared/translatable-field/translatable-field';

/** Creates a category or changes one; hands back true when anything was stored. */
@Component({
  selector: 'page-modal-add-category',
  templateUrl: './modal-add-category.html',
  styleUrl: './modal-add-category.css',
  imports: [IonButton, IonIcon, TranslatableField, TranslatePipe],
})
export class ModalAddCategory extends BasePage implements OnInit {
  private readonly categories = inject(CategoryService);
  private readonly languages = inject(LanguageService);
  /** Absent for a new one. */
  readonly category = input<MenuCategory>();
  /** The store's highlighted category: there is one at most. */
  readonly highlightCategory = input<MenuCategory>();

  protected readonly edited = linkedSignal(
    () => new MenuCategory(this.category() ?? { amount: 0, establishmentId: this.userService.estabSelected()?.id }),
  );
  protected readonly highlighted = computed(() => this.edited().highlightType === 'FIXED');
  protected readonly highlightTaken = computed(
    () => !!this.highlightCategory() && this.highlightCategory()?.id !== this.edited().id,
  );
  protected readonly submitted = signal(false);
  private hadChanges = false;

  private readonly translations = latest(
    (id: number) => this.languages.getTranslations(id, 'CATEGORY'),
    (error) => this.treatError(error, 'ModalAddCategory'),
  );

  constructor() {
    super();
    addIcons({ star, starOutline });
    this.navigator.onBack(() => this.dismiss(), this.destroyRef);
  }

  ngOnInit(): void {
    void this.getTranslations();
  }

  private async getTranslations(): Promise<void> {
    const { id } = this.edited();
    const groups = id && (await this.translations.load(id));
    if (groups) {
      this.change({
        nameTranslations: getTranslationByField(groups, 'NAME'),
        descriptionTranslations: getTranslationByField(groups, 'DESCRIPTION'),
      });
    }
  }

  private change(changes: Partial<MenuCategory>): void {
    this.edited.update((category) => new MenuCategory({ ...category, ...changes }));
  }

  protected highlight(): void {
    if (this.highlightTaken()) {
      const message = html`Você pode destacar no máximo <b>uma categoria</b>!<br>Primeiro remova o destaque da categoria <b>${this.highlightCategory()?.name}</b>.`;
      void this.showOKAlert('Destaque', message);
    } else {
      this.change({ highlightType: this.highlighted() ? null : 'FIXED' });
    }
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

  protected async save(): Promise<void> {
    this.submitted.set(true);
    if (!this.edited().name?.trim()) {
      this.showToast('CATEGORY.INSERT_VALID_NAME');
      return;
    }
    if (await this.attempt(() => this.store(), 'ModalAddCategory')) {
      this.showToast('GENERAL.SAVED_SUCCESS');
      await this.close(true);
    }
  }

  private async store(): Promise<void> {
    const id = await this.categories.saveUpdate(this.edited());
    this.hadChanges = true;
    if (id) {
      // a new category exists from here on: if its translations fail, the next try must not create another
      this.change({ id });
      await this.languages.savePendingTranslations(id, [this.edited().nameTranslations, this.edited().descriptionTranslations]);
    }
  }

  protected dismiss(): Promise<void> {
    return this.close(this.hadChanges || undefined);
  }
}
