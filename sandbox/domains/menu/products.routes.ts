/*
 * Lists, saves, deletes and duplicates products and keeps their selling hours and channels. One
 * handler both creates and changes: a `productId` in the call decides which, and the access check
 * looks up the same product to find the stores involved. Saving checks the type and the prices
 * before it stores a picture or writes to the product.
 */
import { anyone, staff } from '../../access.ts';
import { created, malformed } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import { route, type Route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import { Files } from '../files.ts';
import { dayHours } from '../hours.ts';
import { menuRoles, menuStaff, productEditors, requireUnlocked } from './access.ts';
import { Menu, nextPosition, sent, type Product } from './menu.ts';
import { productRecord } from './record.ts';

const kinds = ['APPETIZER', 'MAIN_COURSE', 'DRINKS', 'DESSERTS', 'OTHERS'];
const channels = ['delivery', 'takeaway', 'localOrder'];

const existing = ({ world, input }: Call): Product | undefined => {
  const id = input.maybeNumber('productId');
  return id === undefined ? undefined : world.use(Menu).products.get(id);
};

/** The stores of the product and of the category that it goes to. */
const owners = (call: Call): number[] => {
  const menu = call.world.use(Menu);
  const old = existing(call);
  // On a change both categories count, so moving a product between stores names the old store as
  // well as the new one.
  const categories = [call.input.number('categoryId'), ...(old ? [old.categoryId] : [])];
  return categories.map((id) => menu.storeOf('CATEGORY', id));
};

/** Creates a product or, with `productId`, changes it. */
function save(call: Call): unknown {
  const { world, input, user } = call;
  const menu = world.use(Menu);
  const old = existing(call);
  if (old) requireUnlocked(call, old);
  const categoryId = input.number('categoryId');
  // Fields read through `sent` change only if the call has them; the five after them are read
  // every time. The call's `price` is stored as `mainPrice`.
  const values = {
    ...sent(input, (field) => input.maybeText(field), 'description', 'stepStatus', 'highlightType', 'externalId'),
    ...sent(input, (field) => input.maybeNumber(field), 'servesPeople', 'quota', 'quotaByDay', 'placeId'),
    ...sent(input, (field) => day(call, field), 'startSale', 'endSale', 'startConsummation', 'endConsummation'),
    ...sent(input, (field) => input.flag(field), ...channels, 'alcoholic', 'availabilityControl', 'onlyChangedByCreator'),
    name: input.text('name'),
    type: input.text('type'),
    status: input.text('status'),
    mainPrice: input.number('price'),
    originalPrice: input.number('originalPrice'),
  };
  if (!kinds.includes(values.type)) throw malformed('Campo inválido: type');
  if (values.mainPrice < 0 || values.originalPrice < 0) throw malformed('Preço inválido.');
  const picture = input.maybeText('photoBase64');
  // Stored only after the checks above, so a refused type or price leaves no file behind. Without
  // picture text `photoId` is falsy and the old picture stays.
  const photoId = picture && world.use(Files).savePicture({ store: menu.storeOf('CATEGORY', categoryId) }, picture);

  // Taken before a new product is added, which would otherwise count itself; the first product in
  // a category gets 1.
  const last = nextPosition(menu.productsOf(categoryId), 'order');
  const product =
    old ??
    menu.products.add({
      categoryId,
      order: last,
      delivery: true,
      takeaway: true,
      localOrder: true,
      alcoholic: false,
      availabilityControl: false,
      onlyChangedByCreator: false,
      creatorId: user.id,
      ...values,
    });
  const moved = product.categoryId !== categoryId;
  // A moved product goes to the end of its new category, whatever `order` was sent. A new product
  // already carries `categoryId`, so it never counts as moved and can take the sent order.
  const order = moved ? last : (input.maybeNumber('order') ?? product.order);
  if (photoId && product.photoId !== undefined) world.use(Files).remove(product.photoId);
  Object.assign(product, values, { categoryId, order }, photoId && { photoId });
  return created('v1/protected/products', product.id);
}

/**
 * Only the form is checked, so `2025-3-1` is refused. The fixed width lets `productRecord` compare
 * days as plain text.
 */
function day({ input }: Call, field: string): string | undefined {
  const text = input.maybeText(field);
  if (text !== undefined && !/^\d{4}-\d\d-\d\d$/.test(text)) throw malformed(`Data inválida: ${field}`);
  return text;
}

export const productRoutes: Route[] = [
  route('GET v1/public/products', anyone, ({ world, input }) =>
    world
      .use(Menu)
      .productsOf(input.number('categoryId'))
      .map((product) => productRecord(world, product)),
  ),
  route('POST v1/protected/products', staff({ store: owners }, ...menuRoles), save),
  route('DELETE v1/protected/products/{id}', productEditors('PRODUCT', 'id', ADMIN, MANAGER), ({ world, input }) =>
    world.use(Menu).remove('PRODUCT', input.number('id')),
  ),
  route('POST v1/protected/products/duplicate/{id}', menuStaff('PRODUCT', 'id'), ({ world, input, user }) => {
    const menu = world.use(Menu);
    const product = menu.products.get(input.number('id'));
    const copy = menu.copyProduct(product, {
      name: `${product.name} (cópia)`,
      order: nextPosition(menu.productsOf(product.categoryId), 'order'),
      creatorId: user.id,
    });
    return created('v1/protected/products', copy.id);
  }),
  route('PUT v1/protected/products/menuAvailability', productEditors('PRODUCT', 'productId'), ({ world, input }) => {
    const product = world.use(Menu).products.get(input.number('productId'));
    Object.assign(
      product,
      sent(input, (field) => input.flag(field), ...channels),
    );
  }),

  route(
    'GET v1/public/producthours',
    anyone,
    ({ world, input }) => world.use(Menu).products.get(input.number('productId')).hours,
  ),
  route('POST v1/protected/producthours', productEditors('PRODUCT', 'productId'), ({ world, input }) => {
    // Replaces the hours as a whole. The new value is complete before it is assigned, so a record
    // that fails to read leaves the old hours in place.
    world.use(Menu).products.get(input.number('productId')).hours = {
      establishmentHours: input.flag('establishmentHours'),
      productHours: input.records('productHours').map(dayHours),
    };
  }),
];
