/*
 * Shows the fee of a reservation and lets the staff change or waive it while the reservation is
 * new. The component keeps no state of its own: the template reads the draft and calls it on each
 * click, and the texts are derived from it again. The amounts appear only while the draft is
 * charged; the checkbox stands outside that block, so a waived fee can be switched on again.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { pencil } from 'ionicons/icons';
import { formatAmount } from '../../core/text/plain';
import { MarkupPipe } from '../../core/text/texts';
import { HelpButton } from '../../shared/help-button/help-button';
import { MoneyField } from '../../shared/fields/money-field/money-field';
import { ReservationDraft } from './reservation-draft';

/** What the reservation costs, and whether it is charged. */
@Component({
  selector: 'fee-fields',
  template: `
    @let booking = draft();
    @if (booking.charged()) {
      @if (booking.editsFee()) {
        <money-field label="Taxa de reserva (R$)" [field]="booking.typed.customFee" />
        <p>
          Taxa padrão:
          <span [innerHTML]="key() | markup: amounts()"></span>
        </p>
      } @else {
        <div>
          <dl>
            <dt>Taxa de reserva</dt>
            <dd [innerHTML]="key() | markup: amounts()"></dd>
          </dl>
          @if (booking.isNew()) {
            <ion-button fill="outline" type="button" aria-label="Alterar taxa de reserva" (click)="booking.setCustomFee(true)">
              <ion-icon slot="start" name="pencil" aria-hidden="true" />
              Alterar
            </ion-button>
          }
        </div>
      }
      @if (booking.isNew()) {
        <p [innerHTML]="'TABLE_RESERVATION.PIX_PAYMENT_HINT' | markup"></p>
      }
    }
    @if (booking.isNew()) {
      <div>
        <ion-checkbox
          labelPlacement="end"
          [checked]="!booking.waived()"
          (ionChange)="booking.charge($event.detail.checked)"
        >
          Cobrar taxa de reserva
        </ion-checkbox>
        <help-button about="Cobrar taxa de reserva" heading="Reserva paga" text="TABLE_RESERVATION.CHARGE_RESERVATION" />
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-s);
    }
    div {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    dl,
    dd,
    p {
      margin: 0;
    }
    dt,
    p {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    dd {
      font-size: var(--font-l);
      font-weight: 600;
    }
  `,
  imports: [HelpButton, IonButton, IonCheckbox, IonIcon, MarkupPipe, MoneyField],
})
export class FeeFields {
  /**
   * `setCustomFee` and `charge` are called on this very object, so what is chosen here is at once
   * in the draft that the parent passed in.
   */
  readonly draft = input.required<ReservationDraft>();
  /**
   * Builds the key of the text from the kind of fee: `TABLE_RESERVATION.FEE_BY_PEOPLE` when it is
   * per person, otherwise `TABLE_RESERVATION.FEE_BY_TRANSACTION`. A search for the full keys won't
   * find this use.
   */
  protected readonly key = computed(() => `TABLE_RESERVATION.FEE_BY_${this.draft().isPerPerson() ? 'PEOPLE' : 'TRANSACTION'}`);
  /**
   * Both amounts go to the `markup` pipe whichever text is shown. While a custom fee is edited,
   * the same pair fills the line with the standard fee.
   */
  protected readonly amounts = computed(() => ({
    value: formatAmount(this.draft().fee()),
    total: formatAmount(this.draft().total()),
  }));

  constructor() {
    // Registers the icon that the template asks for by the name "pencil".
    addIcons({ pencil });
  }
}
