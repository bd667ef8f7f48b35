import { booleanAttribute, Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import type { ReservationHour } from '../../services/reservation/reservation-hours';
import { RowLabel } from '../fields/field-rows/row-label';
import { MoneyField } from '../fields/money-field/money-field';
import { NumberField } from '../fields/number-field/number-field';
import { TimeField } from '../fields/time-field/time-field';

/** What is typed here, of whatever else a row holds. */
type TypedFields = Pick<FieldTree<Required<ReservationHour>>, 'initialTime' | 'endTime' | 'quantity' | 'reservationFee'>;

/**
 * A time at which reservations are taken, in a row of `FieldRows`: its start, the end of a period, and the places
 * offered with their fee, unless tables are counted.
 * @example <reservation-hour-fields [hour]="row" [name]="name" [period]="true" [withFee]="config.paymentRequired" />
 */
@Component({
  selector: 'reservation-hour-fields',
  template: `
    @let start = period() ? 'Hora início' : 'Horário';
    <row-label [text]="start"><time-field compact [label]="start + ': ' + name()" [field]="hour().initialTime" /></row-label>
    @if (period()) {
      <row-label text="Hora fim"><time-field compact [label]="'Hora fim: ' + name()" [field]="hour().endTime" /></row-label>
    }
    @if (!byTable()) {
      <row-label text="Lugares"><number-field compact [label]="'Lugares: ' + name()" [field]="hour().quantity" /></row-label>
      @if (withFee()) {
        <row-label text="Taxa de reserva">
          <money-field
            compact
            placeholder="Valor (R$)"
            [label]="'Taxa de reserva: ' + name()"
            [field]="hour().reservationFee"
          />
        </row-label>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    number-field {
      --compact-width: 60px;
    }
    money-field {
      --compact-width: 112px;
    }
    /* a row fits beside its buttons on a phone */
    @media (--phone) {
      time-field {
        --compact-width: 74px;
      }
      number-field {
        --compact-width: 56px;
      }
      money-field {
        --compact-width: 86px;
      }
    }
  `,
  imports: [MoneyField, NumberField, RowLabel, TimeField],
})
export class ReservationHourFields {
  readonly hour = input.required<TypedFields>();
  /** The day, for screen readers. */
  readonly name = input.required<string>();
  readonly period = input(false);
  readonly withFee = input<boolean | undefined>(false);
  readonly byTable = input(false, { transform: booleanAttribute });
}
