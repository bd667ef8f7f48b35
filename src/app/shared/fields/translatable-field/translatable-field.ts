import { booleanAttribute, Component, computed, DestroyRef, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { addIcons } from 'ionicons';
import { languageOutline } from 'ionicons/icons';
import { Navigator } from '../../../core/navigation/navigator';
import { Busy } from '../../../core/notices/busy';
import { Notices } from '../../../core/notices/notices';
import { UserService } from '../../../core/session/user.service';
import { Texts } from '../../../core/text/texts';
import { LanguageService } from '../../../services/language/language.service';
import { chooseTranslation, TranslationField, TranslationGroup, TranslationType } from '../../../services/language/translation';
import { LanguagesFlagsComponent } from '../../language-flags/language-flags';
import { Failed } from '../text-field/failed';

/** What the texts of a field have to be. */
export interface TranslatableFieldType {
  type: 'input' | 'textarea';
  maxlength: number;
  required: boolean;
}

/** What `ModalTranslation` hands back. */
export interface TranslationResult {
  translation: TranslationGroup;
  /** The dialog stored the texts; else the record doesn't exist yet, and they wait for it. */
  saved: boolean;
}

export interface TranslatedText {
  /** The record's own text. */
  text: string;
  group: TranslationGroup;
  /** The translations are on the server: read them again, so that new ones have their ids. */
  saved: boolean;
}

/**
 * A text of a record that customers may read in other languages. It is not typed in here: a tap opens the dialog with
 * the text in all its languages. Nothing changes when that is cancelled.
 *
 * A record that exists gets its translations stored by the dialog, and its own text with its next save. Those of a new
 * record wait: store them with `LanguageService.savePendingTranslations` once it is created.
 * @example
 * <translatable-field
 *   label="Breve descrição (opcional)"
 *   heading="CATEGORY.DESCRIPTION"
 *   type="CATEGORY"
 *   field="DESCRIPTION"
 *   multiline
 *   [maxlength]="150"
 *   [recordId]="category().id"
 *   [value]="category().description"
 *   [group]="category().descriptionTranslations"
 *   (changed)="takeDescription($event)"
 * />
 */
@Component({
  selector: 'translatable-field',
  templateUrl: './translatable-field.html',
  styleUrls: ['../text-field/chosen-field.css', './translatable-field.css'],
  imports: [Failed, IonIcon, IonInput, IonTextarea, LanguagesFlagsComponent],
  host: {
    '(click)': 'edit()',
    '(keydown.enter)': 'edit()',
    '(keydown.space)': '$event.preventDefault(); edit()',
  },
})
export class TranslatableField {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly busy = inject(Busy);
  private readonly users = inject(UserService);
  private readonly languages = inject(LanguageService);
  private readonly texts = inject(Texts);
  private readonly destroyRef = inject(DestroyRef);

  readonly label = input.required<string>();
  /** The dialog's title; the label unless told otherwise. */
  readonly heading = input<string>();
  readonly type = input.required<TranslationType>();
  readonly field = input.required<TranslationField>();
  readonly maxlength = input.required<number>();
  readonly multiline = input(false, { transform: booleanAttribute });
  readonly required = input(false, { transform: booleanAttribute });
  /** Absent while the record is new. */
  readonly recordId = input<number>();
  readonly value = input<string>();
  readonly group = input<TranslationGroup>();
  /** From the first attempt to save on, a required text that is missing shows as an error. */
  readonly submitted = input(false);
  readonly changed = output<TranslatedText>();

  protected readonly fullLabel = computed(() => this.texts.translate(this.label()) + (this.required() ? ' *' : ''));
  protected readonly failed = computed(() => this.submitted() && this.required() && !this.value()?.trim());
  protected readonly error = computed(() => (this.failed() ? this.texts.translate('GENERAL.MANDATORY_FIELD') : undefined));
  private editing = false;

  constructor() {
    addIcons({ languageOutline });
  }

  protected async edit(): Promise<void> {
    if (this.editing) {
      return;
    }
    this.editing = true;
    try {
      const translation = await this.readGroup();
      if (!translation) {
        this.notices.showToast('Não foi possível carregar as traduções');
        return;
      }
      const fieldType: TranslatableFieldType = {
        type: this.multiline() ? 'textarea' : 'input',
        maxlength: this.maxlength(),
        required: this.required(),
      };
      const params = { titleField: this.heading() ?? this.label(), translation, fieldType };
      const result = await this.navigator.openModal('ModalTranslation', params);
      if (result) {
        const { translation: group, saved } = result;
        this.changed.emit({ text: group.translations?.find((entry) => entry.default)?.value ?? '', group, saved });
      }
    } finally {
      this.editing = false;
    }
  }

  /** As the server has it now: a language that isn't known here would be created a second time. Nothing when that fails. */
  private async readGroup(): Promise<TranslationGroup | undefined> {
    const id = this.recordId();
    if (!id) {
      return this.prepareGroup(this.group());
    }
    const received = await this.busy
      .read(() => this.languages.getTranslations(id, this.type()), this.destroyRef)
      .catch(() => undefined);
    return received && this.prepareGroup(chooseTranslation(this.group(), received, this.field()));
  }

  /** A copy: the record's own group changes only with a result. */
  private prepareGroup(group: TranslationGroup | undefined): TranslationGroup {
    const copy = group && { ...group, translations: [...(group.translations ?? [])] };
    const storeId = this.type() === 'PLACE' ? undefined : this.users.estabSelected()?.id;
    return this.languages.prepareTranslationToShow(copy, this.field(), this.recordId(), storeId, this.type(), this.value());
  }
}
