/*
 * Sums up a day's reservations in one pass, on two levels: by time, and within a time by kind,
 * meaning the same seats and sector or the same number of people. Groups are made when first met
 * and then counted up in place, so the totals and texts are final only after the loop.
 */
import type { TableReservation } from './table-reservation';

/** Reservations of one time that are alike. */
export interface ShortReservation {
  /** People, where people are counted. */
  quota: number | null;
  /** Of the table, where tables are counted. */
  seats: number | null;
  sectorId: number | null;
  count: number;
  description: string;
}

export interface ReservationHourReport {
  hour: string;
  count: number;
  /** Places taken. */
  quota: number;
  shortReservations: ShortReservation[];
}

/** The approved reservations of a day, by their time. */
export interface ReservationDayReport {
  date: Date;
  countDescription: string;
  hours: ReservationHourReport[];
}

/** @example "2 reservas com mesa para 4 lugares (Salão)" */
function getDescriptionForShorReport(
  { seats, sectorName, quota }: Pick<TableReservation, 'seats' | 'sectorName' | 'quota'>,
  byTable: boolean,
  count = 1,
): string {
  const counted = `${count} ${count > 1 ? 'reservas' : 'reserva'}`;
  return byTable
    ? `${counted} com mesa para ${seats} lugares (${sectorName})`
    : `${counted} com ${quota} ${Number(quota) === 1 ? 'lugar' : 'lugares'}`;
}

/**
 * Neither filters nor sorts: the caller chooses the reservations, and the hours come out in the
 * order in which their times first appear.
 */
export function buildList(date: Date, reservations: readonly TableReservation[]): ReservationDayReport {
  const hours: ReservationHourReport[] = [];
  let total = 0;
  for (const reservation of reservations) {
    const byTable = reservation.isForTable();
    // A missing or unreadable number counts as 0, which keeps NaN out of the sums.
    const places = Number(byTable ? reservation.seats : reservation.quota) || 0;
    const time = reservation.reservationTime ?? '';
    let hour = hours.find((other) => other.hour === time);
    if (!hour) {
      hour = { hour: time, count: 0, quota: 0, shortReservations: [] };
      hours.push(hour);
    }
    // The measure that doesn't apply is null, so a table for 4 never falls in with a party of 4.
    const kind = {
      quota: byTable ? null : places,
      seats: byTable ? places : null,
      sectorId: byTable ? (reservation.sectorId ?? null) : null,
    };
    let alike = hour.shortReservations.find(
      ({ quota, seats, sectorId }) => quota === kind.quota && seats === kind.seats && sectorId === kind.sectorId,
    );
    if (!alike) {
      alike = { ...kind, count: 0, description: '' };
      hour.shortReservations.push(alike);
    }
    alike.count++;
    // Written anew at each step because the count and its plural change: "1 reserva" becomes "2
    // reservas".
    alike.description = getDescriptionForShorReport(reservation, byTable, alike.count);
    hour.count++;
    hour.quota += places;
    total += places;
  }
  // Two tables for 4 and one party of 2 give "3 reservas (total de 10 lugares)".
  const { length } = reservations;
  return { date, hours, countDescription: `${length} ${length === 1 ? 'reserva' : 'reservas'} (total de ${total} lugares)` };
}
