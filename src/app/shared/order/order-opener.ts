import { DestroyRef, inject } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import type { Order } from '../../services/order/order';
import { OrderService } from '../../services/order/order.service';

/**
 * Shows an order that a list knows only by its id, with the way to its ratings. Made in a field or constructor.
 * @example
 * private readonly openOrder = orderOpener('Rating');
 * void this.openOrder(rating.orderId);
 */
export function orderOpener(context: string): (orderId: number | undefined) => Promise<void> {
  const orders = inject(OrderService);
  const attempts = inject(Attempts);
  const notices = inject(Notices);
  const navigator = inject(Navigator);
  const owner = inject(DestroyRef);

  return async (orderId) => {
    let order: Order | undefined;
    const read = async () => (order = orderId ? await orders.getOrder(orderId) : undefined);
    if (!(await attempts.read(read, owner, context))) {
      return;
    }
    if (order) {
      await navigator.openModal('ModalOrderDetail', { order, showRateButton: true });
    } else {
      notices.showToast('Não foi possível obter detalhes do pedido');
    }
  };
}
