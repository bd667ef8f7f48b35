import { toDay } from '../../core/local-date';
import { ApiError } from '../../core/rest/api-error';
import { sendOrFind } from '../../core/saving';
import { unmask } from '../../core/text/masks';
import type { ReservationAnswer, ReservationService } from '../../services/reservation/reservation.service';
import type { TableReservation } from '../../services/reservation/table-reservation';

/**
 * Saves a reservation once, though an answer may get lost: another try goes on with what the lost one made. Only what
 * wasn't there before counts as that, never the second table of the same customer. What somebody else changed meanwhile
 * is never written over.
 */
export class ReservationSaver {
  /** Sent for a reservation that exists: each may be stored by now. */
  private readonly changes: TableReservation[] = [];
  private sent?: { reservation: TableReservation; body: string; before: ReadonlySet<number | undefined> };

  constructor(
    private readonly service: ReservationService,
    private readonly storeId: number,
  ) {}

  /** @param original as the reservation was when its change began */
  async save(
    reservation: TableReservation,
    withoutFee: boolean,
    original?: TableReservation,
  ): Promise<ReservationAnswer | undefined> {
    if (original) {
      await this.checkUnchanged(original);
      this.changes.push(reservation);
      return sendOrFind(
        () => this.service.updateReservation(reservation),
        () => this.findStored(reservation),
      );
    }
    // its own table may look taken by now
    const body = JSON.stringify({ ...reservation.toJsonCreate(withoutFee), overbooking: undefined });
    const created = await this.findCreated();
    if (created) {
      reservation.id = created.id;
      return this.sent?.body === body ? created : this.service.updateReservation(reservation);
    }
    const before = new Set((await this.list(reservation)).map(({ id }) => id));
    this.sent = { reservation, body, before };
    return sendOrFind(
      () => this.service.createReservation(reservation, withoutFee),
      () => this.findCreated(),
    );
  }

  private async checkUnchanged(original: TableReservation): Promise<void> {
    for (const known of [original, ...this.changes]) {
      if (await this.findStored(known)) {
        return;
      }
    }
    throw new ApiError(412, CHANGED);
  }

  /** The reservation, if the platform holds it as it is here. */
  private async findStored(known: TableReservation): Promise<TableReservation | undefined> {
    return (await this.list(known)).find((stored) => stored.id === known.id && summarize(stored) === summarize(known));
  }

  private async findCreated(): Promise<TableReservation | undefined> {
    if (!this.sent) {
      return undefined;
    }
    const { reservation, before } = this.sent;
    return (await this.list(reservation)).find((other) => !before.has(other.id) && isAlike(other, reservation));
  }

  /** What holds or awaits a place on the reservation's day. */
  private async list({ reservationDate }: TableReservation): Promise<TableReservation[]> {
    const date = toDay(reservationDate);
    const lists = await Promise.all([
      this.service.getReservationList(this.storeId, 'APPROVED', { date }),
      this.service.getReservationList(this.storeId, 'WAITING_APPROVAL,WAITING_PAYMENT'),
    ]);
    return lists.flat();
  }
}

const CHANGED =
  'Esta reserva foi alterada ou cancelada enquanto isso, e nada foi salvo. Feche-a e confira os dados atuais antes de alterá-la.';

const describe = ({ reservationDate, reservationTime, customer }: TableReservation): string =>
  [toDay(reservationDate), reservationTime?.slice(0, 5), customer?.name?.trim(), unmask(customer?.phone)].join();

const isAlike = (one: TableReservation, other: TableReservation): boolean => describe(one) === describe(other);

const summarize = (reservation: TableReservation): string => {
  const { quota, sectorId, seats, description } = reservation;
  return [describe(reservation), Number(quota), sectorId, seats, description.trim()].join();
};
