/*
 * Turns a stored establishment into a draft for a form and holds the rules which that form keeps
 * to. `draftCompany` fills every gap, so that no field starts as undefined, and puts masks on
 * documents and phones. `companyRules` then checks the draft as it is edited; its `cnpjGiven`
 * flag, set once from the store, decides whether the CNPJ can still be changed.
 */
import { disabled, email, required, schema, validate } from '@angular/forms/signals';
import type { Establishment } from '../../core/session/establishment';
import { isCnpj, isCpf } from '../../core/text/documents';
import { CNPJ_MASK, CPF_MASK, getCountryCodeMask, mask, maskWith } from '../../core/text/masks';
import { requireText } from '../fields/text-field/require-text';

/** The company data as they are edited: with their masks, and a value in every field. */
export interface CompanyDraft {
  establishmentName: string;
  tradeName: string;
  cnpj: string;
  ddiPhone: string;
  establishmentPhone: string;
  contactName: string;
  cpf: string;
  ddiContactMobilePhone: string;
  contactMobilePhone: string;
  contactEmail: string;
  /** A store's CNPJ is given once. */
  cnpjGiven: boolean;
}

/** The dial code alone decides on the mask, so that a number from abroad is never cut. */
export const maskPhone = (dialCode: string | undefined, phone: string | undefined): string =>
  maskWith(getCountryCodeMask(dialCode), phone);

/**
 * A store without any data gives empty texts, the dial codes "55" and `cnpjGiven` false.
 */
export const draftCompany = (store: Establishment): CompanyDraft => ({
  establishmentName: store.establishmentName ?? '',
  tradeName: store.tradeName ?? '',
  cnpj: mask(store.cnpj, CNPJ_MASK) ?? '',
  ddiPhone: store.ddiPhone ?? '55',
  establishmentPhone: maskPhone(store.ddiPhone, store.establishmentPhone),
  contactName: store.contactName ?? '',
  cpf: mask(store.cpf, CPF_MASK) ?? '',
  ddiContactMobilePhone: store.ddiContactMobilePhone ?? '55',
  contactMobilePhone: maskPhone(store.ddiContactMobilePhone, store.contactMobilePhone),
  contactEmail: store.contactEmail ?? '',
  cnpjGiven: !!store.cnpj,
});

export const companyRules = schema<CompanyDraft>((company) => {
  const invalidPhone = { message: 'Telefone inválido' };
  const invalidEmail = { message: 'E-mail inválido' };
  requireText(company.establishmentName);
  requireText(company.tradeName);
  requireText(company.contactName);
  required(company.establishmentPhone, invalidPhone);
  required(company.contactMobilePhone, invalidPhone);
  required(company.contactEmail, invalidEmail);
  // An empty address passes this check and is caught by `required` above; both give the same
  // message.
  email(company.contactEmail, invalidEmail);
  // Depends on the flag and not on the CNPJ itself, or the field would lock while a new number is
  // being typed. A disabled field isn't validated either, so a CNPJ that was already stored can't
  // block the form.
  disabled(company.cnpj, { when: ({ valueOf }) => valueOf(company.cnpjGiven) });
  validate(company.cnpj, ({ value }) => (isCnpj(value()) ? undefined : { kind: 'cnpj', message: 'CNPJ inválido' }));
  // Optional: an empty CPF passes, while the CNPJ above has no such exception.
  validate(company.cpf, ({ value }) => (!value() || isCpf(value()) ? undefined : { kind: 'cpf', message: 'CPF inválido' }));
});
