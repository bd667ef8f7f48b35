import { inject, WritableSignal } from '@angular/core';
import { FirstSave } from '../../core/first-save';
import { latest } from '../../core/latest';
import { LanguageService } from '../../services/language/language.service';
import { chooseTranslation, TranslationGroup, TranslationType } from '../../services/language/translation';
import type { TranslatedText } from './translatable-field';

interface Translated {
  id?: number;
  name?: string;
  description?: string;
  nameTranslations?: TranslationGroup;
  descriptionTranslations?: TranslationGroup;
}

/**
 * Keeps a record that a dialog creates or changes, and its translations, in step with the server.
 * Made in a field or constructor.
 * @example
 * readonly edited = linkedSignal(() => new MenuCategory(this.category()));
 * readonly record = new TranslatedRecord(this.edited, 'CATEGORY', (error) => this.treatError(error, 'ModalAddCategory'));
 *
 * <translatable-field … [group]="edited().nameTranslations" (changed)="record.changeName($event)" />
 */
export class TranslatedRecord<R extends Translated> {
  private readonly languages = inject(LanguageService);
  private readonly received;
  private readonly firstSave = new FirstSave<R>();
  /** Something was stored, if only a translation, or sent without an answer. */
  hadChanges = false;

  /** @param onError told when the translations could not be read */
  constructor(
    private readonly record: WritableSignal<R>,
    type: TranslationType,
    onError: (error: unknown) => void,
  ) {
    this.received = latest((id: number) => this.languages.getTranslations(id, type), onError);
  }

  change(changes: Partial<R>): void {
    this.record.set(this.withChanges(changes));
  }

  private withChanges(changes: Partial<R>): R {
    const record = this.record();
    return Object.assign(Object.create(Object.getPrototypeOf(record) as object), record, changes) as R;
  }

  changeName({ text, group, saved }: TranslatedText): void {
    this.change({ name: text, nameTranslations: group } as Partial<R>);
    this.noteTranslation(saved);
  }

  changeDescription({ text, group, saved }: TranslatedText): void {
    this.change({ description: text, descriptionTranslations: group } as Partial<R>);
    this.noteTranslation(saved);
  }

  private noteTranslation(saved: boolean): void {
    if (saved) {
      this.hadChanges = true;
      void this.getTranslations();
    }
  }

  /** A new record has none to read. */
  async getTranslations(): Promise<void> {
    const { id } = this.record();
    const groups = id && (await this.received.load(id));
    if (groups) {
      const { nameTranslations, descriptionTranslations } = this.record();
      this.change({
        nameTranslations: chooseTranslation(nameTranslations, groups, 'NAME'),
        descriptionTranslations: chooseTranslation(descriptionTranslations, groups, 'DESCRIPTION'),
      } as Partial<R>);
    }
  }

  /**
   * Creates or changes the record, then stores the translations that were typed before it existed. It keeps its id
   * when they fail, so that the next try doesn't create another.
   * @param list see `FirstSave`
   * @param send yields the record's id
   */
  async store(list: () => Promise<readonly R[]>, send: (record: R) => Promise<number | undefined>): Promise<void> {
    this.hadChanges = true;
    const id = await this.firstSave.store(this.record(), list, (known) => send(this.withChanges({ id: known } as Partial<R>)));
    this.change({ id } as Partial<R>);
    const { nameTranslations, descriptionTranslations } = this.record();
    if (await this.languages.savePendingTranslations(id, [nameTranslations, descriptionTranslations])) {
      void this.getTranslations();
    }
  }
}
