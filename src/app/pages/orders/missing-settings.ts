import { Establishment } from '../../core/session/establishment';
import { html, Markup } from '../../core/text/markup';

/** What a store has to set before it can take orders; nothing when it can. The segment is that of the order settings. */
export function findMissingSettings(store: Establishment): { message: Markup; segment?: 'payment' } | undefined {
  const noPayment = !store.allowOnlinePayment && !store.allowPayLater;
  if (store.isOnlyMenu()) {
    const payment = noPayment ? html`, <b>além das formas de pagamento</b>` : '';
    return {
      message: html`Para utilizar o gestor de pedidos, você precisa primeiro definir os tipos de pedidos de recebe${payment}. Deseja fazer isso agora?`,
    };
  }
  return noPayment
    ? {
        message: html`Para utilizar o gestor de pedidos, você precisa primeiro definir as formas de pagamento. Deseja fazer isso agora?`,
        segment: 'payment',
      }
    : undefined;
}
