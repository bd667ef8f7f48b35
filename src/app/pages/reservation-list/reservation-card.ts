import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline, cashOutline, createOutline, personOutline, timeOutline } from 'ionicons/icons';
import { formatDate } from '../../core/local-date';
import { formatAmount } from '../../core/text/plain';
import { TranslatePipe } from '../../core/text/texts';
import { CustomerContact } from '../../services/customer/customer-contact';
import { TableReservation } from '../../services/reservation/table-reservation';

/** Where a reservation stands: the customer is awaited, or came; the store has to confirm it; it is off; or unpaid. */
export type CardKind = 'expected' | 'present' | 'waiting' | 'cancelled' | 'unpaid';

/**
 * A reservation in a list; its content is what can be done with it.
 * @example <reservation-card kind="expected" [reservation]="reservation" (menu)="presentPopover($event, reservation)">…</reservation-card>
 */
@Component({
  selector: 'reservation-card',
  templateUrl: './reservation-card.html',
  styleUrl: './reservation-card.css',
  imports: [IonButton, IonIcon, TranslatePipe],
  host: { role: 'listitem', '[class]': 'kind()' },
})
export class ReservationCard {
  protected readonly contact = inject(CustomerContact);
  readonly reservation = input.required<TableReservation>();
  readonly kind = input.required<CardKind>();
  /** The pencil was pressed. */
  readonly menu = output<Event>();

  protected readonly ofChosenDay = computed(() => this.kind() === 'expected' || this.kind() === 'present');
  protected readonly date = computed(() => {
    const { reservationDate } = this.reservation();
    return { day: formatDate(reservationDate, 'DD'), month: formatDate(reservationDate, 'MMM') };
  });
  protected readonly amount = computed(() => {
    const { invoice } = this.reservation();
    return invoice && this.kind() !== 'cancelled' ? formatAmount(invoice.payment?.total) : undefined;
  });
  protected readonly note = computed(() =>
    this.ofChosenDay() || this.kind() === 'waiting' ? this.reservation().description : undefined,
  );
  protected readonly origin = computed(() => {
    const { createdBy, employer } = this.reservation();
    if (!this.ofChosenDay()) {
      return undefined;
    }
    return createdBy === 'STORE' ? '* Reserva feita pelo estabelecimento' : employer && '* Alterado pelo estabelecimento';
  });

  constructor() {
    addIcons({ callOutline, cashOutline, createOutline, personOutline, timeOutline });
  }
}
