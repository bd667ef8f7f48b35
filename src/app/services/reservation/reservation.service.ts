/*
 * Reads and saves a store's reservation settings, bookable hours, tables and reservations over
 * `RequestService`. Answers mostly become model classes, whose constructors fill in defaults and
 * derived fields, and lists missing from an answer become empty ones. What is sent passes through
 * `toJson` methods or `toHours`, which shape it by the kind of period and by whether people or
 * tables are counted. Nothing read is kept here, so callers hold the results and ask again after a
 * change. Settings and hours are saved by separate calls, and hours do not carry their
 * `periodType`: the caller has to pass the one of the settings.
 */
import { inject, Injectable } from '@angular/core';
import { WEBSERVICE } from '../../core/endpoints';
import { toDay } from '../../core/local-date';
import type { CommunicationStatus } from '../../core/model/communication';
import type { Received } from '../../core/model/record-enum';
import { RequestService } from '../../core/rest/request.service';
import { buildUrlPathParams } from '../../core/rest/url';
import { ReservationHourAvailability } from './reservation-availability';
import { ReservationDay, ReservationHour, ReservationSector, SectorTableConfig } from './reservation-hours';
import { ReservationConfigType, ReservationPeriodType, ReservationSettings, ReservationType } from './reservation-settings';
import { ReservationDayStatus, TableReservation } from './table-reservation';

/** The reservation after a change, with how telling the customer went. */
export type ReservationAnswer = Received<TableReservation> & { comunicationResponse?: CommunicationStatus };

/** A day of the calendar, as received. */
export interface ReservationDate {
  /** "YYYY-MM-DD" */
  reservationDate: string;
  status: ReservationDayStatus;
  hasReservations?: boolean;
  /** Of a special date. */
  config?: Received<ReservationSettings>;
}

/** How many reservations there are for a date; the texts take `amount`. */
export interface ReservationSummary {
  /**
   * There even when the amount is 0, which has a text of its own.
   */
  approved: { amount: number; description: string };
  /**
   * Left out altogether when nobody is waiting, so its presence alone tells that there is
   * something to approve.
   */
  waitingApproval?: { amount: number; description: string };
}

/**
 * Which part of a list to read. `getReservationList` uses `date` for the confirmed reservations
 * alone, and `size` and `page` for neither the confirmed nor the waiting ones.
 */
export interface ReservationPage {
  /** "YYYY-MM-DD" */
  date?: string;
  size?: number;
  page?: number;
}

/**
 * Makes a comparison for `sort` out of two tests turned into numbers: "18:00" against "19:30"
 * gives 0 - 1 = -1, equal texts give 0. A missing text counts as empty and comes first. Characters
 * are compared one by one, so times sort rightly only with two-digit hours: "9:00" would land
 * after "18:00".
 */
const byText = <T>(textOf: (item: T) => string | undefined) => {
  return (a: T, b: T): number => Number((textOf(a) ?? '') > (textOf(b) ?? '')) - Number((textOf(a) ?? '') < (textOf(b) ?? ''));
};

/**
 * Builds the days in the order received and sorts only the hours within each. The sorting works on
 * the new array from `map`, so the received one keeps its order.
 */
function toDays(received: readonly Received<ReservationDay>[] | undefined): ReservationDay[] {
  return (received ?? []).map((day) => {
    const hours = (day.hours ?? []) as Received<ReservationHour>[];
    // `hours` has to follow the spread, or the plain rows received would replace the sorted
    // instances.
    return new ReservationDay({
      ...day,
      hours: hours.map((hour) => new ReservationHour(hour)).sort(byText(({ initialTime }) => initialTime)),
    });
  });
}

/** A single time has no end; seats and fees of a time are for people, tables have their own. */
const toHours = (hours: readonly ReservationHour[], periodType: ReservationPeriodType, byTable: boolean) =>
  hours.map(({ endTime, quantity, ...hour }) => ({
    ...hour,
    ...(periodType === 'PERIOD' && { endTime }),
    ...(!byTable && {
      quantity,
      reservationFee: Number(hour.reservationFee) || 0,
      charge: Number(hour.reservationFee) > 0,
    }),
  }));

/** Table reservations and how a store takes them. */
@Injectable({ providedIn: 'root' })
export class ReservationService {
  private readonly request = inject(RequestService);

  /** Nothing while the store has none, unless new ones are asked for. */
  async getReservationConfig(
    storeId: number,
    orNew = false,
    configType: ReservationConfigType = 'DEFAULT',
    date?: Date | string,
  ): Promise<ReservationSettings | undefined> {
    // The kind of settings is part of the address, so the general settings and those of a date are
    // read through the same endpoint.
    const url = buildUrlPathParams({ storeId, configType }, WEBSERVICE.GET_RESERVATION_CONFIG);
    // Joined with "&", which relies on the address already having a query. A date given for the
    // general settings is ignored.
    const ofDate = configType === 'SPECIAL_DATE' && date ? `&date=${toDay(date)}` : '';
    const received = await this.request.getData<Received<ReservationSettings>>(url + ofDate);
    // New settings get no `id`, and by that the constructor knows to make them a draft with the
    // usual defaults. The date asked for is not put into them; only `storeId` and `configType`
    // are.
    return received || orNew ? new ReservationSettings(received ?? { storeId, configType }) : undefined;
  }

  /**
   * Yields settings in any case, unlike `getReservationConfig`: from an empty answer the
   * constructor would make a draft without an `id`.
   */
  async getReservationConfigById(id: number): Promise<ReservationSettings> {
    return new ReservationSettings(await this.request.getData(`${WEBSERVICE.RESERVATION_CONFIG_V2}/${id}`));
  }

  /** Yields the new id. */
  saveReservationConfig(settings: ReservationSettings): Promise<number | undefined> {
    return this.request.postForId(WEBSERVICE.RESERVATION_CONFIG_V2, settings.toJson());
  }

  /**
   * The settings passed in stay untouched. What the server answers comes back as a new object, or
   * `undefined` when the answer is empty.
   */
  async updateReservationConfig(settings: ReservationSettings): Promise<ReservationSettings | undefined> {
    const url = `${WEBSERVICE.RESERVATION_CONFIG_V2}/${settings.id}`;
    const received = await this.request.putData<Received<ReservationSettings>>(url, settings.toJson());
    return received && new ReservationSettings(received);
  }

  /** Changes only what is given: the rest stays as it is by now, also what a colleague has just changed. */
  async changeReservationConfig(id: number, changes: Received<ReservationSettings>): Promise<ReservationSettings> {
    // The order matters: the settings just read come first, the changes over them, and a key given
    // as `undefined` overwrites too. Going through the constructor again derives the dependent
    // fields anew: changing `reservationType` to "TABLE" where `feeType` was "PEOPLE" gives
    // "TRANSACTION".
    const settings = new ReservationSettings({ ...(await this.getReservationConfigById(id)), ...changes });
    // Awaited so that a failed update reaches the caller as a rejection. The merged settings are
    // returned then, not the server's answer.
    await this.updateReservationConfig(settings);
    return settings;
  }

  /**
   * Sends the status alone, so that finishing the set-up does not need the whole settings.
   */
  updateReservationConfigStatus(status: 'ACTIVE' | 'DRAFT', id: number): Promise<unknown> {
    return this.request.putData(WEBSERVICE.RESERVATION_CONFIG_STATUS, { id, status });
  }

  deleteReservationConfig(configId: number): Promise<unknown> {
    return this.request.deleteData(buildUrlPathParams({ configId }, WEBSERVICE.REMOVE_RESERVATION_CONFIG));
  }

  async getSpecialDates(storeId: number): Promise<ReservationSettings[]> {
    const received = await this.request.getData<object[]>(buildUrlPathParams({ storeId }, WEBSERVICE.GET_SPECIAL_DATES));
    return (received ?? []).map((settings) => new ReservationSettings(settings));
  }

  /** The hours of the week, where people are counted. */
  async getReservationTables(storeId: number): Promise<ReservationDay[]> {
    return toDays(await this.request.getData(buildUrlPathParams({ storeId }, WEBSERVICE.GET_RESERVATION_TABLES)));
  }

  saveReservationHours(
    { storeId, daysList }: { storeId: number; daysList: readonly ReservationDay[] },
    periodType: ReservationPeriodType,
  ): Promise<unknown> {
    // Days that are not enabled are left out of the body rather than sent with empty hours.
    // `false` makes `toHours` include the places and the fee: a fee typed as "12.5" goes as 12.5
    // with `charge` true, a missing one as 0 with `charge` false.
    const days = daysList
      .filter(({ enable }) => enable)
      .map(({ id, hours, dayOfWeek }) => ({ id, hours: toHours(hours, periodType, false), dayOfWeek }));
    return this.request.postData(WEBSERVICE.RESERVATION_TABLES, { storeId, daysList: days });
  }

  async getReservationSectors(storeId: number): Promise<ReservationSector[]> {
    const url = buildUrlPathParams({ storeId }, WEBSERVICE.RESERVATION_SECTORS);
    // The query is added with "?", so this address must not have one already. It asks for sectors
    // with `status` true, while removed ones are saved with `status` false.
    return ((await this.request.getData<object[]>(`${url}?status=true`)) ?? []).map((sector) => new ReservationSector(sector));
  }

  /** Yields the saved sectors. @param sectors removed ones with `status` false */
  async postReservationSectors(storeId: number, sectors: readonly ReservationSector[]): Promise<ReservationSector[]> {
    const url = buildUrlPathParams({ storeId }, WEBSERVICE.RESERVATION_SECTORS);
    return ((await this.request.postData<object[]>(url, sectors)) ?? []).map((sector) => new ReservationSector(sector));
  }

  /** The hours of the week, where tables are counted. */
  async getReservationSectorsHours(storeId: number): Promise<ReservationDay[]> {
    return toDays(await this.request.getData(buildUrlPathParams({ storeId }, WEBSERVICE.RESERVATION_SECTORS_HOURS)));
  }

  saveReservationSectorsHours(
    storeId: number,
    daysList: readonly ReservationDay[],
    periodType: ReservationPeriodType,
  ): Promise<unknown> {
    // `true` leaves out `quantity` and `charge`, as the places come from the tables. Here each day
    // carries the `storeId` and the body is the bare list, whereas `saveReservationHours` wraps
    // its days in an object.
    const days = daysList
      .filter(({ enable }) => enable)
      .map(({ id, hours, dayOfWeek }) => ({ id, hours: toHours(hours, periodType, true), dayOfWeek, storeId }));
    return this.request.postData(buildUrlPathParams({ storeId }, WEBSERVICE.RESERVATION_SECTORS_HOURS), days);
  }

  getTableConf(storeId: number): Promise<SectorTableConfig[]> {
    return this.readTables(buildUrlPathParams({ storeId }, WEBSERVICE.TABLES_CONF));
  }

  saveTableSeats(storeId: number, tables: readonly SectorTableConfig[]): Promise<unknown> {
    return this.request.postData(buildUrlPathParams({ storeId }, WEBSERVICE.TABLES_CONF), tables);
  }

  /**
   * The tables of one special date, found by the `id` of its settings instead of the store's.
   */
  getSpecialDateTableSeats(configId: number): Promise<SectorTableConfig[]> {
    return this.readTables(buildUrlPathParams({ configId }, WEBSERVICE.SPECIAL_DATE_SEATS_CONFIG));
  }

  saveSpecialDateTableSeats(configId: number, tables: readonly SectorTableConfig[]): Promise<unknown> {
    return this.request.postData(buildUrlPathParams({ configId }, WEBSERVICE.SPECIAL_DATE_SEATS_CONFIG), tables);
  }

  /**
   * Shared by the store's tables and those of a special date. Sorting is stable, so tables of the
   * same sector keep the order in which they were received.
   */
  private async readTables(url: string): Promise<SectorTableConfig[]> {
    const received = (await this.request.getData<object[]>(`${url}?status=true`)) ?? [];
    return received.map((row) => new SectorTableConfig(row)).sort(byText(({ sectorName }) => sectorName));
  }

  async getSpecialDateHours(configId: number): Promise<ReservationDay[]> {
    return toDays(await this.request.getData(buildUrlPathParams({ configId }, WEBSERVICE.SPECIAL_DATE_HOURS_AVAILABILITY)));
  }

  /**
   * A special date has a single day of hours. Whether places are counted by people or tables is
   * passed in, since the day itself does not tell.
   */
  saveSpecialDateHours(
    configId: number,
    { id, hours, dayOfWeek }: ReservationDay,
    periodType: ReservationPeriodType,
    reservationType: ReservationType,
  ): Promise<unknown> {
    const day = { id, hours: toHours(hours, periodType, reservationType === 'TABLE'), dayOfWeek };
    // Sent as a list of one, the same form in which `getSpecialDateHours` reads it.
    return this.request.postData(buildUrlPathParams({ configId }, WEBSERVICE.SPECIAL_DATE_HOURS_AVAILABILITY), [day]);
  }

  /** @param startDate "YYYY-MM-DD", as the last day */
  async getReservationAvailability(storeId: number, startDate: string, endDate: string): Promise<ReservationDate[]> {
    const url = buildUrlPathParams({ storeId, startDate, endDate }, WEBSERVICE.GET_RESERVATION_AVAILABILITY);
    return (await this.request.getData<ReservationDate[]>(url)) ?? [];
  }

  /** Opens or blocks one day. */
  updateReservationAvailability(storeId: number, day: string, status: 'AVAILABLE' | 'BLOCKED'): Promise<unknown> {
    // The endpoint takes a range, so a single day is both its start and its end.
    const body = { store: { id: storeId }, status, startDate: day, endDate: day };
    return this.request.putData(WEBSERVICE.RESERVATION_AVAILABILITY, body);
  }

  /** What is free at each bookable time of a day. */
  async getReservationsHoursAvailability(storeId: number, date: string): Promise<ReservationHourAvailability[]> {
    const url = buildUrlPathParams({ storeId, date }, WEBSERVICE.GET_RESERVATION_HOURS_AVAILABILITY);
    const received = (await this.request.getData<object[]>(url)) ?? [];
    return received.map((hour) => new ReservationHourAvailability(hour)).sort(byText(({ hour }) => hour));
  }

  /** @param status one, or several joined by a comma: the confirmed ones of a day, the waiting ones, or pages of cancelled ones */
  async getReservationList(
    storeId: number,
    status: string,
    { date, size, page }: ReservationPage = {},
  ): Promise<TableReservation[]> {
    // Exactly "APPROVED" reads a whole day. A list in which every code starts with "WAITING_"
    // reads the waiting ones, whatever their date. Anything else goes to the paged list, even a
    // mixture such as "APPROVED,WAITING_PAYMENT".
    const url =
      status === 'APPROVED'
        ? buildUrlPathParams(
            { storeId, reservationDate: date, typeOfQuery: 'ALL_OF_THE_DAY' },
            WEBSERVICE.GET_APPROVED_RESERVATION_LIST,
          )
        : status.split(',').every((code) => code.startsWith('WAITING_'))
          ? buildUrlPathParams({ storeId, status }, WEBSERVICE.GET_WAITING_RESERVATION_LIST)
          : buildUrlPathParams({ storeId, status, size, page }, WEBSERVICE.GET_CANCELED_RESERVATION_LIST);
    return ((await this.request.getData<object[]>(url)) ?? []).map((reservation) => new TableReservation(reservation));
  }

  /**
   * Without a fee to charge, `toJsonCreate` also sets `paymentRequired` to false on the
   * reservation passed in, not just in the body.
   */
  createReservation(reservation: TableReservation, withoutFee: boolean): Promise<ReservationAnswer | undefined> {
    return this.request.postData(WEBSERVICE.RESERVATION, reservation.toJsonCreate(withoutFee));
  }

  /**
   * Sends no payment fields: `toJsonUpdate` leaves out the fee and whether it is required, so a
   * change made to them is not saved this way.
   */
  updateReservation(reservation: TableReservation): Promise<ReservationAnswer | undefined> {
    return this.request.putData(WEBSERVICE.RESERVATION, reservation.toJsonUpdate());
  }

  /** Refused with "TABLE_RESERVATION.QUOTA_MORE_THAN_AVAILABLE" when the places are gone, unless as overbooking. */
  approveReservation(id: number, overbooking = false): Promise<ReservationAnswer | undefined> {
    // The key is only there when overbooking was asked for; otherwise the body holds the `id`
    // alone.
    return this.request.putData(WEBSERVICE.APPROVE_RESERVATION, { id, ...(overbooking && { overbooking }) });
  }

  checkin(id: number, present: boolean): Promise<unknown> {
    return this.request.putData(WEBSERVICE.RESERVATION_CHECKIN, { id, present });
  }

  cancelReservation(id: number, noteReject: string): Promise<ReservationAnswer | undefined> {
    return this.request.putData(WEBSERVICE.CANCEL_RESERVATION, { id, noteReject, customer: false });
  }

  async getReservationSummary(storeId: number, date: string): Promise<ReservationSummary> {
    const url = buildUrlPathParams({ storeId, date }, WEBSERVICE.RESERVATION_SUMMARY);
    const received = await this.request.getData<{ approved?: number; waitingApproval?: number }>(url);
    // An empty answer, or one lacking a number, counts as 0, so the summary can be shown in any
    // case.
    const approved = received?.approved ?? 0;
    const waiting = received?.waitingApproval ?? 0;
    return {
      approved: {
        amount: approved,
        description:
          approved > 1
            ? 'RESERVATION.RESERVATIONS_TODAY'
            : approved === 1
              ? 'RESERVATION.ONE_RESERVATIONS_TODAY'
              : 'RESERVATION.NO_RESERVATIONS_TODAY',
      },
      ...(waiting > 0 && {
        waitingApproval: {
          amount: waiting,
          description:
            waiting > 1 ? 'RESERVATION.WAITING_APPROVAL_RESERVATIONS' : 'RESERVATION.WAITING_APPROVAL_ONE_RESERVATIONS',
        },
      }),
    };
  }
}
