/*
 * Checks what a draft derives from its choices: overbooking, fee and whether it is placed. Each
 * test builds a draft over a signal of hand-made places, which it can replace later to play a
 * fresh reading of the day. Choices have to go in the order day, time, sector, table, because each
 * earlier one clears those after it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { toDate } from '../../core/local-date';
import { Customer } from '../../services/customer/customer';
import { ReservationHourAvailability } from '../../services/reservation/reservation-availability';
import { ReservationSettings } from '../../services/reservation/reservation-settings';
import { TableReservation } from '../../services/reservation/table-reservation';
import { ReservationDraft } from './reservation-draft';

const day = toDate('2030-05-10') as Date;
const otherDay = toDate('2030-05-11') as Date;
const people = new ReservationSettings({ id: 1, reservationType: 'PEOPLE', periodType: 'HOUR', paymentRequired: true });
const tables = new ReservationSettings({ id: 2, reservationType: 'TABLE', periodType: 'PERIOD', paymentRequired: true });
const anna = new Customer({ id: 7, name: 'Ana', phone: '11900001111', type: 'USER' });

const hour = (time: string, rest: object) =>
  new ReservationHourAvailability({ hour: `${time}:00`, initialTime: '19:00', endTime: '22:00', ...rest });
/**
 * One time with a fee of 10; a negative quota makes it overbooked already.
 */
const places = (quota: number) => [hour('20:00', { quota, reservationFee: 10 })];
/** Two tables for 4 in the hall, at any time of the evening. */
const hall = (tableQuantity: number) =>
  ['19:00', '20:00'].map((time) =>
    hour(time, {
      sectors: [{ id: 3, name: 'Salão', tables: [{ status: true, seatQuantity: 4, tableQuantity, reservationFee: 20 }] }],
    }),
  );

function make(free: ReservationHourAvailability[], settings: ReservationSettings, original?: object) {
  const received = signal<readonly ReservationHourAvailability[]>(free);
  // The draft creates a signal form, which needs an injection context.
  const draft = TestBed.runInInjectionContext(() => new ReservationDraft(received));
  // Comes before change(), which leaves the settings alone. An existing reservation doesn't go
  // through chooseDay, as that would clear its time and people.
  draft.settings.set(settings);
  if (original) {
    draft.change(
      new TableReservation({ id: 5, reservationDate: '2030-05-10', reservationTime: '20:00', status: 'APPROVED', ...original }),
    );
  } else {
    draft.chooseDay(day, settings);
  }
  return { draft, received };
}

describe('a new reservation', () => {
  it('is an overbooking as soon as its people exceed what is free, also when others book meanwhile', () => {
    const { draft, received } = make(places(4), people);
    // Has to precede the people, since choosing a time resets them to null.
    draft.chooseTime('20:00');
    draft.typed.people().value.set(4);
    expect(draft.overbooking()).toBe(false);
    // No choice is repeated: 4 people fit 4 places, but 4 > 3 once the signal holds the new
    // reading.
    received.set(places(3));
    expect(draft.overbooking()).toBe(true);
  });

  it('is none before its people are told, also at an overbooked time', () => {
    const { draft } = make(places(-3), people);
    draft.chooseTime('20:00');
    // The missing number has to be ruled out first: null > -3 is true in JavaScript.
    expect(draft.overbooking()).toBe(false);
  });

  it('keeps nothing of a table when its day counts people', () => {
    const { draft } = make(hall(1), tables);
    draft.chooseTime('20:00');
    draft.chooseSector(3);
    draft.chooseTable(4);
    expect(draft.build(1, anna).toJsonCreate(false)).toMatchObject({
      seats: 4,
      quota: 4,
      paymentRequired: true,
      paymentType: 'PIX',
    });
    // Choosing a day clears the time, and with it the sector, the seats and the 4 people that
    // chooseTable had set.
    draft.chooseDay(otherDay, people);
    expect(draft.isPlaced()).toBe(false);
    expect(draft.build(1, anna)).toMatchObject({ seats: undefined, sectorId: undefined, overbooking: false });
  });

  it('is charged what is shown, and nothing where the day asks for no fee', () => {
    const { draft } = make(places(4), people);
    draft.chooseTime('20:00');
    draft.typed.people().value.set(2);
    draft.setCustomFee(true);
    draft.typed.customFee().value.set(99);
    expect(draft.build(1, anna).toJsonCreate(false)).toMatchObject({ reservationFee: 99, paymentRequired: true });
    // Either call drops the typed 99, so charging again returns to the usual fee and no amount is
    // sent.
    draft.charge(false);
    draft.charge(true);
    expect(draft.build(1, anna).toJsonCreate(false)).not.toHaveProperty('reservationFee');
    draft.chooseDay(day, new ReservationSettings({ ...people, id: 9, paymentRequired: false }));
    draft.chooseTime('20:00');
    expect(draft.build(1, anna).toJsonCreate(false)).toMatchObject({ paymentRequired: false });
  });
});

describe('a reservation under change', () => {
  it('does not count against itself, though another day was looked at', () => {
    // The 4 places it holds itself count as free again: 0 + 4 takes 4 people, but not 5.
    const { draft } = make(places(0), people, { quota: 4 });
    expect(draft.overbooking()).toBe(false);
    draft.typed.people().value.set(5);
    expect(draft.overbooking()).toBe(true);

    const { draft: table } = make(hall(0), tables, { quota: 3, sectorId: 3, seats: 4, sectorName: 'Salão' });
    // Looking at another day clears the choices but not the original, so its table is given back
    // on return.
    table.chooseDay(otherDay, tables);
    table.chooseDay(day, tables);
    // any time of the same evening shares its tables
    table.chooseTime('19:00');
    table.chooseSector(3);
    table.chooseTable(4);
    expect(table.overbooking()).toBe(false);
    // The quota counts the one table given back, not the 3 people of the reservation.
    expect(table.hours()[0].quota).toBe(1);
  });

  it('holds no place yet while it waits for approval', () => {
    const { draft } = make(places(0), people, { quota: 4, status: 'WAITING_APPROVAL' });
    // Nothing is given back here, so 4 people stand against 0 free places.
    expect(draft.overbooking()).toBe(true);
  });

  it('stays as it was where its time is no longer offered', () => {
    const { draft } = make([], people, { quota: 4, overbooking: true, reservationFee: 10 });
    // With no offer to reckon from, both values come from the original, as date and time are still
    // its own.
    expect([draft.overbooking(), draft.fee()]).toEqual([true, 10]);
  });

  it('costs what its invoice says, until other people are to come', () => {
    const perPerson = new ReservationSettings({ ...people, feeType: 'PEOPLE' });
    const { draft } = make(places(9), perPerson, { quota: 6, reservationFee: 60, invoice: { payment: { total: 60 } } });
    // The agreed 60 covers all 6 people and must not be multiplied by them again.
    expect([draft.total(), draft.differsFromPaid()]).toEqual([60, false]);
    draft.typed.people().value.set(7);
    // A seventh person ends the agreed amount: 7 times the fee of 10 is due.
    expect([draft.total(), draft.differsFromPaid()]).toEqual([70, true]);
  });

  it('tells when another fee than the paid one is due', () => {
    const { draft } = make(hall(1), tables, {
      quota: 4,
      sectorId: 3,
      seats: 4,
      reservationFee: 15,
      invoice: { payment: { total: 15 } },
    });
    expect(draft.differsFromPaid()).toBe(false);
    // Leaving the original time gives up the 15 that was paid; the same table now costs its
    // current 20.
    draft.chooseTime('19:00');
    draft.chooseSector(3);
    draft.chooseTable(4);
    expect(draft.differsFromPaid()).toBe(true);
  });
});
