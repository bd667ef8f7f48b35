import { Table } from '../../world/table.ts';
import type { MenuItem } from './menu.ts';

export const languages = ['en', 'es'] as const;

export type Language = (typeof languages)[number];

type Field = 'NAME' | 'DESCRIPTION';

/** The kinds of records with translated texts. */
export type Type = MenuItem | 'STORE' | 'PLACE';

interface Translation {
  id: number;
  /** Kind and id of the translated record. */
  type: Type;
  originalId: number;
  field: Field;
  language: Language;
  value: string;
}

/** The texts in other languages. The text in the default language is the record's own and is kept only there. */
export class Translations {
  private readonly translations = new Table<Translation>(8001);

  of(type: Type, originalId: number): Translation[] {
    return this.translations.filter((entry) => entry.type === type && entry.originalId === originalId);
  }

  save(type: Type, originalId: number, field: Field, language: Language, value: string): void {
    const known = this.find(type, originalId, field, language);
    if (known) known.value = value;
    else this.translations.add({ type, originalId, field, language, value });
  }

  remove(type: Type, originalId: number, field: Field, language: Language): void {
    const known = this.find(type, originalId, field, language);
    if (known) this.translations.remove(known.id);
  }

  copy(type: Type, from: number, to: number): void {
    for (const { field, language, value } of this.of(type, from)) this.save(type, to, field, language, value);
  }

  forget(type: Type, originalId: number): void {
    for (const { id } of this.of(type, originalId)) this.translations.remove(id);
  }

  private find(type: Type, originalId: number, field: Field, language: Language): Translation | undefined {
    return this.of(type, originalId).find((entry) => entry.field === field && entry.language === language);
  }
}
