import { refused } from '../../http/answers.ts';
import type { Fields } from '../../http/fields.ts';
import { Table } from '../../world/table.ts';
import type { World } from '../../world/world.ts';
import { Files } from '../files.ts';
import type { DayHours } from '../hours.ts';
import { Translations } from './translations.ts';

export interface Category {
  id: number;
  establishmentId: number;
  name: string;
  description?: string;
  status: string;
  order: number;
  highlightType?: string;
}

export interface Product {
  id: number;
  categoryId: number;
  name: string;
  description?: string;
  type: string;
  status: string;
  /** How far the editor got. */
  stepStatus?: string;
  order: number;
  /** What the product itself costs now; below `originalPrice` during a promotion. */
  mainPrice: number;
  originalPrice: number;
  servesPeople?: number;
  photoId?: number;
  alcoholic: boolean;
  delivery: boolean;
  takeaway: boolean;
  localOrder: boolean;
  availabilityControl: boolean;
  /** What is left of the stock. */
  quota?: number;
  quotaByDay?: number;
  /** Days such as "2025-03-10". */
  startSale?: string;
  endSale?: string;
  startConsummation?: string;
  endConsummation?: string;
  highlightType?: string;
  /** The store's own code for it. */
  externalId?: string;
  placeId?: number;
  creatorId?: number;
  onlyChangedByCreator: boolean;
  /** When it is sold; the store's hours until something else was saved. */
  hours?: { establishmentHours: boolean; productHours: DayHours[] };
}

export const chargeOptions = { SUM_TOTAL: 1, HIGHEST_VALUE: 2, LOWER_VALUE: 3, AVERAGE: 4 } as const;

/** A group of choices that a product comes with. */
export interface Complement {
  id: number;
  productId: number;
  name: string;
  chargeOption: number;
  /** How many options a customer has to and may choose. */
  min: number;
  max: number;
  ordination: number;
}

export interface ComplementOption {
  id: number;
  complementId: number;
  name: string;
  description?: string;
  price: number;
  status: string;
}

export type MenuItem = 'CATEGORY' | 'PRODUCT' | 'COMPLEMENT' | 'COMPLEMENT_OPTION';

export class Menu {
  readonly categories = new Table<Category>(3001);
  readonly products = new Table<Product>(4001);
  readonly complements = new Table<Complement>(5001);
  readonly options = new Table<ComplementOption>(6001);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  categoriesOf(storeId: number): Category[] {
    return this.categories.filter(({ establishmentId }) => establishmentId === storeId).toSorted((a, b) => a.order - b.order);
  }

  productsOf(categoryId: number): Product[] {
    return this.products.filter((product) => product.categoryId === categoryId).toSorted((a, b) => a.order - b.order);
  }

  complementsOf(productId: number): Complement[] {
    return this.complements
      .filter((complement) => complement.productId === productId)
      .toSorted((a, b) => a.ordination - b.ordination);
  }

  optionsOf(complementId: number): ComplementOption[] {
    return this.options.filter((option) => option.complementId === complementId);
  }

  /** The product that a complement or option belongs to, or the product itself. */
  productOf(type: Exclude<MenuItem, 'CATEGORY'>, id: number): Product {
    switch (type) {
      case 'PRODUCT':
        return this.products.get(id);
      case 'COMPLEMENT':
        return this.products.get(this.complements.get(id).productId);
      case 'COMPLEMENT_OPTION':
        return this.productOf('COMPLEMENT', this.options.get(id).complementId);
    }
  }

  /** The store whose menu an item is part of. */
  storeOf(type: MenuItem, id: number): number {
    return this.categories.get(type === 'CATEGORY' ? id : this.productOf(type, id).categoryId).establishmentId;
  }

  /** Removes an item with all that it holds. */
  remove(type: MenuItem, id: number): void {
    switch (type) {
      case 'CATEGORY':
        for (const product of this.productsOf(id)) this.remove('PRODUCT', product.id);
        this.categories.remove(id);
        break;
      case 'PRODUCT': {
        for (const complement of this.complementsOf(id)) this.remove('COMPLEMENT', complement.id);
        const { photoId } = this.products.get(id);
        if (photoId !== undefined) this.world.use(Files).remove(photoId);
        this.products.remove(id);
        break;
      }
      case 'COMPLEMENT':
        for (const option of this.optionsOf(id)) this.remove('COMPLEMENT_OPTION', option.id);
        this.complements.remove(id);
        break;
      case 'COMPLEMENT_OPTION':
        this.options.remove(id);
        break;
    }
    this.world.use(Translations).forget(type, id);
  }

  /** Copies a category with its products to the end of another store's menu. */
  copyCategory(category: Category, storeId: number, creatorId: number): void {
    const others = this.categoriesOf(storeId);
    const copy = this.categories.add({
      ...category,
      establishmentId: storeId,
      order: nextPosition(others, 'order'),
      highlightType: others.some(({ highlightType }) => highlightType) ? undefined : category.highlightType,
    });
    this.world.use(Translations).copy('CATEGORY', category.id, copy.id);
    for (const product of this.productsOf(category.id)) {
      this.copyProduct(product, { categoryId: copy.id, order: product.order, placeId: undefined, creatorId });
    }
  }

  /** Copies a product with its complements; `changes` tell what differs. */
  copyProduct(product: Product, changes: Partial<Product>): Product {
    const copy = this.products.add({
      ...product,
      onlyChangedByCreator: false,
      ...changes,
    });
    // Its own picture, since deleting one of them must not empty the other.
    copy.photoId = this.world.use(Files).copy({ store: this.storeOf('PRODUCT', copy.id) }, product.photoId);
    this.world.use(Translations).copy('PRODUCT', product.id, copy.id);
    for (const complement of this.complementsOf(product.id)) this.copyComplement(complement, { productId: copy.id });
    return copy;
  }

  copyComplement(complement: Complement, changes: Partial<Complement>): Complement {
    const copy = this.complements.add({ ...complement, ...changes });
    this.world.use(Translations).copy('COMPLEMENT', complement.id, copy.id);
    for (const option of this.optionsOf(complement.id)) {
      const { id } = this.options.add({ ...option, complementId: copy.id });
      this.world.use(Translations).copy('COMPLEMENT_OPTION', option.id, id);
    }
    return copy;
  }
}

/** The place after the last of a list. */
export function nextPosition<K extends string>(list: Record<K, number>[], field: K): number {
  return Math.max(0, ...list.map((item) => item[field])) + 1;
}

/** The name sent, unless another item of the same list already has it; an unchanged name always passes. */
export function freeName(input: Fields, list: { name: string }[], old: { name: string } | undefined, taken: string): string {
  const name = input.text('name').trim();
  const same = (other: { name: string }): boolean => other.name.toLowerCase() === name.toLowerCase();
  if (name !== old?.name && list.some((other) => other !== old && same(other))) throw refused(taken);
  return name;
}

/** Reads the named fields that were sent; one sent as null is emptied, one left out stays as it is. */
export function sent<T>(input: Fields, read: (name: string) => T, ...names: string[]): Record<string, T> {
  return Object.fromEntries(names.filter((name) => input.has(name)).map((name) => [name, read(name)]));
}
