import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { Notices } from '../../core/notices/notices';
import { UserService } from '../../core/session/user.service';
import { html } from '../../core/text/markup';
import { Order } from '../../services/order/order';
import { OrderService } from '../../services/order/order.service';

const PAYMENT = { type: 'checkbox', label: 'Recebi o pagamento', value: 'confirm_payment', checked: true } as const;

/** Confirms that an order was handed over, and with a pending payment whether that was received too. */
@Injectable({ providedIn: 'root' })
export class HandOver {
  private readonly orders = inject(OrderService);
  private readonly users = inject(UserService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);

  /**
   * Asks first, and tells the outcome.
   * @param show brings the screen up to date before that
   */
  async confirm(order: Order, show: () => unknown): Promise<void> {
    const accepted = await this.notices.ask<string[] | undefined>({
      title: 'Confirmar entrega',
      message: html`Confirma a entrega do pedido <b>#${order.orderNumber}</b>?`,
      inputs: order.paymentStatus === 'PENDING' ? [PAYMENT] : [],
    });
    if (!accepted) {
      return;
    }
    const id = order.id as number;
    const employee = this.users.user()?.userId as number;
    const confirmPayment = !!accepted.answer?.includes?.(PAYMENT.value);
    let owed = false;
    const done = await this.attempts.run(async () => {
      await this.orders.confirmDelivered(id, employee, confirmPayment, order.isGroup());
      // where somebody else had confirmed it before, the payment was not looked at
      const now = confirmPayment ? await this.orders.getOrder(id).catch(() => undefined) : undefined;
      owed = now?.paymentStatus === 'PENDING';
    }, 'Orders');
    if (done) {
      await show();
      this.tell(order, owed);
    }
  }

  private tell({ orderNumber }: Order, owed: boolean): void {
    if (owed) {
      void this.notices.showOKAlert(
        'Pagamento pendente',
        html`A entrega do pedido <b>#${orderNumber}</b> está confirmada, mas o pagamento continua pendente. O caixa da loja pode registrá-lo em <b>Pagamentos pendentes</b>.`,
      );
    } else {
      this.notices.showToast('Entrega confirmada com sucesso');
    }
  }
}
