import { parseDate } from '../../core/local-date';
import type { Received } from '../../core/model/record-enum';
import type { Texts } from '../../core/text/texts';
import type { ReservationPeriodType } from './reservation-settings';

/** "SUNDAY" to "SATURDAY" */
export type DayOfWeek = 'SUNDAY' | 'MONDAY' | 'TUESDAY' | 'WEDNESDAY' | 'THURSDAY' | 'FRIDAY' | 'SATURDAY';

/** A sector of tables. */
export class ReservationSector {
  id?: number;
  name = '';
  /** A sector sent with false is removed. */
  status = true;
  /** Within an hour: the sector takes reservations at that time. */
  active?: boolean;

  constructor(received?: Received<ReservationSector>) {
    Object.assign(this, received);
  }
}

/** The tables of one size in one sector. */
export class SectorTableConfig {
  id?: number;
  storeId?: number;
  sectorId: number | null = null;
  sectorName?: string;
  tableQuantity: number | null = null;
  /** Seats of each table. */
  seatQuantity: number | null = null;
  /** A row sent with false is removed. */
  status = true;
  reservationFee: number | null;

  constructor(received?: Received<SectorTableConfig>) {
    Object.assign(this, received);
    this.reservationFee = Number(received?.reservationFee) || 0;
  }
}

/** One row of hours. */
export class ReservationHour {
  /** "HH:mm" */
  initialTime = '';
  /** Of a period. */
  endTime = '';
  /** Seats offered, where people are counted. */
  quantity: number | null = null;
  /** The fewest and the most people of one reservation at this time; none: no limit. */
  minApprovalLimit?: number | null;
  approvalLimit?: number | null;
  /** 0 or none: free. */
  reservationFee: number | null = 0;
  /** The sectors that take reservations at this time, where tables are counted. */
  sectors?: ReservationSector[];
  charge?: boolean;

  constructor(received?: Received<ReservationHour>) {
    Object.assign(this, received);
  }
}

/** Sunday first. */
export const DAYS_OF_WEEK: readonly DayOfWeek[] = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** The hours of one weekday, or of one special date. */
export class ReservationDay {
  id?: number;
  dayOfWeek?: DayOfWeek;
  enable = true;
  /** The store's business hours, for the eye alone. */
  schedule = '';
  hours: ReservationHour[] = [];

  constructor(received?: Received<ReservationDay>) {
    Object.assign(this, received);
  }
}

interface HoursCheck {
  quantityRequired: boolean;
  periodType: ReservationPeriodType;
  specialDate?: boolean;
}

/** The first fault of a row of hours, as text for the staff; nothing when it may be saved. */
export function findHourFault(
  texts: Texts,
  { hours, dayOfWeek }: Pick<ReservationDay, 'hours' | 'dayOfWeek'>,
  row: ReservationHour,
  { quantityRequired, periodType, specialDate = false }: HoursCheck,
): string | undefined {
  const day = specialDate ? 'a data especial' : texts.translate(`DAYOFWEEK.${dayOfWeek}`);
  const { initialTime, endTime } = row;
  const lacksQuantity = quantityRequired && !Number(row.quantity);
  const others = hours.filter((other) => other !== row);

  if (!initialTime || lacksQuantity) {
    return `Informe o horário ${lacksQuantity ? 'e quantidade ' : ''}para ${day}.`;
  }
  const start = parseDate(initialTime, 'HH:mm');
  if (!start) {
    return `Horário inválido (${initialTime}) para ${day}.`;
  }
  if (others.some((other) => other.initialTime === initialTime)) {
    return `Você possui horários duplicados para ${day}.`;
  }
  if (periodType !== 'PERIOD') {
    return undefined;
  }
  if (!endTime) {
    return `Informe a hora fim para às ${initialTime} para ${day}.`;
  }
  const end = parseDate(endTime, 'HH:mm');
  if (!end) {
    return `Horário inválido (${endTime}) para ${day}.`;
  }
  if (end <= start) {
    const where = specialDate ? '' : ` Verifique os horários de ${day}.`;
    return `Hora início (${initialTime}) não pode ser maior ou igual a hora fim (${endTime}).${where}`;
  }
  if (others.some((other) => other.initialTime <= initialTime && other.endTime >= initialTime)) {
    return `Você possui períodos com conflitos de horários para ${day}. Revise para que cada período seja único no dia, com hora início e fim diferente entre os períodos.`;
  }
  return undefined;
}
