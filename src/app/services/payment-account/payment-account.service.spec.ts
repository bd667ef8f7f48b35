/*
 * Runs updateWithdrawalConfig against a stubbed RequestService whose PUT fails in every row, while
 * its GET answers with the row's stored settings. The outcome thus depends on the kind of error
 * and on what the service reads back.
 */
import { TestBed } from '@angular/core/testing';
import { ApiError } from '../../core/rest/api-error';
import { RequestService } from '../../core/rest/request.service';
import { PaymentAccountService } from './payment-account.service';
import { WithdrawalConfig } from './withdrawal-config';

const weekly = { entityId: 101, autoWithdrawal: true, transferInterval: 'WEEKLY', transferDay: 3 } as const;

it.each<[string, object, ApiError, boolean]>([
  ['are saved though the answer was lost', weekly, new ApiError(0, 'lost'), true],
  ['are not saved while others stand there', { autoWithdrawal: false, transferInterval: null }, new ApiError(0, 'lost'), false],
  ['are not saved once refused', weekly, new ApiError(412, 'refused'), false],
])('settings of automatic withdrawals %s', async (_name, stored, error, saved) => {
  // In the last row the stored settings equal the sent ones, yet saving must fail: a 412 is an
  // answer, unlike status 0.
  const request = { getData: async () => stored, putData: () => Promise.reject(error) };
  TestBed.configureTestingModule({ providers: [{ provide: RequestService, useValue: request }] });
  const saving = TestBed.inject(PaymentAccountService).updateWithdrawalConfig(new WithdrawalConfig(weekly));
  await (saved ? expect(saving).resolves.toBeUndefined() : expect(saving).rejects.toBe(error));
});
