/*
 * Plain functions that narrow, add up and count what is owed; they change none of their arguments.
 */
import { simplify } from '../../core/text/plain';
import { Order } from '../../services/order/order';
import { CustomerPendingPayment, TablePaymentSector } from '../../services/table/table-payment';

export interface TablesPaymentFilters {
  /** Leaves out the tables where nobody owes anything. */
  onlyPending: boolean;
}

export function filterTables(
  sectors: readonly TablePaymentSector[],
  { onlyPending }: TablesPaymentFilters,
): readonly TablePaymentSector[] {
  if (!onlyPending) {
    return sectors;
  }
  // Tables are filtered first, since only then is it known which sectors have become empty.
  return sectors
    .map(({ sector, list }) => ({ sector, list: list.filter(({ pendingPayments }) => pendingPayments.length > 0) }))
    .filter(({ list }) => list.length > 0);
}

/** Accents and case don't matter; blanks do, unless there is nothing else. */
export function searchCustomers(customers: readonly CustomerPendingPayment[], text: string): readonly CustomerPendingPayment[] {
  // Trimming only detects blank text, whose empty key is contained in every name; other text keeps
  // its blanks.
  const key = text.trim() && simplify(text);
  return customers.filter(({ customerName }) => simplify(customerName ?? '').includes(key));
}

/**
 * An order without a total counts as 0.
 */
export const sumOrders = (orders: readonly Order[]): number => orders.reduce((sum, { total }) => sum + (total ?? 0), 0);

/**
 * 1 gives "1 pedido", 2 gives "2 pedidos".
 */
export const countOrders = (count: number): string => `${count} pedido${count > 1 ? 's' : ''}`;
