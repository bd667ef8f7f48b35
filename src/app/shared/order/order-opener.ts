import { inject, Injectable } from '@angular/core';
import { Attempts } from '../../core/attempts';
import { Navigator } from '../../core/navigation/navigator';
import { Notices } from '../../core/notices/notices';
import { OrderService } from '../../services/order/order.service';

/**
 * Shows an order that a list knows only by its id, with the way to its ratings.
 * @example void this.opener.open(rating.orderId, 'Rating');
 */
@Injectable({ providedIn: 'root' })
export class OrderOpener {
  private readonly orders = inject(OrderService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);

  async open(orderId: number | undefined, context: string): Promise<void> {
    await this.attempts.run(async () => {
      const order = orderId && (await this.orders.getOrder(orderId));
      if (order) {
        void this.navigator.openModal('ModalOrderDetail', { order, showRateButton: true });
      } else {
        this.notices.showToast('Não foi possível obter detalhes do pedido');
      }
    }, context);
  }
}
