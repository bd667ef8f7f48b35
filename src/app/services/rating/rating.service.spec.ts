/*
 * Checks the addresses that the rating filter leads to and how answers become ratings, with a fake
 * in place of real requests.
 */
import { TestBed } from '@angular/core/testing';
import { fakeRequest } from '../../../testing/fake-request';
import { RatingFilter, RatingStatusChoice } from './rating';
import { RatingService } from './rating.service';

// "ALL" stands for an empty list of statuses and so adds no parameter; "REMOVED" spreads into
// three, one parameter each.
it.each<[RatingStatusChoice['id'], string]>([
  ['ALL', ''],
  ['REMOVED', '&status=REMOVED_BY_ADMIN&status=REMOVED_BY_COMPANY_POLICIES&status=REMOVED_BY_IA'],
])('asks for ratings of the status %s', async (statusId, query) => {
  const request = fakeRequest();
  const filter = Object.assign(new RatingFilter(101, 'PRODUCT'), { statusId, count: false });
  expect((await TestBed.inject(RatingService).getRatings(filter, 2, 10)).ratings).toEqual([]);
  expect(request.calls).toEqual([
    `GET v1/protected/rate/getRateByFilter?establishmentId=101&getAnswers=true&page=2&size=10&count=false${query}&types=PRODUCT`,
  ]);
});

it('reads the ratings of an order, answered or not', async () => {
  const request = fakeRequest();
  const service = TestBed.inject(RatingService);
  expect(await service.getRatingsByOrderId(9001)).toEqual([]);
  // The first rating comes without answers and must still get an empty list, or reading its length
  // would throw.
  request.answer = { ratings: [{ id: 1 }, { id: 2, answers: [{ comment: 'Obrigado!' }] }] };
  expect((await service.getRatingsByOrderId(9001)).map(({ answers }) => answers.length)).toEqual([0, 1]);
});
