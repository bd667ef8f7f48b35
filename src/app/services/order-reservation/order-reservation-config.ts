import type { AdvancePeriod } from '../reservation/reservation-settings';

export type OrderReservationConfigType = 'DELIVERY' | 'TO_GO';

/** How a store takes scheduled orders of one kind. */
export class OrderReservationConfig {
  id?: number;
  storeId?: number;
  /** How far ahead customers may schedule, counted in `advancePeriod`; a text while typed. */
  timeInAdvance?: number | string;
  advancePeriod?: AdvancePeriod;
  /** Minutes after the scheduled time within which the order is handed over. */
  delayToDelivery?: number;
  /** Minutes before the scheduled time at which the order enters the queue. */
  timeToStartOrder?: number;
  /** Hours between ordering and the scheduled time, on the same day. */
  minimumAdvanceTime?: number;
  type?: OrderReservationConfigType;
  /** "DRAFT" until its set-up is finished. */
  status?: 'DRAFT' | 'ACTIVE';

  constructor(received?: Partial<OrderReservationConfig>) {
    Object.assign(this, received);
  }

  /** The server counts the minimum time in minutes. */
  toJson(): object {
    const { storeId, timeInAdvance, advancePeriod, delayToDelivery, timeToStartOrder, type } = this;
    return {
      id: this.id || null,
      storeId,
      timeInAdvance: Number(timeInAdvance),
      advancePeriod,
      delayToDelivery,
      timeToStartOrder,
      minimumAdvanceTime: (this.minimumAdvanceTime || 1) * 60,
      type,
      status: this.status || null,
    };
  }
}

/** A time at which scheduled orders are taken. */
export interface OrderReservationHour {
  /** "HH:mm" */
  initialTime: string;
  /** The most orders at that time, where they are limited. */
  quantity: number | null;
  delivery: boolean;
  takeaway: boolean;
}

export interface OrderReservationDay {
  /** 1 Sunday to 7 Saturday. */
  idDayOfWeek: number;
  /** Absent until saved. */
  id?: number | null;
  /** The day takes scheduled orders; the server has only such days. */
  enable?: boolean;
  hourList: OrderReservationHour[];
}

export interface OrderReservationWeek {
  storeId: number;
  limitOrdersByDay: boolean;
  daysList: OrderReservationDay[];
}

/** A day of the calendar; NOT_AVAILABLE: its weekday has no hours. */
export interface OrderReservationDate {
  /** "YYYY-MM-DD" */
  reservationDate: string;
  status: 'AVAILABLE' | 'BLOCKED' | 'NOT_AVAILABLE';
  hasReservations?: boolean;
}
