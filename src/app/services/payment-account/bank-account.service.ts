import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import type { Bank, BankAccountDetails } from './bank-account-details';

/** The account to which a store's or place's online payments are paid out. */
@Injectable({ providedIn: 'root' })
export class BankAccountService {
  private readonly request = inject(RequestService);

  /** Of the store when one is given, else of the place; nothing while it has none. */
  getBankAccount(storeId: number | undefined, placeId?: number): Promise<Received<BankAccountDetails> | undefined> {
    const owner = storeId ? `?storeId=${storeId}` : `?placeId=${placeId}`;
    return this.request.getData(WEBSERVICE.BANK_ACCOUNT + owner);
  }

  async getBanks(): Promise<Bank[]> {
    return (await this.request.getData<Bank[]>(`${WEBSERVICE.BANK_ACCOUNT}/banks?status=1`)) ?? [];
  }

  saveBankAccount(account: BankAccountDetails): Promise<unknown> {
    return this.request.postData(WEBSERVICE.BANK_ACCOUNT, account.toJson());
  }

  updateBankAccount(account: BankAccountDetails): Promise<unknown> {
    return this.request.putData(WEBSERVICE.BANK_ACCOUNT, account.toJson());
  }
}
