/*
 * Lets a row say in which sectors tables can be booked and whether a fee is charged. The functions
 * before the component prepare such rows, with every given sector open, for a new time and for one
 * that has no sectors yet; a time that has some is returned as it is. In the component both
 * controls go through one method that lays the changed fields over a copy of the row and writes it
 * to the parent's form, where the data stays.
 */
import { Component, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { ReservationHour, ReservationSector } from '../../../../services/reservation/reservation-hours';
import { RowLabel } from '../../../../shared/fields/field-rows/row-label';

/** The given sectors, all of them open. */
const openSectors = (sectors: readonly ReservationSector[]) =>
  sectors.map(({ id, name }) => new ReservationSector({ id, name, active: true }));

/** A time at which tables can be booked in every sector. */
export const newTableHour = (sectors: readonly ReservationSector[], charge: boolean): ReservationHour =>
  new ReservationHour({ sectors: openSectors(sectors), charge });

/** A time saved while people were counted knows no sectors yet. */
export const toTableHour = (hour: ReservationHour, sectors: readonly ReservationSector[]): ReservationHour =>
  hour.sectors?.length ? hour : new ReservationHour({ ...hour, sectors: openSectors(sectors) });

/** In which sectors tables can be booked at a time, and whether for a fee; in a row of `FieldRows`. */
@Component({
  selector: 'hour-sectors',
  template: `
    @let row = hour()().value();
    <row-label class="sectors" text="Setor disponível">
      <div role="group" [attr.aria-label]="'Setor disponível: ' + name() + ' ' + row.initialTime">
        @for (sector of row.sectors; track $index) {
          <ion-checkbox labelPlacement="end" [checked]="!!sector.active" (ionChange)="offer($index, $event.detail.checked)">
            {{ sector.name }}
          </ion-checkbox>
        }
      </div>
    </row-label>
    @if (withFee()) {
      <row-label class="charge" text="Cobrar taxa">
        <ion-toggle
          [attr.aria-label]="'Cobrar taxa: ' + name() + ' ' + row.initialTime"
          [checked]="!!row.charge"
          (ionChange)="charge($event.detail.checked)"
        />
      </row-label>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .sectors {
      flex: 1 1 160px;
    }
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--space-m);
      min-height: 44px;
    }
    .charge {
      width: 84px;
    }
    ion-toggle {
      display: flex;
      align-items: center;
      min-height: 44px;
    }
    /* below the times, the fee beside them */
    @media (--phone) {
      .sectors {
        flex-basis: 100%;
        order: 1;
      }
      div {
        min-height: 0;
      }
      ion-checkbox {
        min-height: 40px;
      }
    }
  `,
  imports: [IonCheckbox, IonToggle, RowLabel],
})
export class HourSectors {
  /**
   * The parent's field for this row; the checkboxes and the toggle show its value and keep no
   * state here.
   */
  readonly hour = input.required<FieldTree<ReservationHour>>();
  /** The day, for screen readers. */
  readonly name = input.required<string>();
  /**
   * Undefined hides the toggle just as false does. Hiding it does not alter the charge stored in
   * the row.
   */
  readonly withFee = input<boolean | undefined>(false);

  /**
   * The index is the sector's position in the row, as the template counts it, so the list must
   * keep its order between drawing and clicking.
   */
  protected offer(index: number, active: boolean): void {
    // Copies just the sector at that position: index 1 with false closes the second of three and
    // leaves the other two as they are. A row without sectors is treated as an empty list.
    this.change(({ sectors = [] }) => ({
      sectors: sectors.map((sector, position) => (position === index ? { ...sector, active } : sector)),
    }));
  }

  protected charge(charge: boolean): void {
    // Touches the fee flag alone, so the choice of sectors is kept.
    this.change(() => ({ charge }));
  }

  /**
   * Takes a function and not finished values, so that these are worked out from the row as it is
   * at the moment of the update, as offer needs for its list.
   */
  private change(changes: (row: ReservationHour) => Partial<ReservationHour>): void {
    // The changes are spread last so that they win over the old fields. A new object is needed,
    // since a signal given the same one again would not report a change.
    this.hour()().value.update((row) => ({ ...row, ...changes(row) }));
  }
}
