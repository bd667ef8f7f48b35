import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { UserService } from '../../core/session/user.service';
import type { Bank, BankAccountDetails } from './bank-account-details';

/** The account to which a store's or place's online payments are paid out. */
@Injectable({ providedIn: 'root' })
export class BankAccountService {
  private readonly request = inject(RequestService);
  private readonly users = inject(UserService);

  /** Of the selected store, else of the selected place; nothing while it has none. */
  getBankAccount(): Promise<Received<BankAccountDetails> | undefined> {
    const storeId = this.users.estabSelected()?.id;
    const owner = storeId ? `?storeId=${storeId}` : `?placeId=${this.users.placeSelected()?.id}`;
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
