import { disabled, minLength, required, schema } from '@angular/forms/signals';
import type { Place } from '../../../core/session/place';
import { CNPJ_MASK, mask, maskWith, MaskType, PHONE_MASK } from '../../../core/text/masks';

interface CompanyDraft {
  companyName: string;
  tradeName: string;
  cnpj: string;
  phone: string;
}

/** With masks, and a value in every field. */
export const draftCompany = ({ companyName = '', tradeName = '', cnpj, phone }: Place): CompanyDraft => ({
  companyName,
  tradeName,
  cnpj: mask(cnpj, CNPJ_MASK) ?? '',
  phone: maskWith({ type: MaskType.CELLPHONE }, phone),
});

export const companyRules = schema<CompanyDraft>((company) => {
  required(company.companyName);
  required(company.tradeName);
  // given once
  disabled(company.cnpj);
  minLength(company.phone, PHONE_MASK.length, { message: 'Telefone inválido' });
});
