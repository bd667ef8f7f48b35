/*
 * Lists a store's tables and moves the open orders of one table to the chosen one. selectTable()
 * asks for confirmation with move() as its action, and move() reads the open orders afresh before
 * it sends anything. It then sends the move, finds it already done, or tells the user that the
 * orders are elsewhere or gone. The first two return true; on a truthy answer from confirm() the
 * dialog closes with its result.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { requires } from '../../../core/navigation/page-contracts';
import { pageList } from '../../../core/page-list';
import { sendOrFind } from '../../../core/saving';
import { html } from '../../../core/text/markup';
import { TranslatePipe } from '../../../core/text/texts';
import { Order } from '../../../services/order/order';
import '../../../services/order/order-topics';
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
  static readonly accepts = requires('fromTable');
  private readonly stores = inject(StoreService);
  private readonly orders = inject(OrderService);
  readonly establishmentId = input<number>();
  readonly fromTable = input<StoreTable>();
  /** The one whose menu opened the dialog. */
  readonly orderId = input<number>();
  /** Where the orders are now. */
  protected readonly from = linkedSignal(() => this.fromTable());

  protected readonly tables = pageList(
    () => this.stores.getTables(this.establishmentId() as number),
    (error) => this.treatError(error, 'ModalChangeOrderTable'),
  );

  ionViewWillEnter(): void {
    // Without a store id nothing is loaded, which keeps the cast in the loader above valid here.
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
      action: () => this.move(from, to),
    });
    if (changed) {
      this.showToast('Os pedidos foram trocados para a mesa selecionada');
      await this.close({ changed: true });
    }
  }

  /**
   * Reads first where the orders are, as a colleague or a try whose answer got lost may have moved them: the platform
   * takes a move from an empty table for done, and one from a table with new guests for theirs.
   */
  private async move(from: StoreTable, to: StoreTable): Promise<boolean> {
    const open = await this.readOpenOrders();
    const now = this.findTable(open);
    // The order that opened the dialog decides; if it is not found or has no table, any open order
    // at `from` will do. Moving from 4 to 7: found at 4, the move is sent; at 7, it counts as
    // done; at 9, the user is told.
    if (now ? now.id === from.id : open.some(({ table }) => table?.id === from.id)) {
      // The second function checks the outcome with a fresh read: the move took effect if the
      // order now stands at `to`.
      await sendOrFind(
        () => this.orders.changeTable(this.establishmentId() as number, from.id as number, to.id as number),
        async () => this.findTable(await this.readOpenOrders())?.id === to.id,
      );
      return true;
    }
    if (now?.id === to.id) {
      return true;
    }
    // Reached only when nothing was moved, so screens showing the old state are told to refresh.
    this.bus.publish('orders:refreshOrders');
    if (now) {
      // The dialog stays open, and this table remains the origin until the fromTable input
      // changes.
      this.from.set(now);
      void this.showOKAlert('Trocar mesa', html`Estes pedidos estão agora na mesa <b>${now.mainIdentification}</b>.`);
    } else {
      // Closes without a result, so the opener is not told of a change.
      await this.close();
      void this.showOKAlert('Trocar mesa', html`A mesa <b>${from.mainIdentification}</b> não tem mais pedidos abertos.`);
    }
    return false;
  }

  private readOpenOrders(): Promise<Order[]> {
    return this.orders.getOrders(this.establishmentId(), undefined, true);
  }

  /**
   * Yields undefined both when the order is no longer open and when it has no table.
   */
  private findTable(open: readonly Order[]): StoreTable | undefined {
    return open.find(({ id }) => id === this.orderId())?.table;
  }
}
