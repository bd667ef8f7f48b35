/*
 * Turns a place into the text fields of a form and holds the rules for them; the card that edits
 * the place combines both.
 */
import { disabled, minLength, schema } from '@angular/forms/signals';
import type { Place } from '../../../core/session/place';
import { CNPJ_MASK, mask, maskWith, MaskType, PHONE_MASK } from '../../../core/text/masks';
import { requireText } from '../../../shared/fields/text-field/require-text';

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
  requireText(company.companyName);
  requireText(company.tradeName);
  // given once
  disabled(company.cnpj);
  // The length is that of the whole mask, punctuation included, because the draft holds the phone
  // as masked text. Bare digits would count as too short.
  minLength(company.phone, PHONE_MASK.length, { message: 'Telefone inválido' });
});
