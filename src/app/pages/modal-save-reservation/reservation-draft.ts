import { computed, Signal, signal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { toDay } from '../../core/local-date';
import { Customer, placeCustomer } from '../../services/customer/customer';
import type { ReservationHourAvailability } from '../../services/reservation/reservation-availability';
import { ReservationSettings } from '../../services/reservation/reservation-settings';
import { TableReservation } from '../../services/reservation/table-reservation';
import { findFreePlaces, findShared, HeldPlaces, timeOf } from './free-places';

/**
 * A reservation being made or changed: what was chosen so far, and what follows from it. What is free, what it costs
 * and whether it is an overbooking come from the day's places as they were read last. Made in a field or constructor.
 */
export class ReservationDraft {
  /** As it was, when one is changed. */
  readonly original = signal<TableReservation | undefined>(undefined);
  readonly isNew = computed(() => !this.original());
  /** In force on the chosen day. */
  readonly settings = signal(new ReservationSettings());
  readonly byTable = computed(() => this.settings().reservationType === 'TABLE');

  readonly date = signal<Date | undefined>(undefined);
  /** "HH:mm" */
  readonly time = signal<string | undefined>(undefined);
  readonly sectorId = signal<number | undefined>(undefined);
  readonly seats = signal<number | undefined>(undefined);
  readonly typed = form(signal({ people: null as number | null, customFee: null as number | null, description: '' }), (path) =>
    validate(path.people, ({ value }) => (value() ? undefined : { kind: 'required', message: 'Campo obrigatório' })),
  );
  readonly people = computed(() => this.typed.people().value());
  /** The staff asks for no fee this time. */
  readonly waived = signal(false);
  readonly editsFee = signal(false);

  private readonly held = computed<HeldPlaces | undefined>(() => {
    const { status, reservationDate, reservationTime, quota, sectorId, seats } = this.original() ?? {};
    // one that waits for approval holds nothing yet
    const holds = !!reservationDate && status !== 'WAITING_APPROVAL' && toDay(reservationDate) === toDay(this.date());
    return holds ? { time: reservationTime, people: Number(quota) || 0, sectorId, seats } : undefined;
  });
  readonly hours = computed(() => findFreePlaces(this.received() ?? [], this.settings(), this.held()));
  readonly sectors = computed(() => this.hours().find((hour) => timeOf(hour) === this.time())?.sectors ?? []);
  readonly sector = computed(() => this.sectors().find(({ id }) => id === this.sectorId()));
  readonly tables = computed(() => this.sector()?.tables ?? []);

  /** What the choice takes its places and fee from: a size of tables, or the period. Nothing while it isn't known. */
  private readonly offer = computed(() => {
    if (this.byTable()) {
      const table = this.tables().find(({ seatQuantity }) => seatQuantity === this.seats());
      return table && { free: table.tableQuantity, fee: table.reservationFee };
    }
    const period = findShared(this.hours(), this.time(), this.settings()).at(0);
    return period && { free: period.quota, fee: period.reservationFee };
  });
  private readonly isKept = computed(() => {
    const original = this.original();
    return (
      !!original &&
      toDay(original.reservationDate) === toDay(this.date()) &&
      original.reservationTime === this.time() &&
      (!this.byTable() || (original.sectorId === this.sectorId() && original.seats === this.seats()))
    );
  });

  readonly overbooking = computed(() => {
    const [offer, people] = [this.offer(), this.people()];
    if (!offer) {
      return this.isKept() && !!this.original()?.overbooking;
    }
    return this.byTable() ? offer.free <= 0 : !!people && people > offer.free;
  });
  /** What an existing one was made for, all of it. */
  private readonly agreed = computed(() => {
    const { invoice, reservationFee } = this.original() ?? {};
    return Number(invoice?.payment?.total ?? reservationFee) || 0;
  });
  /** It stays due while nothing changes that it was reckoned from. */
  private readonly keepsFee = computed(() => {
    const byPeople = this.settings().feeType === 'PEOPLE' && this.agreed() > 0 && !!this.offer();
    return this.isKept() && (!byPeople || Number(this.original()?.quota) === this.people());
  });
  readonly isPerPerson = computed(() => this.settings().feeType === 'PEOPLE' && !this.keepsFee());
  /** For the reservation or for each person. */
  readonly fee = computed(() => (this.keepsFee() ? this.agreed() : this.offer()?.fee) || 0);
  readonly total = computed(() => this.fee() * (this.isPerPerson() ? (this.people() ?? 0) : 1));
  readonly hasFee = computed(() => !this.withoutFee() && !!this.settings().paymentRequired && this.fee() > 0);
  readonly charged = computed(() => this.hasFee() && !this.waived());
  /** A change makes another fee due, which nobody is charged. */
  readonly differsFromPaid = computed(() => !this.isNew() && this.total() > 0 && this.total() !== this.agreed());
  /** Enough is chosen to say for whom it is. */
  readonly isPlaced = computed(() => !this.isNew() || !!this.people() || !!this.seats());

  /**
   * @param received the day's times as they were read
   * @param withoutFee whether the store's payment account can't take the day's fees
   */
  constructor(
    private readonly received: Signal<readonly ReservationHourAvailability[] | undefined>,
    readonly withoutFee: () => boolean = () => false,
  ) {}

  change(original: TableReservation): void {
    this.original.set(original);
    this.date.set(original.reservationDate);
    this.time.set(original.reservationTime);
    this.sectorId.set(original.sectorId);
    this.seats.set(original.seats);
    const { quota, description } = original;
    this.typed().value.set({ people: Number(quota) || null, customFee: null, description });
  }

  chooseDay(date: Date, settings: ReservationSettings): void {
    if (settings !== this.settings()) {
      this.waived.set(false);
    }
    this.settings.set(settings);
    this.date.set(date);
    this.setCustomFee(false);
    this.chooseTime(undefined);
  }

  chooseTime(time: string | undefined): void {
    this.time.set(time);
    this.chooseSector(undefined);
    this.typed.people().value.set(null);
  }

  chooseSector(id: number | undefined): void {
    this.sectorId.set(id);
    this.seats.set(undefined);
  }

  chooseTable(seats: number): void {
    this.seats.set(seats);
    this.typed.people().value.set(seats);
  }

  charge(charged: boolean): void {
    this.waived.set(!charged);
    this.setCustomFee(false);
  }

  /** Starts or drops another amount than the usual one. */
  setCustomFee(edits: boolean): void {
    this.editsFee.set(edits);
    this.typed.customFee().value.set(null);
  }

  /** What is still to be chosen, as text for the staff. */
  findFault(): string | undefined {
    if (!this.date()) {
      return 'Selecione uma data para a reserva';
    }
    if (!this.time()) {
      return 'Selecione um horário para a reserva';
    }
    const size = this.byTable() ? this.seats() : this.people();
    return size ? undefined : 'Selecione a quantidade de pessoas que deseja para a reserva';
  }

  build(storeId: number | undefined, customer: Customer): TableReservation {
    const { customFee, description } = this.typed().value();
    return new TableReservation({
      ...this.original(),
      store: { id: storeId },
      reservationDate: this.date(),
      reservationTime: this.time(),
      quota: this.people(),
      sectorId: this.sectorId(),
      sectorName: this.sector()?.name,
      seats: this.seats(),
      overbooking: this.overbooking(),
      description,
      config: this.settings(),
      configType: this.settings().configType,
      reservationFee: this.fee(),
      paymentRequired: this.charged(),
      customReservationFee: customFee,
      ...placeCustomer(customer),
    });
  }
}
