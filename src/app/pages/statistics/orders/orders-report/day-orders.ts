import { Component, inject, input, OnInit, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { pagedList } from '../../../../core/paged-list';
import { formatMoney } from '../../../../core/text/plain';
import { MarkupPipe } from '../../../../core/text/texts';
import { StatisticsService } from '../../../../services/statistics/statistics.service';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { ListPager } from '../../../../shared/list-faces/list-pager';
import { orderOpener } from '../../../../shared/order/order-opener';

/** The orders of one day of the report, each of which opens in full. */
@Component({
  selector: 'day-orders',
  templateUrl: './day-orders.html',
  styleUrl: './day-orders.css',
  imports: [IonIcon, ListFaces, ListPager, MarkupPipe],
})
export class DayOrders implements OnInit {
  private readonly statistics = inject(StatisticsService);
  private readonly attempts = inject(Attempts);
  private readonly openOrder = orderOpener('Statistics');
  readonly storeId = input.required<number>();
  readonly day = input.required<string>();
  /** The first orders are there. */
  readonly loaded = output();

  protected readonly orders = pagedList({
    read: (page, size) => {
      const day = this.day();
      const filter = { grouped: false, startDate: day, endDate: day, establishmentId: this.storeId() };
      return this.statistics.getTotalOrdersReport(filter, page, size);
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

  protected seeOrder(orderId: number | undefined): void {
    void this.openOrder(orderId);
  }
}
