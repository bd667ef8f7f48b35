import { Notices } from '../../core/notices/notices';
import { html } from '../../core/text/markup';
import { Order } from '../../services/order/order';

/**
 * Asks whether an order was handed over, and with a pending payment whether that was received too.
 * Yields the payment's answer; nothing when the user cancels.
 */
export async function askDelivered(notices: Notices, order: Order): Promise<{ confirmPayment: boolean } | undefined> {
  const payment = { type: 'checkbox', label: 'Recebi o pagamento', value: 'confirm_payment', checked: true } as const;
  const accepted = await notices.ask<string[] | undefined>({
    title: 'Confirmar entrega',
    message: html`Confirma a entrega do pedido <b>#${order.orderNumber}</b>?`,
    inputs: order.paymentStatus === 'PENDING' ? [payment] : [],
  });
  return accepted && { confirmPayment: Array.isArray(accepted.answer) && accepted.answer.includes(payment.value) };
}
