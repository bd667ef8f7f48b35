import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { sendOrFind } from '../../core/saving';
import { UserService } from '../../core/session/user.service';
import { ApiPaymentType, StoreWallet, WalletInvoice } from './store-wallet';
import { updateSelectedStore } from './update-selected-store';
import { WalletStatementFilter, WalletStatementList } from './wallet-statement';

/** The prepaid balance of a store, its recharges and what was spent. */
@Injectable({ providedIn: 'root' })
export class WalletService {
  private readonly request = inject(RequestService);
  private readonly users = inject(UserService);

  /** Nothing where the platform tells of none. The selected store's record follows: other pages warn of a low balance by it. */
  async getWallet(storeId: number): Promise<StoreWallet | undefined> {
    const url = `${WEBSERVICE.WALLET}?entity=STORE&entityId=${storeId}`;
    const received = await this.request.getData<Partial<StoreWallet>>(url);
    const wallet = received ? new StoreWallet(received) : undefined;
    updateSelectedStore(this.users, storeId, { wallet });
    return wallet;
  }

  async updateRechargeConfig(wallet: StoreWallet): Promise<void> {
    await sendOrFind(
      () => this.request.putData(WEBSERVICE.WALLET, wallet.toJsonUpdate()),
      () => this.isStored(wallet),
    );
  }

  private async isStored(wallet: StoreWallet): Promise<boolean> {
    const storeId = this.users.estabSelected()?.id;
    const stored = storeId && (await this.getWallet(storeId).catch(() => undefined));
    return !!stored && JSON.stringify(stored.toJsonUpdate()) === JSON.stringify(wallet.toJsonUpdate());
  }

  /** Charges: a card at once, else by an invoice that is still to be paid. */
  async deposit(storeId: number, value: number, paymentType: ApiPaymentType): Promise<WalletInvoice> {
    const url = buildUrlPathParams({ storeId }, WEBSERVICE.WALLET_DEPOSIT);
    return (await this.request.postData<WalletInvoice>(url, { value, paymentType: paymentType.toUpperCase() })) ?? {};
  }

  /** Nothing for a store that was never recharged by hand. */
  getLastInvoice(storeId: number): Promise<WalletInvoice | undefined> {
    return this.request.getData(`${WEBSERVICE.WALLET_LAST_INVOICE}?entity=STORE&entityId=${storeId}`);
  }

  async getWalletStatement(storeId: number, filter: WalletStatementFilter): Promise<WalletStatementList> {
    const url = buildUrlPathParams({ storeId }, WEBSERVICE.WALLET_STATEMENT);
    return new WalletStatementList(await this.request.getData(`${url}?${buildUrlParams({ ...filter })}`));
  }
}
