import { Component, inject, input, OnInit, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { Navigator } from '../../../../core/navigation/navigator';
import { Notices } from '../../../../core/notices/notices';
import { pagedList } from '../../../../core/paged-list';
import { formatMoney } from '../../../../core/text/plain';
import { MarkupPipe } from '../../../../core/text/texts';
import { OrderService } from '../../../../services/order/order.service';
import { StatisticsService } from '../../../../services/statistics/statistics.service';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { ListPager } from '../../../../shared/list-faces/list-pager';

/** The orders of one day of the report, each of which opens in full. */
@Component({
  selector: 'day-orders',
  templateUrl: './day-orders.html',
  styleUrl: './day-orders.css',
  imports: [IonIcon, ListFaces, ListPager, MarkupPipe],
})
export class DayOrders implements OnInit {
  private readonly statistics = inject(StatisticsService);
  private readonly orderService = inject(OrderService);
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly navigator = inject(Navigator);
  readonly storeId = input.required<number>();
  readonly day = input.required<string>();
  /** The first orders are there. */
  readonly loaded = output();

  protected readonly orders = pagedList({
    read: async (page, size) => {
      const day = this.day();
      const filter = { grouped: false, startDate: day, endDate: day, establishmentId: this.storeId(), count: page === 1 };
      const { ordersReport, count } = await this.statistics.getTotalOrdersReport(filter, page, size);
      return { rows: ordersReport, total: count };
    },
    onError: (error) => this.attempts.treatError(error, 'Statistics'),
  });

  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ listOutline });
  }

  ngOnInit(): void {
    void this.orders.load().then((orders) => orders && this.loaded.emit());
  }

  protected async seeOrder(orderId: number | undefined): Promise<void> {
    await this.attempts.run(async () => {
      const order = orderId && (await this.orderService.getOrder(orderId));
      if (order) {
        void this.navigator.openModal('ModalOrderDetail', { order, showRateButton: true });
      } else {
        this.notices.showToast('Não foi possível obter detalhes do pedido');
      }
    }, 'Statistics');
  }
}
