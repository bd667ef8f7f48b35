import { Component, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { TranslatePipe } from '../../core/text/texts';
import { isTime } from '../../services/business-hour/business-hour-validator';
import type { OrderReservationWeek } from '../../services/order-reservation/order-reservation-config';
import { HintBox } from '../hint-box/hint-box';
import { CancelButton } from '../page-footer/cancel-button';
import { PageFooter } from '../page-footer/page-footer';
import { PageHeader } from '../page-header/page-header';
import { PageSheet } from '../page-sheet/page-sheet';
import { HourRows, RowFields } from './hour-rows';
import { newOrderHour, OrderHourFields } from './order-hour-fields';
import { WeekdayPicker } from './weekday-picker';

/** The same times for several weekdays at once; hands back a whole week, in which all other days are off, or nothing. */
@Component({
  selector: 'page-modal-reservation-hours-config',
  templateUrl: './modal-hours-config.html',
  styleUrl: './quick-hours.css',
  imports: [
    CancelButton,
    HintBox,
    HourRows,
    IonButton,
    IonCheckbox,
    IonContent,
    OrderHourFields,
    PageFooter,
    PageHeader,
    PageSheet,
    RowFields,
    TranslatePipe,
    WeekdayPicker,
  ],
})
export class ModalReservationHoursConfig extends BasePage<Omit<OrderReservationWeek, 'storeId'>> {
  static readonly dialog: DialogLook = { dismissible: false };
  protected readonly newRow = newOrderHour;
  protected readonly selected = signal<readonly number[]>([]);
  protected readonly limitOrdersByDay = signal(false);
  protected readonly hours = signal([newOrderHour()]);
  protected readonly form = form(this.hours);

  protected changeLimitOrderQuantity(limited: boolean): void {
    this.limitOrdersByDay.set(limited);
    if (!limited) {
      this.hours.update((hours) => hours.map((hour) => ({ ...hour, quantity: null })));
    }
  }

  private findFault(): string | undefined {
    for (const { initialTime, quantity } of this.hours()) {
      if (!initialTime || (this.limitOrdersByDay() && !quantity)) {
        return 'Informe o horário e quantidade';
      }
      if (!isTime(initialTime)) {
        return 'Horário inválido';
      }
    }
    return this.selected().length === 0 ? 'BUSINESS_HOUR.SELECT_AT_LEAST_ONE_DAY' : undefined;
  }

  protected configHours(): void {
    const fault = this.findFault();
    if (fault) {
      this.showToast(fault);
      return;
    }
    const daysList = [1, 2, 3, 4, 5, 6, 7].map((idDayOfWeek) => {
      const enable = this.selected().includes(idDayOfWeek);
      return { idDayOfWeek, id: null, enable, hourList: enable ? this.hours().map((hour) => ({ ...hour })) : [] };
    });
    void this.close({ limitOrdersByDay: this.limitOrdersByDay(), daysList });
  }

  protected dismiss(): void {
    void this.close();
  }
}
