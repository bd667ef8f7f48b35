/*
 * Checks what CategoryService and ProductService send and what they make of the answers. Only
 * HttpHelper is replaced, so the real RequestService runs in between and URLs, bodies, failing
 * statuses and locations are covered too. Each test queues an answer before the call that uses it,
 * then inspects the last call sent.
 */
import { TestBed } from '@angular/core/testing';
import { HttpAnswer, HttpHelper, HttpMethod, Headers } from '../../core/rest/http-helper';
import { buildWeek } from '../business-hour/business-hour';
import { CategoryService } from './category.service';
import { Complement } from './complement';
import { MenuCategory } from './menu-category';
import { Product } from './product';
import { ProductService } from './product.service';

const send = vi.fn<(method: HttpMethod, url: string, headers: Headers, body?: unknown) => Promise<HttpAnswer>>();
/**
 * Serves one request only, so a test that sends several has to queue an answer for each.
 */
const answer = (body?: unknown, location?: string, status = 200) => send.mockResolvedValueOnce({ status, body, location });
/**
 * Leaves out the headers and whatever precedes "/api/", so expectations don't depend on the host.
 */
const lastCall = () => {
  const [method, url, , body] = send.mock.lastCall ?? [];
  return [method, url?.split('/api/')[1], body];
};
let categories: CategoryService;
let products: ProductService;

beforeEach(() => {
  send.mockReset();
  TestBed.configureTestingModule({ providers: [{ provide: HttpHelper, useValue: { send } }] });
  categories = TestBed.inject(CategoryService);
  products = TestBed.inject(ProductService);
});

it('lists the active categories by their order, then the others', async () => {
  // Category 3 has no status and is taken as active; its order 2 puts it before category 2 with
  // order 3, while the inactive category 1 comes last despite its order 1.
  answer([
    { id: 1, status: 'INACTIVE', order: 1 },
    { id: 2, status: 'ACTIVE', order: 3 },
    { id: 3, order: 2 },
  ]);
  expect((await categories.get('a/b')).map(({ id }) => id)).toEqual([3, 2, 1]);
  // The slash in the store's id must be escaped, or it would not arrive as part of the value.
  expect(lastCall()).toEqual(['GET', 'v1/public/categories/uuid?storeUuid=a%2Fb', undefined]);
  answer();
  expect(await categories.get('a')).toEqual([]);
});

// The id comes from the end of the location; without one the product's own id is used, which a new
// product lacks.
it.each([
  ['a new product', undefined, '/api/v1/protected/products/57', 57],
  ['an existing product', 12, '/api/v1/protected/products/12', 12],
  ['an existing product without a location', 12, undefined, 12],
  ['a new product without a location', undefined, undefined, undefined],
])('yields the id of %s', async (_, id, location, expected) => {
  answer(undefined, location);
  expect(await products.insertOrUpdateFromForm(new Product({ id }))).toBe(expected);
});

// The starting numbers 5 and 2 differ from the new 1 and 2, so a change made too early would show.
// Complements keep their number in another field, hence the third column.
it.each([
  ['categories', () => [new MenuCategory({ id: 8, order: 5 }), new MenuCategory({ id: 9, order: 2 })], 'order'],
  ['products', () => [new Product({ id: 8, order: 5 }), new Product({ id: 9, order: 2 })], 'order'],
  ['complements', () => [new Complement({ id: 8, ordination: 5 }), new Complement({ id: 9, ordination: 2 })], 'ordination'],
] as const)('numbers reordered %s only once the server has accepted', async (kind, build, field) => {
  const list = build();
  const numbers = () => list.map((item) => (item as unknown as Record<string, number>)[field]);
  const reorder = () =>
    kind === 'categories'
      ? categories.updateOrder(list as MenuCategory[])
      : kind === 'products'
        ? products.updateProductsOrder(list as Product[])
        : products.updateComplementsOrder(list as Complement[]);

  // The refused request rejects before the service reaches the loop that renumbers the items, so
  // they keep 5 and 2.
  answer(undefined, undefined, 412);
  await expect(reorder()).rejects.toThrow();
  expect(numbers()).toEqual([5, 2]);

  answer();
  await reorder();
  expect(lastCall()).toEqual([
    'PUT',
    `v1/protected/${kind}/reorder`,
    [
      { id: 8, [field]: 1 },
      { id: 9, [field]: 2 },
    ],
  ]);
  expect(numbers()).toEqual([1, 2]);
});

// The list price of 27 is replaced by mainPrice 25 in the body alone; the listed object keeps 27
// for display.
it("saves a listed product with its own price, not the list's", async () => {
  answer();
  const listed = new Product({ id: 1, price: 27, mainPrice: 25, originalPrice: 25 });
  await products.updateOtherFields(listed);
  expect(lastCall()).toEqual(['POST', 'v1/protected/products', expect.objectContaining({ price: 25, originalPrice: 25 })]);
  expect(listed.price).toBe(27);
});

it("sends the open days of a product with hours of its own, none for the store's", async () => {
  const monday = { idDayOfWeek: 2, schedules: [{ from: '18:00', to: '02:00' }] };
  for (const [sameAsStore, productHours] of [
    [false, [monday]],
    [true, undefined],
  ] as const) {
    answer();
    // The week is passed in both rounds, yet only the selected Monday is sent, and nothing of it
    // once the product follows the store.
    await products.saveProductAvailability(5, 101, sameAsStore, buildWeek([monday]));
    expect(lastCall()).toEqual([
      'POST',
      'v1/protected/producthours',
      { productHours, productId: 5, establishmentHours: sameAsStore, establishmentId: 101 },
    ]);
  }
});
