import { DateLike, formatDate, formatTime, toDate, toDay } from '../../core/local-date';
import { Order } from '../../services/order/order';

const isToday = (date: DateLike, today = new Date()): boolean => toDay(date) === toDay(today);

/**
 * When an order is due: a scheduled one at its own time, any other as soon as it is placed. A pre-sale has a day alone
 * ("YYYY-MM-DD") until it is started.
 */
export function findDue({ orderReservation: schedule, orderDate }: Order): DateLike {
  if (!schedule) {
    return orderDate;
  }
  if (schedule.type === 'PRE_SALE' && schedule.startedAt) {
    return schedule.startedAt;
  }
  const day = toDay(schedule.reservationDate ?? orderDate);
  const time = schedule.reservationTime?.slice(0, 5);
  return day && time ? `${day}T${time}` : day;
}

/** Only a scheduled order may be without a time. */
const hasTime = ({ orderReservation: schedule }: Order): boolean =>
  !schedule || !!schedule.reservationTime || (schedule.type === 'PRE_SALE' && !!schedule.startedAt);

/** "05/03 às 14:20", or the day alone. */
export function formatDue(order: Order, day = 'DD/MM'): string {
  return formatDate(findDue(order), hasTime(order) ? `${day} [às] HH:mm` : day);
}

/** "Hoje" or "05/03/26" */
export function formatDueDay(order: Order, today: Date, day = 'DD/MM/YY'): string {
  const due = findDue(order);
  return isToday(due, today) ? 'Hoje' : formatDate(due, day);
}

/** "14:20" */
export function formatDueTime(order: Order): string {
  return hasTime(order) ? formatTime(findDue(order)) : '-';
}

/** "14:20", with the day ("05/03 às 14:20") unless it is today. */
export function formatOrderTime(order: Order): string {
  const due = findDue(order);
  return isToday(due) && hasTime(order) ? formatTime(due) : formatDue(order);
}

/** When a scheduled order is due: "20:00", or "20:00 - 20:30" with a delivery window. */
export function formatDueWindow(order: Order): string {
  if (order.isPreSale) {
    return 'Pré-venda';
  }
  const start = toDate(hasTime(order) ? findDue(order) : order.orderDate);
  const delay = order.subOrders?.[0]?.delayToDelivery;
  return start && delay ? `${formatTime(start)} - ${formatTime(new Date(start.getTime() + delay * 60_000))}` : formatTime(start);
}
