import { inject, Injectable } from '@angular/core';
import { NativePlugins } from './native-plugins';

const MAX_SIDE = 1366;
const QUALITY = 0.8;
/** Pictures above this many bytes become JPEG. */
const CONVERT_SIZE = 50_000;

export type PictureSource = 'CAMERA' | 'PHOTOLIBRARY';

const OPTIONS = {
  quality: 100 * QUALITY,
  targetWidth: MAX_SIDE,
  targetHeight: MAX_SIDE,
  correctOrientation: true,
  editable: 'no',
} as const;

function readAsDataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error as DOMException);
    reader.readAsDataURL(file);
  });
}

async function decode(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(file);
  try {
    await image.decode();
    return image;
  } finally {
    URL.revokeObjectURL(image.src);
  }
}

/** The picture, upright and scaled down to fit, without what the camera wrote into the file (such as the place). */
async function compress(file: Blob): Promise<Blob> {
  const image = await decode(file);
  const scale = Math.min(1, MAX_SIDE / Math.max(image.naturalWidth, image.naturalHeight));
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(image.naturalWidth * scale));
  canvas.height = Math.max(1, Math.round(image.naturalHeight * scale));
  const context = canvas.getContext('2d') as CanvasRenderingContext2D;
  const type = file.size > CONVERT_SIZE ? 'image/jpeg' : file.type;
  if (type === 'image/jpeg') {
    // JPEG has no transparency: it would turn black
    context.fillStyle = '#fff';
    context.fillRect(0, 0, canvas.width, canvas.height);
  }
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return new Promise((resolve, reject) =>
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('The picture could not be written.'))), type, QUALITY),
  );
}

/** Pictures for the menu and the store, as data URLs no larger than customers' screens need. */
@Injectable({ providedIn: 'root' })
export class Pictures {
  private readonly plugins = inject(NativePlugins);

  /** From the phone's camera or photo library; fails when the user cancels. */
  async take(source: PictureSource): Promise<string> {
    const { Camera } = await this.plugins.camera();
    const picture =
      source === 'CAMERA'
        ? await Camera.takePhoto({ ...OPTIONS, encodingType: 0, saveToGallery: false })
        : (await Camera.chooseFromGallery(OPTIONS)).results[0];
    if (!picture?.webPath) {
      throw new Error('No picture came back.');
    }
    return readAsDataUrl(await (await fetch(picture.webPath)).blob());
  }

  async read(file: Blob): Promise<string> {
    return readAsDataUrl(await compress(file));
  }
}
