import { FreeSector, FreeTables, ReservationHourAvailability } from '../../services/reservation/reservation-availability';
import type { ReservationSettings } from '../../services/reservation/reservation-settings';

/** What a reservation under change holds already, which counts as free to itself. */
export interface HeldPlaces {
  /** "HH:mm" */
  time?: string;
  people: number;
  sectorId?: number;
  seats?: number;
}

/** "HH:mm", as reservations have it. */
export const timeOf = ({ hour }: Pick<ReservationHourAvailability, 'hour'>): string => hour.slice(0, 5);

export const countFreeTables = (tables: readonly FreeTables[] = []): number =>
  tables.filter(({ status }) => status).reduce((sum, { tableQuantity }) => sum + Math.max(tableQuantity, 0), 0);

/** The times that share their places with one: those of its period, or itself alone. */
export function findShared(
  hours: readonly ReservationHourAvailability[],
  time: string | undefined,
  { periodType }: Pick<ReservationSettings, 'periodType'>,
): ReservationHourAvailability[] {
  const one = hours.find((hour) => timeOf(hour) === time);
  return hours.filter((hour) =>
    periodType === 'PERIOD' ? hour.initialTime === one?.initialTime && hour.endTime === one?.endTime : hour === one,
  );
}

/** The times of a day with what is free to a reservation; where tables are counted, `quota` is their number. */
export function findFreePlaces(
  hours: readonly ReservationHourAvailability[],
  settings: Pick<ReservationSettings, 'periodType' | 'reservationType'>,
  held?: HeldPlaces,
): ReservationHourAvailability[] {
  const own = held ? findShared(hours, held.time, settings) : [];
  return hours.map((hour) => {
    const mine = own.includes(hour) ? held : undefined;
    if (settings.reservationType === 'PEOPLE') {
      return new ReservationHourAvailability({ ...hour, quota: hour.quota + (mine?.people ?? 0) });
    }
    const sectors = (hour.sectors ?? []).map((sector) => giveTableBack(sector, mine));
    const quota = sectors.reduce((sum, { tables }) => sum + countFreeTables(tables), 0);
    return new ReservationHourAvailability({ ...hour, sectors, quota });
  });
}

const giveTableBack = (sector: FreeSector, held: HeldPlaces | undefined): FreeSector => ({
  ...sector,
  tables: sector.tables?.map((table) => {
    const isOwn = table.status && sector.id === held?.sectorId && table.seatQuantity === held?.seats;
    return { ...table, tableQuantity: table.tableQuantity + Number(!!isOwn) };
  }),
});
