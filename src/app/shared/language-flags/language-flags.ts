import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../core/text/texts';
import type { TranslationGroup } from '../../services/language/translation';

/**
 * The flags of the languages that a text is translated into.
 * @example <languages-flags [translation]="category.nameTranslations" />
 */
@Component({
  selector: 'languages-flags',
  template: `
    @for (language of languages(); track language) {
      <img
        [src]="'assets/img/lang/' + language + '.svg'"
        [alt]="'LANGUAGES.' + language.toUpperCase() | translate"
        width="20"
        height="20"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-s);
    }
    img {
      border-radius: 50%;
      box-shadow: 0 0 0 1px var(--line);
    }
  `,
  imports: [TranslatePipe],
})
export class LanguagesFlagsComponent {
  readonly translation = input<Pick<TranslationGroup, 'translations'>>();
  /** The record's own text names no language. */
  protected readonly languages = computed(() =>
    (this.translation()?.translations ?? []).flatMap(({ language }) => language?.toLowerCase() ?? []),
  );
}
