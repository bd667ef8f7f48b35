import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline, logoWhatsapp } from 'ionicons/icons';
import { formatDate } from '../../core/local-date';
import { formatMoney } from '../../core/text/plain';
import { CustomerContact } from '../../services/customer/customer-contact';
import { TableReservation } from '../../services/reservation/table-reservation';

/** When, who and for how many, with the ways to reach the customer and the fee. */
@Component({
  selector: 'reservation-summary',
  template: `
    @let shown = reservation();
    <p class="date">
      <b>{{ day() }}</b>
      {{ month() }}
    </p>
    <div>
      <strong>{{ shown.customer?.name }}</strong>
      <p>{{ shown.reservationTime }} | {{ shown.reservationQtdeInfo }}</p>
    </div>
    @if (shown.customer?.phone) {
      <div class="contact">
        <ion-button fill="outline" (click)="contact.showCallPopover($event, shown.customer!)">
          <ion-icon slot="start" name="call-outline" aria-hidden="true" />
          Contato
        </ion-button>
        <ion-button fill="outline" (click)="contact.callWhatsApp(shown.customer!)">
          <ion-icon slot="start" class="green" name="logo-whatsapp" aria-hidden="true" />
          WhatsApp
        </ion-button>
      </div>
    }
    @if (shown.invoice) {
      <p class="fee">
        <small>Taxa de reserva</small>
        <b>{{ money(shown.invoice.payment?.total) }}</b>
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: var(--space-s) var(--space-m);
    }
    p {
      margin: 0 0 var(--space-xs);
      overflow-wrap: anywhere;
    }
    .date {
      text-align: center;
    }
    .date b {
      display: block;
      font-size: 2.25rem;
      line-height: 1;
    }
    .contact {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-s);
    }
    .contact ion-button {
      margin: 0;
    }
    .contact,
    .fee {
      grid-column: 1 / -1;
    }
    small {
      display: block;
      color: var(--text-soft);
      font-size: var(--font-s);
    }
  `,
  imports: [IonButton, IonIcon],
})
export class ReservationSummary {
  protected readonly contact = inject(CustomerContact);
  protected readonly money = formatMoney;
  readonly reservation = input.required<TableReservation>();
  protected readonly day = computed(() => formatDate(this.reservation().reservationDate, 'DD'));
  protected readonly month = computed(() => formatDate(this.reservation().reservationDate, 'MMM/YYYY'));

  constructor() {
    addIcons({ callOutline, logoWhatsapp });
  }
}
