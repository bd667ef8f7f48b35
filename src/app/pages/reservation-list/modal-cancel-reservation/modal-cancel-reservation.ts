/*
 * Takes a reason, cancels the reservation with it and closes with the service's answer. The
 * request goes out together with a way to look the reservation up among the cancelled ones, which
 * can settle whether it took effect. After a success the dialog closes, a toast confirms it, and
 * the change is passed on through the messages service. After a failure the error is treated and
 * the lists are told to refresh.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { sendOrFind } from '../../../core/saving';
import { html } from '../../../core/text/markup';
import { ReservationMessages } from '../../../services/reservation/reservation-messages';
import type {} from '../../../services/reservation/reservation-topics';
import { ReservationAnswer, ReservationService } from '../../../services/reservation/reservation.service';
import { TableReservation } from '../../../services/reservation/table-reservation';
import { HintBox } from '../../../shared/hint-box/hint-box';
import { NoteField } from '../../../shared/fields/note-field/note-field';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { CANCELLED } from '../reservation-book';
import { ReservationSummary } from '../reservation-summary';

/** Calls a reservation off; the reason goes to its customer. */
@Component({
  selector: 'page-modal-cancel-reservation',
  template: `
    @let shown = reservation()!;
    <page-header [heading]="'Reserva nº' + shown.reservationNumber" [dialog]="true" (closed)="dismiss()" />
    <ion-content>
      <page-sheet>
        @if (shown.invoice) {
          <hint-box [text]="refund" [warning]="true" />
        }
        <hint-box text="TABLE_RESERVATION.HINT_CANCEL" />
        <card-section heading="Dados da Reserva">
          <reservation-summary [reservation]="shown" />
          <note-field
            label="Informe o motivo do cancelamento"
            [maxlength]="300"
            [field]="form.reason"
            [submitted]="formSubmit()"
          />
          @if (shown.user) {
            <p>
              A observação acima será
              <b>apresentada para seu cliente</b>.
            </p>
          }
        </card-section>
      </page-sheet>
    </ion-content>
    <page-footer>
      <ion-button color="danger" (click)="cancelReservation(shown)">Cancelar Reserva</ion-button>
    </page-footer>
  `,
  styles: `
    p {
      margin: 0;
    }
  `,
  imports: [CardSection, HintBox, IonButton, IonContent, NoteField, PageFooter, PageHeader, PageSheet, ReservationSummary],
})
export class ModalCancelReservation extends BasePage<{ confirmationResponse?: ReservationAnswer }> {
  static readonly dialog: DialogLook = { size: 'tall', dismissible: false };
  /**
   * The template reads the reservation with a non-null assertion, so the dialog cannot do without
   * it.
   */
  static readonly accepts = requires('reservation');
  private readonly reservations = inject(ReservationService);
  private readonly messages = inject(ReservationMessages);
  readonly reservation = input<TableReservation>();
  protected readonly formSubmit = signal(false);
  /**
   * A reason of blanks only counts as missing. Trimming serves this check alone; the text is sent
   * as it was typed.
   */
  protected readonly form = form(signal({ reason: '' }), (path) =>
    validate(path.reason, ({ value }) => (value().trim() ? undefined : { kind: 'required', message: 'Campo obrigatório' })),
  );
  protected readonly refund = html`<b>Atenção!</b> Ao cancelar uma reserva paga, a taxa não terá reembolso automático. Caso deseje fazer o estorno, entre em contato diretamente com seu cliente.`;

  protected dismiss(): void {
    void this.close();
  }

  protected async cancelReservation(reservation: TableReservation): Promise<void> {
    const reason = this.form.reason().value();
    // Set before the validity check, so that the note field learns of a refused try as well.
    this.formSubmit.set(true);
    if (this.form().invalid()) {
      this.showToast('Por favor, descreva o motivo pelo qual deseja cancelar a reserva');
      return;
    }
    try {
      // A function and not a promise already running, so that sendOrFind decides when the request
      // starts.
      const cancel = () => this.reservations.cancelReservation(reservation.id as number, reason);
      // The busy state spans both the request and a possible search, not the request alone.
      const confirmationResponse = await this.busy.run(() => sendOrFind(cancel, () => this.isCancelled(reservation)));
      await this.close({ confirmationResponse });
      this.showToast('Reserva cancelada com sucesso');
      // Built as a copy with the new status; the reservation handed in by the opener is not
      // changed.
      await this.messages.tellChange(new TableReservation({ ...reservation, status: 'CANCELED_BY_STORE' }));
    } catch (error) {
      this.treatPaymentError(error, 'ModalCancelReservation');
      // it may be cancelled all the same
      this.bus.publish('reservations:refresh');
    }
  }

  /** Their list begins with the latest dates, however long ago they were cancelled. */
  private async isCancelled({ id, reservationDate: date }: TableReservation): Promise<boolean> {
    // Pages are read one after another, since whether the next is needed depends on the last date
    // of the current one.
    const storeId = this.userService.estabSelected()?.id as number;
    // The loop has no upper bound of its own. It ends when the reservation is found, when a page
    // is empty, when a date is missing, or when the dates have passed the one looked for.
    for (let page = 1; ; page++) {
      const cancelled = await this.reservations.getReservationList(storeId, CANCELLED, { page, size: 20 });
      // Compared by id, before the dates are looked at, so a match on the final page still counts.
      if (cancelled.some((other) => other.id === id)) {
        return true;
      }
      const last = cancelled.at(-1)?.reservationDate;
      // Dates descend, so a page ending before the wanted date proves that later pages cannot hold
      // it. For a reservation on the 10th, a page ending on the 12th leads on and one ending on
      // the 9th stops. One ending on the 10th leads on too, as that day may continue on the next
      // page.
      if (!last || !date || last < date) {
        return false;
      }
    }
  }
}
