/*
 * Runs one new record through a failed save and a retry, with the network replaced by mocks. The
 * first `store` gets its id from `send` but fails while posting a translation; the name's group
 * then arrives from the server, and the second `store` has to change the same record and post just
 * what still waits. The steps build on each other, so their order matters.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RequestService } from '../../../core/rest/request.service';
import { TranslationGroup } from '../../../services/language/translation';
import { MenuCategory } from '../../../services/menu/menu-category';
import { TranslatedRecord } from './translated-record';

const postData = vi.fn<(url: string, group: TranslationGroup) => Promise<void>>();
const getData = vi.fn<() => Promise<TranslationGroup[]>>();
const send = vi.fn<(category: MenuCategory) => Promise<number>>().mockResolvedValue(7);
/**
 * Empty until `send` has been called, then holding record 7, as a server would answer before and
 * after the creation.
 */
const list = () =>
  Promise.resolve(send.mock.calls.length ? [new MenuCategory({ id: 7, name: 'Vinhos', description: 'Da casa' })] : []);

it('keeps what waits to be stored through a failure, beside what the server has', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: RequestService, useValue: { postData, getData } }] });
  const edited = signal(new MenuCategory());
  const record = TestBed.runInInjectionContext(() => new TranslatedRecord(edited, 'CATEGORY', vi.fn()));
  record.changeName({ text: 'Vinhos', group: { field: 'NAME' }, saved: false });
  record.changeDescription({ text: 'Da casa', group: { field: 'DESCRIPTION' }, saved: false });

  // Fails a single post; later ones resolve, so the retry can finish.
  postData.mockRejectedValueOnce(new Error('offline'));
  await expect(record.store(list, send)).rejects.toThrow('offline');
  expect(record.hadChanges).toBe(true);

  // the name is stored by its own dialog meanwhile, and what the server has is read
  const stored: TranslationGroup = { field: 'NAME', originalId: 7, translations: [{ id: 1, value: 'Wines', language: 'en' }] };
  getData.mockResolvedValue([stored]);
  record.changeName({ text: 'Vinhos', group: { field: 'NAME', originalId: 7 }, saved: true });
  // `changeName` doesn't hand back the promise of its read, so the group is awaited here before
  // the retry.
  await vi.waitFor(() => expect(edited().nameTranslations).toBe(stored));
  await record.store(list, send);

  expect(send.mock.calls.map(([category]) => category.id)).toEqual([undefined, 7]);
  expect(send.mock.lastCall?.[0].toJson()).toMatchObject({ name: 'Vinhos', description: 'Da casa' });
  // Without the rejected call one post is left: the name, already on the server, isn't sent again.
  expect(postData.mock.calls.slice(1).map(([, { field, originalId }]) => [field, originalId])).toEqual([['DESCRIPTION', 7]]);
});
