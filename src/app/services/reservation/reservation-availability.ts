import { formatDate, toDay } from '../../core/local-date';
import { groupBy } from '../../core/group-by';
import type { Received } from '../../core/model/record-enum';
import { html, Markup } from '../../core/text/markup';

/** The tables of one size in one sector. */
export interface FreeTables {
  /** Whether they are offered. */
  status?: boolean;
  /** Free ones; below 0 when overbooked. */
  tableQuantity: number;
  seatQuantity: number;
  reservationFee?: number;
}

export interface FreeSector {
  id?: number;
  name?: string;
  tables?: FreeTables[];
}

/** What is free at one bookable time of a date. */
export class ReservationHourAvailability {
  /** "HH:mm:ss" */
  hour = '';
  /** Free places; below 0 when overbooked. */
  quota = 0;
  /** The period that the time belongs to. */
  initialTime?: string;
  endTime?: string;
  /** Where tables are counted. */
  sectors?: FreeSector[];
  reservationFee?: number;

  constructor(received?: Received<ReservationHourAvailability>) {
    Object.assign(this, received);
  }

  /** @param time as it is shown, "HH:mm" */
  buildDescription(byTable: boolean, time: string): string {
    const several = this.quota > 1;
    const free = byTable
      ? several
        ? `${this.quota} mesas restantes`
        : 'Última mesa'
      : `${this.quota} ${several ? 'vagas restantes' : 'vaga restante'}`;
    return `${time}h (${this.quota < 1 ? 'Nenhum lugar disponível' : free})`;
  }
}

/** The bookable times of one period. */
export interface ReservationHourGroup {
  /** The first of them, which names the period. */
  item: ReservationHourAvailability;
  hours: string[];
  available: boolean;
  description: string;
  /** The free tables of each sector. */
  moreDetails: Markup;
  overbookingDescription: Markup;
}

const join = (parts: readonly Markup[]): Markup => new Markup(parts.map((part) => part.html).join(''));

function describeTables({ initialTime, endTime, sectors = [] }: ReservationHourAvailability) {
  const offered = sectors
    .filter(({ tables }) => tables?.length)
    .map(({ name, tables = [] }) => ({ name, tables: tables.filter(({ status }) => status) }));
  const free = offered.flatMap(({ tables }) => tables.map(({ tableQuantity }) => Math.max(tableQuantity, 0)));
  const total = free.reduce((sum, count) => sum + count, 0);

  const details = offered.map(({ name, tables }) => {
    const lines = tables
      .filter(({ tableQuantity }) => tableQuantity > 0)
      .map((row) => html`${row.tableQuantity} ${row.tableQuantity > 1 ? 'mesas' : 'mesa'} de ${row.seatQuantity} lugares<br>`);
    return html`<b>${name}</b>: <br>${lines.length ? join(lines) : html`Nenhuma mesa disponível<br>`}<br>`;
  });
  const overbooked = offered.flatMap(({ name, tables }) =>
    tables
      .filter(({ tableQuantity }) => tableQuantity < 0)
      .map(
        ({ tableQuantity, seatQuantity }) =>
          html`Setor ${name}, das ${initialTime} às ${endTime} (<b>${tableQuantity}</b> ${tableQuantity < -1 ? 'mesas' : 'mesa'} de ${seatQuantity} lugares)<br>`,
      ),
  );
  return {
    description: total > 1 ? `${total} mesas` : total === 1 ? 'Última mesa' : 'Nenhum lugar disponível',
    moreDetails: join(details),
    overbookingDescription: join(overbooked),
  };
}

function describePlaces({ initialTime, endTime, quota }: ReservationHourAvailability) {
  return {
    description: quota > 0 ? `${quota} ${quota > 1 ? 'lugares' : 'lugar'}` : 'Nenhum lugar disponível',
    moreDetails: html``,
    overbookingDescription: quota < 0 ? html`Período das ${initialTime} às ${endTime} (${quota} lugares)<br>` : html``,
  };
}

/** The bookable times of a date by their periods; of today, only what is still to come. */
export function buildGroupList(
  items: readonly ReservationHourAvailability[],
  date: Date,
  now = new Date(),
): ReservationHourGroup[] {
  const passed = toDay(date) === toDay(now) ? formatDate(now, 'HH:mm:ss') : '';
  return [...groupBy(items, ({ initialTime, endTime }) => `${initialTime}-${endTime}`).values()].map((times) => {
    const [item] = times;
    return {
      item,
      hours: times.map(({ hour }) => hour).filter((hour) => hour > passed),
      available: item.quota > 0,
      ...(item.sectors ? describeTables(item) : describePlaces(item)),
    };
  });
}

const describeHour = ({ hour, quota, sectors }: ReservationHourAvailability): Markup => {
  const time = hour.slice(0, 5);
  if (!sectors?.length) {
    return quota < 0 ? html`As ${time} (${quota} lugares)<br>` : html``;
  }
  return join(
    sectors.flatMap(({ name, tables = [] }) =>
      tables
        .filter(({ status, tableQuantity }) => status && tableQuantity < 0)
        .map(
          ({ tableQuantity, seatQuantity }) =>
            html`As ${time}, setor ${name} (<b>${tableQuantity}</b> ${tableQuantity < -1 ? 'mesas' : 'mesa'} de ${seatQuantity} lugares)<br>`,
        ),
    ),
  );
};

/** The times of a date at which more was promised than there is; nothing when all is well. */
export function describeOverbooking(hours: readonly ReservationHourAvailability[], date: Date): Markup | undefined {
  // a special date may be of another kind than the store's other days
  const lines = hours.some(({ endTime }) => endTime)
    ? buildGroupList(hours, date).map(({ overbookingDescription }) => overbookingDescription)
    : hours.map(describeHour);
  const all = join(lines);
  return all.html ? all : undefined;
}
