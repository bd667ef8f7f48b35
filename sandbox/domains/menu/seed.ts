/*
 * Turns the demo menus into records of the world's `Menu`. Data flows downwards from category to
 * product to complement to option, because each record needs the id that adding its parent
 * returned. On the way, texts in other languages are split off and saved in `Translations` under
 * the new record's id, and a picture goes to `Files`, with its id kept on the product.
 */
import { Accounts } from '../../world/accounts.ts';
import type { World } from '../../world/world.ts';
import { Files } from '../files.ts';
import { cantina, smallMenus, type DemoCategory, type DemoComplement, type DemoProduct } from './demo-menu.ts';
import { chargeOptions, Menu, type MenuItem } from './menu.ts';
import { Translations } from './translations.ts';

export function seedMenus(world: World): void {
  // The 'empty' scenario leaves out only the menu of store 101; the stores of `smallMenus` are
  // filled in either case.
  if (world.scenario !== 'empty') fill(world, 101, cantina(world), 'admin');
  for (const [storeId, categories] of Object.entries(smallMenus)) fill(world, Number(storeId), categories, 'rede');
}

function fill(world: World, storeId: number, categories: DemoCategory[], owner: string): void {
  // `category` is what remains after the three named fields, and it is spread last, so a demo
  // category can override the default status or order.
  categories.forEach(({ products, type, translated, ...category }, index) => {
    const { id } = world.use(Menu).categories.add({
      establishmentId: storeId,
      status: 'ACTIVE',
      order: index + 1,
      ...category,
    });
    translate(world, 'CATEGORY', id, 'NAME', translated);
    products.forEach((product, position) => {
      const creatorId = world.use(Accounts).named(`${product.byManager ? 'gerente' : owner}@exemplo.com.br`)?.id;
      addProduct(world, storeId, { categoryId: id, type, order: position + 1, creatorId, ...product });
    });
  });
}

type Placed = DemoProduct & { categoryId: number; type: string; order: number };

function addProduct(world: World, storeId: number, demo: Placed): void {
  // `byManager` is dropped because `fill` has already turned it into `creatorId`; the other fields
  // taken out here are stored elsewhere.
  const { picture, complements = [], translated, translatedDescription, byManager: _, ...product } = demo;
  const { id } = world.use(Menu).products.add({
    status: 'ACTIVE',
    stepStatus: 'START_REGISTER',
    mainPrice: product.originalPrice,
    alcoholic: false,
    delivery: true,
    takeaway: true,
    localOrder: true,
    availabilityControl: false,
    onlyChangedByCreator: false,
    photoId: picture ? world.use(Files).saveDrawing({ store: storeId }, picture) : undefined,
    ...product,
  });
  translate(world, 'PRODUCT', id, 'NAME', translated);
  translate(world, 'PRODUCT', id, 'DESCRIPTION', translatedDescription);
  complements.forEach((complement, index) => addComplement(world, id, index + 1, complement));
}

function addComplement(world: World, productId: number, ordination: number, demo: DemoComplement): void {
  const { options, translated, ...complement } = demo;
  const menu = world.use(Menu);
  // Defaults come first, so a complement that sets its own `min`, `max` or charge option replaces
  // them.
  const base = { productId, ordination, chargeOption: chargeOptions.SUM_TOTAL, min: 0, max: 1 };
  const { id } = menu.complements.add({ ...base, ...complement });
  translate(world, 'COMPLEMENT', id, 'NAME', translated);
  for (const option of options) menu.options.add({ complementId: id, status: 'ACTIVE', ...option });
}

/**
 * The pair is read as English, then Spanish. Either may be missing, and a missing pair saves
 * nothing.
 */
function translate(
  world: World,
  type: MenuItem,
  id: number,
  field: 'NAME' | 'DESCRIPTION',
  [en, es]: [en?: string, es?: string] = [],
): void {
  if (en) world.use(Translations).save(type, id, field, 'en', en);
  if (es) world.use(Translations).save(type, id, field, 'es', es);
}
