/*
 * Displays a reservation handed in by the opener and offers nothing but closing. It calls no
 * service, so what is shown is as recent as the object it received. The heading, status and
 * summary are always present, while the note appears only if there is one. The reason for a
 * cancellation needs both a text and a status beginning with CANCELED_, so a text left on a
 * reservation in another state is not presented as such a reason.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { TranslatePipe } from '../../../core/text/texts';
import { TableReservation } from '../../../services/reservation/table-reservation';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { ReservationSummary } from '../reservation-summary';

/** All about one reservation, to read. */
@Component({
  selector: 'page-modal-detail-reservation',
  template: `
    @let shown = reservation()!;
    <page-header [heading]="'Reserva nº' + shown.reservationNumber" [dialog]="true" (closed)="dismiss()" />
    <ion-content>
      <page-sheet>
        <card-section>
          <strong>{{ 'TABLE_RESERVATION.STATUS_' + shown.status | translate }}</strong>
          <reservation-summary [reservation]="shown" />
          @if (shown.description) {
            <p>
              <small>Observação</small>
              {{ shown.description }}
            </p>
          }
          @if (shown.noteReject && shown.status?.startsWith('CANCELED_')) {
            <p>
              <small>Motivo do cancelamento</small>
              {{ shown.noteReject }}
            </p>
          }
        </card-section>
      </page-sheet>
    </ion-content>
  `,
  styles: `
    strong {
      color: var(--primary-text);
      font-size: var(--font-s);
    }
    p {
      margin: 0;
      overflow-wrap: anywhere;
    }
    small {
      display: block;
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
  imports: [CardSection, IonContent, PageHeader, PageSheet, ReservationSummary, TranslatePipe],
})
export class ModalDetailReservation extends BasePage {
  static readonly dialog: DialogLook = { cssClass: 'no-shadow-modal' };
  /**
   * The template asserts that there is a reservation and would fail on undefined, so opening the
   * dialog has to supply one.
   */
  static readonly accepts = requires('reservation');
  /**
   * The status completes a translation key: CANCELED_BY_STORE is looked up as
   * TABLE_RESERVATION.STATUS_CANCELED_BY_STORE. A new status therefore needs a text under that
   * prefix.
   */
  readonly reservation = input<TableReservation>();

  protected dismiss(): void {
    // Closes without a result, as nothing can have changed here that the opener would have to read
    // again.
    void this.close();
  }
}
