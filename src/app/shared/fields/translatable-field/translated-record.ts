import { inject, WritableSignal } from '@angular/core';
import { latest } from '../../../core/latest';
import { FirstSave, OwnChanges, readAgain } from '../../../core/saving';
import { LanguageService } from '../../../services/language/language.service';
import { chooseTranslation, TranslationGroup, TranslationType } from '../../../services/language/translation';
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
 * ngOnInit() { this.record.open(); }
 *
 * <translatable-field … [group]="edited().nameTranslations" (changed)="record.changeName($event)" />
 */
export class TranslatedRecord<R extends Translated> {
  private readonly languages = inject(LanguageService);
  private readonly received;
  private readonly firstSave;
  /** Absent for a record that doesn't exist yet. */
  private own?: OwnChanges<R>;
  /** Something was stored, if only a translation, or sent without an answer. */
  hadChanges = false;

  /**
   * @param onError told when the translations could not be read
   * @param values what the record holds besides its texts; they are changed as one
   */
  constructor(
    private readonly record: WritableSignal<R>,
    type: TranslationType,
    onError: (error: unknown) => void,
    private readonly values: readonly (keyof R)[] = [],
  ) {
    this.firstSave = new FirstSave<R>((record) => [record.name, record.description, ...values.map((field) => record[field])]);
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

  /** Once the dialog has its inputs, before anything is edited. */
  open(): void {
    if (this.record().id) {
      this.own = new OwnChanges(this.record(), [this.values]);
      void this.getTranslations();
    }
  }

  private async getTranslations(): Promise<void> {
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
   * Creates the record, or changes what was edited of it, then stores the translations that were typed before it existed.
   * It keeps its id when they fail, so that the next try doesn't create another.
   * @param list see `FirstSave`
   * @param send yields the record's id
   */
  async store(list: () => Promise<readonly R[]>, send: (record: R) => Promise<number | undefined>): Promise<void> {
    this.hadChanges = true;
    const edited = this.record();
    const { nameTranslations, descriptionTranslations } = edited;
    let stored = edited;
    const save = (record: R) => {
      stored = record;
      return send(record);
    };
    const current = () => readAgain(edited, list);
    const id = await this.firstSave.store(edited, list, (known) =>
      this.own ? this.own.save(edited, current, save) : save(this.withChanges({ id: known } as Partial<R>)),
    );
    // colleagues' changes included
    this.record.set(stored);
    this.change({ id, nameTranslations, descriptionTranslations } as Partial<R>);
    this.own = new OwnChanges(this.record(), [this.values]);
    if (await this.languages.savePendingTranslations(id, [nameTranslations, descriptionTranslations])) {
      void this.getTranslations();
    }
  }
}
