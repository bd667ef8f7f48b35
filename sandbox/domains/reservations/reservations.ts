/*
 * Keeps the reservations of all stores in one table and guards the changes of their status.
 * `confirm` makes a booking APPROVED, or WAITING_PAYMENT while a fee is due; paying then approves
 * it, and `expire` cancels it when the time is up. Free places are not stored but worked out from
 * the reservations that hold them, so callers run `checkPlaces` before `add`, which does not check
 * by itself.
 */
import { refused } from '../../http/answers.ts';
import { Table } from '../../world/table.ts';
import type { World } from '../../world/world.ts';
import type { Customer } from '../customers.ts';
import { slotsOn } from './capacity.ts';
import { ReservationRules } from './rules.ts';

export type ReservationStatus =
  'APPROVED' | 'WAITING_APPROVAL' | 'WAITING_PAYMENT' | 'CANCELED_BY_STORE' | 'CANCELED_BY_CUSTOMER';

export interface Reservation {
  id: number;
  storeId: number;
  customer: Customer;
  /** "YYYY-MM-DD" and "HH:mm" */
  date: string;
  time: string;
  people: number;
  /** The table's sector and size, where tables are reserved. */
  sectorId?: number;
  seats?: number;
  /** What the customer has to pay ahead; 0 when nothing. */
  fee: number;
  overbooking: boolean;
  description: string;
  status: ReservationStatus;
  present?: boolean;
  createdBy: 'STORE' | 'CUSTOMER';
  noteReject?: string;
  /**
   * Counts within the store, whereas `id` is the key in the table.
   */
  number: number;
  uniqueCode: string;
  paid?: boolean;
  /** Until when a fee may be paid. */
  payBy?: number;
}

export type Wish = Pick<Reservation, 'storeId' | 'date' | 'time' | 'people' | 'sectorId' | 'seats' | 'overbooking'>;

const paymentMs = 30 * 60_000;
const open: ReservationStatus[] = ['WAITING_APPROVAL', 'WAITING_PAYMENT', 'APPROVED'];
const outdated = (): Error => refused('A situação desta reserva mudou e não permite mais esta ação. Atualize a lista.');

export class Reservations {
  readonly reservations = new Table<Reservation>(60_001);
  private readonly world: World;

  constructor(world: World) {
    this.world = world;
  }

  of(storeId: number): Reservation[] {
    return this.reservations.filter((reservation) => reservation.storeId === storeId);
  }

  /** Those that take places away from others. */
  holding(storeId: number, date: string): Reservation[] {
    // Those waiting for approval take no place, which is why `approve` has to check the places
    // itself.
    return this.of(storeId).filter(
      (each) => each.date === date && (each.status === 'APPROVED' || each.status === 'WAITING_PAYMENT'),
    );
  }

  add(details: Omit<Reservation, 'id' | 'number' | 'uniqueCode'>): Reservation {
    // Cancelled reservations stay in the table and count too, so a store with three, one of them
    // cancelled, gives the next one number 4.
    const number = this.of(details.storeId).length + 1;
    return this.reservations.add({ ...details, number, uniqueCode: this.world.random.uuid().slice(0, 8) });
  }

  /** Refuses when the places are gone; a reservation that exists does not count against itself. */
  checkPlaces(wish: Wish, self?: Reservation): void {
    if (wish.overbooking) return;
    // Compares by identity, so `self` must be the stored object, not a copy.
    const others = this.holding(wish.storeId, wish.date).filter((other) => other !== self);
    const slot = slotsOn(this.world.use(ReservationRules), wish.storeId, wish.date, others).find(
      ({ hour }) => hour.slice(0, 5) === wish.time,
    );
    const table = slot?.sectors
      ?.find(({ id }) => id === wish.sectorId)
      ?.tables.find(({ seatQuantity }) => seatQuantity === wish.seats);
    // With sectors, one free table of the wanted sector and size is needed, however many people
    // come; otherwise the quota must cover them: 6 left admits six, not seven. No slot at that
    // time counts as no places.
    const free = slot?.sectors ? (table?.tableQuantity ?? 0) > 0 : (slot?.quota ?? 0) >= wish.people;
    if (!free) throw refused('TABLE_RESERVATION.QUOTA_MORE_THAN_AVAILABLE');
  }

  /** Confirms it, or first awaits the fee that is due. */
  confirm(reservation: Reservation): void {
    const due = reservation.fee > 0 && !reservation.paid;
    reservation.status = due ? 'WAITING_PAYMENT' : 'APPROVED';
    if (due) reservation.payBy = this.world.clock.now() + paymentMs;
  }

  approve(reservation: Reservation, overbooking: boolean): void {
    // Already confirmed, so a repeated call changes nothing and does not extend the time to pay.
    if (reservation.status === 'APPROVED' || reservation.status === 'WAITING_PAYMENT') return;
    if (reservation.status !== 'WAITING_APPROVAL') throw outdated();
    // For the check, this call's flag replaces the stored one; afterwards a stored true is kept
    // even if the call sent false.
    this.checkPlaces({ ...reservation, overbooking }, reservation);
    reservation.overbooking ||= overbooking;
    this.confirm(reservation);
  }

  pay(reservation: Reservation): void {
    if (reservation.status !== 'WAITING_PAYMENT') throw outdated();
    Object.assign(reservation, { status: 'APPROVED', paid: true });
  }

  setPresent(reservation: Reservation, present: boolean): void {
    if (reservation.status !== 'APPROVED') throw outdated();
    reservation.present = present;
  }

  cancel(reservation: Reservation, by: 'CANCELED_BY_STORE' | 'CANCELED_BY_CUSTOMER', noteReject?: string): void {
    // Repeating the same cancel keeps the first note; a cancel by the other side is refused, as
    // the reservation is no longer open.
    if (reservation.status === by) return;
    if (!open.includes(reservation.status)) throw outdated();
    Object.assign(reservation, { status: by, noteReject });
  }

  requireOpen({ status }: Reservation): void {
    if (!open.includes(status)) throw outdated();
  }

  /** Gives back the places of those who did not pay in time. */
  expire(): void {
    const now = this.world.clock.now();
    for (const reservation of this.reservations.all()) {
      // Without `payBy` it never expires; exactly at the deadline it does.
      if (reservation.status === 'WAITING_PAYMENT' && (reservation.payBy ?? Infinity) <= now) {
        this.cancel(reservation, 'CANCELED_BY_STORE', 'O pagamento não foi feito a tempo.');
      }
    }
  }
}
