/*
 * Lists the orders of one day in pages and opens an order on request. Setting the open input to
 * true starts a read, and once that has succeeded the parent is told through the loaded output.
 * The total found by the first read is kept by the paged list and used by the reads that follow.
 */
import { Component, effect, inject, input, output, untracked } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { listOutline } from 'ionicons/icons';
import { Attempts } from '../../../../core/attempts';
import { PagedList, pagedList } from '../../../../core/paged-list';
import { formatMoney } from '../../../../core/text/plain';
import { MarkupPipe } from '../../../../core/text/texts';
import type { OrderReportItem } from '../../../../services/statistics/order-report-item';
import { StatisticsService } from '../../../../services/statistics/statistics.service';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { ListPager } from '../../../../shared/list-faces/list-pager';
import { orderOpener } from '../../../../shared/order/order-opener';

/** The orders of one day of the report, each of which opens in full. They are read each time the day is opened. */
@Component({
  selector: 'day-orders',
  templateUrl: './day-orders.html',
  styleUrl: './day-orders.css',
  imports: [IonIcon, ListFaces, ListPager, MarkupPipe],
})
export class DayOrders {
  private readonly statistics = inject(StatisticsService);
  private readonly attempts = inject(Attempts);
  private readonly openOrder = orderOpener('Statistics');
  readonly storeId = input.required<number>();
  readonly day = input.required<string>();
  readonly open = input.required<boolean>();
  /** The orders are there. */
  readonly loaded = output();

  /**
   * The type is written out because read refers to orders itself, which the compiler could not
   * infer.
   */
  protected readonly orders: PagedList<[], OrderReportItem> = pagedList({
    read: (page, size) => {
      // The total is unknown only before the first answer, so only until then is the server asked
      // to count. Afterwards it caps the page size: with 3 orders and a size of 20, 3 are asked
      // for. A total of 0 leaves the size alone.
      const [day, total] = [this.day(), this.orders.totalSize()];
      const range = { startDate: day, endDate: day };
      const filter = { ...range, grouped: false, establishmentId: this.storeId(), count: total === undefined };
      // a later order is not among those that the report counted
      return this.statistics.getTotalOrdersReport(filter, page, Math.min(size, total || size));
    },
    onError: (error) => this.attempts.treatError(error, 'Statistics'),
  });

  protected readonly formatMoney = formatMoney;

  constructor() {
    addIcons({ listOutline });
    effect(() => {
      if (this.open()) {
        // Only the open input may start a read. Loading looks at the rows too, and if those were
        // tracked, each arriving page would start the next read.
        untracked(() => void this.load());
      }
    });
  }

  private async load(): Promise<void> {
    // The first opening loads, later ones reload what is there.
    if (await (this.orders.rows() ? this.orders.reload() : this.orders.load())) {
      this.loaded.emit();
    }
  }

  protected seeOrder(orderId: number | undefined): void {
    void this.openOrder(orderId);
  }
}
