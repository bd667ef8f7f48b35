import { Establishment } from '../../core/session/establishment';
import { unmask } from '../../core/text/masks';

type Company = Omit<CompanyData, 'id' | 'toJson'>;

/** How a store's company and the person behind it travel, whether the store is new or not. */
export const toCompanyJson = (store: Company): object => ({
  establishmentName: store.establishmentName,
  tradeName: store.tradeName,
  ddiPhone: store.ddiPhone,
  establishmentPhone: unmask(store.establishmentPhone),
  cnpj: unmask(store.cnpj),
  contactName: store.contactName,
  cpf: unmask(store.cpf),
  contactEmail: store.contactEmail,
  ddiContactMobilePhone: store.ddiContactMobilePhone,
  contactMobilePhone: unmask(store.contactMobilePhone),
});

/** The company half of a store's details, to be edited. */
export class CompanyData {
  id?: number;
  establishmentName?: string;
  tradeName?: string;
  ddiPhone?: string;
  establishmentPhone?: string;
  cnpj?: string;
  contactName?: string;
  cpf?: string;
  contactEmail?: string;
  ddiContactMobilePhone?: string;
  contactMobilePhone?: string;

  constructor(store: Establishment | CompanyData) {
    Object.assign(this, store);
  }

  toJson(): object {
    return { id: this.id, ...toCompanyJson(this) };
  }
}
