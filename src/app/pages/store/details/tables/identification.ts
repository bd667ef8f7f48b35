/*
 * Builds the question that renames a table and holds the rule for comparing identifications. The
 * question checks the typed name against the table's group and calls the given save only for a
 * usable one, so callers differ just in how they store it.
 */
import type { Notices, Question } from '../../../../core/notices/notices';
import type { Texts } from '../../../../core/text/texts';
import { StoreTable, TableSector } from '../../../../services/store/store-table';

/** As identifications are compared. */
export const normalize = (text: string | undefined): string => (text ?? '').toUpperCase().trim();

interface Renaming {
  group: TableSector;
  table: StoreTable;
  maxlength?: number;
  capitals?: boolean;
  /** Gets the text without outer blanks. */
  save: (identification: string) => unknown;
}

/** Asks for another identification of a table, one that its sector doesn't have yet. */
export function renameQuestion(
  notices: Notices,
  texts: Texts,
  { group, table, maxlength, capitals, save }: Renaming,
): Question<{ identification: string }> {
  // The style changes only how the text looks. A caller that wants capitals stored has to convert
  // them in save.
  const input = {
    id: 'input-identification',
    name: 'identification',
    value: table.mainIdentification,
    placeholder: texts.translate('TABLES.IDENTIFICATION'),
    attributes: { maxlength, autocomplete: 'off' as const, style: { textTransform: capitals ? 'uppercase' : 'none' } },
  };
  return {
    title: 'GENERAL.EDIT',
    message: 'TABLES.SECTOR_PARAM',
    params: { value: group.sector },
    inputs: [input],
    accept: 'GENERAL.SAVE',
    // A refusal shows its reason and answers false; otherwise the outcome of save is passed on, so
    // a promise can be awaited by whoever runs the action.
    action: ({ identification }) => {
      const name = normalize(identification);
      if (!name) {
        notices.showToast('TABLES.INVALID_IDENTIFICATION');
        return false;
      }
      // Both sides are normalized: with DECK 1 in the list, " deck 1 " is taken.
      if (group.list.some(({ mainIdentification }) => normalize(mainIdentification) === name)) {
        notices.showToast('TABLES.ALREADY_EXISTS_TABLE_THIS_IDENTIFICATION_THIS_SECTOR');
        return false;
      }
      return save(identification.trim());
    },
  };
}
