import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../../core/text/texts';
import { ReservationHour } from '../../../../services/reservation/reservation-hours';
import { StoreService } from '../../../../services/store/store.service';
import { RowFault, RowFields } from '../../../../shared/fields/field-rows/field-rows';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardHeading } from '../../../../shared/page-sheet/card-heading';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { QuickHoursButton } from '../../../../shared/week-hours/quick-hours-button';
import { askQuickHours } from '../../../../shared/week-hours/quick-hours-tip';
import { ReservationHourFields } from '../../../../shared/week-hours/reservation-hour-fields';
import { WeekHours } from '../../../../shared/week-hours/week-hours';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';
import { HourLimits } from '../hours/hour-limits';
import { IntervalHint } from '../hours/interval-hint';
import { isFeeTooSmall, ReservationWeek, SMALL_FEE } from '../hours/reservation-week';
import { SavedDays } from '../hours/saved-days';
import { WizardStep } from '../wizard-step';

/** At which times of the week reservations are taken, and for how many people. */
@Component({
  selector: 'available-hours-page',
  templateUrl: './available-hours.html',
  imports: [
    CardHeading,
    CardSection,
    HintBox,
    HourLimits,
    IntervalHint,
    IonContent,
    ListFaces,
    PageHeader,
    PageSheet,
    QuickHoursButton,
    ReservationHourFields,
    RowFields,
    TranslatePipe,
    WeekHours,
    WizardFooter,
  ],
})
export class AvailableHours extends WizardStep {
  private readonly stores = inject(StoreService);
  readonly firstSetting = input(false);
  protected readonly week = new ReservationWeek(() => new ReservationHour());
  private readonly saved = new SavedDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));

  protected async prepareView(): Promise<void> {
    const [openDays, saved] = await Promise.all([
      this.stores.getBusinessHours(this.storeId),
      this.reservationService.getReservationTables(this.storeId),
    ]);
    this.week.show(openDays, saved);
    this.saved.take(saved);
    if (saved.length === 0) {
      void this.showHintAlert();
    }
  }

  private async showHintAlert(): Promise<void> {
    if (await askQuickHours(this.notices, 'not_show_again_configure_reservation_hours_hint')) {
      await this.showModalConfigHours();
    }
  }

  protected async showModalConfigHours(): Promise<void> {
    const { periodType, paymentRequired: withFee } = this.reservationConfig();
    const week = await this.navigator.openModal('ModalReservationHoursConfig', { type: 'table', periodType, withFee });
    if (week) {
      this.week.fill(week.daysList.map(({ idDayOfWeek, hours }) => ({ idDayOfWeek, hourList: hours })));
    }
  }

  private findFault(): RowFault | undefined {
    const { periodType, paymentRequired } = this.reservationConfig();
    return this.week.findFault(this.texts, {
      quantityRequired: true,
      periodType,
      findOwnFault: (row, day) =>
        paymentRequired && isFeeTooSmall(row)
          ? `Taxa de reserva inválida para ${day} às ${row.initialTime}. ${SMALL_FEE}`
          : undefined,
    });
  }

  protected async save(): Promise<void> {
    if (!this.passes(this.findFault())) {
      return;
    }
    const { storeId } = this;
    const config = this.reservationConfig();
    const work = () =>
      this.saved.save(
        this.week.read(),
        () => this.reservationService.getReservationTables(storeId),
        (daysList) => this.reservationService.saveReservationHours({ storeId, daysList }, config.periodType),
      );
    if (!(await this.attempt(work, 'AvailableHours'))) {
      return;
    }
    if (this.firstSetting()) {
      await this.moveOn(() => this.navigator.push('ReservationAvailabilityCalendar', { config }));
    } else {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.popToRoot());
    }
  }
}
