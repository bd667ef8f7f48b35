import { Establishment } from '../../core/session/establishment';
import { unmask } from '../../core/text/masks';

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
    const { id, establishmentName, tradeName, ddiPhone, contactName, contactEmail, ddiContactMobilePhone } = this;
    return {
      id,
      establishmentName,
      tradeName,
      ddiPhone,
      establishmentPhone: unmask(this.establishmentPhone),
      cnpj: unmask(this.cnpj),
      contactName,
      cpf: unmask(this.cpf),
      contactEmail,
      ddiContactMobilePhone,
      contactMobilePhone: unmask(this.contactMobilePhone),
    };
  }
}
