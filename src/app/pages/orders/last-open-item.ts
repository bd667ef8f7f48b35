import { Order, OrderItem } from '../../services/order/order';
import { OrderStatus } from '../../services/order/order-status';

const isOpen = ({ status }: OrderItem): boolean => (status.ordination ?? 0) < OrderStatus.FINISHED.ordination;

/** Whether nothing else of the order is left to prepare, in any of its stores. */
export const isLastOpenItem = ({ subOrders }: Order, item: OrderItem): boolean =>
  !subOrders?.some(({ orderItems }) => orderItems?.some((other) => other.id !== item.id && isOpen(other)));
