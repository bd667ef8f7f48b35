/*
 * Draws the fields of one scheduled-order time and supplies the blank row to start from. The row
 * comes in as part of a form that is owned elsewhere, so typing and toggling write straight into
 * that form and no event is emitted. Without a limit the quantity field is not drawn, but the row
 * keeps its value. The host takes no box of its own, so its fields are laid out by the row around
 * them.
 */
import { Component, input } from '@angular/core';
import type { FieldState, FieldTree } from '@angular/forms/signals';
import type { OrderReservationHour } from '../../services/order-reservation/order-reservation-config';
import { NumberField } from '../fields/number-field/number-field';
import { TimeField } from '../fields/time-field/time-field';
import { RowLabel } from '../fields/field-rows/row-label';

/**
 * A new object on each call, so that no two rows share their values. `newQuickHour` spreads it, so
 * a property added here reaches the quick set-up too; `buildQuickWeek` copies by name, though, and
 * has to be told of it.
 */
export const newOrderHour = (): OrderReservationHour => ({ initialTime: '', quantity: null, delivery: true, takeaway: true });

/** A time at which scheduled orders are taken, in a row of `FieldRows`. */
@Component({
  selector: 'order-hour-fields',
  template: `
    <row-label text="Horário"><time-field compact [label]="'Horário: ' + name()" [field]="hour().initialTime" /></row-label>
    @if (limited()) {
      <row-label text="Qtde"><number-field compact [label]="'Qtde: ' + name()" [field]="hour().quantity" /></row-label>
    }
    <span class="pickup">
      <button type="button" [attr.aria-pressed]="hour().delivery().value()" (click)="toggle(hour().delivery())">Delivery</button>
      <button type="button" [attr.aria-pressed]="hour().takeaway().value()" (click)="toggle(hour().takeaway())">Takeaway</button>
    </span>
  `,
  styles: `
    :host {
      display: contents;
    }
    number-field {
      --compact-width: 52px;
    }
    .pickup {
      display: flex;
      gap: var(--space-xs);
    }
    button {
      height: 44px;
      padding: 0 var(--space-s);
      border: 1px solid var(--line);
      border-radius: var(--radius-m);
      background: var(--background);
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    [aria-pressed='true'] {
      border-color: var(--green);
      background: var(--green-soft);
      color: var(--green);
      font-weight: 600;
    }
    /* a row fits beside its bin on a phone */
    @media (--phone) {
      time-field {
        --compact-width: 64px;
      }
      time-field ::ng-deep ::placeholder {
        font-size: var(--font-s);
      }
      number-field {
        --compact-width: 48px;
      }
      button {
        padding: 0 5px;
        font-size: 0.75rem;
      }
    }
  `,
  imports: [NumberField, RowLabel, TimeField],
})
export class OrderHourFields {
  readonly hour = input.required<FieldTree<OrderReservationHour>>();
  /** Whether the orders of a time are limited. */
  readonly limited = input(false);
  /** The day, for screen readers. */
  readonly name = input.required<string>();

  /**
   * Takes the field's state instead of its value, so that one method can write to either flag. The
   * buttons read the same signal for `aria-pressed`, which also sets their colour.
   */
  protected toggle({ value }: FieldState<boolean>): void {
    value.update((on) => !on);
  }
}
