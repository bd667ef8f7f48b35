/*
 * Takes one set of times and a choice of weekdays and turns them into a whole week for whoever
 * opened the dialog. The rows sit in one signal that the form writes to, so the check and the
 * build both read what was typed last. Confirming runs the check first: a fault becomes a toast
 * and leaves the dialog open, otherwise it closes with the week. Dismissing closes it without a
 * value.
 */
import { Component, computed, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { TranslatePipe } from '../../core/text/texts';
import type { ReservationPeriodType } from '../../services/reservation/reservation-settings';
import { FieldRows, RowFields } from '../fields/field-rows/field-rows';
import { HintBox } from '../hint-box/hint-box';
import { CancelButton } from '../page-footer/cancel-button';
import { PageFooter } from '../page-footer/page-footer';
import { PageHeader } from '../page-header/page-header';
import { PageSheet } from '../page-sheet/page-sheet';
import { OrderHourFields } from './order-hour-fields';
import { buildQuickWeek, findQuickFault, newQuickHour, QuickWeek } from './quick-hour';
import { ReservationHourFields } from './reservation-hour-fields';
import { WeekdayPicker } from './weekday-picker';

/** The same times for several weekdays at once; hands back a whole week, in which all other days are off, or nothing. */
@Component({
  selector: 'page-modal-reservation-hours-config',
  templateUrl: './modal-hours-config.html',
  styleUrl: './quick-hours.css',
  imports: [
    CancelButton,
    FieldRows,
    HintBox,
    IonButton,
    IonCheckbox,
    IonContent,
    OrderHourFields,
    PageFooter,
    PageHeader,
    PageSheet,
    ReservationHourFields,
    RowFields,
    TranslatePipe,
    WeekdayPicker,
  ],
})
export class ModalReservationHoursConfig extends BasePage<QuickWeek> {
  static readonly dialog: DialogLook = { dismissible: false };
  /** Times for scheduled orders, or for table reservations. */
  readonly type = input<'order' | 'table'>('order');
  /** Of reservations: each time is a period or stands alone. */
  readonly periodType = input<ReservationPeriodType>();
  readonly withFee = input<boolean>();
  readonly hint = input('ORDER_RESERVATION.HOURS_QUICK_CONFIG');

  protected readonly forOrders = computed(() => this.type() === 'order');
  protected readonly newRow = newQuickHour;
  protected readonly selected = signal<readonly number[]>([]);
  protected readonly limitOrdersByDay = signal(false);
  protected readonly hours = signal([newQuickHour()]);
  /**
   * Keeps no copy of the rows: typing writes into `hours`, and an update of `hours` shows in the
   * fields.
   */
  protected readonly form = form(this.hours);

  protected changeLimitOrderQuantity(limited: boolean): void {
    this.limitOrdersByDay.set(limited);
    if (!limited) {
      // `buildQuickWeek` copies each quantity whatever the limit says, so an amount typed earlier
      // would still end up in the week. Ticking the box again starts with empty quantities.
      this.hours.update((hours) => hours.map((hour) => ({ ...hour, quantity: null })));
    }
  }

  protected configHours(): void {
    // Reservations need a quantity in each row, orders only while they are limited: an order row
    // with 12:00 and a null quantity passes with the box off.
    const quantityRequired = !this.forOrders() || this.limitOrdersByDay();
    // One fault at a time, rows before weekdays. Without a `periodType` the times count as single
    // ones, and their end is not looked at.
    const fault =
      findQuickFault(this.hours(), { quantityRequired, period: this.periodType() === 'PERIOD' }) ??
      (this.selected().length === 0 ? 'BUSINESS_HOUR.SELECT_AT_LEAST_ONE_DAY' : undefined);
    if (fault) {
      this.showToast(fault);
    } else {
      void this.close(buildQuickWeek(this.hours(), this.selected(), this.limitOrdersByDay()));
    }
  }

  protected dismiss(): void {
    void this.close();
  }
}
