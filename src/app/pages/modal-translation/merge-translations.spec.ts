/*
 * Checks the three-way merge of texts: as first read, as edited here and as stored by now, with
 * one row for each kind of concurrent change.
 */
import type { Language, Translation } from '../../services/language/translation';
import { mergeTranslations } from './merge-translations';

const texts = (own: string, others: Partial<Record<Language, string>> = {}): Translation[] => [
  { value: own, default: true },
  ...Object.entries(others).map(([language, value], id) => ({ id, language: language as Language, value })),
];

it.each([
  ["a colleague's new name", texts('Bolo'), texts('Bolo', { en: 'Cake' }), texts('Torta'), ['Torta', 'CREATE en Cake']],
  [
    'the same language added by both',
    texts('Bolo'),
    texts('Bolo', { en: 'Cake' }),
    texts('Bolo', { en: 'Pie' }),
    ['Bolo', 'UPDATE en Cake'],
  ],
  ['another language added', texts('Bolo'), texts('Torta'), texts('Bolo', { es: 'Pastel' }), ['Torta', 'UPDATE es Pastel']],
  ['a language removed there', texts('Bolo', { en: 'Cake' }), texts('Torta', { en: 'Cake' }), texts('Bolo'), ['Torta']],
  ['a language removed here', texts('Bolo', { en: 'Cake' }), texts('Bolo'), texts('Bolo', { en: 'Cake' }), ['Bolo']],
])('merges %s', (_, read, edited, current, expected) => {
  const merged = mergeTranslations(read, edited, current);
  // Absent parts are dropped before joining, so an own text, with neither action nor language,
  // reads "Torta", while a new translation reads "CREATE en Cake". The order of the result is
  // checked too.
  expect(merged.map(({ actionType, language, value }) => [actionType, language, value].filter(Boolean).join(' '))).toEqual(
    expected,
  );
});
