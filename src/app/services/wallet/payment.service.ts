import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { ApiError } from '../../core/rest/api-error';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { UserService } from '../../core/session/user.service';
import { StoreService } from '../store/store.service';
import { CreditCard, GatewayCard, isGatewayCard } from './credit-card';
import { updateSelectedStore } from './update-selected-store';

/** As the card tokenizer calls its fields. */
const FIELD_NAMES: Readonly<Record<string, string>> = {
  first_name: 'Nome no cartão',
  last_name: 'Nome no cartão',
  month: 'Mês',
  year: 'Ano',
  number: 'Número do cartão',
  record_invalid: 'Número do cartão',
  verification_value: 'Código CVV',
};

/** The cards that a store keeps at the payment gateway, under its customer record there. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  private readonly request = inject(RequestService);
  private readonly users = inject(UserService);
  private readonly stores = inject(StoreService);
  private readonly creations = new Map<number, Promise<string | undefined>>();

  /**
   * The selected store's customer record, which the first use makes. Two lists that ask at the same time get the same
   * one: a card saved under another would be lost.
   */
  async findCustomer(): Promise<{ id: string | undefined; isNew: boolean }> {
    const store = this.users.estabSelected();
    if (!store?.id || store.paymentCustomerId) {
      return { id: store?.paymentCustomerId, isNew: false };
    }
    const storeId = store.id;
    const creation = this.creations.get(storeId) ?? this.createCustomer(storeId);
    this.creations.set(storeId, creation);
    try {
      return { id: await creation, isNew: true };
    } finally {
      this.creations.delete(storeId);
    }
  }

  private async createCustomer(storeId: number): Promise<string | undefined> {
    const paymentCustomerId = (await this.stores.createPaymentId(storeId))?.paymentCustomerId;
    updateSelectedStore(this.users, storeId, { paymentCustomerId });
    return paymentCustomerId;
  }

  async loadCards(iuguCustomerId: string): Promise<CreditCard[]> {
    const cards = await this.request.getData<GatewayCard[]>(buildUrlPathParams({ iuguCustomerId }, WEBSERVICE.GET_CARDS));
    return (cards ?? []).map((card) => new CreditCard(card));
  }

  /** Makes the card behind a token the one that is charged. */
  async createCreditCard(customerId: string, token: string): Promise<CreditCard> {
    const body = { customerId, token, isDefault: true, description: 'Cartão de crédito', id: '' };
    const card = await this.request.postData<GatewayCard>(WEBSERVICE.CREATE_CREDIT_CARD, body);
    if (!isGatewayCard(card)) {
      throw new ApiError(412, 'Erro ao tentar salvar o cartão');
    }
    return new CreditCard(card);
  }

  /** A card that is gone was deleted, though an answer was lost or a colleague was faster. */
  async deleteCreditCard(iuguCustomerId: string, cardId: string): Promise<void> {
    const ids = { iuguCustomerId, cardId };
    try {
      await this.request.postData(buildUrlPathParams(ids, WEBSERVICE.DELETE_CREDIT_CARD), ids);
    } catch (error) {
      const stored = await this.loadCards(iuguCustomerId).catch(() => undefined);
      if (!stored || stored.some(({ id }) => id === cardId)) {
        throw error;
      }
    }
  }

  /** Names what the card tokenizer refused, each field once. */
  getCardValidationMessageError(errors: object): string {
    const names = Object.keys(errors).flatMap((field) => FIELD_NAMES[field] ?? []);
    return [...new Set(names)].join(', ');
  }
}
