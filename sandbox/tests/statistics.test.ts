import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { NOW, startClient, type Reply } from './client.ts';

const api = await startClient();
after(() => api.close());

interface Item {
  name: string;
  value: number;
  series: { name: string; value: number }[];
}
const list = <T>({ body }: Reply): T[] => body as unknown as T[];
const sum = (values: number[]): number => Math.round(values.reduce((all, value) => all + value, 0) * 100) / 100;
const day = (daysAgo: number): string => new Date(NOW - daysAgo * 86_400_000 - 3 * 3_600_000).toISOString().slice(0, 10);
const days = `startDate=${day(7)}&endDate=${day(0)}`;
const ended = 'orderStatus=RATED,DELIVERED,CANCELED_BY_ESTABLISHMENT,CANCELED_BY_CUSTOMER';

test("a store's charts, dashboard and report tell the same figures", async () => {
  const manager = await api.as('gerente');
  const chart = async (type: string): Promise<Item[]> =>
    list(await manager('GET', `v1/protected/graphics?${days}&byPlace=false&type=${type}&stores=101`));
  const store = `establishmentId=101&${days}&${ended}`;
  const billing = list<{ billing: number }>(await manager('GET', `v1/protected/dashboard/billing?${store}`));
  const lines = list<{ status: string; orders: { total: number }[] }>(
    await manager('GET', `v1/protected/dashboard/orders?${store}`),
  );
  const read = async (more: string) =>
    (await manager('GET', `v1/protected/report/statistics?${store}&page=1&size=1000&count=true&${more}`)).body as {
      count: number;
      ordersReport: { total: number; totalCanceled: number; totalOrders: number; status: string }[];
    };
  const [byDay, byOrder] = [await read('groupByDay=true'), await read('groupByDay=false')];

  const [sales] = await chart('SALES_BY_STORE');
  const [revenue, cancelled] = sales?.series.map(({ value }) => value) ?? [];
  assert.ok((revenue ?? 0) > 1000);
  assert.equal(sum(billing.map((each) => each.billing)), revenue);
  assert.equal(sum(byDay.ordersReport.map(({ total }) => total)), revenue);
  assert.equal(sum(byDay.ordersReport.map(({ totalCanceled }) => totalCanceled)), cancelled);
  assert.equal(sum(byOrder.ordersReport.map(({ total }) => total)), sum([revenue ?? 0, cancelled ?? 0]));

  const orders = sum(lines.flatMap((line) => line.orders.map(({ total }) => total)));
  assert.equal(orders, byOrder.count);
  assert.equal(orders, sum(byDay.ordersReport.map(({ totalOrders }) => totalOrders)));
  const finished = byOrder.ordersReport.filter(({ status }) => ['RATED', 'DELIVERED'].includes(status)).length;
  for (const type of ['ORDERS_BY_DATE', 'BY_PICKUP_OPTION', 'BY_PAYMENT_TYPE']) {
    assert.equal(sum((await chart(type)).flatMap(({ series }) => series.map(({ value }) => value))), finished, type);
  }
  assert.equal(sum((await chart('TOP_DAYS_SALES')).map(({ value }) => value)), finished);
});

test("a place's figures are those of its stores; others' are out of reach", async () => {
  const place = await api.as('local');
  const chart = `v1/protected/graphics?${days}&type=SALES_BY_STORE`;
  const stores = list<Item>(await place('GET', `${chart}&byPlace=true&place=11`));
  assert.ok(stores.length > 1);
  const file = await place('GET', `v1/protected/report/export/places/11/orders?${days}&orderType=desc`);
  assert.equal(file.status, 200);
  assert.equal((await place('GET', `${chart}&stores=101`)).status, 412);
  assert.equal((await (await api.as('atendente'))('GET', `${chart}&stores=101`)).status, 412, 'for managers alone');
});
