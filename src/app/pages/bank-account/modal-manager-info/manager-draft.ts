/*
 * Turns a legal representative into form values, checks them and turns them back into a record.
 * `draftManager` fills the gaps and applies the masks, `managerRules` judges the draft while it is
 * edited, and `applyManager` lays it over the stored record, so that fields the form doesn't have
 * survive.
 */
import { apply, email, required, schema, validate } from '@angular/forms/signals';
import { isCpf } from '../../../core/text/documents';
import { CELLPHONE_MASK, CPF_MASK, mask } from '../../../core/text/masks';
import { ManagerInfo } from '../../../services/payment-account/bank-account-details';
import { readBirthdate } from '../../../services/payment-account/birthdate';
import { AddressDraft, addressRules, draftAddress } from '../../../shared/address-form/address-draft';
import { requireText } from '../../../shared/fields/text-field/require-text';

/** A legal representative as edited: with masks, and a value in every field. */
export interface ManagerDraft {
  name: string;
  document: string;
  email: string;
  cellPhone: string;
  birthdateFormatted: string;
  professionalOccupation: string;
  /**
   * Null while nothing is entered, so that `required` can tell a missing income from 0.
   */
  monthlyIncome: number | null;
  address: AddressDraft;
}

export const draftManager = (manager: ManagerInfo): ManagerDraft => ({
  name: manager.name ?? '',
  document: mask(manager.document, CPF_MASK) ?? '',
  email: manager.email.toLowerCase(),
  cellPhone: mask(manager.cellPhone, CELLPHONE_MASK) ?? '',
  birthdateFormatted: manager.birthdateFormatted ?? '',
  professionalOccupation: manager.professionalOccupation ?? '',
  monthlyIncome: manager.monthlyIncome ?? null,
  address: draftAddress(manager.address),
});

/** The representative with what was typed in place of what was stored. */
export function applyManager(manager: ManagerInfo, draft: ManagerDraft): ManagerInfo {
  // Picked by name, so that anything else the address draft may hold stays out of the record.
  const { zipCode, state, city, street, number, complement, neighborhood, landmark } = draft.address;
  const typed = { zipCode, state, city, street, number, complement, neighborhood, landmark };
  // The address is merged on its own: with `...draft` alone, the draft's address would replace the
  // stored one whole.
  return new ManagerInfo({ ...manager, ...draft, address: { ...manager.address, ...typed } });
}

export const managerRules = schema<ManagerDraft>((manager) => {
  requireText(manager.name);
  required(manager.document);
  required(manager.email, { message: 'E-mail inválido' });
  email(manager.email, { message: 'E-mail inválido' });
  required(manager.cellPhone);
  required(manager.birthdateFormatted);
  requireText(manager.professionalOccupation);
  required(manager.monthlyIncome);
  // An empty document passes here, as `required` already reports it; otherwise one gap would give
  // two faults.
  validate(manager.document, ({ value }) => (!value() || isCpf(value()) ? undefined : { kind: 'cpf', message: 'CPF inválido' }));
  validate(manager.birthdateFormatted, ({ value }) => {
    // The date must be readable and lie before the present moment, so tomorrow's date is refused.
    // Empty text is again left to `required`.
    const day = readBirthdate(value());
    return !value() || (day && day < new Date()) ? undefined : { kind: 'birthday' };
  });
  apply(manager.address, addressRules);
});
