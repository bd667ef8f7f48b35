import { signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { BusinessHour, Schedule } from '../../services/business-hour/business-hour';

/** A weekday with the times at which something is offered. */
export interface HoursDay<Row> {
  /** 1 Sunday to 7 Saturday. */
  idDayOfWeek: number;
  /** Absent until saved. */
  id?: number | null;
  enable: boolean;
  /** When the store opens on that day, as it is shown. */
  schedule: string;
  hourList: Row[];
}

const writeSchedule = (spans: readonly Schedule[]): string =>
  `(${spans
    .slice(0, 2)
    .map(({ from, to }) => `${from} às ${to}`)
    .join(' | ')})`;

/**
 * The times of a week while they are edited. Made in a field, with what a new row holds: a field without a value (null
 * is one) has no control.
 * @example
 * protected readonly week = new HoursWeek<Hour>(() => ({ initialTime: '', quantity: null }));
 *
 * this.week.showBusinessHours(await this.stores.getBusinessHours(id));
 * this.week.fill(saved);   // nothing saved yet: this.week.startRows()
 */
export class HoursWeek<Row extends object> {
  readonly days = signal<HoursDay<Row>[]>(
    [1, 2, 3, 4, 5, 6, 7].map((idDayOfWeek) => ({ idDayOfWeek, id: null, enable: true, schedule: '', hourList: [] })),
  );
  readonly form = form(this.days);

  constructor(readonly newRow: () => Row) {}

  /** Days on which the store is closed are off; while it has set no hours, all stay as they are. */
  showBusinessHours(openDays: readonly BusinessHour[] | undefined): void {
    if (!openDays) {
      return;
    }
    this.days.update((days) =>
      days.map((day) => {
        const open = openDays.findLast(({ idDayOfWeek }) => idDayOfWeek === day.idDayOfWeek);
        return { ...day, enable: !!open, schedule: open?.schedules.length ? writeSchedule(open.schedules) : '(fechado)' };
      }),
    );
  }

  /** Replaces the whole week: days without times are off. */
  fill(given: readonly (Pick<HoursDay<Row>, 'idDayOfWeek' | 'id'> & { hourList?: Row[] })[]): void {
    this.days.update((days) =>
      days.map((day) => {
        const own = given.find(({ idDayOfWeek }) => idDayOfWeek === day.idDayOfWeek);
        const hourList = own ? (own.hourList ?? []) : day.hourList;
        return { ...day, id: own?.id || day.id, hourList, enable: !!own && hourList.length > 0 };
      }),
    );
  }

  /** Gives days a first row to fill in: the given ones, or those that are on. */
  startRows(which: (day: HoursDay<Row>) => boolean = ({ enable }) => enable): void {
    this.days.update((days) => days.map((day) => (which(day) ? { ...day, hourList: [...day.hourList, this.newRow()] } : day)));
  }

  /** A day switched on gets a row, one switched off loses all of them. */
  updateSelect(idDayOfWeek: number, enable: boolean): void {
    this.days.update((days) =>
      days.map((day) =>
        day.idDayOfWeek === idDayOfWeek ? { ...day, enable, hourList: enable ? [...day.hourList, this.newRow()] : [] } : day,
      ),
    );
  }

  changeRows(change: (row: Row) => Row): void {
    this.days.update((days) => days.map((day) => ({ ...day, hourList: day.hourList.map(change) })));
  }
}
