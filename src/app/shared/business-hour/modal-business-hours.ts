/*
 * Collects one set of spans and a choice of weekdays, and turns them into one open `BusinessHour`
 * for each chosen day. The spans live in `hours`, which the form edits under `scheduleRules`,
 * while the days live apart in `selected`. Confirming checks the times first and the days second,
 * and closes the dialog with the result only when both hold. Dismissing closes it without a value,
 * which is how the caller tells the two endings apart.
 */
import { Component, computed, input, signal } from '@angular/core';
import { apply, form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../core/base-page';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { TranslatePipe } from '../../core/text/texts';
import { BusinessHour, newSchedule } from '../../services/business-hour/business-hour';
import { HintBox } from '../hint-box/hint-box';
import { CancelButton } from '../page-footer/cancel-button';
import { PageFooter } from '../page-footer/page-footer';
import { PageHeader } from '../page-header/page-header';
import { PageSheet } from '../page-sheet/page-sheet';
import { WeekdayPicker } from '../week-hours/weekday-picker';
import { ScheduleFields } from './schedule-fields';
import { scheduleRules } from './schedule-rules';

/**
 * The same hours for several days at once; hands back the chosen days, or nothing. They replace the whole week.
 * @example
 * const days = await this.navigator.openModal('ModalBusinessHours', {});
 * if (days) this.hours().buildBusinessHour(days);
 */
@Component({
  selector: 'modal-business-hours',
  templateUrl: './modal-business-hours.html',
  styleUrl: '../week-hours/quick-hours.css',
  imports: [
    CancelButton,
    HintBox,
    IonButton,
    IonContent,
    PageFooter,
    PageHeader,
    PageSheet,
    ScheduleFields,
    TranslatePipe,
    WeekdayPicker,
  ],
})
export class ModalBusinessHours extends BasePage<BusinessHour[]> {
  static readonly dialog: DialogLook = { dismissible: false };
  /** The tip at the top. */
  readonly hint = input<string>();
  /** The heading above the times. */
  readonly titleHours = input<string>();
  protected readonly selected = signal<readonly number[]>([]);
  /**
   * Starts with one span, so there is something to fill in at once.
   */
  protected readonly hours = signal({ schedules: [newSchedule()] });
  protected readonly form = form(this.hours, (hours) => apply(hours.schedules, scheduleRules));
  protected readonly formSubmit = signal(false);
  /**
   * An empty title falls back to the default as well, not just a missing one.
   */
  protected readonly heading = computed(() => this.titleHours() || 'BUSINESS_HOUR.SCHEDULE');

  protected configBusinessHours(): void {
    // Set before the check, so that a refused attempt makes the errors show. Invalid times end
    // here without a toast, even when no day is chosen either.
    this.formSubmit.set(true);
    if (!this.form().valid()) {
      return;
    }
    const { schedules } = this.hours();
    // `toSorted` returns a new array and leaves the one held by the signal as it is. Each day gets
    // its own copies of the spans, since days sharing the same objects would change together once
    // one of them is edited.
    const result = this.selected()
      .toSorted()
      .map((idDayOfWeek) => new BusinessHour({ idDayOfWeek, selected: true, schedules: schedules.map((span) => ({ ...span })) }));
    // The form knows nothing of the chosen days, so their absence is caught here and the dialog
    // stays open.
    if (result.length === 0) {
      this.showToast('BUSINESS_HOUR.SELECT_AT_LEAST_ONE_DAY');
      return;
    }
    void this.close(result);
  }

  protected dismiss(): void {
    void this.close();
  }
}
