/*
 * Holds a payout account and its legal representative in the form that is edited, and converts
 * both to what the server takes. The constructors add typed forms of birth date and phone beside
 * the stored ones; toJson goes the other way and reads only the typed forms. An account always has
 * a representative, whose name, email and phone are also sent as the account's own.
 */
import { formatDay, toDay } from '../../core/local-date';
import type { Received } from '../../core/model/record-enum';
import { MaskType, maskWith, unmask } from '../../core/text/masks';
import { DeliveryAddress } from '../order/delivery-address';
import { readBirthdate } from './birthdate';

export type CompanyType = 'INDIVIDUAL' | 'COMPANY';
export type AccountType = 'CHECKING_ACCOUNT' | 'SAVINGS_ACCOUNT';

export interface Bank {
  id?: number;
  name?: string;
  status?: number;
}

/** The legal representative of a bank account's owner. */
export class ManagerInfo {
  id?: number;
  name?: string;
  email = '';
  /** CPF. */
  document?: string;
  /** "YYYY-MM-DD" */
  birthdate?: string;
  /** "DD/MM/YYYY", as it is typed. */
  birthdateFormatted?: string;
  monthlyIncome?: number;
  professionalOccupation?: string;
  address: DeliveryAddress;
  phone?: { areaCode?: string; phoneNumber?: string };
  /** Both parts of the phone, as it is typed. */
  cellPhone?: string;

  constructor(received?: Received<ManagerInfo>) {
    Object.assign(this, received);
    // Copying may have put null over the default.
    this.email ??= '';
    // Filled only when absent, so that a copy of an edited object keeps what was typed. A missing
    // day gives undefined, not an empty text.
    this.birthdateFormatted ??= formatDay(this.birthdate) || undefined;
    // A plain record has no toJson, which sending needs, so the address is always built anew and
    // not shared with the received object.
    this.address = new DeliveryAddress(received?.address ?? {});
    if (this.phone?.phoneNumber) {
      // Area code "11" and number "900002001" become "(11) 900002001". An already typed phone is
      // kept.
      this.cellPhone ??= `(${unmask(this.phone.areaCode)}) ${this.phone.phoneNumber}`;
    }
  }

  /**
   * Changes to birthdate or phone have no effect here; edit birthdateFormatted and cellPhone
   * instead. A day that does not exist, such as 30/02/1980, is sent as undefined.
   */
  toJson(): object {
    const { id, name, email, monthlyIncome, professionalOccupation } = this;
    // The first two digits are taken as the area code: "(21) 98888-7777" gives "21" and
    // "988887777". Without a phone both parts are empty.
    const phone = unmask(this.cellPhone);
    return {
      id,
      name,
      email,
      document: unmask(this.document) || undefined,
      birthdate: toDay(readBirthdate(this.birthdateFormatted)),
      monthlyIncome,
      professionalOccupation,
      address: this.address.toJson(),
      phone: { areaCode: phone.slice(0, 2), phoneNumber: phone.slice(2) },
    };
  }
}

/** Where a store or place gets the money that customers paid online. */
export class BankAccountDetails {
  /** Absent until saved. */
  id?: number;
  cpf?: string;
  cnpj?: string;
  fullName?: string;
  email = '';
  cellPhone?: string;
  accountOwner?: string;
  agency?: string;
  agencyDigit?: string;
  accountNumber?: string;
  /** Its check digit. */
  accountNumberId?: string;
  accountType?: AccountType;
  companyType?: CompanyType;
  bank?: Bank;
  storeId?: number;
  placeId?: number;
  /** Of a person by month, of a company by year. */
  revenue?: number;
  managingPartner: ManagerInfo;

  constructor(received?: Received<BankAccountDetails>) {
    Object.assign(this, received);
    this.email ??= '';
    // Read after the email's default is set, as these values stand in for a representative who was
    // never saved.
    const { fullName: name, email, cellPhone } = this;
    // A representative that was received is used alone; the account's own name, email and phone
    // fill in only when there is none at all, not field by field.
    this.managingPartner = new ManagerInfo(
      received?.managingPartner ?? {
        name,
        email,
        cellPhone: cellPhone && maskWith({ type: MaskType.CELLPHONE }, cellPhone),
      },
    );
  }

  toJson(): object {
    const { id, accountOwner, agency, accountNumber, accountNumberId, accountType, companyType, storeId, placeId } = this;
    // These three come from the representative, so an edit of the account's own fullName, email or
    // cellPhone is not sent.
    const { name, email, cellPhone } = this.managingPartner;
    return {
      id,
      fullName: name,
      cpf: unmask(this.cpf),
      cnpj: unmask(this.cnpj),
      email,
      cellPhone: unmask(cellPhone) || undefined,
      accountOwner,
      agency,
      agencyDigit: this.agencyDigit || null,
      accountNumber,
      accountNumberId,
      accountType,
      companyType,
      bank: this.bank && { id: this.bank.id, name: this.bank.name },
      storeId,
      placeId,
      revenue: this.revenue || 0,
      managingPartner: this.managingPartner.toJson(),
    };
  }
}
