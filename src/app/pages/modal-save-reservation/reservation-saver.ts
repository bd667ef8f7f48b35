import { toDay } from '../../core/local-date';
import { unmask } from '../../core/text/masks';
import type { ReservationAnswer, ReservationService } from '../../services/reservation/reservation.service';
import type { TableReservation } from '../../services/reservation/table-reservation';

/**
 * Saves a reservation once, though an answer may get lost: another try goes on with what the lost one made. Only what
 * wasn't there before counts as that, never the second table of the same customer.
 */
export class ReservationSaver {
  private sent?: { reservation: TableReservation; body: string; before: ReadonlySet<number | undefined> };

  constructor(
    private readonly service: ReservationService,
    private readonly storeId: number,
  ) {}

  async save(reservation: TableReservation, withoutFee: boolean): Promise<ReservationAnswer | undefined> {
    if (reservation.id) {
      return this.service.updateReservation(reservation);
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
    try {
      return await this.service.createReservation(reservation, withoutFee);
    } catch (error) {
      const made = await this.findCreated().catch(() => undefined);
      if (made) {
        return made;
      }
      throw error;
    }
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

const describe = ({ reservationDate, reservationTime, customer }: TableReservation): string =>
  [toDay(reservationDate), reservationTime?.slice(0, 5), customer?.name?.trim(), unmask(customer?.phone)].join();

const isAlike = (one: TableReservation, other: TableReservation): boolean => describe(one) === describe(other);
