/*
 * Checks how a Product is built from partial data and what it sends back, and how a Complement
 * keeps its limits. The Product constructor derives prices, status, quota type and periods, and
 * toJson() turns them into a body with explicit nulls. Some cases feed a Product into another one,
 * because derived values must come out the same the second time.
 */
import { Complement } from './complement';
import { Product } from './product';

const bodyOf = (received: object) => new Product(received).toJson();

it.each([
  [
    { id: 1, originalPrice: 30, price: 25 },
    { promote: true, price: 25, originalPrice: 30 },
  ],
  [
    { id: 1, originalPrice: 30, price: 30 },
    { promote: false, price: 30, originalPrice: 30 },
  ],
  // stored without a regular price
  [
    { id: 1, price: 25 },
    { promote: false, price: 25, originalPrice: 25, mainPrice: 25 },
  ],
  // listed with the options that a customer must take
  [
    { id: 1, price: 27, mainPrice: 25, costFrom: true },
    { price: 27, originalPrice: 25, mainPrice: 25 },
  ],
  [{ price: 25 }, { promote: false, price: undefined, originalPrice: undefined }],
])('reads the prices of %o', (received, expected) => {
  // With id 1 and only a price of 25, mainPrice and then originalPrice take 25, so nothing counts
  // as promoted. Without an id originalPrice stays undefined, and the price follows it to
  // undefined.
  expect(new Product(received)).toMatchObject(expected);
  // The second pass receives values that the first one filled in and must arrive at the same
  // prices.
  expect(new Product(new Product(received))).toMatchObject(expected);
});

it('derives what the server leaves out', () => {
  expect(new Product()).toMatchObject({
    status: { code: 'DRAFT' },
    delivery: true,
    takeaway: true,
    localOrder: true,
    quotaType: 'STOCK',
    limitSalePeriod: false,
    periodToConsume: 'SAME',
  });
  const limited = {
    quotaByDay: 5,
    startSale: '2025-03-10',
    endSale: '2025-03-12',
    startConsummation: '2025-03-11',
    endConsummation: '2025-03-13',
  };
  expect(new Product(limited)).toMatchObject({ quotaType: 'CAPACITY', limitSalePeriod: true, periodToConsume: 'OTHER' });
});

it('sends a new product with all that the server expects', () => {
  const product = new Product({ name: 'Bolo', type: 'DESSERTS', stepStatus: 'START_REGISTER', categoryId: 4 });
  // The price starts at 0, becomes undefined in the constructor as there is no regular price, and
  // is sent as 0 again. JSON drops undefined keys such as description and order.
  expect(JSON.parse(JSON.stringify(product.toJson()))).toEqual({
    productId: null,
    categoryId: 4,
    name: 'Bolo',
    type: 'DESSERTS',
    price: 0,
    originalPrice: 0,
    stepStatus: 'START_REGISTER',
    servesPeople: null,
    photoBase64: null,
    status: 'DRAFT',
    alcoholic: false,
    delivery: true,
    takeaway: true,
    localOrder: true,
    availabilityControl: false,
    quota: null,
    quotaByDay: null,
    highlightType: null,
    placeId: null,
    startSale: null,
    endSale: null,
    startConsummation: null,
    endConsummation: null,
  });
});

it.each([
  [{ quota: 0 }, { quota: 0 }],
  [
    { quotaByDay: 0, servesPeople: '0' },
    { quotaByDay: null, servesPeople: null },
  ],
  [
    { servesPeople: '4', quota: '12' },
    { servesPeople: 4, quota: 12 },
  ],
  [{ photoBase64: 'data:image/jpeg;base64,QUJD' }, { photoBase64: 'QUJD' }],
  [{ placeId: 11 }, { placeId: 11 }],
])('sends %o as %o', (received, expected) => {
  // A quota of 0 is kept because only null and undefined turn into null there, while for
  // quotaByDay and servesPeople 0 and '0' end as null too.
  expect(bodyOf(received)).toMatchObject(expected);
});

it('drops the place of a product that is no longer bound to it', () => {
  const product = new Product({ placeId: 11 });
  product.bindPlace = false;
  expect(product.toJson()).toMatchObject({ placeId: null });
});

// São Paulo lies behind UTC, so midnight UTC of 10 March is still 9 March there; days must be read
// and written in local time.
describe.each(['UTC', 'America/Sao_Paulo'])('a sale period in %s', (zone) => {
  beforeEach(() => void vi.stubEnv('TZ', zone));
  afterEach(() => void vi.unstubAllEnvs());

  it('holds the same days however often it is saved', () => {
    const days = {
      startSale: '2025-03-10',
      endSale: '2025-03-31',
      startConsummation: '2025-04-01',
      endConsummation: '2025-04-02',
    };
    const product = new Product(days);
    // The result is dropped on purpose: the call must leave the product's dates as they are.
    product.toJson();
    expect(product.startSale).toEqual(new Date(2025, 2, 10));
    expect(product.toJson()).toMatchObject(days);
    expect(bodyOf(new Product(product))).toMatchObject(days);
  });
});

it('keeps the fewest and the most choices of a complement in step', () => {
  const complement = new Complement({ chargeOption: 3 });
  expect(complement.chargeOption?.description).toBe('PRODUCT.LOWER_VALUE');
  const steps = [
    'decrementMin',
    'decrementMax',
    'incrementMin',
    'incrementMin',
    'decrementMax',
    'incrementMax',
    'decrementMin',
  ] as const;
  // The steps act on one complement, so each pair builds on the one before: raising min from 1 to
  // 2 lifts max to 2, and lowering max to 1 pulls min down to 1.
  const seen = steps.map((step) => {
    complement[step]();
    return [complement.min, complement.max];
  });
  expect(seen).toEqual([
    [0, 1],
    [0, 1],
    [1, 1],
    [2, 2],
    [1, 1],
    [1, 2],
    [0, 2],
  ]);
});

it.each([
  [{ min: 3 }, true, 3],
  [{ min: 0 }, true, 1],
  [{ min: 3 }, false, 0],
])('makes a complement with %o mandatory: %s', (received, mandatory, min) => {
  const complement = new Complement(received);
  // Setting true keeps a minimum of 3 and raises 0 to 1; setting false brings 3 down to 0.
  complement.mandatory = mandatory;
  expect(complement.toJson()).toMatchObject({ min, mandatory, chargeOption: 1 });
});
