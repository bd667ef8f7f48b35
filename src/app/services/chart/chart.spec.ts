/*
 * Checks how raw chart figures become lines, bars and sales per store, and which addresses the
 * chart service asks for. The first tests call the pure functions of `chart-data`; the later ones
 * take `ChartService` from the test bed over a fake request, which records its calls.
 */
import { TestBed } from '@angular/core/testing';
import { Texts } from '../../core/text/texts';
import { fakeRequest } from '../../../testing/fake-request';
import { fillDays, fillWeek, salesOf } from './chart-data';
import { ChartService, StatusOrders } from './chart.service';

const values = ({ series }: { series: readonly { value: number }[] }) => series.map(({ value }) => value);

describe('charts', () => {
  it('draw all lines over the same days, in their order', () => {
    // The days come unsorted and spread over the lines, and C has no series at all. Each line must
    // still get all three days.
    const lines = fillDays([
      {
        name: 'A',
        series: [
          { name: '2024-03-03', value: 3 },
          { name: '2024-03-01', value: 1 },
        ],
      },
      { name: 'B', series: [{ name: '2024-03-02', value: 2 }] },
      { name: 'C' },
    ]);
    expect(lines[0].series.map(({ name }) => name)).toEqual(['sex 01/03', 'sáb 02/03', 'dom 03/03']);
    // A has nothing on the 2nd, B only has that day, and C is filled with zeros.
    expect(lines.map(values)).toEqual([
      [1, 0, 3],
      [0, 2, 0],
      [0, 0, 0],
    ]);
    // Without a single day there is no axis, so the line itself is dropped too.
    expect(fillDays([{ name: 'A' }])).toEqual([]);
    // Friday is the sixth day, counting from Sunday.
    expect(fillWeek([{ name: 'FRIDAY', value: 5 }], (day) => day).map(({ value }) => value)).toEqual([0, 0, 0, 0, 0, 5, 0]);
  });

  it('tell what each store sold, without those that sold nothing', () => {
    const sales = [
      { name: 'A', series: [{ name: 'CANCELED', value: 5 }] },
      { name: 'B', series: [{ name: 'FINISHED', value: 7 }] },
      { name: 'C' },
    ];
    // A only has cancellations and C no series, so neither appears, not even with 0.
    expect(salesOf(sales, 'FINISHED')).toEqual([{ name: 'B', value: 7 }]);
  });

  it('count delivered and rated orders as one, and go without a status they do not know', () => {
    fakeRequest();
    // The markup in the first text must be gone from the line's name.
    TestBed.inject(Texts).use({
      ORDERS: { FINISHED: "<span class='green'>Finalizado</span>", CANCELED_BY_CUSTOMER: 'Cancelado' },
    });
    // The cast lets in 'NEW_ONE', a status outside the type, as a newer platform might send.
    const line = (status: string, date: string, total: number) => ({ status, orders: [{ date, total }] }) as StatusOrders;
    const lines = TestBed.inject(ChartService).buildLineOrderChartData([
      line('DELIVERED', '2024-03-01', 4),
      line('NEW_ONE', '2024-03-01', 9),
      line('CANCELED_BY_CUSTOMER', '2024-03-02', 1),
      line('RATED', '2024-03-01', 2),
    ]);
    expect(lines.map(({ name }) => name)).toEqual(['Finalizado', 'Cancelado']);
    // Delivered and rated add up on the 1st, 4 + 2 = 6; the 9 of the unknown status is counted
    // nowhere.
    expect(lines.map(values)).toEqual([
      [6, 0],
      [0, 1],
    ]);
  });

  it('ask for what is over, and for the stores of a place or one store', async () => {
    const request = fakeRequest();
    const charts = TestBed.inject(ChartService);
    const range = { startDate: '2024-03-01', endDate: '2024-03-08' };
    await charts.getChartsData(range, 'SALES_BY_STORE', { place: 11 });
    await charts.getReservationChartsData(range, 'RESERVATION_TOTAL', 101, ['APPROVED'], true);
    const days = 'startDate=2024-03-01&endDate=2024-03-08';
    // The comma between the statuses is encoded as %2C. `byPlace` goes with sales charts only, and
    // `addPresent` only when asked for.
    expect(request.calls).toEqual([
      `GET v1/protected/graphics?${days}&byPlace=true&type=SALES_BY_STORE&status=DELIVERED%2CRATED&place=11`,
      `GET v1/protected/graphics?${days}&type=RESERVATION_TOTAL&stores=101&status=APPROVED&addPresent=true`,
    ]);
  });
});
