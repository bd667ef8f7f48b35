/*
 * Edits the weekly times at which tables can be booked, with the sectors open at each of them.
 * `prepareView` shows the stored days through `week` and remembers them in `saved`. Saving checks
 * the rows, then lets `saved` lay the edited days over a fresh read and sends the resulting week.
 * Settings that are already active end at the root page, others go on to the calendar of the
 * set-up.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '../../../../../core/text/texts';
import type { ReservationSector } from '../../../../../services/reservation/reservation-hours';
import { StoreService } from '../../../../../services/store/store.service';
import { RowFault, RowFields } from '../../../../../shared/fields/field-rows/field-rows';
import { HintBox } from '../../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { CardSection } from '../../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { ReservationHourFields } from '../../../../../shared/week-hours/reservation-hour-fields';
import { WeekHours } from '../../../../../shared/week-hours/week-hours';
import { WizardFooter } from '../../../../../shared/wizard-footer/wizard-footer';
import { HourSectors, newTableHour, toTableHour } from '../../hours/hour-sectors';
import { IntervalHint } from '../../hours/interval-hint';
import { ReservationWeek } from '../../hours/reservation-week';
import { SavedDays } from '../../hours/saved-days';
import { WizardStep } from '../../wizard-step';

/** At which times of the week tables can be booked, and in which sectors. */
@Component({
  selector: 'available-table-hours-page',
  template: `
    @let config = reservationConfig();
    <page-header [heading]="'RESERVATION.CONFIG_TITLE' | translate" />
    <ion-content>
      <list-faces [list]="source">
        <page-sheet>
          @if (config.paymentRequired) {
            <hint-box text="As taxas, são as que foram definidas na etapa anterior no cadastro de mesas e lugares." />
          }
          @if (byPeriod()) {
            <interval-hint [(config)]="reservationConfig" />
          }
          <card-section heading="Configure os horários disponíveis">
            <week-hours stacked [week]="week" [fault]="fault()" [fields]="fields" />
          </card-section>
          <ng-template #fields [rowOf]="week.newRow" let-row let-name="name">
            <reservation-hour-fields byTable [hour]="row" [name]="name" [period]="byPeriod()" />
            <hour-sectors [hour]="row" [name]="name" [withFee]="config.paymentRequired" />
          </ng-template>
        </page-sheet>
      </list-faces>
    </ion-content>
    <wizard-footer withBack [disabled]="!source.value()" (back)="leave()" (next)="save()" />
  `,
  imports: [
    CardSection,
    HintBox,
    HourSectors,
    IntervalHint,
    IonContent,
    ListFaces,
    PageHeader,
    PageSheet,
    ReservationHourFields,
    RowFields,
    TranslatePipe,
    WeekHours,
    WizardFooter,
  ],
})
export class AvailableTableHours extends WizardStep {
  private readonly stores = inject(StoreService);
  /** Those that have tables. */
  readonly sectors = input<readonly ReservationSector[]>([]);
  /**
   * Passed as a function because inputs have no values yet while fields are initialised. Each new
   * row thus takes the sectors and the payment setting of its own moment.
   */
  protected readonly week = new ReservationWeek(() => newTableHour(this.sectors(), !!this.reservationConfig().paymentRequired));
  private readonly saved = new SavedDays((day) => this.texts.translate(`DAYOFWEEK.${day}`));

  protected override isComplete(): boolean {
    // Without sectors no row could pass `findFault`, which asks for an active one in each.
    return super.isComplete() && this.sectors().length > 0;
  }

  protected async prepareView(): Promise<void> {
    // The two requests do not depend on each other and run together. If either rejects, nothing
    // below runs, so `week` and `saved` are not left with different states.
    const [openDays, saved] = await Promise.all([
      this.stores.getBusinessHours(this.storeId),
      this.reservationService.getReservationSectorsHours(this.storeId),
    ]);
    // The rows have to be in `week` before `changeRows` below can alter them.
    this.week.show(openDays, saved);
    // Remembers the days as the server gave them, not as they are after the rows have been
    // adapted.
    this.saved.take(saved);
    if (saved.length === 0) {
      // charging is for the store to switch on, until it adds more times
      this.week.changeRows((row) => ({ ...row, charge: false }));
    } else {
      // Stored rows are matched with the sectors handed to this page, as new rows are built from
      // them too.
      this.week.changeRows((row) => toTableHour(row, this.sectors()));
    }
  }

  private findFault(): RowFault | undefined {
    return this.week.findFault(this.texts, {
      quantityRequired: false,
      periodType: this.reservationConfig().periodType,
      // A time needs at least one active sector: with two sectors that are both inactive `some`
      // gives false and the message is returned, with one of them active there is no fault. A row
      // without a list of sectors is faulty too.
      findOwnFault: ({ sectors, initialTime }, day) =>
        sectors?.some(({ active }) => active) ? undefined : `Não existem setores selecionados para ${day}, ${initialTime}.`,
    });
  }

  protected async save(): Promise<void> {
    if (!this.passes(this.findFault())) {
      return;
    }
    // Read once, so that the period type that is sent and the status that decides the next page
    // come from the same settings.
    const config = this.reservationConfig();
    // Sends every day that `week` yields. If only Monday was edited here while somebody else
    // changed Tuesday, Monday goes out from this page and Tuesday as the fresh read has it. Days
    // are compared before sending, so a conflict that is raised there stops the request.
    const work = () =>
      this.saved.save(
        this.week.read(),
        () => this.reservationService.getReservationSectorsHours(this.storeId),
        (days) => this.reservationService.saveReservationSectorsHours(this.storeId, days, config.periodType),
      );
    // An unsuccessful attempt leaves the user here with the edited rows.
    if (!(await this.attempt(work, 'AvailableTableHours'))) {
      return;
    }
    // Active settings mean that the set-up was finished before, so this was a single edit.
    // Otherwise the calendar follows as the next step and gets the same settings.
    if (config.status === 'ACTIVE') {
      this.showToast('Reservas configuradas com sucesso!');
      await this.moveOn(() => this.navigator.popToRoot());
    } else {
      await this.moveOn(() => this.navigator.push('ReservationAvailabilityCalendar', { config }));
    }
  }
}
