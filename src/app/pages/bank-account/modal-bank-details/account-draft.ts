/*
 * Turns a stored bank account into the flat draft that the form edits, and holds the rules for
 * that draft. `draftAccount` fills every gap with an empty value, `findSettled` tells from a draft
 * which owner fields are locked, and `buildAccountRules` takes that answer as a function, so the
 * locks follow it while the form is open.
 */
import { disabled, required, schema, validate } from '@angular/forms/signals';
import { isCnpj, isCpf } from '../../../core/text/documents';
import { CNPJ_MASK, CPF_MASK, mask } from '../../../core/text/masks';
import type { AccountType, Bank, BankAccountDetails, CompanyType } from '../../../services/payment-account/bank-account-details';
import { requireText } from '../../../shared/fields/text-field/require-text';

/** A bank account as edited: with masks, and a value in every field. */
export interface AccountDraft {
  companyType: CompanyType | '';
  accountOwner: string;
  cpf: string;
  cnpj: string;
  revenue: number | null;
  bank: Bank | null;
  accountType: AccountType | '';
  agency: string;
  agencyDigit: string;
  accountNumber: string;
  accountNumberId: string;
}

/** What can't be changed, as whose account it is was settled once. */
interface Settled {
  companyType: boolean;
  cpf: boolean;
  cnpj: boolean;
}

/**
 * Typed as unknown so that `includes` takes whatever is stored, while `satisfies` still checks the
 * entries. A stored type outside this list becomes '' in the draft and has to be chosen anew.
 */
const COMPANY_TYPES: readonly unknown[] = ['INDIVIDUAL', 'COMPANY'] satisfies CompanyType[];

/** @param ownerCnpj that of the store or place, for an account without one */
export const draftAccount = (account: BankAccountDetails, ownerCnpj = ''): AccountDraft => ({
  companyType: (COMPANY_TYPES.includes(account.companyType) && account.companyType) || '',
  accountOwner: account.accountOwner ?? '',
  cpf: mask(account.cpf, CPF_MASK) ?? '',
  cnpj: mask(account.cnpj || ownerCnpj, CNPJ_MASK) ?? '',
  revenue: account.revenue ?? null,
  bank: account.bank ?? null,
  accountType: account.accountType ?? '',
  agency: account.agency ?? '',
  agencyDigit: account.agencyDigit ?? '',
  accountNumber: account.accountNumber ?? '',
  accountNumberId: account.accountNumberId ?? '',
});

/**
 * Meant for the draft as opened: with one under edit, the first character typed as CNPJ would
 * already lock that field. A new account that has only the store's CNPJ gives companyType false,
 * cpf false, cnpj true.
 */
export function findSettled({ bank, companyType, cpf, cnpj }: AccountDraft): Settled {
  const isComplete = !!bank && !!companyType;
  return { companyType: isComplete, cpf: isComplete && !!cpf, cnpj: !!cnpj };
}

/** Only the document that is shown is checked. */
export const buildAccountRules = (settled: () => Settled) =>
  schema<AccountDraft>((account) => {
    const mandatory = { message: 'GENERAL.MANDATORY_FIELD' };
    required(account.companyType, mandatory);
    requireText(account.accountOwner, mandatory);
    required(account.revenue);
    required(account.accountType, mandatory);
    required(account.agency, mandatory);
    required(account.accountNumber, mandatory);
    required(account.accountNumberId, mandatory);
    // Checked by its id, so a bank object without one counts as not chosen. The error has the kind
    // of the built-in rule.
    validate(account.bank, ({ value }) => (value()?.id ? undefined : { kind: 'required', ...mandatory }));
    disabled(account.companyType, { when: () => settled().companyType });
    disabled(account.cpf, { when: () => settled().cpf });
    disabled(account.cnpj, { when: () => settled().cnpj });
    // Reads the type from the draft each time, so switching the owner's type moves the requirement
    // to the other document at once.
    const isFor = (type: CompanyType) => ({
      when: ({ valueOf }: { valueOf(path: typeof account.companyType): unknown }) => valueOf(account.companyType) === type,
    });
    required(account.cpf, { message: 'Insira o CPF do Titular da Conta', ...isFor('INDIVIDUAL') });
    required(account.cnpj, { message: 'Insira o CNPJ do Titular da Conta', ...isFor('COMPANY') });
    // An empty value passes here because `required` already reports it; otherwise one gap would
    // give two errors. The mask may stay on, as `isCpf` removes it.
    validate(account.cpf, ({ value, valueOf }) =>
      valueOf(account.companyType) !== 'INDIVIDUAL' || !value() || isCpf(value())
        ? undefined
        : { kind: 'cpf', message: 'CPF inválido' },
    );
    // The same for a company: '11.222.333/0001-18' fails, since its check digits come to 81.
    validate(account.cnpj, ({ value, valueOf }) =>
      valueOf(account.companyType) !== 'COMPANY' || !value() || isCnpj(value())
        ? undefined
        : { kind: 'cnpj', message: 'CNPJ inválido' },
    );
  });
