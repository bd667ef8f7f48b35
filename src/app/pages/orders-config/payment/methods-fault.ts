/*
 * Finds the first fault in a choice of payment methods and words it for an alert, or yields
 * undefined when there is none. The checks go from the whole to the detail, so one fault is told
 * at a time.
 */
import { html, Markup } from '../../../core/text/markup';
import type { Texts } from '../../../core/text/texts';
import type { StorePaymentMethods } from '../../../services/store/payment-methods';

export interface PaymentChoice {
  allowOnlinePayment: boolean;
  allowPayLater: boolean;
}
export type PaymentMethods = Pick<StorePaymentMethods, 'online' | 'local'>;

/** What keeps the chosen payment methods from being saved: no way of paying, one without any method, or a card without brands. */
export function findMethodsFault(
  { allowOnlinePayment, allowPayLater }: PaymentChoice,
  { online, local }: PaymentMethods,
  texts: Pick<Texts, 'translate'>,
): { title: string; message: string | Markup } | undefined {
  if (!allowOnlinePayment && !allowPayLater) {
    return { title: 'Pagamento', message: 'Escolha a forma como seus clientes poderão realizar o pagamento.' };
  }
  // Online methods are looked at only while online payment is on, so having none accepted there
  // doesn't matter otherwise.
  if (allowOnlinePayment && !online.some(({ accepted }) => accepted)) {
    return {
      title: 'Pagamento online',
      message: 'Selecione pelo menos uma forma para pagamento online, ou então desabilite a opção.',
    };
  }
  if (!allowPayLater) {
    return undefined;
  }
  const title = 'Pagar depois';
  if (!local.some(({ accepted }) => accepted)) {
    const message = 'Selecione pelo menos uma opção de pagamento para o cliente pagar depois, ou então desabilite a opção.';
    return { title, message };
  }
  // Only a method that offers brands needs one: with three on offer and none taken it is at fault,
  // with none on offer it passes. The first such method is the one named.
  const bare = local.find(({ accepted, brands, brandsAvailable }) => accepted && brandsAvailable.length && !brands.length);
  const name = texts.translate(bare?.type?.description ?? '');
  // Without such a method this yields undefined, which means no fault.
  return bare && { title, message: html`Selecione pelo menos uma bandeira para a forma <b>${name}</b>.` };
}
