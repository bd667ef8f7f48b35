/*
 * Asks for the day and name of a new special date and builds draft settings for it out of the
 * store's general ones. Going on passes three gates in order: the form has no fault, the day is
 * not taken yet, and general settings are at hand. Only then is 'GeneralStep' opened with the
 * draft; this page itself stores nothing.
 */
import { Component, inject, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../../core/base-page';
import { TranslatePipe } from '../../../../../core/text/texts';
import { ReservationSettings } from '../../../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../../../services/reservation/reservation.service';
import { PageFooter } from '../../../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { CardSection } from '../../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { findSpecialDateFault, SpecialDateFields, specialDateRules } from '../special-date-fields';

/** The day and the name of a new special date; the steps of its set-up follow, and the first of them saves it. */
@Component({
  selector: 'new-special-date-config-page',
  template: `
    <page-header heading="Configuração de data especial" />
    <ion-content>
      <page-sheet>
        <card-section heading="Informe a data e uma identificação"><special-date-fields [form]="form" [submitted]="submitted()" /></card-section>
      </page-sheet>
    </ion-content>
    <page-footer>
      <ion-button (click)="next()">{{ 'GENERAL.NEXT' | translate }}</ion-button>
    </page-footer>
  `,
  imports: [CardSection, IonButton, IonContent, PageFooter, PageHeader, PageSheet, SpecialDateFields, TranslatePipe],
})
export class NewSpecialDateConfig extends BasePage {
  private readonly reservationService = inject(ReservationService);
  /** The store's own settings, from which the new ones start. */
  readonly generalConfig = input<ReservationSettings>();
  /** Those that there are already. */
  readonly specialDates = input<readonly ReservationSettings[]>([]);
  /**
   * Both values start empty, so the rules report faults from the beginning; `submitted` tells the
   * fields when somebody has tried to go on.
   */
  protected readonly form = form(signal({ name: '', specialDate: '' }), specialDateRules);
  protected readonly submitted = signal(false);

  protected async next(): Promise<void> {
    // Set before the check, so that the fields know of the attempt even when it ends in a fault.
    this.submitted.set(true);
    const { name, specialDate } = this.form().value();
    const fault = findSpecialDateFault(this.form);
    // An empty day is caught here, before the days are compared with each other below.
    if (fault) {
      this.showToast(fault);
    } else if (this.specialDates().some((other) => other.specialDate === specialDate)) {
      const message = 'TABLE_RESERVATION_CONFIG.SPECIAL_DATE_ALREADY_EXISTS';
      void this.showOKAlert('TABLE_RESERVATION.CONFIG_SPECIAL_DATES', message);
    } else {
      // Settings that were passed in spare the request. If they have to be read and that fails,
      // `general` stays undefined and the user remains on this page with the form as it is.
      const general = this.generalConfig() ?? (await this.readGeneralConfig());
      if (general) {
        const config = this.prepareNewSpecialDate(general, name, specialDate);
        await this.navigator.push('GeneralStep', { isNewSpecialDate: true, firstSetting: true, config });
      }
    }
  }

  /** For a page opened by its address. */
  private async readGeneralConfig(): Promise<ReservationSettings | undefined> {
    const storeId = this.userService.estabSelected()?.id as number;
    // Assigned inside the callback, as the value is wanted here and not just the outcome of the
    // attempt. It keeps undefined when the request rejects.
    let general: ReservationSettings | undefined;
    await this.attemptRead(async () => {
      general = await this.reservationService.getReservationConfig(storeId, true);
    }, 'NewSpecialDateConfig');
    return general;
  }

  private prepareNewSpecialDate(general: ReservationSettings, name: string, specialDate: string): ReservationSettings {
    // Spread last, so these win over the copied values. Without the cleared `id` the draft would
    // carry the id of the general settings, and later steps would address that record. Payment
    // starts switched off even if the store charges in general; what is not named here, such as
    // the reservation type, is inherited.
    const own = { id: undefined, paymentRequired: false, configType: 'SPECIAL_DATE', status: 'DRAFT', name, specialDate };
    return new ReservationSettings({ ...general, ...own });
  }
}
