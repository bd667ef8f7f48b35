import { registerPlugin } from '@capacitor/core';

interface PictureOptions {
  /** Per cent. */
  quality: number;
  targetWidth: number;
  targetHeight: number;
  correctOrientation: boolean;
  editable: 'no';
}

interface TakenPicture {
  /** Where the app's pages can read the file. */
  webPath?: string;
}

/** The calls that the app makes; the plugin's own module would bring its web form, which no browser needs. */
interface CameraPlugin {
  /** @param options `encodingType` 0 is JPEG */
  takePhoto(options: PictureOptions & { encodingType: 0; saveToGallery: boolean }): Promise<TakenPicture>;
  chooseFromGallery(options: PictureOptions): Promise<{ results: TakenPicture[] }>;
}

export const Camera = registerPlugin<CameraPlugin>('Camera');
