/*
 * Runs OrderReservationService against a fake request that hands out a set answer and records
 * calls and bodies. The tests pin the conversion between hours and minutes, the defaults of new
 * settings, and which hours and days reach the server.
 */
import { TestBed } from '@angular/core/testing';
import { FakeRequest, fakeRequest } from '../../../testing/fake-request';
import { OrderReservationConfig } from './order-reservation-config';
import { OrderReservationService } from './order-reservation.service';

describe('OrderReservationService', () => {
  let request: FakeRequest;
  let service: OrderReservationService;

  beforeEach(() => {
    request = fakeRequest();
    service = TestBed.inject(OrderReservationService);
  });

  it('counts in hours what the server counts in minutes', async () => {
    // 120 minutes become 2 hours on reading, and toJson() multiplies them back to 120.
    request.answer = { id: 3, minimumAdvanceTime: 120 };
    const config = await service.getReservationConfig(101, 'TO_GO');
    expect(config?.minimumAdvanceTime).toBe(2);
    expect(config?.toJson()).toMatchObject({ minimumAdvanceTime: 120 });
    expect(request.calls).toEqual(['GET v1/public/orderreservationconfig?storeId=101&type=TO_GO']);
    request.answer = undefined;
    expect(await service.getReservationConfig(101, 'TO_GO')).toBeUndefined();
  });

  it('sends new settings whole', () => {
    // The typed '3' is sent as a number, and a missing minimum time counts as 1 hour, hence 60.
    const config = new OrderReservationConfig({ storeId: 101, timeInAdvance: '3', advancePeriod: 'DAYS' });
    expect(config.toJson()).toEqual({
      id: null,
      storeId: 101,
      timeInAdvance: 3,
      advancePeriod: 'DAYS',
      minimumAdvanceTime: 60,
      status: null,
    });
  });

  it('sends the hours of enabled days only', async () => {
    const hourList = [{ initialTime: '12:00', quantity: null, delivery: true, takeaway: false }];
    const daysList = [1, 2, 3].map((idDayOfWeek) => ({
      id: null,
      idDayOfWeek,
      enable: idDayOfWeek > 1,
      hourList,
      schedule: '08:00',
    }));
    await service.createReservationHours({ storeId: 101, limitOrdersByDay: false, daysList });
    // Day 1 is not enabled and falls out; the enable and schedule keys are not copied, and toEqual
    // would fail on them.
    expect(request.sent[0].body).toEqual({
      storeId: 101,
      limitOrdersByDay: false,
      daysList: [
        { id: null, idDayOfWeek: 2, hourList },
        { id: null, idDayOfWeek: 3, hourList },
      ],
    });
  });

  it('blocks a single day', async () => {
    await service.updateReservationAvailability(101, '2026-03-10', 'BLOCKED');
    // One day is sent as a period that starts and ends on it.
    expect(request.sent[0].body).toEqual({
      store: { id: 101 },
      status: 'BLOCKED',
      startDate: '2026-03-10',
      endDate: '2026-03-10',
    });
  });
});
