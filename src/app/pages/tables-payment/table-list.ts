/*
 * Draws the tables sector by sector and tells the host which one was tapped. A table counts as
 * owing when it has at least one pending payment; that decides its marking, whether a sum appears
 * and what its button says. Free tables can be tapped too, and the host decides what happens then.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { people } from 'ionicons/icons';
import { formatMoney } from '../../core/text/plain';
import { TablePayment, TablePaymentSector } from '../../services/table/table-payment';

/** The store's tables, those with open bills marked. */
@Component({
  selector: 'table-list',
  template: `
    @for (group of sectors(); track group.sector) {
      <section>
        <h2>SETOR {{ group.sector }}</h2>
        <div class="tables">
          @for (entry of group.list; track entry.table.id) {
            @let owing = entry.pendingPayments.length;
            <article [class.pending]="owing" [attr.aria-label]="'Mesa ' + entry.table.mainIdentification">
              <strong class="name">{{ entry.table.mainIdentification }}</strong>
              @if (owing) {
                <strong class="total">{{ sumOf(entry) }}</strong>
              }
              <button type="button" (click)="selected.emit({ event: $event, table: entry })">
                @if (owing) {
                  <ion-icon name="people" aria-hidden="true" />
                  {{ owing }} pendentes
                } @else {
                  Livre / pago
                }
              </button>
            </article>
          }
        </div>
      </section>
    }
  `,
  styleUrl: './table-list.css',
  imports: [IonIcon],
})
export class TableList {
  readonly sectors = input.required<readonly TablePaymentSector[]>();
  /**
   * The DOM event travels along because `TablesPayment` needs it to open a popover for the tapped
   * table.
   */
  readonly selected = output<{ event: Event; table: TablePayment }>();

  constructor() {
    // The template refers to the icon by name, which works only once it is registered.
    addIcons({ people });
  }

  /**
   * A payment without a total counts as 0: totals of 20, undefined and 15.5 are formatted as 35.5.
   */
  protected sumOf({ pendingPayments }: TablePayment): string {
    return formatMoney(pendingPayments.reduce((sum, { totalPayment }) => sum + (totalPayment ?? 0), 0));
  }
}
