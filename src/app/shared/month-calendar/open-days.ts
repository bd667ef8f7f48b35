import { inject } from '@angular/core';
import { startOfDay, toDay } from '../../core/local-date';
import { Notices } from '../../core/notices/notices';
import { CalendarMonth, CalendarMonthOptions } from './calendar-month';

export interface OpenDaysOptions extends CalendarMonthOptions {
  /** Saves one day, "YYYY-MM-DD". */
  save: (day: string, status: 'AVAILABLE' | 'BLOCKED') => Promise<unknown>;
  /** What a day lacks that can't be opened. */
  unconfigured: string;
}

/**
 * A month whose days a tap blocks or opens, each saved at once. Made in a field or constructor; `open-days-card` shows it.
 * @example
 * protected readonly days = new OpenDays({
 *   read: (first, last) => this.service.getReservationAvailability(storeId, first, last),
 *   save: (day, status) => this.service.updateReservationAvailability(storeId, day, status),
 *   unconfigured: 'Verifique se este dia da semana possui horários',
 *   onError: (error) => this.treatError(error, 'ReservationAvailabilityCalendar'),
 * });
 */
export class OpenDays extends CalendarMonth {
  private readonly notices = inject(Notices);

  constructor(private readonly settings: OpenDaysOptions) {
    super(settings);
  }

  async toggle(day: Date): Promise<void> {
    if (day < startOfDay(new Date())) {
      this.notices.showToast('A data selecionada é uma data passada. Ação não permitida.');
      return;
    }
    const events = await this.learn(day);
    // unread, a blocked day looks like an open one
    if (!events) {
      return;
    }
    const status = events.at(0)?.status ?? 'AVAILABLE';
    if (status === 'NOT_AVAILABLE') {
      void this.notices.showOKAlert('Data sem configuração', this.settings.unconfigured);
    } else {
      await this.change(toDay(day) as string, status === 'AVAILABLE' ? 'BLOCKED' : 'AVAILABLE');
    }
  }

  private async change(day: string, status: 'AVAILABLE' | 'BLOCKED'): Promise<void> {
    try {
      await this.settings.save(day, status);
    } catch (error) {
      this.settings.onError(error);
    }
    // also after a failure: the change may have arrived and only its answer not
    await this.reload();
  }
}
