/** The languages of the texts that customers read; Portuguese is the records' own. */
export type Language = 'pt' | 'en' | 'es';
export const LanguageDescription: Readonly<Record<Language, string>> = {
  pt: 'LANGUAGES.PT',
  en: 'LANGUAGES.EN',
  es: 'LANGUAGES.ES',
};

export type TranslationField = 'NAME' | 'DESCRIPTION';
export type TranslationType = 'STORE' | 'PLACE' | 'CATEGORY' | 'PRODUCT' | 'COMPLEMENT' | 'COMPLEMENT_OPTION';
/** What a save does with an entry: a new language, one that exists, or one that was stored and is now removed. */
export type TranslationAction = 'CREATE' | 'UPDATE' | 'DELETE';

export interface Translation {
  /** Absent until stored. */
  id?: number;
  value: string;
  /** The record's own text. */
  default?: boolean;
  language?: Language;
  actionType?: TranslationAction;
}

/** One field of one record in all its languages, the record's own text first. */
export interface TranslationGroup {
  field: TranslationField;
  /** Absent for a place's texts. */
  storeId?: number;
  /** The record's id; absent while the group waits for the record to be created. */
  originalId?: number;
  type?: TranslationType;
  translations?: Translation[];
}

const getTranslationByField = (
  groups: readonly TranslationGroup[] | undefined,
  field: TranslationField,
): TranslationGroup | undefined => groups?.find((group) => group.field === field);

/** The server's group of a field, unless the one at hand still waits to be stored: that is newer. */
export const chooseTranslation = (
  current: TranslationGroup | undefined,
  received: readonly TranslationGroup[],
  field: TranslationField,
): TranslationGroup | undefined => (current && !current.originalId ? current : getTranslationByField(received, field));
