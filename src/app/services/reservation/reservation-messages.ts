import { inject, Injectable } from '@angular/core';
import { UserService } from '../../core/session/user.service';
import { Texts } from '../../core/text/texts';
import { CustomerContact } from '../customer/customer-contact';
import { preparedMessageToSendByWhatsApp, TableReservation } from './table-reservation';

/** What the store writes to the customers of its reservations. */
@Injectable({ providedIn: 'root' })
export class ReservationMessages {
  private readonly texts = inject(Texts);
  private readonly users = inject(UserService);
  private readonly contact = inject(CustomerContact);

  /**
   * Opens a conversation with how the reservation stands.
   * @param key another text than that of the reservation's status
   */
  async write(reservation: TableReservation, key?: string): Promise<void> {
    const store = this.users.estabSelected()?.tradeName ?? '';
    const prepared = preparedMessageToSendByWhatsApp(this.texts, reservation, store, key);
    if (prepared) {
      await this.contact.write(reservation.customer ?? {}, prepared.message);
    }
  }

  /** The same after a change, where the store tells its customers by hand. */
  async tellChange(reservation: TableReservation, key?: string): Promise<void> {
    if (reservation.customer?.phone && this.users.checkIfHasNotification(['WHATSAPP_MANUAL'])) {
      await this.write(reservation, key);
    }
  }
}
