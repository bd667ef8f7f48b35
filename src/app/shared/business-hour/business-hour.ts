import { Component, computed, inject, signal } from '@angular/core';
import { apply, applyEach, disabled, form } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Notices } from '../../core/notices/notices';
import { TranslatePipe } from '../../core/text/texts';
import { BusinessHour, buildWeek, newSchedule, Schedule } from '../../services/business-hour/business-hour';
import { ScheduleFields } from './schedule-fields';
import { scheduleRules } from './schedule-rules';

interface Day {
  idDayOfWeek: number;
  selected: boolean;
  schedules: Schedule[];
}

/**
 * The hours of a week. The page that shows it builds it, asks whether it is valid, and saves its days:
 * @example
 * private readonly hours = viewChild.required(BusinessHourComponent);   // <business-hour />
 *
 * this.hours().buildBusinessHour(await this.stores.getBusinessHours(id));
 *
 * this.hours().formSubmit.set(true);
 * if (this.hours().isValid()) await this.stores.saveBusinessHours(id, this.hours().businessHours());
 */
@Component({
  selector: 'business-hour',
  templateUrl: './business-hour.html',
  styleUrl: './business-hour.css',
  imports: [IonCheckbox, ScheduleFields, TranslatePipe],
})
export class BusinessHourComponent {
  private readonly notices = inject(Notices);
  private readonly week = signal<Day[]>([]);
  protected readonly form = form(this.week, (week) =>
    applyEach(week, (day) => {
      disabled(day.schedules, { when: ({ valueOf }) => !valueOf(day.selected) });
      apply(day.schedules, scheduleRules);
    }),
  );
  /** The seven days as they stand, Sunday first; none before the first build. */
  readonly businessHours = computed(() => this.week().map((day) => new BusinessHour(day)));
  /** From the first attempt to save on, errors show. */
  readonly formSubmit = signal(false);

  /** @param days the open ones; all others end up closed */
  buildBusinessHour(days?: readonly Pick<BusinessHour, 'idDayOfWeek' | 'schedules'>[]): void {
    this.week.set(
      buildWeek(days).map(({ idDayOfWeek, selected, schedules }) => ({ idDayOfWeek, selected: !!selected, schedules })),
    );
  }

  /** Whether the week can be saved; if not, a toast has told why. */
  isValid(): boolean {
    const week = this.week();
    if (week.length === 0 || !this.form().valid()) {
      this.notices.showToast('GENERAL.CHECK_THE_ERRORS');
      return false;
    }
    if (!week.some(({ selected }) => selected)) {
      this.notices.showToast('BUSINESS_HOUR.SELECT_AT_LEAST_ONE_DAY');
      return false;
    }
    return true;
  }

  /** Opened or closed, a day starts afresh. */
  protected disableDay(idDayOfWeek: number, selected: boolean): void {
    this.week.update((week) =>
      week.map((day) => (day.idDayOfWeek === idDayOfWeek ? { idDayOfWeek, selected, schedules: [newSchedule()] } : day)),
    );
  }
}
