import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { pageList } from '../../../core/page-list';
import { TranslatePipe } from '../../../core/text/texts';
import { OrderService } from '../../../services/order/order.service';
import { StoreTable } from '../../../services/store/store-table';
import { StoreService } from '../../../services/store/store.service';
import { ListFaces } from '../../../shared/list-faces/list-faces';
import { PullRefresh } from '../../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../../shared/page-header/page-header';

/** Moves all open orders of a table to another one; hands back `{ changed: true }` when it did. */
@Component({
  selector: 'modal-change-order-table',
  templateUrl: './modal-change-order-table.html',
  styleUrl: './modal-change-order-table.css',
  imports: [IonContent, ListFaces, PageHeader, PullRefresh, TranslatePipe],
})
export class ModalChangeOrderTable extends BasePage<{ changed: true }> {
  private readonly stores = inject(StoreService);
  private readonly orders = inject(OrderService);
  readonly establishmentId = input<number>();
  readonly fromTable = input<StoreTable>();

  protected readonly tables = pageList(
    () => this.stores.getTables(this.establishmentId() as number),
    (error) => this.treatError(error, 'ModalChangeOrderTable'),
  );

  ionViewWillEnter(): void {
    if (this.establishmentId()) {
      void this.tables.load();
    }
  }

  protected dismiss(): void {
    void this.close();
  }

  protected async selectTable(from: StoreTable, to: StoreTable): Promise<void> {
    const changed = await this.confirm({
      title: 'Trocar mesa',
      message: 'ORDERS.CONFIRM_CHANGE_TABLE',
      params: { from: from.mainIdentification, to: to.mainIdentification },
      accept: 'Trocar',
      closeFirst: true,
      action: () => this.orders.changeTable(this.establishmentId() as number, from.id as number, to.id as number),
    });
    if (changed) {
      this.showToast('Os pedidos foram trocados para a mesa selecionada');
      await this.close({ changed: true });
    }
  }
}
