/*
 * Reads, saves and suggests texts in other languages for stores, places and menu records. The two
 * routes for saved texts first pass `translators`, which works out the owner of the record and
 * demands a role there. Their handlers then reach the record through the `translated` table. Text
 * in the default language sits on the record and the rest in `Translations`, so reading joins the
 * two sources and saving splits them again. The automatic route only returns a text and saves
 * nothing.
 */
import { requireStaff, signedIn, type Access } from '../../access.ts';
import { malformed } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import type { Fields } from '../../http/fields.ts';
import { route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import type { World } from '../../world/world.ts';
import type { Domain } from '../domain.ts';
import { Places } from '../places.ts';
import { Stores } from '../stores.ts';
import { menuRoles, requireUnlocked } from './access.ts';
import { translate } from './glossary.ts';
import { Menu } from './menu.ts';
import { languages, type Type, Translations } from './translations.ts';

/** The records with translated texts: where they are and which texts they have. */
const translated = {
  STORE: { fields: ['DESCRIPTION'], find: (world: World, id: number) => world.use(Stores).stores.get(id) },
  PLACE: { fields: ['DESCRIPTION'], find: (world: World, id: number) => world.use(Places).places.get(id) },
  CATEGORY: { fields: ['NAME', 'DESCRIPTION'], find: (world: World, id: number) => world.use(Menu).categories.get(id) },
  PRODUCT: { fields: ['NAME', 'DESCRIPTION'], find: (world: World, id: number) => world.use(Menu).products.get(id) },
  COMPLEMENT: { fields: ['NAME'], find: (world: World, id: number) => world.use(Menu).complements.get(id) },
  COMPLEMENT_OPTION: {
    fields: ['NAME', 'DESCRIPTION'],
    find: (world: World, id: number) => world.use(Menu).options.get(id),
  },
} as const satisfies Record<Type, object>;

function typeOf(call: Call): Type {
  const type = call.input.text('type');
  // `Object.hasOwn` also refuses inherited names such as 'toString', which makes the cast below
  // hold.
  if (!Object.hasOwn(translated, type)) throw malformed('Campo inválido: type');
  return type as Type;
}

const translators: Access = (call) => {
  signedIn(call);
  const type = typeOf(call);
  const id = call.input.number('originalId');
  // For these two kinds the record's id is itself the owner's id. A menu record has to be traced
  // to its store first.
  if (type === 'STORE') requireStaff(call, { store: id }, ADMIN, MANAGER);
  else if (type === 'PLACE') requireStaff(call, { place: id }, ADMIN, MANAGER);
  else requireStaff(call, { store: call.world.use(Menu).storeOf(type, id) }, ...menuRoles);
};

/**
 * Yields one group for each field that the type has, even without translations: two for a PRODUCT,
 * one for a COMPLEMENT. The default text comes first, as '' when unset, and has no id because it
 * is no `Translation` entry.
 */
function groups(call: Call): object[] {
  const type = typeOf(call);
  const originalId = call.input.number('originalId');
  const record: { name?: string; description?: string } = translated[type].find(call.world, originalId);
  const entries = call.world.use(Translations).of(type, originalId);
  return translated[type].fields.map((field) => ({
    field,
    type,
    originalId,
    translations: [
      { value: (field === 'NAME' ? record.name : record.description) ?? '', default: true },
      ...entries
        .filter((entry) => entry.field === field)
        .map(({ id, language, value }) => ({ id, language, value, default: false })),
    ],
  }));
}

/** Saves a field's texts. Languages are matched by their code, so that a repeated save adds nothing twice. */
function saveGroup(call: Call): void {
  const { world, input } = call;
  const type = typeOf(call);
  const id = input.number('originalId');
  // Searches the type's own fields, so DESCRIPTION is refused for a COMPLEMENT although other
  // types have it.
  const field = translated[type].fields.find((known) => known === input.text('field'));
  if (!field) throw malformed('Campo inválido: field');
  // Complements and options are traced to their product, since the lock is checked there. The
  // types excluded here belong to no product.
  if (type !== 'STORE' && type !== 'PLACE' && type !== 'CATEGORY') {
    requireUnlocked(call, world.use(Menu).productOf(type, id));
  }
  const record: { name?: string; description?: string } = translated[type].find(world, id);
  // Checks one entry and returns its write without doing it, so that a bad entry can still stop
  // the whole group.
  const prepare = (entry: Fields): (() => void) => {
    if (entry.flag('default')) {
      // A description may be emptied, whereas a name is read through `text` before any write
      // begins.
      if (field === 'DESCRIPTION') return () => (record.description = entry.maybeText('value') ?? '');
      const name = entry.text('value');
      return () => (record.name = name);
    }
    const language = languages.find((known) => known === entry.text('language').toLowerCase());
    if (!language) throw malformed('Campo inválido: language');
    if (entry.maybeText('actionType') === 'DELETE') {
      return () => world.use(Translations).remove(type, id, field, language);
    }
    const value = entry.text('value');
    return () => world.use(Translations).save(type, id, field, language, value);
  };
  // `map` prepares all entries before the loop runs the first write. If the second of two entries
  // has an unknown language, the first is not saved either.
  for (const save of input.records('translations').map(prepare)) save();
}

export const translations: Domain = {
  routes: [
    route('GET v1/protected/translation', translators, groups),
    route('POST v1/protected/translation', translators, saveGroup),
    route('POST v1/protected/translation/automatic-translation', signedIn, ({ input }) => {
      const target = languages.find((known) => known === input.text('target'));
      if (!target || input.text('source') !== 'pt') throw malformed('Idioma não disponível.');
      return { text: translate(input.text('text'), target) };
    }),
  ],
};
