/*
 * Edits a text and its translations on copies of the group passed in. Languages are added by hand
 * or by automatic translation, and removed ones that the server knows are remembered apart until
 * saving. For an existing record, saving reads the stored texts again, merges the edits into them
 * and sends the result along with the deletions; for a new record nothing is sent. Either way the
 * texts go back to the opener, with `saved` telling whether they were stored.
 */
import { Component, computed, ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { PopoverOption } from '../../core/model/popover-option';
import { capitalizeFirst } from '../../core/text/plain';
import { TranslatePipe } from '../../core/text/texts';
import { LanguageService } from '../../services/language/language.service';
import {
  Language,
  LanguageDescription,
  Translation,
  TranslationGroup,
  TranslationType,
} from '../../services/language/translation';
import { LanguagesFlagsComponent } from '../../shared/language-flags/language-flags';
import { CancelButton } from '../../shared/page-footer/cancel-button';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { mergeTranslations } from './merge-translations';
import type { TranslatableFieldType, TranslationResult } from '../../shared/fields/translatable-field/translatable-field';

/**
 * What the menu can offer. The own text isn't among them: it is the source, passed as 'pt', of the
 * automatic translations.
 */
const ADDABLE: readonly Language[] = ['en', 'es'];

/**
 * One text of a record in all its languages. Stores it when the record exists already; hands back a
 * `TranslationResult`, or nothing when cancelled. Forms open it through `translatable-field`.
 */
@Component({
  selector: 'page-modal-translation',
  templateUrl: './modal-translation.html',
  styleUrl: './modal-translation.css',
  imports: [
    CancelButton,
    IonButton,
    IonContent,
    IonInput,
    IonTextarea,
    LanguagesFlagsComponent,
    PageFooter,
    PageHeader,
    TranslatePipe,
  ],
})
export class ModalTranslation extends BasePage<TranslationResult> {
  static readonly dialog: DialogLook = { dismissible: false };
  private readonly languageService = inject(LanguageService);
  readonly titleField = input('');
  readonly translation = input<TranslationGroup>();
  readonly fieldType = input<TranslatableFieldType>();

  /**
   * Starts afresh from the input whenever that changes, which drops the edits made so far. The
   * entries are copies, so the opener's group stays as it was after a cancel. A missing value
   * becomes an empty text, and stored translations are marked UPDATE while the own text gets no
   * action.
   */
  protected readonly entries = linkedSignal<readonly Translation[]>(() =>
    (this.translation()?.translations ?? []).map((entry) => ({
      ...entry,
      value: entry.value ?? '',
      ...(!entry.default && { actionType: 'UPDATE' }),
    })),
  );
  /**
   * With English present just 'es' is left; with both present the list is empty.
   */
  protected readonly languages = computed(() =>
    ADDABLE.filter((code) => !this.entries().some(({ language }) => language === code)),
  );
  protected readonly descriptions = LanguageDescription;
  /**
   * Read as an element reference because `setFocus` is a method of the Ionic element. It is
   * undefined as long as the field isn't rendered.
   */
  private readonly text = viewChild<string, ElementRef<HTMLIonInputElement | HTMLIonTextareaElement>>('text', {
    read: ElementRef,
  });
  /** Those that the server has; added again, they come back with their ids. */
  private removedTranslations: readonly Translation[] = [];

  ionViewWillEnter(): void {
    if (!this.translation()) {
      this.showToast('Não foi possível carregar as traduções');
      void this.close();
    }
  }

  /** A new text can be typed at once. */
  ionViewDidEnter(): void {
    // Runs after the page transition, when the field can take the focus. A text that is already
    // filled in doesn't get it.
    if (!this.entries().find((entry) => entry.default)?.value) {
      void this.text()?.nativeElement.setFocus();
    }
  }

  /** Cuts what is too long, such as an automatic translation, once the field is touched. */
  protected write(entry: Translation, event: Event): void {
    const target = event.target as HTMLIonInputElement | HTMLIonTextareaElement;
    const typed = String(target.value ?? '');
    // With a `maxlength` of 50, a text of 60 characters keeps its first 50; without a `maxlength`
    // the slice keeps everything.
    const value = typed.slice(0, this.fieldType()?.maxlength);
    if (value !== typed) {
      // The field itself has to be corrected too, or it would go on showing the part that was cut.
      target.value = value;
    }
    if (value !== entry.value) {
      // The language is the key: an own text without one is found by its undefined language. The
      // changed entry is a new object, so references to the former one no longer match.
      this.entries.update((entries) => entries.map((other) => (other.language === entry.language ? { ...other, value } : other)));
    }
  }

  protected async showLanguages(event: Event): Promise<void> {
    const actionOptions = this.languages().map((code) => new PopoverOption(code, LanguageDescription[code]));
    // Nothing is chosen when the menu is closed without a pick, and then the dialog stays as it
    // is.
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (!chosen) {
      return;
    }
    const buttons = [
      { text: 'LANGUAGES.MANUAL_TRANSLATION', handler: () => this.addLanguage(chosen.id) },
      { text: 'LANGUAGES.AUTO_TRANSLATION', handler: () => void this.translateAutomatically(chosen.id) },
    ];
    await this.notices.openAlert('LANGUAGES.AUTO_TRANSLATION', 'LANGUAGES.DO_YOU_WANT_USE_AUTO_TRANSLATION', buttons, {
      backdropDismiss: true,
    });
  }

  private async translateAutomatically(language: Language): Promise<void> {
    // The text as edited now is translated, not the one first read; an empty one is refused before
    // the service is asked.
    const text = this.entries().find((entry) => entry.default)?.value;
    if (!text) {
      await this.showOKAlert(undefined, 'LANGUAGES.TO_USE_AUTOMATIC_TRANSLATION_ENTER_DEFAULT_VALUE');
      return;
    }
    let translated: string | undefined;
    await this.attemptRead(async () => {
      translated = await this.languageService.getAutoTranslation(text, 'pt', language);
    }, 'ModalTranslation');
    // After a failed read `translated` is still undefined and the language is added with an empty
    // text. `save` refuses that text until it is filled in.
    this.addLanguage(language, capitalizeFirst(translated));
  }

  private addLanguage(language: Language, value = ''): void {
    const removed = this.removedTranslations.find((entry) => entry.language === language);
    // Taken off the list, or the language would be sent both as changed and as deleted. When
    // nothing was removed, the filter keeps every entry.
    this.removedTranslations = this.removedTranslations.filter((entry) => entry !== removed);
    // A language removed earlier keeps its id and its UPDATE mark and takes the new text; any
    // other one is a CREATE without an id.
    this.entries.update((entries) => [...entries, removed ? { ...removed, value } : { value, actionType: 'CREATE', language }]);
  }

  protected async removeLanguage(entry: Translation): Promise<void> {
    const removed = await this.confirm({
      title: 'GENERAL.DELETE',
      message: 'LANGUAGES.ARE_SURE_REMOVE_TRANSLATION',
      params: { language: this.describe(entry) },
      accept: 'GENERAL.DELETE',
      danger: true,
    });
    if (removed) {
      // Compares by identity, so `entry` must be the object now in `entries()`, not an earlier
      // copy.
      this.entries.update((entries) => entries.filter((other) => other !== entry));
      // An entry without an id isn't known to the server, so there is nothing to delete later and
      // it is simply forgotten.
      this.removedTranslations = entry.id ? [...this.removedTranslations, entry] : this.removedTranslations;
    }
  }

  private describe({ language }: Translation): string {
    return language ? this.texts.translate(LanguageDescription[language]) : '';
  }

  protected dismiss(): void {
    void this.close();
  }

  protected async save(): Promise<void> {
    // Spaces alone count as empty. A translation must always have a text, the own one just when
    // the field is required. The first gap found is the one reported.
    const missing = this.entries().find((entry) => !entry.value.trim() && (!entry.default || this.fieldType()?.required));
    if (missing) {
      const message = missing.default ? 'LANGUAGES.FILL_DEFAULT_FIELD' : 'LANGUAGES.FILL_TRANSLATION_FIELD';
      this.showToast(message, undefined, { field: this.describe(missing) });
      return;
    }
    let translation = { ...(this.translation() as TranslationGroup), translations: [...this.entries()] };
    // Without an `originalId` the record doesn't exist yet, so its texts are handed back for the
    // form to store.
    const saved = !!translation.originalId;
    if (saved) {
      // The result is replaced only when storing succeeds. On a failure the dialog stays open with
      // its edits and removals, so saving can be repeated.
      const store = async () => (translation = await this.store(translation));
      if (!(await this.attempt(store, 'ModalTranslation'))) {
        return;
      }
      this.showToast('GENERAL.SAVED_SUCCESS');
    }
    await this.close({ translation, saved } satisfies TranslationResult);
  }

  /** Yields what is stored, colleagues' changes included. */
  private async store<G extends TranslationGroup>(group: G): Promise<G & { translations: Translation[] }> {
    const { originalId, type, field } = group;
    const received = await this.languageService.getTranslations(originalId as number, type as TranslationType);
    // If the server no longer has this field, the merge starts from nothing: edited translations
    // become CREATE and untouched ones are left out.
    const current = received.find((other) => other.field === field)?.translations ?? [];
    // The input serves as the common base: comparing it with the edits shows what was changed
    // here, and with the current texts what was added elsewhere.
    const translations = mergeTranslations(this.translation()?.translations ?? [], this.entries(), current);
    const removed = this.removedTranslations.map((entry): Translation => ({ ...entry, actionType: 'DELETE' }));
    // Deletions go along in the payload but not in the returned group, which would otherwise show
    // removed languages to the opener.
    await this.languageService.saveTranslations({ ...group, translations: [...translations, ...removed] });
    return { ...group, translations };
  }
}
