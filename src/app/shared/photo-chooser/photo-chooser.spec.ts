/*
 * Tests the photo chooser through its button, with the action sheet, notices, device and photo
 * service replaced by stubs. `press` builds the component and clicks; the tests then look at the
 * actions handed to the sheet and run them by hand.
 */
import { TestBed } from '@angular/core/testing';
import { ActionSheets, SheetAction } from '../../core/notices/action-sheets';
import { Notices } from '../../core/notices/notices';
import { Device } from '../../core/platform/device';
import { PhotoService } from '../../services/photo/photo.service';
import { PhotoChooser } from './photo-chooser';

const open = vi.fn();
const showToast = vi.fn();
const getImage = vi.fn();
/**
 * Stubbed on inputs only, so no file dialog opens while the click on the button still works.
 */
const chooseFile = vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue();
// Clears the recorded calls, so that counts and `lastCall` belong to one test.
beforeEach(() => void vi.clearAllMocks());

function press(isNative: boolean, inputs: { photo?: object; newPhoto?: string }) {
  TestBed.configureTestingModule({
    providers: [
      { provide: ActionSheets, useValue: { open } },
      { provide: Notices, useValue: { showToast } },
      { provide: Device, useValue: { isNative } },
      { provide: PhotoService, useValue: { getImage } },
    ],
  });
  const fixture = TestBed.createComponent(PhotoChooser);
  // Inputs are set before the first change detection, because `heading` is required.
  Object.entries({ heading: 'Foto', ...inputs }).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  fixture.nativeElement.querySelector('button').click();
  // The sheet's second argument is its actions; if it was not opened, the list is empty.
  return { component: fixture.componentInstance, actions: (open.mock.lastCall?.[1] ?? []) as SheetAction[] };
}

it.each([
  ['a browser without a picture', false, {}, []],
  ['a browser with a new one', false, { newPhoto: 'data:' }, ['EDIT', 'DELETE']],
  ['a phone without a picture', true, {}, ['CAMERA', 'GALLERY']],
  ['a phone with a stored one', true, { photo: { id: 1 } }, ['CAMERA', 'GALLERY', 'DELETE']],
])('offers what fits %s', (_, isNative, inputs, expected) => {
  const { actions } = press(isNative, inputs);
  expect(actions.map(({ text }) => text.replace('GENERAL.', ''))).toEqual(expected);
  // No expected actions means that the button went straight to the file input.
  expect(chooseFile).toHaveBeenCalledTimes(expected.length ? 0 : 1);
});

it('hands out the picture that was taken, and tells when there is none', async () => {
  const { component, actions } = press(true, {});
  const chosen = vi.fn();
  component.chosen.subscribe(chosen);
  // Answers are used up in order: the first run gets a picture, the second a failure.
  getImage.mockResolvedValueOnce('data:image/jpeg;base64,AA').mockRejectedValueOnce(new Error('cancelled'));

  // Index 1 is the gallery, index 0 the camera.
  await actions[1].run();
  expect(getImage).toHaveBeenCalledWith(true, 'PHOTOLIBRARY');
  expect(chosen).toHaveBeenCalledExactlyOnceWith('data:image/jpeg;base64,AA');
  expect(showToast).not.toHaveBeenCalled();
  await actions[0].run();
  expect(showToast).toHaveBeenCalledWith('GENERAL.FAIL_OPERATION');
  // Still the one call from before: a failure emits nothing.
  expect(chosen).toHaveBeenCalledOnce();
});
