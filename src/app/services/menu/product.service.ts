import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { orderListByStatusAndOrder } from '../../core/model/status';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { BusinessHour } from '../business-hour/business-hour';
import { CategoryService } from './category.service';
import { ChargeOption, Complement } from './complement';
import { ComplementOption } from './complement-option';
import { Product, ProductRegisterType } from './product';

export type SalesChannels = Pick<Product, 'localOrder' | 'delivery' | 'takeaway'>;

/** When a product can be ordered. */
export interface ProductAvailability {
  /** The product's own open days. */
  productHours?: Pick<BusinessHour, 'idDayOfWeek' | 'schedules'>[];
  /** It follows the store's hours. */
  establishmentHours?: boolean;
}

/** The products of the menu, with their complement groups, options and hours. */
@Injectable({ providedIn: 'root' })
export class ProductService {
  private readonly request = inject(RequestService);
  private readonly categories = inject(CategoryService);

  /** Active ones first, as customers see them. */
  async getAll(categoryId: number): Promise<Product[]> {
    const received = (await this.request.getData<object[]>(`${WEBSERVICE.GET_PRODUCTS}?categoryId=${categoryId}`)) ?? [];
    return orderListByStatusAndOrder(received.map((product) => new Product(product)));
  }

  /** The products among which this one is by now: a colleague may have moved it to another category of the store. */
  async getAllAround({ id, categoryId }: Product, storeUuid: string | undefined): Promise<Product[]> {
    const siblings = await this.getAll(categoryId as number);
    if (siblings.some((product) => product.id === id)) {
      return siblings;
    }
    const others = (await this.categories.get(storeUuid as string)).filter((category) => category.id !== categoryId);
    const lists = await Promise.all(others.map((category) => this.getAll(category.id as number)));
    return [...siblings, ...lists.flat()];
  }

  /** Creates or changes a product and yields its id. */
  async insertOrUpdateFromForm(product: Product): Promise<number | undefined> {
    return (await this.request.postForId(WEBSERVICE.PRODUCTS, product.toJson())) ?? product.id;
  }

  /** Saves a product of a list, whose `price` may hold more than its own. */
  updateOtherFields(product: Product): Promise<unknown> {
    return this.request.postData(WEBSERVICE.PRODUCTS, { ...product.toJson(), price: product.mainPrice ?? 0 });
  }

  /** Sets the sales channels of every product of a category. */
  changeAllProductAvailability(channels: SalesChannels & { categoryId: number }): Promise<unknown> {
    const { categoryId, localOrder, delivery, takeaway } = channels;
    return this.request.putData(WEBSERVICE.CHANGE_ALL_PRODUCTS_MENU_AVAILABILITY, { categoryId, localOrder, delivery, takeaway });
  }

  changeProductAvailability({ id, localOrder, delivery, takeaway }: Product): Promise<unknown> {
    return this.request.putData(WEBSERVICE.CHANGE_MENU_AVAILABILITY, { productId: id, localOrder, delivery, takeaway });
  }

  duplicate(id: number): Promise<unknown> {
    return this.request.postData(`${WEBSERVICE.PRODUCTS_DUPLICATE}/${id}`);
  }

  remove(id: number): Promise<unknown> {
    return this.request.deleteData(`${WEBSERVICE.PRODUCTS}/${id}`);
  }

  /** Stores the list's order; the products take their new numbers once the server has them. */
  async updateProductsOrder(products: readonly Product[]): Promise<void> {
    const body = products.map((product, index) => product.toReorderJson(index + 1));
    await this.request.putData(WEBSERVICE.PRODUCTS_REORDER, body);
    products.forEach((product, index) => (product.order = index + 1));
  }

  getListProductType(): ProductRegisterType[] {
    return Object.values(ProductRegisterType);
  }

  getListPriceType(): ChargeOption[] {
    return Object.values(ChargeOption);
  }

  async loadComplements(productId: number): Promise<Complement[]> {
    const received = (await this.request.getData<object[]>(`${WEBSERVICE.GET_COMPLEMENTS}?productId=${productId}`)) ?? [];
    return received.map((complement) => new Complement(complement));
  }

  /** Yields the group's id, whether new or not. */
  saveComplement(complement: Complement): Promise<number | undefined> {
    return this.createOrUpdate(WEBSERVICE.COMPLEMENTS, complement);
  }

  duplicateComplement({ id, productId }: Complement): Promise<unknown> {
    return this.request.postData(WEBSERVICE.COMPLEMENTS_DUPLICATE, { complementId: id, productId });
  }

  deleteComplement(id: number): Promise<unknown> {
    return this.request.deleteData(`${WEBSERVICE.COMPLEMENTS}/${id}`);
  }

  /** As `updateProductsOrder`. */
  async updateComplementsOrder(complements: readonly Complement[]): Promise<void> {
    const body = complements.map((complement, index) => complement.toReorderJson(index + 1));
    await this.request.putData(WEBSERVICE.COMPLEMENTS_REORDER, body);
    complements.forEach((complement, index) => (complement.ordination = index + 1));
  }

  /** Active ones first. */
  async getComplementOptions(complementId: number): Promise<ComplementOption[]> {
    const received =
      (await this.request.getData<object[]>(`${WEBSERVICE.COMPLEMENT_OPTIONS}?complementId=${complementId}`)) ?? [];
    const code = ({ status }: ComplementOption) => status?.code ?? '';
    return received.map((option) => new ComplementOption(option)).sort((a, b) => code(a).localeCompare(code(b)));
  }

  /** Yields the option's id, whether new or not. */
  saveComplementOption(option: ComplementOption): Promise<number | undefined> {
    return this.createOrUpdate(WEBSERVICE.COMPLEMENT_OPTIONS, option);
  }

  deleteComplementOption(id: number): Promise<unknown> {
    return this.request.deleteData(`${WEBSERVICE.COMPLEMENT_OPTIONS}/${id}`);
  }

  /** Nothing while the product never had hours saved. */
  getProductAvailability(productId: number): Promise<ProductAvailability | undefined> {
    return this.request.getData(buildUrlPathParams({ productId }, WEBSERVICE.GET_PRODUCT_AVAILIBILITY));
  }

  /** @param businessHours sent only when the product doesn't follow the store's hours */
  saveProductAvailability(
    productId: number,
    establishmentId: number,
    establishmentHours: boolean,
    businessHours: readonly BusinessHour[],
  ): Promise<unknown> {
    const productHours = establishmentHours
      ? undefined
      : businessHours.filter(({ selected }) => selected).map((day) => day.toJson());
    return this.request.postData(WEBSERVICE.SAVE_PRODUCT_AVAILIBILITY, {
      productHours,
      productId,
      establishmentHours,
      establishmentId,
    });
  }

  private async createOrUpdate(url: string, record: Complement | ComplementOption): Promise<number | undefined> {
    if (!record.id) {
      return this.request.postForId(url, record.toJson());
    }
    await this.request.putData(url, record.toJson());
    return record.id;
  }
}
