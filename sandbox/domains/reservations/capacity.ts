/*
 * Computes which times of a day can be booked, how much is free at each, and what a booking there
 * costs. The day's rules give rows of hours; each row is matched with the reservations that fall
 * into it, its free seats or tables are counted, and the result is copied onto every time of the
 * row. Nothing is stored here: callers pass in the reservations that hold places.
 */
import type { Reservation } from './reservations.ts';
import type { HoursRow, ReservationRules, Settings } from './rules.ts';

/** A time that can be booked, and what is free then; below 0 when overbooked. */
export interface Slot {
  /** "HH:mm:ss" */
  hour: string;
  initialTime: string;
  endTime?: string;
  /**
   * Free places for people when seats are booked, free tables when tables are.
   */
  quota: number;
  reservationFee?: number;
  sectors?: { id: number; name: string; tables: FreeTables[] }[];
}

/**
 * The tables of one size in one sector; tableQuantity is what is left of them.
 */
interface FreeTables {
  status: boolean;
  seatQuantity: number;
  tableQuantity: number;
  reservationFee: number;
}

/** The bookable times of a day, less what the given reservations hold. */
export function slotsOn(rules: ReservationRules, storeId: number, day: string, holding: Reservation[]): Slot[] {
  const settings = rules.on(storeId, day);
  if (!settings) return [];
  return rules.rowsOn(day, settings).flatMap((row) => {
    // Times are compared as zero-padded "HH:mm" text, which sorts like the clock. The end is
    // exclusive, and a row without one runs to "24:00", which sorts after every time of the day.
    const { initialTime, endTime } = row;
    // All times of a period share its places.
    const taken = holding.filter(({ time }) =>
      settings.periodType === 'PERIOD' ? time >= initialTime && time < (endTime ?? '24:00') : time === initialTime,
    );
    const free = settings.reservationType === 'TABLE' ? freeTables(rules, settings, row, taken) : freeSeats(row, taken);
    // In a period with 20 places, a booking for two at 19:00 leaves 18 at each of its times.
    return timesOf(settings, row).map((time) => ({ hour: `${time}:00`, initialTime, endTime, ...free }));
  });
}

function timesOf({ periodType, periodInterval }: Settings, { initialTime, endTime }: HoursRow): string[] {
  if (periodType === 'HOUR' || !endTime) return [initialTime];
  const minutes = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
  const times: string[] = [];
  // The end itself is not offered: 18:00 to 20:00 in steps of 30 gives 18:00, 18:30, 19:00 and
  // 19:30. The minimum of 5 keeps an interval of 0 from looping forever.
  for (let at = minutes(initialTime); at < minutes(endTime); at += Math.max(periodInterval ?? 30, 5)) {
    times.push(`${String(Math.floor(at / 60)).padStart(2, '0')}:${String(at % 60).padStart(2, '0')}`);
  }
  return times;
}

function freeSeats({ quantity, reservationFee }: HoursRow, taken: Reservation[]): Pick<Slot, 'quota' | 'reservationFee'> {
  // Counts people, not reservations: 10 places less parties of 2 and 4 leave 4.
  return { quota: (quantity ?? 0) - taken.reduce((sum, { people }) => sum + people, 0), reservationFee };
}

function freeTables(
  rules: ReservationRules,
  settings: Settings,
  row: HoursRow,
  taken: Reservation[],
): Pick<Slot, 'quota' | 'sectors'> {
  // A sector counts as active unless it is switched off explicitly. A row without sectors gives an
  // empty set, hence no tables and a quota of 0.
  const active = new Set(row.sectors?.filter(({ active }) => active !== false).map(({ id }) => id));
  const sectors = rules.sectors
    .filter(({ id, status }) => status && active.has(id))
    .map(({ id, name }) => ({
      id,
      name,
      tables: rules
        .seatsOf(settings)
        .filter(({ sectorId }) => sectorId === id)
        .map(({ status, seatQuantity, tableQuantity, reservationFee }) => ({
          status,
          seatQuantity,
          tableQuantity: tableQuantity - taken.filter(({ sectorId, seats }) => sectorId === id && seats === seatQuantity).length,
          reservationFee,
        })),
    }));
  // A reservation takes one table of its sector and size, however many people come: three tables
  // for four become two.
  const quota = sectors.flatMap(({ tables }) => tables).reduce((sum, { tableQuantity }) => sum + tableQuantity, 0);
  return { quota, sectors };
}

/** What a reservation costs at its time by the store's rules. */
export function standardFee(
  settings: Settings,
  slot: Slot | undefined,
  people: number,
  sectorId?: number,
  seats?: number,
): number {
  if (!settings.paymentRequired || !slot) return 0;
  // Without a table of that sector and size, the fee falls back to 0.
  const table = slot.sectors?.find(({ id }) => id === sectorId)?.tables.find(({ seatQuantity }) => seatQuantity === seats);
  const fee = (slot.sectors ? table?.reservationFee : slot.reservationFee) ?? 0;
  // Only seats are charged by head: a fee of 10 for four people makes 40, while a table's fee is
  // charged once.
  return settings.feeType === 'PEOPLE' && !slot.sectors ? fee * people : fee;
}
