import { refused } from '../../http/answers.ts';
import { weekday, weekdays } from '../../world/clock.ts';
import { Table } from '../../world/table.ts';

/** How a store takes reservations: in general, or on one special date. */
export interface Settings {
  id: number;
  storeId: number;
  configType: 'DEFAULT' | 'SPECIAL_DATE';
  reservationType: 'PEOPLE' | 'TABLE';
  periodType: 'PERIOD' | 'HOUR';
  /** Minutes between the times within a period. */
  periodInterval?: number;
  feeType: 'TRANSACTION' | 'PEOPLE';
  status: 'DRAFT' | 'ACTIVE';
  automaticallyApprove: boolean;
  /** The most seats that are approved at once; 0 means no limit. */
  approvalLimit: number;
  paymentRequired: boolean;
  name?: string;
  specialDate?: string;
}

export interface HoursRow {
  initialTime: string;
  endTime?: string;
  /** Seats offered, and the fee, where people are counted. */
  quantity?: number;
  reservationFee?: number;
  /** Where tables are. */
  sectors?: { id: number; name?: string; active?: boolean }[];
}

export interface DayRows {
  id: number;
  dayOfWeek: string;
  hours: HoursRow[];
}

export interface Sector {
  id: number;
  storeId: number;
  name: string;
  status: boolean;
}

/** The tables of one size in a sector; those of a special date name its settings. */
export interface Seats {
  id: number;
  storeId: number;
  settingsId?: number;
  sectorId: number;
  tableQuantity: number;
  seatQuantity: number;
  reservationFee: number;
  status: boolean;
}

/** Weeks are kept apart for people and for tables, so that changing the kind and back loses nothing. */
export type HoursOwner = { storeId: number; by: 'PEOPLE' | 'TABLE' } | { settingsId: number };

export class ReservationRules {
  readonly settings = new Table<Settings>(1101);
  readonly sectors = new Table<Sector>(1151);
  readonly seats = new Table<Seats>(1601);
  /** Days opened or blocked by hand: "101 2025-03-10". */
  readonly days = new Map<string, 'AVAILABLE' | 'BLOCKED'>();
  private readonly hours = new Map<string, DayRows[]>();
  private nextDayId = 1701;

  general(storeId: number): Settings | undefined {
    return this.settings.find((settings) => settings.storeId === storeId && settings.configType === 'DEFAULT');
  }

  specialDates(storeId: number): Settings[] {
    return this.settings
      .filter((settings) => settings.storeId === storeId && settings.configType === 'SPECIAL_DATE')
      .toSorted((a, b) => (a.specialDate ?? '').localeCompare(b.specialDate ?? ''));
  }

  /** Those in force on a day. */
  on(storeId: number, day: string): Settings | undefined {
    const special = this.specialDates(storeId).find(({ specialDate, status }) => specialDate === day && status === 'ACTIVE');
    return special ?? this.general(storeId);
  }

  /** One set for each store and special day. */
  refuseTwin({ id, storeId, configType, specialDate }: Omit<Settings, 'id'> & { id?: number }): void {
    if (configType !== 'SPECIAL_DATE') return;
    const twin = this.specialDates(storeId).find((other) => other.id !== id && other.specialDate === specialDate);
    if (twin) throw refused('TABLE_RESERVATION_CONFIG.SPECIAL_DATE_ALREADY_EXISTS');
  }

  /** Removes a set with its tables, or their sectors would count as used for ever. */
  remove({ id }: Settings): void {
    for (const row of this.seats.filter(({ settingsId }) => settingsId === id)) this.seats.remove(row.id);
    this.settings.remove(id);
  }

  week(owner: HoursOwner): DayRows[] {
    return this.hours.get(JSON.stringify(owner)) ?? [];
  }

  /** Replaces the whole week; a day's entry keeps its id. */
  saveWeek(owner: HoursOwner, days: Omit<DayRows, 'id'>[]): void {
    const old = this.week(owner);
    const idOf = (day: string): number =>
      ('settingsId' in owner ? old[0] : old.find(({ dayOfWeek }) => dayOfWeek === day))?.id ?? this.nextDayId++;
    this.hours.set(
      JSON.stringify(owner),
      days.map((day) => ({ ...day, id: idOf(day.dayOfWeek) })),
    );
  }

  rowsOn(day: string, { id, storeId, configType, reservationType }: Settings): HoursRow[] {
    if (configType === 'SPECIAL_DATE') return this.week({ settingsId: id })[0]?.hours ?? [];
    const name = weekdays[weekday(day) - 1];
    return this.week({ storeId, by: reservationType }).find(({ dayOfWeek }) => dayOfWeek === name)?.hours ?? [];
  }

  seatsOf({ id, storeId, configType }: Pick<Settings, 'id' | 'storeId' | 'configType'>): Seats[] {
    const settingsId = configType === 'SPECIAL_DATE' ? id : undefined;
    return this.seats.filter((row) => row.storeId === storeId && row.settingsId === settingsId && row.status);
  }
}
