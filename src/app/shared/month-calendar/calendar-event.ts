import { toDate } from '../../core/local-date';
import type { ReservationDate } from '../../services/reservation/reservation.service';

/** What a month calendar knows of one day. */
export class CalendarEvent {
  title?: string;
  /** The day's first moment. */
  startTime!: Date;
  endTime?: Date;
  hasReservations?: boolean;
  /** Whether the day takes reservations or orders. */
  available?: boolean;
  status?: ReservationDate['status'];
  /** The settings of a special date. */
  config?: ReservationDate['config'];

  constructor(fields?: Partial<CalendarEvent>) {
    Object.assign(this, fields);
  }
}

export function buildCalendarEvent({ reservationDate, ...entry }: ReservationDate, available: boolean): CalendarEvent {
  const startTime = toDate(reservationDate) as Date;
  const endTime = new Date(startTime);
  endTime.setHours(10);
  const { status, hasReservations, config } = entry;
  return new CalendarEvent({ title: '-', startTime, endTime, hasReservations, available, status, ...(config && { config }) });
}
