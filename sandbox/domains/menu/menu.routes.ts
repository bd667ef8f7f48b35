/*
 * Joins the menu's routes, its pending-setup check and its seeding into one domain. `reorder`
 * builds one route for each of three tables, which differ in item type and in the field that holds
 * the position. Access depends on the stores of the listed items, which `Menu` finds by climbing
 * from item to category.
 */
import { staff } from '../../access.ts';
import { route, type Route } from '../../http/router.ts';
import type { Domain } from '../domain.ts';
import { menuRoles } from './access.ts';
import { categoryRoutes } from './categories.routes.ts';
import { complementRoutes } from './complements.routes.ts';
import { Menu, type MenuItem } from './menu.ts';
import { productRoutes } from './products.routes.ts';
import { seedMenus } from './seed.ts';

/** Saves new positions, given as a list of `{ id, [field] }`. */
function reorder(table: 'categories' | 'products' | 'complements', type: MenuItem, field: string): Route {
  return route(
    `PUT v1/protected/${table}/reorder`,
    staff({ store: ({ world, items }) => items.map((item) => world.use(Menu).storeOf(type, item.number('id'))) }, ...menuRoles),
    ({ world, items }) => {
      // All positions are read before the first is written, so an entry that fails to read leaves
      // the whole list as it was.
      const moves = items.map((item) => ({ id: item.number('id'), position: item.number(field) }));
      for (const { id, position } of moves) Object.assign(world.use(Menu)[table].get(id), { [field]: position });
    },
  );
}

export const menu: Domain = {
  routes: [
    ...categoryRoutes,
    ...productRoutes,
    ...complementRoutes,
    reorder('categories', 'CATEGORY', 'order'),
    reorder('products', 'PRODUCT', 'order'),
    reorder('complements', 'COMPLEMENT', 'ordination'),
  ],
  pendencies(world, store) {
    const menu = world.use(Menu);
    const products = menu.categoriesOf(store.id).flatMap(({ id }) => menu.productsOf(id));
    // One active product in any category is enough; a store without categories yields an empty
    // list and keeps `PRODUCTS` pending.
    return products.some(({ status }) => status === 'ACTIVE') ? [] : ['PRODUCTS'];
  },
  seed: seedMenus,
};
