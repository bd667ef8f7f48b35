import type { OrderReservationDay } from '../../services/order-reservation/order-reservation-config';
import { isTime } from '../../services/business-hour/business-hour-validator';
import { ReservationHour } from '../../services/reservation/reservation-hours';
import { newOrderHour } from './order-hour-fields';

/** A time in the quick set-up, for scheduled orders or for reservations. */
export const newQuickHour = () => ({ ...newOrderHour(), endTime: '', reservationFee: 0 as number | null });

export type QuickHour = ReturnType<typeof newQuickHour>;

/** A week made by the quick set-up, Sunday first; days that were not chosen are off. */
export interface QuickWeek {
  limitOrdersByDay: boolean;
  /** `hourList` are the times for scheduled orders, `hours` the same for reservations. */
  daysList: (OrderReservationDay & { hours: ReservationHour[] })[];
}

/** Every day has rows of its own. */
export function buildQuickWeek(hours: readonly QuickHour[], days: readonly number[], limitOrdersByDay: boolean): QuickWeek {
  const daysList = [1, 2, 3, 4, 5, 6, 7].map((idDayOfWeek) => {
    const enable = days.includes(idDayOfWeek);
    const chosen = enable ? hours : [];
    return {
      idDayOfWeek,
      id: null,
      enable,
      hourList: chosen.map(({ initialTime, quantity, delivery, takeaway }) => ({ initialTime, quantity, delivery, takeaway })),
      hours: chosen.map(
        ({ initialTime, endTime, quantity, reservationFee }) =>
          new ReservationHour({ initialTime, endTime, quantity, reservationFee }),
      ),
    };
  });
  return { limitOrdersByDay, daysList };
}

/** What keeps the times from being used; the pages look closer before they save. */
export function findQuickFault(
  hours: readonly QuickHour[],
  { quantityRequired, period }: { quantityRequired: boolean; period: boolean },
): string | undefined {
  for (const hour of hours) {
    const { initialTime, endTime, quantity } = hour;
    if (!initialTime || (quantityRequired && !quantity)) {
      return 'Informe o horário e quantidade';
    }
    if (period && isTime(initialTime) && !endTime) {
      return 'Informe a hora fim.';
    }
    if (!isTime(initialTime) || (period && !isTime(endTime))) {
      return 'Horário inválido';
    }
    if (period && hours.some((other) => other !== hour && other.initialTime <= initialTime && initialTime < other.endTime)) {
      return 'Você possui períodos com conflitos de horários';
    }
  }
  return undefined;
}
