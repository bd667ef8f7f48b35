import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import type { EntityType } from '../../core/model/entity-type';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlParams, buildUrlPathParams } from '../../core/rest/url';
import { sendOrFind } from '../../core/saving';
import { AccountStatement } from './account-statement';
import { WithdrawalConfig } from './withdrawal-config';

export interface PaymentAccountBalance {
  /** What can be withdrawn. */
  balance?: number;
  /** What is still to be released. */
  waitingFundsAmount?: number;
}

export interface AccountStatementFilter {
  entity: EntityType;
  entityId: number;
  /** "YYYY-MM-DD", as is the other one. */
  startDate: string;
  endDate: string;
  size: number;
  page: number;
}

export interface AccountStatementList {
  data: AccountStatement[];
}

/** Where the owner of a payment account proves who he is. */
export interface KycLink {
  url?: string;
  expiresAt?: string;
  /** A picture's address. */
  base64QrCode?: string;
}

const storeQuery = (storeId: number): string => `?entity=STORE&entityId=${storeId}`;

/** The account that customers' online payments go to: its balance, its statements and the ways out of it. */
@Injectable({ providedIn: 'root' })
export class PaymentAccountService {
  private readonly request = inject(RequestService);
  private kyc?: { storeId: number; link: KycLink };

  async getPaymentAccount(storeId: number): Promise<PaymentAccountBalance> {
    return (await this.request.getData<PaymentAccountBalance>(WEBSERVICE.PAYMENT_ACCOUNT_BALANCE + storeQuery(storeId))) ?? {};
  }

  /** @param payables those still to be released, else those that were */
  async getStatements(filter: AccountStatementFilter, payables: boolean): Promise<AccountStatementList> {
    const { entity, entityId, startDate, endDate, size, page } = filter;
    const address = payables ? WEBSERVICE.PAYMENT_ACCOUNT_PAYBLES_STATEMENTS : WEBSERVICE.PAYMENT_ACCOUNT_STATEMENTS;
    const query = buildUrlParams({ entity, entityId, startDate, endDate, size, page });
    const answer = await this.request.getData<{ data?: Received<AccountStatement>[] }>(`${address}?${query}`);
    return { ...answer, data: (answer?.data ?? []).map((line) => new AccountStatement(line)) };
  }

  async getWithdrawalConfig(storeId: number): Promise<WithdrawalConfig> {
    return new WithdrawalConfig(await this.request.getData(WEBSERVICE.WITHDRAWAL_CONFIG + storeQuery(storeId)));
  }

  async updateWithdrawalConfig(config: WithdrawalConfig): Promise<void> {
    await sendOrFind(
      () => this.request.putData(WEBSERVICE.WITHDRAWAL_CONFIG, config.toJson()),
      () => this.isStored(config),
    );
  }

  private async isStored(config: WithdrawalConfig): Promise<boolean> {
    const stored = await this.getWithdrawalConfig(config.entityId as number).catch(() => undefined);
    return !!stored?.equals(config);
  }

  /** Moves money from the store's balance to its bank account. */
  async withdraw(value: number, storeId: number): Promise<void> {
    await this.request.postData(WEBSERVICE.WITHDRAW, { value, entityId: storeId, entity: 'STORE' });
  }

  /** The same link for as long as it is valid. */
  async generateKycLink(storeId: number): Promise<KycLink | undefined> {
    if (this.kyc?.storeId === storeId && Date.parse(this.kyc.link.expiresAt ?? '') > Date.now()) {
      return this.kyc.link;
    }
    const link = await this.request.getData<KycLink>(buildUrlPathParams({ storeId }, WEBSERVICE.GENERATE_KYC_LINK));
    if (link?.base64QrCode) {
      link.base64QrCode = `data:image/png;base64,${link.base64QrCode}`;
    }
    this.kyc = link && { storeId, link };
    return link;
  }
}
