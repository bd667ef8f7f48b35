/*
 * Runs the form that makes or changes a reservation. `ngOnInit` puts an existing reservation into
 * the draft, then reads the settings and its hours; a new one starts with a day, for which
 * `onTimeSelected` sets the settings, loads the hours and opens the choice of hour. The choices
 * gather in `draft` and `customer`, which `saveReservation` checks, builds into a reservation and
 * sends. `general`, `knowsSettings` and `saveFailed` carry between these steps the usual settings,
 * whether saving may go ahead, and what the opener must hear on leaving.
 */
import { Component, computed, inject, input, OnInit, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { call } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { latest } from '../../core/latest';
import { formatDay, startOfDay, toDay } from '../../core/local-date';
import type { CommunicationStatus } from '../../core/model/communication';
import type { DialogLook } from '../../core/navigation/page-contracts';
import { html } from '../../core/text/markup';
import { MarkupPipe } from '../../core/text/texts';
import { CustomerContact } from '../../services/customer/customer-contact';
import { CustomerService } from '../../services/customer/customer.service';
import { findPaymentAccountNotice } from '../../services/reservation/payment-account-notice';
import { ReservationMessages } from '../../services/reservation/reservation-messages';
import { ReservationSettings } from '../../services/reservation/reservation-settings';
import { ReservationAnswer, ReservationService } from '../../services/reservation/reservation.service';
import { TableReservation } from '../../services/reservation/table-reservation';
import { CustomerSection } from '../../shared/customer-section/customer-section';
import { HintBox } from '../../shared/hint-box/hint-box';
import { CalendarMonth } from '../../shared/month-calendar/calendar-month';
import { MonthCalendar } from '../../shared/month-calendar/month-calendar';
import { faultScroller } from '../../shared/fields/fault-text';
import { NoteField } from '../../shared/fields/note-field/note-field';
import { PageFooter } from '../../shared/page-footer/page-footer';
import { PageHeader } from '../../shared/page-header/page-header';
import { CardSection } from '../../shared/page-sheet/card-section';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { RunningBar } from '../../shared/running-bar/running-bar';
import { BookingFields } from './booking-fields';
import { FeeFields } from './fee-fields';
import { ReservationCustomer } from './reservation-customer';
import { ReservationDraft } from './reservation-draft';
import { ReservationSaver } from './reservation-saver';

/** What the opener should read again; without an answer it isn't known whether the save arrived. */
interface SavedReservation {
  date: Date;
  confirmationResponse?: ReservationAnswer;
}

/**
 * The same word marks a day's status in the calendar and the `configType` of a reservation.
 */
const isSpecial = (status: string | undefined) => status === 'SPECIAL_DATE';

/** Makes a reservation for a customer, or changes one. */
@Component({
  selector: 'page-modal-save-reservation',
  templateUrl: './modal-save-reservation.html',
  styleUrl: './modal-save-reservation.css',
  imports: [
    BookingFields,
    CardSection,
    CustomerSection,
    FeeFields,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    MarkupPipe,
    MonthCalendar,
    NoteField,
    PageFooter,
    PageHeader,
    PageSheet,
    RunningBar,
  ],
})
export class ModalSaveReservation extends BasePage<SavedReservation> implements OnInit {
  static readonly dialog: DialogLook = { size: 'wide', dismissible: false };
  private readonly service = inject(ReservationService);
  private readonly customers = inject(CustomerService);
  private readonly contact = inject(CustomerContact);
  private readonly messages = inject(ReservationMessages);
  private readonly scrollToFault = faultScroller();
  /**
   * Undefined while the template doesn't show the component, hence the optional calls.
   */
  private readonly fields = viewChild(BookingFields);
  private readonly customerSection = viewChild(CustomerSection);
  /**
   * Read once, when the dialog is created: availability, settings and the save all use this store.
   */
  private readonly storeId = this.userService.estabSelected()?.id as number;

  /** Without one a new reservation is made. */
  readonly reservation = input<TableReservation>();
  /** Whose month shows first. */
  readonly reservationDate = input<Date>();
  /** The store's general settings; read when they aren't given. */
  readonly reservationConfig = input<ReservationSettings>();
  readonly communicationStatus = input<CommunicationStatus>();

  /**
   * Special dates count as available too, though their status is a different one.
   */
  protected readonly month = new CalendarMonth({
    read: (first, last) => this.service.getReservationAvailability(this.storeId, first, last),
    onError: (error) => this.treatError(error, 'ModalSaveReservation'),
    isAvailable: ({ status }) => status === 'AVAILABLE' || isSpecial(status),
  });
  protected readonly hours = latest(
    (day: string) => this.service.getReservationsHoursAvailability(this.storeId, day),
    (error) => this.treatError(error, 'ModalSaveReservation'),
  );
  /**
   * The payment notice is passed as a function because its field is initialised below and itself
   * reads the draft's settings: called here, it would still be undefined. The written type spares
   * TypeScript from inferring the two fields from each other.
   */
  protected readonly draft: ReservationDraft = new ReservationDraft(this.hours.value, () => !!this.paymentAccountStatusError());
  /** Of the chosen day, which may ask for a fee though the others don't: why the store's account can't take it. */
  protected readonly paymentAccountStatusError = computed(() =>
    findPaymentAccountNotice(this.texts, this.draft.settings(), this.userService.estabSelected()),
  );
  private readonly saver = new ReservationSaver(this.service, this.storeId);
  private general?: ReservationSettings;
  /** Unread settings must not be saved over a special date's reservation. */
  private knowsSettings = false;
  private saveFailed = false;

  protected readonly customer = new ReservationCustomer(this.draft);
  protected readonly formSubmit = signal(false);
  /** How the reservation is, whatever is chosen. */
  protected readonly current = computed(() => {
    // Reads the original, so the text stays the same while the draft changes. A table wins over a
    // number of people: with 4 seats it ends in "mesa para 4", without seats and with a quota of 6
    // in "para 6 pessoas". For a new reservation there is no date, and so no text.
    const { reservationDate, reservationTime, seats, quota } = this.draft.original() ?? {};
    const size = seats ? html`, mesa para <b>${seats}</b>.` : html` para <b>${quota}</b> pessoas.`;
    return reservationDate && html`Reserva atual:<br><b>${formatDay(reservationDate)}</b> às <b>${reservationTime}h</b>${size}`;
  });
  protected readonly paidHint = html`<b>Atenção!</b> Ao alterar uma reserva paga, não será realizado uma nova cobrança. Caso deseje cobrar algum valor adicional ou realizar algum estorno, entre em contato diretamente com seu cliente.`;

  constructor() {
    super();
    addIcons({ call });
  }

  ngOnInit(): void {
    const reservation = this.reservation();
    // A reservation under change opens on its own month, even a past one. For a new one the later
    // of today and the wanted date counts: on 10 May, a wanted 3 April gives way to today.
    const [today, wanted] = [startOfDay(new Date()), this.reservationDate()];
    // nobody reserves in a month that is over
    this.month.currentDate.set(startOfDay(reservation?.reservationDate ?? (wanted && wanted > today ? wanted : today)));
    if (reservation?.id) {
      this.draft.change(reservation);
      this.customer.draft.selectCustomer(reservation.customer);
    }
    // Comes after `draft.change`, because `readSettings` looks at the original at once to see
    // whether it lies on a special date. The hours below are requested without waiting for the
    // settings.
    void this.readSettings();
    if (reservation?.id) {
      void this.hours.load(toDay(reservation.reservationDate) as string);
    }
  }

  /**
   * Tells whether the settings are known, and may be called again after a failure: `??=` keeps
   * general settings that were already read, so only the missing part is requested anew.
   */
  private async readSettings(): Promise<boolean> {
    const { configType, reservationDate } = this.draft.original() ?? {};
    try {
      this.general ??=
        this.reservationConfig() ??
        (await this.busy.read(() => this.service.getReservationConfig(this.storeId, true), this.destroyRef));
      // Only a reservation on a special date needs this second read. If it fails, the draft's
      // settings stay as they are and `knowsSettings` isn't set, so `isValid` tries again before a
      // save.
      const special =
        isSpecial(configType) && !this.knowsSettings
          ? await this.busy.read(
              () => this.service.getReservationConfig(this.storeId, false, configType, reservationDate),
              this.destroyRef,
            )
          : undefined;
      this.draft.settings.set(special ?? (this.general as ReservationSettings));
      this.knowsSettings = true;
    } catch {
      this.showToast('Erro ao carregar as configurações da reserva');
    }
    return this.knowsSettings;
  }

  protected async onTimeSelected(day: Date): Promise<void> {
    const isPast = day < startOfDay(new Date());
    // unread, a special date looks like any other day
    const events = isPast ? [] : await this.month.learn(day);
    const event = events?.at(0);
    // Refuses past days and days whose event is neither available nor has reservations. A day
    // without an event passes.
    if (isPast || (event && !event.available && !event.hasReservations)) {
      this.showToast('Data indisponível para reserva', 3000);
      return;
    }
    // Without `events` the kind of day is unknown, so the draft is left alone. The general
    // settings must also be there, from before or read now, since an ordinary day falls back on
    // them.
    if (!events || (!this.general && !(await this.readSettings()))) {
      return;
    }
    // whatever its status: opened by hand, a special date is still one
    const special = event?.config && new ReservationSettings(event.config);
    this.knowsSettings = true;
    // The day and its settings enter the draft together, before the hours load, because
    // `chooseHour` looks at the settings to decide how to ask.
    this.draft.chooseDay(day, special ?? (this.general as ReservationSettings));
    // A new reservation goes straight on to the hour. For one under change the hours are only
    // loaded, and the staff opens the choice when it is wanted.
    if ((await this.hours.load(toDay(day) as string)) && this.draft.isNew()) {
      await this.fields()?.chooseHour();
    }
  }

  protected async showHours(): Promise<void> {
    // Hours that are ready are used as they are; otherwise they are loaded first, and a load
    // without success opens nothing.
    if (this.hours.state().face === 'ready' || (await this.hours.load(toDay(this.draft.date()) as string))) {
      await this.fields()?.chooseHour();
    }
  }

  private async isValid(): Promise<boolean> {
    // The customer is checked only when the day has no fault, so one message shows at a time and
    // the form moves to the part it speaks of.
    const faultOfDay = this.draft.findFault();
    const fault = faultOfDay ?? this.customer.findFault();
    if (fault) {
      this.showToast(fault);
    }
    if (faultOfDay) {
      this.scrollToFault();
    } else if (fault) {
      this.customerSection()?.show();
    }
    // A form without faults still isn't saved while the settings are unknown; this is the last
    // attempt to read them.
    return !fault && (this.knowsSettings || (await this.readSettings()));
  }

  protected async saveReservation(): Promise<void> {
    this.formSubmit.set(true);
    if (!(await this.isValid())) {
      return;
    }
    const reservation = this.draft.build(this.storeId, this.customer.draft.customer());
    // Declared outside the callback because closing and the message to the customer need the
    // answer afterwards.
    let answer: ReservationAnswer | undefined;
    const saved = await this.attempt(async () => {
      // The customer's new data goes first: if that update throws, the reservation isn't sent. If
      // the reservation fails later, the customer's data has already been updated.
      const newData = this.customer.findNewData();
      if (newData) {
        await this.customers.updateCustomerData(newData);
      }
      answer = await this.saver.save(reservation, this.draft.withoutFee(), this.draft.original());
    }, 'ModalSaveReservation');
    if (saved) {
      this.showToast('Reserva salva com sucesso');
      await this.close({ date: reservation.reservationDate as Date, confirmationResponse: answer });
      // A changed reservation names its own message; a new one passes no key.
      const key = this.draft.isNew() ? undefined : 'TABLE_RESERVATION.WHATS_RESERVATION_CHANGED_MESSAGE';
      await this.messages.tellChange(new TableReservation(answer), key);
    } else {
      // somebody else may have taken the places meanwhile
      this.saveFailed = true;
      await this.hours.reload();
    }
  }

  protected showCallPopover(event: Event): void {
    // A new reservation has no original, so an empty customer is passed.
    void this.contact.showCallPopover(event, this.draft.original()?.customer ?? {});
  }

  protected dismiss(): void {
    // After a failed save the opener gets the date without an answer, even if nothing else was
    // saved; otherwise it gets nothing, as there is nothing to read again.
    const date = this.draft.date();
    void this.close(this.saveFailed && date ? { date } : undefined);
  }
}
