/*
 * Checks the pure functions behind the pending list: making runs, adding without doubles, and
 * finding what is still to be sent. The helpers build groups from plain names and flatten them
 * again, so each expectation also fixes the order of the tables.
 */
import { TableSector } from '../../../../services/store/store-table';
import { addPending, findUnsaved, runOfLetters, runOfNumbers } from './pending-tables';

const group = (sector: string, ...names: string[]): TableSector => ({
  sector,
  list: names.map((mainIdentification) => ({ sector, mainIdentification })),
});
/**
 * Turns a group into its sector followed by its names, such as ['DECK', '1', '2'].
 */
const namesOf = (groups: readonly TableSector[]) =>
  groups.map(({ sector, list }) => [sector, ...list.map(({ mainIdentification }) => mainIdentification)]);
const byValue = true;

// Z is value 26, so the next two are 27 and 28, AA and AB.
it.each([
  ['Z', 3, ['Z', 'AA', 'AB']],
  ['b', 2, ['B', 'C']],
])('runs from letter %s on', (start, count, expected) => expect(runOfLetters(start, count)).toEqual(expected));

// 26 single letters and 676 pairs make 702, so number 703 is the first with three letters.
it('reaches three letters after ZZ', () => expect(runOfLetters('A', 703).slice(-2)).toEqual(['ZZ', 'AAA']));

// Blank sectors are expected under GERAL in every case. In the first, 007 runs to 7, 8, 9, and 7
// drops out because the saved 07 has the same value.
it.each([
  [
    'a saved 07 takes the 7',
    [],
    [group('GERAL', '07')],
    { sector: '', identifications: runOfNumbers('007', 3), byValue },
    ['8', '9'],
  ],
  ['one by one, 07 and 7 are two tables', [], [group('GERAL', '07')], { sector: '', identifications: ['7'] }, ['7']],
  [
    'pending ones are not doubled',
    [group('GERAL', '3', '10')],
    [],
    { sector: '', identifications: runOfNumbers('2', 3), byValue },
    ['2', '3', '4', '10'],
  ],
  ['other sectors may have the same', [], [group('DECK', '1')], { sector: ' ', identifications: ['1'] }, ['1']],
  ['letters sort as texts', [], [], { sector: '', identifications: runOfLetters('Z', 3) }, ['AA', 'AB', 'Z']],
])('adds to a sector what it lacks: %s', (_case, pending, saved, addition, expected) => {
  const { groups } = addPending(pending, saved, { establishmentId: 101, ...addition });
  expect(namesOf(groups)).toEqual([['GERAL', ...expected]]);
});

// The second call finds its only table among the saved ones, so the group would be empty and is
// left out.
it('joins a sector typed in another way, and stores no empty group', () => {
  const pending = [group('DECK', '1')];
  const joined = addPending(pending, [], { establishmentId: 101, sector: 'deck ', identifications: ['2'] });
  expect(namesOf(joined.groups)).toEqual([['DECK', '1', '2']]);
  expect(joined.groups[0].list[1].sector).toBe('DECK');
  const all = addPending([], pending, { establishmentId: 101, sector: 'DECK', identifications: ['1'] });
  expect(all).toEqual({ groups: [], sector: 'DECK', added: 0 });
});

// Names are compared within their sector: the saved 1 of DECK doesn't hide the 1 of GERAL.
it('sends again only what the server lacks', () => {
  expect(namesOf(findUnsaved([group('DECK', '1', '2'), group('GERAL', '1')], [group('DECK', '1')]))).toEqual([
    ['DECK', '2'],
    ['GERAL', '1'],
  ]);
});
