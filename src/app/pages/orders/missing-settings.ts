import { Establishment } from '../../core/session/establishment';
import { html, Markup } from '../../core/text/markup';

export interface MissingSettings {
  message: Markup;
  segment?: 'payment';
}

/** What a store has to set before it can take orders; nothing when it can. The segment is that of the order settings. */
export function findMissingSettings(store: Establishment): MissingSettings | undefined {
  const noPayment = !store.allowOnlinePayment && !store.allowPayLater;
  if (!store.isOnlyMenu() && !noPayment) {
    return undefined;
  }
  const needs = 'Para utilizar o gestor de pedidos, você precisa primeiro definir';
  const missing = !store.isOnlyMenu()
    ? html`as formas de pagamento`
    : noPayment
      ? html`os tipos de pedidos de recebe, <b>além das formas de pagamento</b>`
      : html`os tipos de pedidos de recebe`;
  const message = html`${needs} ${missing}. Deseja fazer isso agora?`;
  return { message, segment: store.isOnlyMenu() ? undefined : 'payment' };
}
