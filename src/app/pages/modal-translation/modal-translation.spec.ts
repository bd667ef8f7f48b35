/*
 * Tests the rules of the translation dialog on its class alone, with an empty template and with
 * navigator, notices and language service replaced by mocks. Each test opens a group of texts,
 * adds or removes languages through the dialog's own methods and saves. The outcome is then read
 * from what the mocks received: the payload for the server, the result handed back or the message
 * shown. Members that aren't public are reached with bracket notation.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { Texts } from '../../core/text/texts';
import { LanguageService } from '../../services/language/language.service';
import { Language, Translation, TranslationGroup } from '../../services/language/translation';
import { ModalTranslation } from './modal-translation';

const navigator = { close: vi.fn(), choose: vi.fn() };
const notices = { showToast: vi.fn(), showOKAlert: vi.fn(), openAlert: vi.fn(), ask: vi.fn() };
const service = { getTranslations: vi.fn(), saveTranslations: vi.fn(), getAutoTranslation: vi.fn() };
const portuguese: Translation = { value: 'Bolo', default: true };
const english: Translation = { id: 8, value: 'Cake', language: 'en' };
let fixture: ComponentFixture<ModalTranslation>;
let dialog: ModalTranslation;

beforeEach(() => {
  // The mocks are shared by all tests, so calls and answers of the previous one are wiped first;
  // the answer of `ask` has to be given anew after that.
  vi.resetAllMocks();
  notices.ask.mockResolvedValue({ answer: undefined });
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigator, useValue: navigator },
      { provide: Notices, useValue: notices },
      { provide: LanguageService, useValue: service },
    ],
  });
  // the rules are told apart from the toolkit's fields
  TestBed.overrideComponent(ModalTranslation, { set: { template: '', imports: [] } });
  TestBed.inject(Texts).use({ LANGUAGES: { EN: 'Inglês' } });
  fixture = TestBed.createComponent(ModalTranslation);
  dialog = fixture.componentInstance;
});

/**
 * Without an `originalId` the group belongs to a new record. The server answers with the same
 * group that the dialog gets, so no colleague's change enters these tests.
 */
function open(translations: Translation[], originalId?: number, required = true): TranslationGroup {
  const group: TranslationGroup = { field: 'NAME', type: 'CATEGORY', originalId, translations };
  service.getTranslations.mockResolvedValue([group]);
  fixture.componentRef.setInput('translation', group);
  fixture.componentRef.setInput('fieldType', { type: 'input', maxlength: 50, required });
  return group;
}

async function add(language: Language, how: 'MANUAL' | 'AUTO'): Promise<void> {
  navigator.choose.mockResolvedValueOnce({ id: language });
  // Plays the user's press on a button of the alert: the third argument holds the buttons, and the
  // one with the wanted text has its handler run.
  notices.openAlert.mockImplementationOnce(
    async (...[, , buttons]: [string, string, { text: string; handler: () => unknown }[]]) =>
      buttons.find(({ text }) => text === `LANGUAGES.${how}_TRANSLATION`)?.handler(),
  );
  await dialog['showLanguages'](new Event('click'));
  // The automatic handler doesn't return its promise, so awaiting `showLanguages` doesn't cover
  // the translation; this further wait is for that.
  await fixture.whenStable();
}

/**
 * Looks the entry up at the time of the call, because the dialog removes by object identity.
 */
const remove = (language: Language) =>
  dialog['removeLanguage'](dialog['entries']().find((entry) => entry.language === language) as Translation);
/**
 * Reduces the last payload to id, language and action. An own text has none of them here, hence
 * the rows of three undefined values.
 */
const sent = () =>
  (service.saveTranslations.mock.lastCall?.[0] as TranslationGroup).translations?.map(({ id, language, actionType }) => [
    id,
    language,
    actionType,
  ]);

it('asks the server to delete a removed language, again after a failure, and hands back the rest', async () => {
  const group = open([portuguese, english], 5);
  await remove('en');
  // Fails the first save only. The removal must survive it, so the second payload has to contain
  // the DELETE again.
  service.saveTranslations.mockRejectedValueOnce(new Error('down'));
  await dialog['save']();
  expect(navigator.close).not.toHaveBeenCalled();
  await dialog['save']();

  expect(service.saveTranslations).toHaveBeenCalledTimes(2);
  expect(sent()).toEqual([
    [undefined, undefined, undefined],
    [8, 'en', 'DELETE'],
  ]);
  // The deletion is sent to the server but isn't part of the result, which holds just the
  // remaining texts.
  expect(navigator.close.mock.lastCall?.[1]).toEqual({ translation: { ...group, translations: [portuguese] }, saved: true });
  // The group passed in must keep both texts, as the dialog works on copies.
  expect(group.translations).toEqual([portuguese, english]);
});

it('tells the server which languages are new and which it has', async () => {
  open([portuguese, english], 5);
  await remove('en');
  await add('es', 'MANUAL');
  // Spanish was never stored, so removing it leaves nothing to delete; added again, it is still a
  // CREATE without an id.
  await remove('es');
  service.getAutoTranslation.mockResolvedValue('pastel');
  await add('es', 'AUTO');
  service.getAutoTranslation.mockResolvedValue('cake');
  // English was stored with id 8, so adding it back must give an UPDATE with that id, not a DELETE
  // and a CREATE.
  await add('en', 'AUTO');
  expect(dialog['languages']()).toEqual([]);
  await dialog['save']();

  expect(sent()).toEqual([
    [undefined, undefined, undefined],
    [undefined, 'es', 'CREATE'],
    [8, 'en', 'UPDATE'],
  ]);
  // A language that is added back goes to the end, and the lower-case answers of the service have
  // been capitalised.
  expect(dialog['entries']().map(({ value }) => value)).toEqual(['Bolo', 'Pastel', 'Cake']);
});

it('leaves the texts of a new record to its form', async () => {
  open([portuguese]);
  await dialog['save']();
  expect(service.saveTranslations).not.toHaveBeenCalled();
  expect(navigator.close.mock.lastCall?.[1]).toMatchObject({ saved: false });
});

it('adds a language with no text when it can not be translated', async () => {
  open([portuguese]);
  service.getAutoTranslation.mockRejectedValue(new Error('down'));
  await add('en', 'AUTO');
  // The failed translation doesn't stop the language from being added; its text is left to be
  // typed.
  expect(dialog['entries']()[1]).toMatchObject({ language: 'en', value: '' });
});

it.each([
  ['an empty text of a required field', { ...portuguese, value: ' ' }, english, true, 'LANGUAGES.FILL_DEFAULT_FIELD'],
  ['an empty translation', portuguese, { ...english, value: ' ' }, false, 'LANGUAGES.FILL_TRANSLATION_FIELD'],
  ['nothing when the own text may be empty', { ...portuguese, value: '' }, english, false, undefined],
])('refuses %s', async (_, own, translation, required, message) => {
  open([own, translation], undefined, required);
  await dialog['save']();
  // In the accepted case no toast was shown, so there is no last call and the value compared is
  // undefined.
  expect(notices.showToast.mock.lastCall?.[0]).toBe(message);
  expect(navigator.close).toHaveBeenCalledTimes(message ? 0 : 1);
});
