import type { ReservationStatus } from '../reservation/table-reservation';

/** What a reservation report, or its export, is to hold. */
export class ReservationReportFilter {
  orderType: 'asc' | 'desc' = 'desc';
  status: readonly ReservationStatus[] = ['APPROVED', 'CANCELED_BY_STORE', 'CANCELED_BY_CUSTOMER', 'WAITING_APPROVAL'];
  /** "YYYY-MM-DD", as the last day. */
  startDate?: string;
  endDate?: string;
  page?: number;
  size?: number;
  /** Of an export. */
  orderBy?: 'time' | 'number' | 'name';

  constructor(readonly storeId: number) {}
}

export interface ReservationReportRow {
  date?: string;
  time?: string;
  name?: string;
  phone?: string;
  email?: string;
  description?: string;
  status?: ReservationStatus;
}

export interface ReservationReport {
  data?: ReservationReportRow[];
  totalRecords?: number;
}
