/** By name, by first or by latest service. */
export type CustomerOrderBy = 'name' | 'firstDate' | 'lastDate';

/** A search for customers; its fields travel as they stand, in this order. */
export class CustomerFilter {
  orderBy: CustomerOrderBy;
  orderType: 'asc' | 'desc';
  page?: number;
  size: number;
  search?: string;

  constructor({ orderBy = 'name', orderType = 'asc', page, size, search }: Partial<CustomerFilter> = {}) {
    this.orderBy = orderBy;
    this.orderType = orderType;
    this.page = size ? page : (page ?? 1);
    this.size = size ?? 20;
    this.search = search;
  }
}
