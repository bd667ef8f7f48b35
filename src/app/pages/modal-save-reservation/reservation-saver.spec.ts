/*
 * Runs the saver against an in-memory platform whose connection can break in the middle of a save.
 * What the platform stored and what the caller heard can then differ, and the tests check that the
 * next save neither doubles a reservation nor overwrites a stranger's change. Failures are
 * switched on inside the sending call, so the reads before it still succeed.
 */
import type { ReservationService } from '../../services/reservation/reservation.service';
import { TableReservation } from '../../services/reservation/table-reservation';
import { ReservationSaver } from './reservation-saver';

/** A platform whose answers may get lost, after it acted or before. */
class Platform {
  readonly reservations: TableReservation[] = [];
  /**
   * Every update that arrived, including those whose answer was lost.
   */
  readonly changes: TableReservation[] = [];
  connection: 'works' | 'loses answers' | 'is gone' = 'works';

  async getReservationList(_: number, status: string) {
    this.requireConnection();
    // Everything stored counts as approved. The saver joins this list with that of the waiting
    // ones, so the empty answer keeps entries from appearing twice.
    return status === 'APPROVED' ? [...this.reservations] : [];
  }

  async createReservation(reservation: TableReservation) {
    if (this.connection !== 'is gone') {
      // Stores a copy with the id, so after a lost answer the sender's object has none and the
      // saver must recognise the reservation by its contents.
      this.reservations.push(new TableReservation({ ...reservation, id: this.reservations.length + 1 }));
    }
    // Fails only after storing, which is what makes an answer lost rather than a request.
    this.requireConnection();
    return this.reservations.at(-1);
  }

  async updateReservation(reservation: TableReservation) {
    this.changes.push(reservation);
    // Replaces the first entry whatever its id; the tests that change a reservation store just
    // one.
    this.reservations.splice(0, 1, reservation);
    this.requireConnection();
    return reservation;
  }

  private requireConnection(): void {
    if (this.connection !== 'works') {
      throw new Error('No answer');
    }
  }
}

const wish = (fields: object = {}) =>
  new TableReservation({
    reservationDate: '2030-05-10',
    reservationTime: '20:00',
    seats: 8,
    customerInfo: { name: 'Ana', phone: '(11) 90000-1111' },
    ...fields,
  });

describe('saving a reservation', () => {
  function make() {
    const platform = new Platform();
    return { platform, saver: new ReservationSaver(platform as unknown as ReservationService, 1) };
  }

  /** The list is read, then the connection breaks. */
  async function lose(platform: Platform, saver: ReservationSaver, connection: Platform['connection']) {
    // Bound because the method is called on its own below and still needs its platform.
    const create = platform.createReservation.bind(platform);
    platform.createReservation = (reservation) => {
      platform.connection = connection;
      return create(reservation);
    };
    // The search after the failed sending meets the broken connection too, so the save rejects.
    await expect(saver.save(wish(), false)).rejects.toThrow('No answer');
    platform.createReservation = create;
    platform.connection = 'works';
  }

  it('finds what a lost answer made, and changes it where the staff did', async () => {
    const { platform, saver } = make();
    await lose(platform, saver, 'loses answers');
    // its own table looks taken
    expect(await saver.save(wish({ overbooking: true }), false)).toMatchObject({ id: 1 });
    // Overbooking is left out of the comparison, so the repeated wish equals the sent one and
    // needs no update.
    expect(platform.changes).toEqual([]);
    await saver.save(wish({ description: 'Aniversário' }), false);
    expect(platform.changes).toMatchObject([{ id: 1, description: 'Aniversário' }]);
    expect(platform.reservations).toHaveLength(1);
  });

  it('makes a second table for the same customer when the first try never arrived', async () => {
    const { platform, saver } = make();
    // Another saver stores id 1 with the same customer, day and time.
    await new ReservationSaver(platform as unknown as ReservationService, 1).save(wish(), false);
    await lose(platform, saver, 'is gone');
    // Id 1 was listed before the lost try, so it isn't taken for its result and a second one is
    // created.
    expect(await saver.save(wish(), false)).toMatchObject({ id: 2 });
  });

  it('writes over its own lost change, but not over what somebody else changed', async () => {
    const { platform, saver } = make();
    const original = wish({ id: 1 });
    platform.reservations.push(original);
    const lost = wish({ id: 1, reservationTime: '21:00' });
    const update = platform.updateReservation.bind(platform);
    platform.updateReservation = (reservation) => {
      platform.connection = 'loses answers';
      return update(reservation);
    };
    await expect(saver.save(lost, false, original)).rejects.toThrow('No answer');
    platform.updateReservation = update;
    platform.connection = 'works';
    const again = wish({ id: 1, reservationTime: '21:30' });
    // The platform holds 21:00 instead of the original 20:00, but the saver knows 21:00 as its own
    // change and goes on.
    expect(await saver.save(again, false, original)).toBe(again);

    // 22:00 matches neither the original nor a change sent from here.
    platform.reservations.splice(0, 1, wish({ id: 1, reservationTime: '22:00' }));
    await expect(saver.save(again, false, original)).rejects.toThrow('foi alterada');
    platform.reservations.pop();
    await expect(saver.save(again, false, original)).rejects.toThrow('cancelada');
    // Only 21:00 and 21:30 arrived; both refusals came before anything was sent.
    expect(platform.changes).toHaveLength(2);
  });
});
