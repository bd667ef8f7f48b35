/*
 * Exercises a store's menu over HTTP: categories, products, complements with their options,
 * pictures, translations and the right to change each. The helpers walk from store to category to
 * product to complement to option, mostly by name, and list afresh on each call, so the tests
 * check what a reader would see after a save. The reset before each test lets them rename and
 * delete freely. Within a test the order of steps matters, since later counts and names build on
 * earlier saves.
 */
import assert from 'node:assert/strict';
import { after, beforeEach, test } from 'node:test';
import { startClient, type Reply } from './client.ts';

type Item = Record<string, unknown>;
/**
 * The function that `as` yields, bound to one person's access token. Naming `api` above its
 * declaration works because `typeof` in a type is resolved by the type checker and leaves nothing
 * to run.
 */
type Call = Awaited<ReturnType<typeof api.as>>;

const api = await startClient();
after(() => api.close());
beforeEach(() => api.control('reset', { scenario: 'default' }));

const list = ({ body }: Reply): Item[] => body as unknown as Item[];
/**
 * Takes the first exact match. On a miss it fails with the names that were listed, which tells a
 * renamed record from an empty list.
 */
const named = (items: Item[], name: string): Item => {
  const item = items.find((candidate) => candidate['name'] === name);
  assert.ok(item, `no "${name}" in ${items.map((each) => String(each['name'])).join(', ')}`);
  return item;
};
/**
 * Hands the reply back when its status is below 300, so that a call can be wrapped in place;
 * otherwise it fails with the status and the body.
 */
const ok = (reply: Reply): Reply => {
  assert.ok(reply.status < 300, `${reply.status} ${JSON.stringify(reply.body)}`);
  return reply;
};
const refusal = ({ status, body }: Reply): unknown[] => [status, body['message']];
/**
 * A save answers with the record's id at the end of the `Location` header: a path ending in
 * `/products/57` gives 57. Without the header the result is NaN, which equals no id.
 */
const locationId = (reply: Reply): number => Number(ok(reply).headers.get('location')?.split('/').at(-1));

/**
 * Categories are listed by the store's uuid, so the store is read first to turn its number into
 * one. The caller therefore needs the right to read that store as well.
 */
const categoriesOf = async (call: Call, storeId: number): Promise<Item[]> => {
  const { storeUuid } = (await call('GET', `v1/protected/stores/${storeId}`)).body;
  return list(await call('GET', `v1/public/categories/uuid?storeUuid=${String(storeUuid)}`));
};
const productsOf = async (call: Call, categoryId: unknown): Promise<Item[]> =>
  list(await call('GET', `v1/public/products?categoryId=${String(categoryId)}`));
const complementsOf = async (call: Call, { id }: Item): Promise<Item[]> =>
  list(await call('GET', `v1/public/complements?productId=${String(id)}`));
const optionsOf = async (call: Call, { id }: Item): Promise<Item[]> =>
  list(await call('GET', `v1/protected/complementOptions?complementId=${String(id)}`));
/**
 * Looks in store 101 alone. An item obtained earlier is a snapshot, so call this again after a
 * save to see its effect.
 */
const productIn = async (call: Call, category: string, product: string): Promise<Item> =>
  named(await productsOf(call, named(await categoriesOf(call, 101), category)['id']), product);
/** A listed product as the console sends it back. */
const asSaved = (product: Item, changes: Item = {}): Item => ({
  ...product,
  productId: product['id'],
  price: product['mainPrice'],
  photoBase64: null,
  ...changes,
});

/**
 * Picture data in base64, sent without a `data:` prefix.
 */
const pixel = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

test('a product made from nothing keeps all that was entered, its picture and its sale days through later saves', async () => {
  const call = await api.as('gerente');
  const entered = { description: 'Só no fim do ano', status: 'ACTIVE', highlightType: null, amount: 0 };
  const categoryId = locationId(
    await call('POST', 'v1/protected/categories', { id: null, establishmentId: 101, name: 'Natal', ...entered }),
  );
  // The null `productId` makes this a creation. `delivery` is absent and has to come out as true,
  // while the explicit `takeaway: false` has to stay false.
  const product = {
    productId: null,
    categoryId,
    name: 'Peru & farofa',
    type: 'MAIN_COURSE',
    price: 150,
    originalPrice: 180,
    status: 'DRAFT',
    servesPeople: 6,
    quota: 0,
    availabilityControl: true,
    takeaway: false,
    startSale: '2025-12-01',
    endSale: '2025-12-24',
    startConsummation: null,
    photoBase64: pixel,
  };
  const id = locationId(await call('POST', 'v1/protected/products', product));
  const [first] = await productsOf(call, categoryId);
  const photo = first?.['photo'] as { id: number; name: string };
  // Fetching the address shows that the picture is really served and not merely recorded.
  assert.equal((await fetch(photo.name)).headers.get('content-type'), 'image/png');

  // `asSaved` sends `photoBase64: null`, which has to mean "keep the picture": the comparison with
  // `photo` below fails if the save drops it.
  const again = asSaved(first ?? {}, { status: 'ACTIVE', description: 'Assado lentamente' });
  assert.equal(locationId(await call('POST', 'v1/protected/products', again)), id, 'an update names the product too');
  const saved = (await productsOf(call, categoryId)).map(({ productId: _, ...rest }) => rest);
  // Leaves out what cannot come back as it was entered: the null id, the raw picture and the null
  // date.
  const { productId: _id, photoBase64: _picture, startConsummation: _none, ...kept } = product;
  assert.equal(saved.length, 1);
  // A subset check: laying the entered values over the saved product changes nothing if they are
  // all there already. A stored `servesPeople` of 4 against the entered 6 would make the two sides
  // differ. `status` is set apart because the second save changed it from DRAFT to ACTIVE.
  assert.deepEqual({ ...saved[0], ...kept, status: 'ACTIVE' }, saved[0]);
  assert.deepEqual([saved[0]?.['photo'], saved[0]?.['delivery']], [photo, true]);

  // Null differs by field: it clears `endSale`, whereas for the picture it changes nothing. Here a
  // picture is sent, so the old one is replaced.
  ok(await call('POST', 'v1/protected/products', { ...again, photoBase64: pixel, endSale: null }));
  const [replaced] = await productsOf(call, categoryId);
  const next = replaced?.['photo'] as { id: number; name: string };
  // The new picture must get an address of its own and the old address must stop answering, even
  // though the picture data is the same.
  assert.deepEqual([(await fetch(photo.name)).status, (await fetch(next.name)).status], [404, 200]);
  assert.equal(replaced?.['endSale'], undefined);
  // Removing a picture takes its own call, since a save with a null picture keeps it.
  ok(await call('DELETE', `v1/protected/photos/${next.id}`));
  assert.equal((await productsOf(call, categoryId))[0]?.['photo'], undefined);

  // An unreadable date is a malformed request and gets 400; the taken name below breaks a rule of
  // the menu and gets 412.
  const refused = await call('POST', 'v1/protected/products', { ...again, endSale: 'Invalid date' });
  assert.equal(refused.status, 400);
  // `natal` collides with the `Natal` made above, so names are compared without regard to case.
  const twin = await call('POST', 'v1/protected/categories', { establishmentId: 101, name: 'natal' });
  assert.deepEqual(refusal(twin), [412, 'CATEGORY.NAME_ALREADY_EXISTS']);
});

test('the listed price is the least that a customer pays with what is on sale', async () => {
  const call = await api.as('gerente');
  // `price` is the listed one and `mainPrice` the product's own. `costFrom` is true in the cases
  // where a mandatory choice adds to the price, so that the listed price is a lower bound.
  const prices = ({ price, mainPrice, costFrom }: Item): unknown[] => [price, mainPrice, costFrom];
  const cases: [category: string, product: string, expected: unknown[]][] = [
    // The cheapest pasta, 39, with the cheapest sauce.
    ['Massas frescas', 'Monte sua massa', [39, 0, true]],
    // Two halves at the price of the dearer one: 62 and 64.
    ['Pizzas', 'Pizza meio a meio', [64, 0, true]],
    // A mandatory choice without a price changes nothing.
    ['Sobremesas', 'Sorvete artesanal', [18, 18, false]],
    // Optional extras neither.
    ['Pizzas', 'Calabresa', [52, 52, false]],
  ];
  for (const [category, name, expected] of cases) {
    assert.deepEqual(prices(await productIn(call, category, name)), expected, name);
  }

  const pasta = await productIn(call, 'Massas frescas', 'Monte sua massa');
  const [dough = {}] = await complementsOf(call, pasta);
  const spaghetti = named(await optionsOf(call, dough), 'Espaguete');
  // With the cheapest dough off sale the next one counts, and the listed price rises from 39 to
  // 42. The product can still be ordered, hence no `msgError` yet.
  ok(await call('PUT', 'v1/protected/complementOptions', { ...spaghetti, status: 'INACTIVE' }));
  assert.equal((await productIn(call, 'Massas frescas', 'Monte sua massa'))['price'], 42);
  assert.equal((await productIn(call, 'Massas frescas', 'Monte sua massa'))['msgError'], undefined);
  // Deletes all options but the first, which has to be the paused spaghetti. The mandatory choice
  // then has nothing on sale, and the product must say so in `msgError`.
  for (const option of (await optionsOf(call, dough)).slice(1)) {
    ok(await call('DELETE', `v1/protected/complementOptions/${String(option['id'])}`));
  }
  assert.match(String((await productIn(call, 'Massas frescas', 'Monte sua massa'))['msgError']), /obrigatório/);
});

test('a copied product or menu stands on its own, with pictures, complements and translations', async () => {
  const call = await api.as('admin');
  const pasta = await productIn(call, 'Massas frescas', 'Monte sua massa');
  ok(await call('POST', `v1/protected/products/duplicate/${String(pasta['id'])}`, {}));
  const copy = await productIn(call, 'Massas frescas', 'Monte sua massa (cópia)');

  const categories = await categoriesOf(call, 101);
  const source = named(categories, 'Massas frescas');
  // The target store goes as text here, while ids elsewhere are numbers; the call has to accept
  // it.
  ok(await call('POST', 'v1/protected/copy-menu', { categories: [source['id']], toStoreId: '102' }));
  const [branch] = await categoriesOf(call, 102);
  const branchCopy = named(await productsOf(call, branch?.['id']), 'Monte sua massa');
  assert.deepEqual([branch?.['amount'], branch?.['highlightType'], branch?.['establishmentId']], [13, 'FIXED', 102]);

  const [dough = {}] = await complementsOf(call, pasta);
  // The original goes after both copies are made. Copies that merely pointed to its complements or
  // its picture would now come back empty or with 404.
  ok(await call('DELETE', `v1/protected/products/${String(pasta['id'])}`));
  assert.deepEqual(await complementsOf(call, pasta), []);
  assert.equal((await fetch((pasta['photo'] as { name: string }).name)).status, 404);
  for (const survivor of [copy, branchCopy]) {
    const complements = await complementsOf(call, survivor);
    const names = complements.map((complement) => [complement['name'], complement['amount']]);
    assert.deepEqual(names, [
      ['Escolha a massa', 4],
      ['Escolha o molho', 4],
      ['Turbine sua massa', 5],
    ]);
    // The same names but another id: with a shared complement, a change to one product would reach
    // the other.
    assert.notEqual(complements[0]?.['id'], dough['id']);
    assert.equal((await fetch((survivor['photo'] as { name: string }).name)).status, 200);
    const path = `v1/protected/translation?type=PRODUCT&originalId=${String(survivor['id'])}`;
    const [name] = list(await call('GET', path));
    // Index 0 holds the default text, so index 1 is the first translation proper.
    assert.equal((name?.['translations'] as Item[])[1]?.['value'], 'Build your own pasta');
  }
  // The manager may work with the source category in store 101 but not with store 105, so the
  // target needs a check of its own.
  const foreign = await (
    await api.as('gerente')
  )('POST', 'v1/protected/copy-menu', {
    categories: [source['id']],
    toStoreId: 105,
  });
  assert.deepEqual(refusal(foreign), [412, 'ERRORS.ACCESS_DENIED']);
});

test('translations: the default text is the record’s own, a repeated save adds nothing, removals stay away', async () => {
  const call = await api.as('atendente');
  const { id } = named(await categoriesOf(call, 101), 'Pizzas');
  const group = { type: 'CATEGORY', field: 'NAME', originalId: id, storeId: 101 };
  // Reads the texts of the category's name as pairs. The default text comes first and has no
  // language, hence the `undefined` in the expectations.
  const read = async (): Promise<unknown[]> => {
    const path = `v1/protected/translation?type=CATEGORY&originalId=${String(id)}`;
    const name = list(await call('GET', path)).find(({ field }) => field === 'NAME');
    return (name?.['translations'] as Item[]).map((entry) => [entry['language'], entry['value']]);
  };
  // Sends texts for one field of one record. A translation says through `actionType` what is to
  // happen to it; the default text is marked by `default: true` instead.
  const save = (...translations: Item[]): Promise<Reply> => call('POST', 'v1/protected/translation', { ...group, translations });

  const own = { value: 'Pizzas da vila', default: true };
  const english = { language: 'en', value: 'Pizzas', actionType: 'CREATE' };
  ok(await save(own, english, { language: 'es', value: 'Pizzas', actionType: 'CREATE' }));
  // Sends the default and the English text a second time. Appending would leave five entries where
  // three are expected. Spanish is not sent at all and must survive, so leaving a language out
  // does not delete it.
  ok(await save(own, { ...english, value: 'Village pizzas', actionType: 'UPDATE' }));
  assert.deepEqual(await read(), [
    [undefined, 'Pizzas da vila'],
    ['en', 'Village pizzas'],
    ['es', 'Pizzas'],
  ]);
  // Saving the default text renames the category itself: `named` fails if the list still has the
  // old name.
  named(await categoriesOf(call, 101), 'Pizzas da vila');
  ok(await save(own, { language: 'es', value: 'Pizzas', actionType: 'DELETE' }));
  assert.equal((await read()).length, 2);

  // The second entry makes the save fail, and the default text beside it must not be stored
  // either: a save counts whole or not at all.
  assert.equal((await save({ value: 'Outro', default: true }, { language: 'fr', value: 'x' })).status, 400);
  assert.deepEqual((await read())[0], [undefined, 'Pizzas da vila'], 'a refused save changes nothing');
  // The attendant may translate a category, as above, but not the texts of the store.
  const store = { type: 'STORE', field: 'DESCRIPTION', originalId: 101, translations: [own] };
  assert.deepEqual(refusal(await call('POST', 'v1/protected/translation', store)), [412, 'ERRORS.ACCESS_DENIED']);

  const automatic = { text: 'Frango grelhado com arroz e salada', source: 'pt', target: 'en' };
  const answer = await call('POST', 'v1/protected/translation/automatic-translation', automatic);
  // The expected text keeps the Portuguese word order, "chicken grilled", as replacing word by
  // word gives.
  assert.equal(answer.body['text'], 'chicken grilled with rice and salad');
});

test('a locked product changes only by its creator; attendants delete none; nobody reaches another store', async () => {
  const [admin, manager, attendant, chain] = [
    await api.as('admin'),
    await api.as('gerente'),
    await api.as('atendente'),
    await api.as('rede'),
  ];
  const steak = await productIn(admin, 'Carnes e peixes', 'Bife ancho na brasa');
  const category = named(await categoriesOf(admin, 101), 'Carnes e peixes');
  const [complement = {}] = await complementsOf(admin, steak);
  const locked = 'Este produto só pode ser alterado por quem o criou.';
  const channels = { productId: steak['id'], delivery: false };
  // The admin's rank does not help against the lock. Each way to the product is tried, through its
  // complement too, because one left open would defeat the lock; the first call even tries to lift
  // the lock itself.
  for (const reply of [
    await admin('POST', 'v1/protected/products', asSaved(steak, { onlyChangedByCreator: false })),
    await admin('PUT', 'v1/protected/products/menuAvailability', channels),
    await admin('DELETE', `v1/protected/products/${String(steak['id'])}`),
    await admin('PUT', 'v1/protected/complements', { ...complement, min: 0 }),
  ]) {
    assert.deepEqual(refusal(reply), [412, locked]);
  }
  // Pausing the category would affect the locked product in it, so this is refused too, with a
  // message of its own.
  const pause = await admin('PUT', 'v1/protected/categories', { ...category, status: 'INACTIVE' });
  assert.equal(pause.body['message'], 'CATEGORY.CAN_INACTIVE_CATEGORY_WITH_PRODUCTS_IM_NOT_OWNER');
  // The same body that the admin was refused passes for the manager, so the person decides here
  // and not the request.
  ok(await manager('PUT', 'v1/protected/products/menuAvailability', channels));

  const [sushi] = await categoriesOf(chain, 105);
  const fish = await productIn(admin, 'Carnes e peixes', 'Salmão grelhado');
  // Two of these saves differ in what is foreign: the manager moves an own product into another
  // store's category, the chain account pulls a foreign product into its own. Both the product and
  // the category need the check.
  for (const reply of [
    await attendant('DELETE', `v1/protected/products/${String(fish['id'])}`),
    await manager('POST', 'v1/protected/products', asSaved(fish, { categoryId: sushi?.['id'] })),
    await chain('POST', 'v1/protected/products', asSaved(fish, { categoryId: sushi?.['id'] })),
    await chain('PUT', 'v1/protected/products/reorder', [{ id: fish['id'], order: 1 }]),
    await chain('POST', 'v1/protected/producthours', { productId: fish['id'], establishmentHours: true }),
  ]) {
    assert.deepEqual(refusal(reply), [412, 'ERRORS.ACCESS_DENIED']);
  }
});

test('order, category and channels change together with what the lists show', async () => {
  const call = await api.as('atendente');
  const [starters, pizzas] = [named(await categoriesOf(call, 101), 'Entradas'), named(await categoriesOf(call, 101), 'Pizzas')];
  const before = await productsOf(call, starters['id']);
  // Orders count from 1: of three products the third gets 1 and the first gets 3. `toReversed`
  // copies, so `before` still serves for the count below.
  const reversed = before.toReversed().map(({ id }, index) => ({ id, order: index + 1 }));
  ok(await call('PUT', 'v1/protected/products/reorder', reversed));
  const soup = (await productsOf(call, starters['id']))[0] ?? {};
  assert.equal(soup['name'], 'Sopa minestrone');

  // A product moves by being saved with another `categoryId`. It must land at the end there,
  // although it stood first in its old category.
  ok(await call('POST', 'v1/protected/products', asSaved(soup, { categoryId: pizzas['id'] })));
  assert.equal((await productsOf(call, pizzas['id'])).at(-1)?.['name'], 'Sopa minestrone');
  const amounts = (await categoriesOf(call, 101)).map(({ amount }) => amount);
  // The first count is that of the starters, which have just lost one product.
  assert.deepEqual(amounts.slice(0, 3), [before.length - 1, 12, 11]);

  // Set on the category, the channels must reach each product in it, the soup that just moved in
  // included.
  const off = { categoryId: pizzas['id'], delivery: false, takeaway: true, localOrder: false };
  ok(await call('PUT', 'v1/protected/categories/menuAvailability', off));
  const channels = (await productsOf(call, pizzas['id'])).map((product) => [product['delivery'], product['takeaway']]);
  // The pairs become text such as `false,true` because a Set tells arrays apart by identity. A
  // single entry means that all products agree.
  assert.deepEqual(new Set(channels.map(String)), new Set(['false,true']));
});

test('a store lacks products until one is active; every open store of the demonstration has some', async () => {
  // Tells whether the store's list of open tasks still asks for products.
  const pending = async (who: string, id: number): Promise<boolean> =>
    list(await (await api.as(who))('GET', `v1/protected/establishmentPendings?establishmentId=${id}`)).some(
      ({ pendingType }) => pendingType === 'PRODUCTS',
    );
  for (const id of [103, 104, 105, 106, 107, 108, 109]) assert.equal(await pending('rede', id), false, String(id));
  assert.equal(await pending('admin', 102), true);

  const call = await api.as('admin');
  const categoryId = locationId(await call('POST', 'v1/protected/categories', { establishmentId: 102, name: 'Cafés' }));
  const coffee = { categoryId, name: 'Espresso', type: 'DRINKS', price: 7, originalPrice: 7, status: 'DRAFT' };
  const productId = locationId(await call('POST', 'v1/protected/products', coffee));
  // A draft does not count: the store goes on lacking products until the save with `ACTIVE` below.
  assert.equal(await pending('admin', 102), true);
  const hours = `v1/public/producthours?productId=${productId}`;
  assert.deepEqual((await call('GET', hours)).body, {});
  const productHours = [{ idDayOfWeek: 2, schedules: [{ from: '08:00', to: '11:00' }] }];
  const own = { productId, establishmentId: 102, establishmentHours: false, productHours };
  ok(await call('POST', 'v1/protected/producthours', own));
  // Saved after the hours and without mentioning them; the next check shows that they outlast a
  // save of the product.
  ok(await call('POST', 'v1/protected/products', { ...coffee, productId, status: 'ACTIVE' }));
  assert.deepEqual((await call('GET', hours)).body, { establishmentHours: false, productHours });
  assert.equal(await pending('admin', 102), false);
});
