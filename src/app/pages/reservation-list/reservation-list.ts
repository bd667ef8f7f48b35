import { Component, computed, inject, model, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { calendarOutline, settingsOutline } from 'ionicons/icons';
import { BasePage } from '../../core/base-page';
import { formatDay } from '../../core/local-date';
import { checkCommunicationStatus, CommunicationStatus } from '../../core/model/communication';
import { PopoverOption } from '../../core/model/popover-option';
import { ApiError } from '../../core/rest/api-error';
import { sendOrFind } from '../../core/saving';
import { ScreenWidth } from '../../core/screen-width';
import { MarkupPipe, TranslatePipe } from '../../core/text/texts';
import { whenStale } from '../../core/when-stale';
import { lacksBusinessHours } from '../../services/business-hour/missing-hours';
import { findPaymentAccountNotice } from '../../services/reservation/payment-account-notice';
import { ReservationMessages } from '../../services/reservation/reservation-messages';
import type {} from '../../services/reservation/reservation-topics';
import { ReservationAnswer, ReservationService } from '../../services/reservation/reservation.service';
import { TableReservation } from '../../services/reservation/table-reservation';
import { FloatingAdd } from '../../shared/floating-add/floating-add';
import { HintBox } from '../../shared/hint-box/hint-box';
import { ListFaces } from '../../shared/list-faces/list-faces';
import { PullRefresh } from '../../shared/list-faces/pull-refresh';
import { PageHeader } from '../../shared/page-header/page-header';
import { PageSheet } from '../../shared/page-sheet/page-sheet';
import { Tab, TabBar } from '../../shared/tab-bar/tab-bar';
import { DayReservations } from './day-reservations';
import { CANCELLED, ReservationBook, Segment } from './reservation-book';
import { ReservationCard } from './reservation-card';

const PAGE = 'ReservationList';
const NO_PLACES = 'TABLE_RESERVATION.QUOTA_MORE_THAN_AVAILABLE';

/** Runs a store's table reservations: who comes on a day, who waits for an answer, who paid or called off. */
@Component({
  selector: 'reservation-list-page',
  templateUrl: './reservation-list.html',
  styleUrl: './reservation-list.css',
  imports: [
    DayReservations,
    FloatingAdd,
    HintBox,
    IonButton,
    IonContent,
    IonIcon,
    ListFaces,
    MarkupPipe,
    PageHeader,
    PageSheet,
    PullRefresh,
    ReservationCard,
    TabBar,
    TranslatePipe,
  ],
})
export class ReservationList extends BasePage {
  private readonly reservations = inject(ReservationService);
  private readonly messages = inject(ReservationMessages);
  private readonly content = viewChild(IonContent);
  private readonly store = this.userService.estabSelected();
  protected readonly narrow = inject(ScreenWidth).narrow;

  readonly segment = model<Segment>('APPROVED');
  protected readonly cancelledTab = CANCELLED;
  protected readonly book = new ReservationBook(this.store?.id as number, (error) => this.showFailure(error));
  protected readonly tabs = computed<readonly Tab<Segment>[]>(() => [
    { value: 'APPROVED', title: this.texts.translate('RESERVATION.APPROVED') },
    {
      value: 'WAITING_APPROVAL',
      title: this.texts.translate('RESERVATION.WAITING'),
      count: this.book.waitingApproval()?.length,
    },
    { value: CANCELLED, title: this.texts.translate('RESERVATION.CANCELLED') },
    {
      value: 'WAITING_PAYMENT',
      title: this.texts.translate('RESERVATION.WAITING_PAYMENT'),
      count: this.book.waitingPayment()?.length,
    },
  ]);

  /** Customers get no text messages for lack of balance. */
  protected readonly communicationStatus = signal<CommunicationStatus | undefined>(this.userService.findLowSmsBalance());
  protected readonly paymentAccountNotice = computed(() =>
    findPaymentAccountNotice(this.texts, this.book.settings.value(), this.store),
  );
  private alreadyShowBusinessHourError = false;
  private readonly noteReading = whenStale(() => this.navigator.activePage() === 'ReservationList' && this.loadAll());

  constructor() {
    super();
    addIcons({ calendarOutline, settingsOutline });
    this.bus.on('reservations:refresh', () => void this.reload(), this.destroyRef);
  }

  ionViewWillEnter(): void {
    if (this.isStoreDataComplete()) {
      this.loadAll();
    }
  }

  private loadAll(): void {
    void this.book.settings.load();
    void this.reload();
  }

  protected readonly reload = (): Promise<void> => {
    this.noteReading();
    return this.book.load(this.segment());
  };

  protected changeSegment(segment: Segment): void {
    this.segment.set(segment);
    void this.content()?.scrollToTop();
    void this.reload();
  }

  private showFailure(error: unknown): void {
    if (!lacksBusinessHours(error)) {
      this.treatError(error, PAGE);
    } else if (!this.alreadyShowBusinessHourError && !this.store?.isDataIncomplete()) {
      this.alreadyShowBusinessHourError = true;
      this.offerBusinessHours();
    }
  }

  protected openConfig(): void {
    void this.navigator.push('ReservationConfig');
  }

  protected showPaymentAccountNotActiveHint(): void {
    void this.showOKAlert('Conta de Pagamentos', this.paymentAccountNotice()?.fullMessage);
  }

  protected async showReservationModal(reservation?: TableReservation): Promise<void> {
    // the editor can't do without the rules, which may not have been read
    const reservationConfig =
      this.book.settings.value() ?? (await this.busy.read(() => this.book.settings.load(), this.destroyRef));
    if (this.book.settings.state().face === 'failed' && !reservationConfig) {
      return;
    }
    const saved = await this.navigator.openModal('ModalSaveReservation', {
      reservation,
      reservationDate: this.book.month.currentDate(),
      reservationConfig,
      communicationStatus: this.communicationStatus(),
    });
    this.follow(saved);
  }

  protected async showCancelReservationModal(reservation: TableReservation): Promise<void> {
    this.follow(await this.navigator.openModal('ModalCancelReservation', { reservation }));
  }

  protected showDetailReservationModal(reservation: TableReservation): void {
    void this.navigator.openModal('ModalDetailReservation', { reservation });
  }

  private follow(result: { confirmationResponse?: ReservationAnswer } | undefined): void {
    if (result?.confirmationResponse) {
      this.noteCommunication(result.confirmationResponse);
    }
    if (result) {
      void this.reload();
    }
  }

  private noteCommunication(answer: ReservationAnswer | undefined): void {
    this.communicationStatus.set(checkCommunicationStatus(answer, this.store?.notificationParams));
  }

  /** @param forced although the places are gone */
  protected async showAlertApproveReservation(reservation: TableReservation, forced = false): Promise<void> {
    const { reservationDate, reservationTime: time, quota } = reservation;
    await this.confirm({
      title: 'TABLE_RESERVATION.APPROVE_TITLE_ALERT',
      message: `TABLE_RESERVATION.APPROVE_${forced ? 'OVERBOOKING_' : ''}MESSAGE_ALERT`,
      params: { date: formatDay(reservationDate), time, quota },
      accept: 'GENERAL.APPROVE',
      closeFirst: true,
      action: () => this.approveReservation(reservation, forced),
    });
  }

  private async approveReservation(reservation: TableReservation, forced: boolean): Promise<void> {
    try {
      const answer = await sendOrFind(
        () => this.reservations.approveReservation(reservation.id as number, forced),
        () => this.book.findApproved(reservation),
      );
      this.showToast('Reserva aprovada com sucesso');
      this.noteCommunication(answer);
      if (answer) {
        // at once: shortly after the tap the browser still lets the conversation open
        void this.messages.tellChange(new TableReservation(answer));
      }
    } catch (error) {
      if (error instanceof ApiError && error.message === NO_PLACES) {
        void this.showAlertApproveReservation(reservation, true);
        return;
      }
      this.treatError(error, PAGE);
    }
    // also after a failure: it may have been approved all the same, or by a colleague
    void this.reload();
  }

  protected async checkin(reservation: TableReservation): Promise<void> {
    const present = !reservation.present;
    const send = () =>
      sendOrFind(
        () => this.reservations.checkin(reservation.id as number, present),
        async () => !!(await this.book.findApproved(reservation))?.present === present,
      );
    if (await this.attempt(send, PAGE)) {
      this.showToast(present ? 'Presença confirmada com sucesso' : 'Presença removida');
    }
    await this.reload();
  }

  protected async presentPopover(event: Event, reservation: TableReservation): Promise<void> {
    const { status, present } = reservation;
    const isOpen = (status === 'APPROVED' || status === 'WAITING_APPROVAL') && !present;
    const actionOptions = [
      ...(isOpen ? [new PopoverOption(1, 'Alterar reserva'), new PopoverOption(2, 'Cancelar reserva')] : []),
      new PopoverOption(5, 'Reenviar informações por WhatsApp manual'),
    ];
    const chosen = await this.navigator.choose(event, { actionOptions });
    if (chosen?.id === 1) {
      await this.showReservationModal(reservation);
    } else if (chosen?.id === 2) {
      await this.showCancelReservationModal(reservation);
    } else if (chosen) {
      await this.messages.write(reservation);
    }
  }
}
