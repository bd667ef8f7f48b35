import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { Param, ParamEntity, ParamKey } from './param';

/** Reads and saves the settings that the server keeps for a store or place. */
@Injectable({ providedIn: 'root' })
export class ParamService {
  private readonly request = inject(RequestService);

  /** @param keys one `ParamKey`, or several joined by "," */
  async getParams(type: ParamEntity, referenceId: number, keys: string): Promise<Param[]> {
    this.request.addParamsHeader('Content-Type', 'application/json');
    return (await this.request.getData<Param[]>(buildUrlPathParams({ type, referenceId, keys }, WEBSERVICE.GET_PARAMS))) ?? [];
  }

  /** Which of a store's settings are on; they are kept as text. */
  async getFlags<Key extends ParamKey>(storeId: number, keys: readonly Key[]): Promise<Record<Key, boolean>> {
    const params = await this.getParams('STORE', storeId, keys.join(','));
    const isOn = (key: Key) => params.some((param) => param.key === key && param.value === 'true');
    return Object.fromEntries(keys.map((key) => [key, isOn(key)])) as Record<Key, boolean>;
  }

  updateParams(params: readonly Param[]): Promise<unknown> {
    return this.request.postData(WEBSERVICE.SAVE_PARAMS, params);
  }
}
