/*
 * Checks how LanguageService prepares a translation group for editing and how it stores groups
 * that waited for their record. RequestService is replaced by a single postData mock, so each
 * stored group shows up as one recorded call.
 */
import { TestBed } from '@angular/core/testing';
import { RequestService } from '../../core/rest/request.service';
import { LanguageService } from './language.service';
import { TranslationGroup } from './translation';

const postData = vi.fn();
let service: LanguageService;

beforeEach(() => {
  // Clears recorded calls and queued one-time answers, since the mock is shared by the tests.
  postData.mockReset();
  TestBed.configureTestingModule({ providers: [{ provide: RequestService, useValue: { postData } }] });
  service = TestBed.inject(LanguageService);
});

it('completes a group with the record and its own text first', () => {
  expect(service.prepareTranslationToShow(undefined, 'NAME', 7, 3, 'PRODUCT', 'Bolo')).toEqual({
    field: 'NAME',
    storeId: 3,
    originalId: 7,
    type: 'PRODUCT',
    translations: [{ value: 'Bolo', default: true }],
  });

  const english: TranslationGroup = { field: 'DESCRIPTION', translations: [{ id: 1, value: 'Cake', language: 'en' }] };
  const prepared = service.prepareTranslationToShow(english, 'DESCRIPTION', 11, undefined, 'PLACE', undefined);
  expect(prepared).toBe(english);
  // A missing store must not even leave a storeId key holding undefined.
  expect(prepared).not.toHaveProperty('storeId');
  expect(prepared.translations?.map(({ value }) => value)).toEqual(['', 'Cake']);

  // The first call already put a default entry into this same object, so the new text is ignored
  // and no second default is added.
  service.prepareTranslationToShow(english, 'DESCRIPTION', 11, undefined, 'PLACE', 'Outro texto');
  expect(prepared.translations?.map(({ value }) => value)).toEqual(['', 'Cake']);
});

it('stores waiting translations once each, also when one of them fails at first', async () => {
  const name: TranslationGroup = { field: 'NAME' };
  const description: TranslationGroup = { field: 'DESCRIPTION' };
  const save = () => service.savePendingTranslations(7, [name, undefined, description]);
  // NAME is stored, DESCRIPTION fails; later calls resolve with undefined again.
  postData.mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('down'));

  await expect(save()).rejects.toThrow('down');
  // NAME got its originalId in the first run and is skipped, so only DESCRIPTION is sent again; a
  // third run finds nothing waiting.
  expect(await save()).toBe(true);
  expect(await save()).toBe(false);
  const sent = postData.mock.calls.map(([, group]) => group as TranslationGroup);
  expect(sent.map(({ field, originalId }) => [field, originalId])).toEqual([
    ['NAME', 7],
    ['DESCRIPTION', 7],
    ['DESCRIPTION', 7],
  ]);
});
