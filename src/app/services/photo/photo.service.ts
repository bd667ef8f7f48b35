import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { Pictures, PictureSource } from '../../core/platform/pictures';
import { RequestService } from '../../core/rest/request.service';

/** Gets pictures, always as data URLs, and deletes stored ones. */
@Injectable({ providedIn: 'root' })
export class PhotoService {
  private readonly request = inject(RequestService);
  private readonly pictures = inject(Pictures);

  /**
   * Fails when the user cancels.
   * @param fromDevice whether a phone's `source` gives the picture; else it is the file chosen in the event's input
   */
  async getImage(fromDevice: boolean, source?: PictureSource, event?: Event): Promise<string> {
    if (fromDevice) {
      return this.pictures.take(source ?? 'CAMERA');
    }
    const file = (event?.target as HTMLInputElement | undefined)?.files?.[0];
    if (!file) {
      throw new Error('No file was chosen.');
    }
    return this.pictures.read(file);
  }

  deletePhoto(id: number): Promise<unknown> {
    return this.request.deleteData(`${WEBSERVICE.PHOTOS}${id}`);
  }
}
