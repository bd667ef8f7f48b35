import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';

/** Table reservations. */
@Injectable({ providedIn: 'root' })
export class ReservationService {
  private readonly request = inject(RequestService);

  /** The store's default settings; nothing while it has none. */
  getReservationConfig(storeId: number): Promise<{ status?: string } | undefined> {
    return this.request.getData(buildUrlPathParams({ storeId, configType: 'DEFAULT' }, WEBSERVICE.GET_RESERVATION_CONFIG));
  }
}
