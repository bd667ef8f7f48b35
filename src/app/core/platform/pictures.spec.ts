/*
 * Checks that `Pictures.take` turns the camera plugin's answer into a data URL and fails without a
 * picture. The faked `fetch` answers with the requested path as its body, so the result shows
 * which file was read: "taken" comes back as dGFrZW4= in base64.
 */
import { TestBed } from '@angular/core/testing';
import { NativePlugins } from './native-plugins';
import { Pictures } from './pictures';

const Camera = { takePhoto: vi.fn(), chooseFromGallery: vi.fn() };
let pictures: Pictures;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [{ provide: NativePlugins, useValue: { camera: async () => ({ Camera }) } }] });
  pictures = TestBed.inject(Pictures);
  vi.stubGlobal('fetch', async (path: string) => new Response(path, { headers: { 'Content-Type': 'image/jpeg' } }));
});
afterEach(() => void vi.unstubAllGlobals());

it('reads the picture file that the phone gives', async () => {
  Camera.takePhoto.mockResolvedValue({ webPath: 'taken' });
  Camera.chooseFromGallery.mockResolvedValue({ results: [{ webPath: 'chosen' }] });
  expect(await pictures.take('CAMERA')).toBe(`data:image/jpeg;base64,${btoa('taken')}`);
  expect(await pictures.take('PHOTOLIBRARY')).toBe(`data:image/jpeg;base64,${btoa('chosen')}`);
});

it('fails when nothing was taken', async () => {
  Camera.takePhoto.mockRejectedValue(new Error('cancelled'));
  // The gallery does not reject here: its empty list has no first picture, so `take` itself
  // throws. The camera's rejection just passes through.
  Camera.chooseFromGallery.mockResolvedValue({ results: [] });
  await expect(pictures.take('CAMERA')).rejects.toThrow();
  await expect(pictures.take('PHOTOLIBRARY')).rejects.toThrow();
});
