/*
 * Serves the category endpoints of the menu console: listing, adding, editing, deleting, setting
 * order channels and copying to another store. The access check handed to each protected route
 * reads the same id fields as the handler behind it. Adding and editing both build their fields
 * through `details`, while editing and deleting share `refuseWithLocked`, which has to throw
 * before anything is written.
 */
import { anyone, staff } from '../../access.ts';
import { created, refused } from '../../http/answers.ts';
import type { Call } from '../../http/call.ts';
import { route, type Route } from '../../http/router.ts';
import { ADMIN, MANAGER } from '../../world/accounts.ts';
import { Stores } from '../stores.ts';
import { isLocked, menuRoles, menuStaff } from './access.ts';
import { freeName, Menu, nextPosition, sent, type Category } from './menu.ts';

function details({ world, input }: Call, storeId: number, old?: Category): Pick<Category, 'name'> & Partial<Category> {
  const name = freeName(input, world.use(Menu).categoriesOf(storeId), old, 'CATEGORY.NAME_ALREADY_EXISTS');
  return { name, ...sent(input, (field) => input.maybeText(field), 'description', 'highlightType') };
}

function update(call: Call): void {
  const { world, input } = call;
  const category = world.use(Menu).categories.get(input.number('id'));
  // The store comes from the saved category and not from the request, so the name is compared
  // within the store it already belongs to.
  const changes = details(call, category.establishmentId, category);
  const status = input.maybeText('status') ?? category.status;
  // Checked on the change to INACTIVE alone: ACTIVE to INACTIVE is tested, while a category that
  // is already INACTIVE can still be renamed. It stands before `Object.assign`, so a refusal
  // leaves the category as it was.
  if (status === 'INACTIVE' && category.status !== 'INACTIVE') refuseWithLocked(call, category.id);
  Object.assign(category, changes, { status, order: input.maybeNumber('order') ?? category.order });
}

/**
 * One locked product is enough to refuse; a category without products passes.
 */
function refuseWithLocked(call: Call, categoryId: number): void {
  const products = call.world.use(Menu).productsOf(categoryId);
  if (products.some((product) => isLocked(call, product))) {
    throw refused('CATEGORY.CAN_INACTIVE_CATEGORY_WITH_PRODUCTS_IM_NOT_OWNER');
  }
}

export const categoryRoutes: Route[] = [
  // The console edits what it reads here, so drafts and paused categories are in it.
  route('GET v1/public/categories/uuid', anyone, ({ world, input }) => {
    // With an unknown uuid the handler returns undefined, not an empty list.
    const store = world.use(Stores).stores.find(({ storeUuid }) => storeUuid === input.text('storeUuid'));
    const menu = world.use(Menu);
    return (
      store &&
      menu.categoriesOf(store.id).map((category) => ({
        ...category,
        amount: menu.productsOf(category.id).length,
      }))
    );
  }),
  route('POST v1/protected/categories', staff({ store: 'establishmentId' }, ...menuRoles), (call) => {
    const establishmentId = call.input.number('establishmentId');
    const menu = call.world.use(Menu);
    // The position is worked out before `add` runs, so the new category is not among those
    // counted.
    const category = menu.categories.add({
      establishmentId,
      status: call.input.maybeText('status') ?? 'ACTIVE',
      order: nextPosition(menu.categoriesOf(establishmentId), 'order'),
      ...details(call, establishmentId),
    });
    return created('v1/protected/categories', category.id);
  }),
  route('PUT v1/protected/categories', menuStaff('CATEGORY', 'id'), update),
  route('DELETE v1/protected/categories/{id}', menuStaff('CATEGORY', 'id'), (call) => {
    refuseWithLocked(call, call.input.number('id'));
    call.world.use(Menu).remove('CATEGORY', call.input.number('id'));
  }),
  route('PUT v1/protected/categories/menuAvailability', menuStaff('CATEGORY', 'categoryId'), ({ world, input }) => {
    for (const product of world.use(Menu).productsOf(input.number('categoryId'))) {
      // The flags are written to the stored products themselves, so an empty category changes
      // nothing.
      Object.assign(
        product,
        sent(input, (field) => input.flag(field), 'delivery', 'takeaway', 'localOrder'),
      );
    }
  }),
  route('POST v1/protected/copy-menu', staff({ store: copiedStores }, ADMIN, MANAGER), ({ world, input, user }) => {
    const menu = world.use(Menu);
    // The ids arrive as texts and are looked up together before the first copy is made.
    const categories = input.texts('categories').map((id) => menu.categories.get(Number(id)));
    for (const category of categories) menu.copyCategory(category, input.number('toStoreId'), user.id);
  }),
];

/** Those copied from and the one copied to. */
function copiedStores({ world, input }: Call): number[] {
  const sources = input.texts('categories').map((id) => world.use(Menu).storeOf('CATEGORY', Number(id)));
  // With `toStoreId` 102 and two categories of store 101 this gives [102, 101, 101]; repeats stay
  // in.
  return [input.number('toStoreId'), ...sources];
}
