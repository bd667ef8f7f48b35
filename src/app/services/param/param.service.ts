import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Param, ParamEntity } from './param';

/** Reads and saves the settings that the server keeps for a store or place. */
@Injectable({ providedIn: 'root' })
export class ParamService {
  private readonly request = inject(RequestService);

  /** @param keys one `ParamKey`, or several joined by "," */
  async getParams(type: ParamEntity, referenceId: number, keys: string): Promise<Param[]> {
    this.request.addParamsHeader('Content-Type', 'application/json');
    return (await this.request.getData<Param[]>(buildUrlPathParams({ type, referenceId, keys }, WEBSERVICE.GET_PARAMS))) ?? [];
  }

  updateParams(params: readonly Param[]): Promise<unknown> {
    return this.request.postData(WEBSERVICE.SAVE_PARAMS, params);
  }
}
