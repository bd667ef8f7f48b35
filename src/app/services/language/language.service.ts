import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { Language, TranslationField, TranslationGroup, TranslationType } from './translation';

/** The translations of the texts that customers read. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly request = inject(RequestService);

  async getTranslations(originalId: number, type: TranslationType): Promise<TranslationGroup[]> {
    return (
      (await this.request.getData<TranslationGroup[]>(`${WEBSERVICE.TRANSLATION}?type=${type}&originalId=${originalId}`)) ?? []
    );
  }

  saveTranslations(group: TranslationGroup): Promise<unknown> {
    return this.request.postData(WEBSERVICE.TRANSLATION, group);
  }

  /**
   * Stores the groups that were edited before their record existed, one after the other, and tells whether there
   * were any. A group that fails keeps waiting, so a repeated call goes on where the last one stopped.
   */
  async savePendingTranslations(originalId: number, groups: readonly (TranslationGroup | undefined)[]): Promise<boolean> {
    const pending = groups.filter((group) => group && !group.originalId) as TranslationGroup[];
    for (const group of pending) {
      await this.saveTranslations({ ...group, originalId });
      group.originalId = originalId;
    }
    return pending.length > 0;
  }

  async getAutoTranslation(text: string, source: Language, target: Language): Promise<string | undefined> {
    return (await this.request.postData<{ text?: string }>(WEBSERVICE.AUTO_TRANSLATION, { text, source, target }))?.text;
  }

  /** Completes a group for the editor, in place; without one it makes a new one. */
  prepareTranslationToShow(
    group: TranslationGroup | undefined,
    field: TranslationField,
    originalId: number | undefined,
    storeId: number | undefined,
    type: TranslationType,
    text: string | undefined,
  ): TranslationGroup {
    const prepared = Object.assign(group ?? { field }, storeId ? { storeId } : {}, { originalId, type });
    prepared.translations ??= [];
    if (!prepared.translations.some((entry) => entry.default)) {
      prepared.translations.unshift({ value: text ?? '', default: true });
    }
    return prepared;
  }
}
