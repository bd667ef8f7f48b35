/*
 * Checks against a fake request which owner DeliveryService puts in the query, how it builds fees
 * and which URL a delete uses.
 */
import { TestBed } from '@angular/core/testing';
import { fakeRequest } from '../../../testing/fake-request';
import { DeliveryService } from './delivery.service';

it('reads the fees of a store, else of a place, and deletes one', async () => {
  const request = fakeRequest();
  const service = TestBed.inject(DeliveryService);
  // Store 101 wins over place 11, which then stays out of the query.
  expect(await service.getDeliveryFees(101, 11)).toEqual([]);
  request.answer = [{ id: 7, distance: 2 }];
  // The entry came without a fee; the 0 is the class default.
  expect(await service.getDeliveryFees(undefined, 11)).toEqual([{ id: 7, distance: 2, fee: 0 }]);
  await service.deleteDeliveryFees(7);
  expect(request.calls).toEqual([
    'GET v1/public/deliveryFees?storeId=101',
    'GET v1/public/deliveryFees?placeId=11',
    'DELETE v1/protected/deliveryFees/7',
  ]);
});
