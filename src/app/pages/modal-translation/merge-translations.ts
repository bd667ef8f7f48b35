import type { Translation } from '../../services/language/translation';

/**
 * The texts to be sent: those edited here, and the others as they are by now. A language that exists by now is changed,
 * not created again, whoever made it.
 * @param read as the dialog began with them
 */
export function mergeTranslations(
  read: readonly Translation[],
  edited: readonly Translation[],
  current: readonly Translation[],
): Translation[] {
  const find = (entries: readonly Translation[], { default: isOwn, language }: Translation) =>
    entries.find((entry) => (isOwn ? entry.default : !entry.default && entry.language === language));
  const mark = (entry: Translation): Translation => (entry.default ? entry : { ...entry, actionType: 'UPDATE' });

  const merged = edited.flatMap((entry) => {
    const [before, stored] = [find(read, entry), find(current, entry)];
    const isEdited = !before || entry.value !== (before.value ?? '');
    if (stored) {
      return mark(isEdited ? { ...stored, value: entry.value } : stored);
    }
    return entry.default ? entry : isEdited ? { ...entry, id: undefined, actionType: 'CREATE' as const } : [];
  });
  const added = current.filter((entry) => !find(read, entry) && !find(edited, entry));
  return [...merged, ...added.map(mark)];
}
