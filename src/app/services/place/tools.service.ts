import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { Param } from '../../core/session/param';

/** Tools of other companies that a store or place uses. */
@Injectable({ providedIn: 'root' })
export class ToolsService {
  private readonly request = inject(RequestService);

  /** Saves the settings of the ads pixel in their parameter and yields it as the server keeps it. */
  savePixel(param: Param, pixel: { toJson(): object }): Promise<Param | undefined> {
    const body: Param = { ...param, value: JSON.stringify(pixel.toJson()) };
    return param.id
      ? this.request.putData(WEBSERVICE.SAVE_META_PIXEL, body)
      : this.request.postData(WEBSERVICE.SAVE_META_PIXEL, body);
  }
}
