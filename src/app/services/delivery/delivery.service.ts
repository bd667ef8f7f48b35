import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { DeliveryFee } from './delivery-fee';

/** The delivery fees of a store or place. */
@Injectable({ providedIn: 'root' })
export class DeliveryService {
  private readonly request = inject(RequestService);

  /** Of the store when one is given, else of the place. */
  async getDeliveryFees(storeId: number | undefined, placeId?: number): Promise<DeliveryFee[]> {
    const owner = storeId ? `?storeId=${storeId}` : `?placeId=${placeId}`;
    return ((await this.request.getData<DeliveryFee[]>(WEBSERVICE.GET_DELIVERY_FEE + owner)) ?? []).map(
      (fee) => new DeliveryFee(fee),
    );
  }

  /** Creates a fee without an id, else changes it. Yields its id where the answer tells it. */
  async save(fee: DeliveryFee): Promise<number | undefined> {
    return (await this.request.postData<DeliveryFee>(WEBSERVICE.DELIVERY_FEE, fee))?.id;
  }

  async deleteDeliveryFees(feeId: number): Promise<void> {
    await this.request.deleteData(`${WEBSERVICE.DELIVERY_FEE}/${feeId}`);
  }
}
