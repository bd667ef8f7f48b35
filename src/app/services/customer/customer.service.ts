/*
 * Reads, exports and updates the customers of a store. List, autocomplete and export share
 * `buildUrl`, so the same filter selects by the same parameters in each. Rows come back as model
 * objects, and an empty answer gives an empty list.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { unmask } from '../../core/text/masks';
import { Customer, CustomerReportItem } from './customer';
import { CustomerFilter } from './customer-filter';

export interface CustomerPage {
  data: CustomerReportItem[];
  totalRecords?: number;
}

/** The store's customers. */
@Injectable({ providedIn: 'root' })
export class CustomerService {
  private readonly request = inject(RequestService);

  async getCustomers(storeId: number, filter: CustomerFilter): Promise<CustomerPage> {
    const answer = await this.request.getData<CustomerPage>(buildUrl(WEBSERVICE.CUSTOMERS, storeId, filter));
    // The spread keeps `totalRecords` from the answer; `data` comes last so that the built rows
    // replace the raw ones.
    return { ...answer, data: (answer?.data ?? []).map((row) => new CustomerReportItem(row)) };
  }

  async searchAutocompleteCustomers(storeId: number, filter: CustomerFilter): Promise<Customer[]> {
    const answer = await this.request.getData<{ data?: object[] }>(buildUrl(WEBSERVICE.SEARCH_CUSTOMER, storeId, filter));
    return (answer?.data ?? []).map((customer) => new Customer(customer));
  }

  exportCustomers(storeId: number, filter: CustomerFilter): Promise<unknown> {
    this.request.addParamsHeader('Content-Type', 'application/octet-stream');
    // The time in milliseconds gives each export a file name of its own.
    return this.request.downloadFile(
      buildUrl(WEBSERVICE.EXPORT_CUSTOMERS, storeId, filter),
      `tavimor_clientes_${Date.now()}.csv`,
    );
  }

  /**
   * Strips the masks on the given object itself, so the caller's customer holds bare digits
   * afterwards, even if the request fails.
   */
  async updateCustomerData(customer: Customer): Promise<void> {
    customer.cpf = unmask(customer.cpf);
    customer.phone = unmask(customer.phone);
    await this.request.putData(WEBSERVICE.UPDATE_CUSTOMER, customer.toJsonUpdate());
  }
}

/**
 * The store goes into the endpoint's path and the filter into the query. A filter made without a
 * size asks for page 1 with 20 rows.
 */
const buildUrl = (endpoint: string, storeId: number, filter: CustomerFilter): string =>
  `${buildUrlPathParams({ storeId }, endpoint)}?${buildUrlParams({ ...filter })}`;
