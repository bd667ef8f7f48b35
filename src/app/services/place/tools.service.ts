import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { Param } from '../param/param';
import { UserService } from '../../core/session/user.service';
import { ParamService } from '../param/param.service';
import type { ToolType } from './tool';

/** Tools of other companies that a store or place uses. */
@Injectable({ providedIn: 'root' })
export class ToolsService {
  private readonly request = inject(RequestService);
  private readonly users = inject(UserService);
  private readonly params = inject(ParamService);

  /** The stored settings of the selected store's tools, else of the selected place's. */
  getParams(): Promise<Param[]> {
    const { type, referenceId } = this.findOwner();
    return this.params.getParams(type, referenceId, 'META_PIXEL');
  }

  /** For a tool that has no settings yet. */
  createParam({ code }: ToolType): Param {
    return { ...this.findOwner(), key: code, value: undefined };
  }

  private findOwner(): Pick<Param, 'type' | 'referenceId'> {
    const storeId = this.users.estabSelected()?.id;
    return storeId
      ? { type: 'STORE', referenceId: storeId }
      : { type: 'PLACE', referenceId: this.users.placeSelected()?.id as number };
  }

  /** Saves the settings of the ads pixel in their parameter and yields it as the server keeps it. */
  savePixel(param: Param, pixel: { toJson(): object }): Promise<Param | undefined> {
    const body: Param = { ...param, value: JSON.stringify(pixel.toJson()) };
    return param.id
      ? this.request.putData(WEBSERVICE.SAVE_META_PIXEL, body)
      : this.request.postData(WEBSERVICE.SAVE_META_PIXEL, body);
  }
}
