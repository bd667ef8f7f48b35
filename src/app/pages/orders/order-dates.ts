import { formatDate, formatTime, parseDate, toDay } from '../../core/local-date';
import { Order } from '../../services/order/order';

const isToday = (date: string | undefined): boolean => toDay(date) === toDay(new Date());

/** "14:20", with the day ("05/03 às 14:20") unless it is today. */
export const formatOrderTime = (date: string | undefined): string =>
  formatDate(date, isToday(date) ? 'HH:mm' : 'DD/MM [às] HH:mm');

/** The day that a scheduled order is for: "Hoje" or "qui 05/03". */
export function formatReservedOrderDate({ orderReservation, orderDate }: Order): string {
  const date = orderReservation?.reservationDate ?? orderDate;
  return isToday(date) ? 'Hoje' : formatDate(date, 'ddd DD/MM');
}

/** When a scheduled order is due: "20:00", or "20:00 - 20:30" with a delivery window. */
export function formatReservedOrderTime({ isPreSale, orderReservation, orderDate, subOrders }: Order): string {
  if (isPreSale) {
    return 'Pré-venda';
  }
  const start = parseDate(orderReservation?.reservationTime?.slice(0, 5), 'HH:mm') ?? orderDate;
  const delay = subOrders?.[0]?.delayToDelivery;
  if (!delay) {
    return formatTime(start);
  }
  const end = new Date(new Date(start ?? NaN).getTime() + delay * 60_000);
  return `${formatTime(start)} - ${formatTime(end)}`;
}
