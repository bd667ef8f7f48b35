import { Component, computed, inject, input, OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { html } from '../../../../core/text/markup';
import { TranslatePipe } from '../../../../core/text/texts';
import { lacksBusinessHours } from '../../../../services/business-hour/missing-hours';
import type { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../../services/reservation/reservation.service';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { OpenDays } from '../../../../shared/month-calendar/open-days';
import { OpenDaysCard } from '../../../../shared/month-calendar/open-days-card';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';

/** On which days customers may book; each tap is saved at once. The last step of the set-up, which makes it count. */
@Component({
  selector: 'availability-calendar-page',
  template: `
    <page-header [heading]="'RESERVATION.CONFIG_TITLE' | translate" />
    <ion-content>
      <page-sheet>
        <open-days-card
          intro="Receba reservas apenas quando puder atender seus clientes."
          legend="Possui reservas"
          specialDates
          [days]="days"
        />
        @if (isSetUp()) {
          <hint-box [text]="tip" />
        }
      </page-sheet>
    </ion-content>
    @if (isSetUp()) {
      <wizard-footer withBack label="GENERAL.FINISH" (back)="navigator.leave('ReservationConfig')" (next)="finish()" />
    }
  `,
  imports: [HintBox, IonContent, OpenDaysCard, PageHeader, PageSheet, TranslatePipe, WizardFooter],
})
export class ReservationAvailabilityCalendar extends BasePage implements OnInit {
  readonly config = input<ReservationSettings>();
  private readonly reservationService = inject(ReservationService);
  private readonly storeId = this.userService.estabSelected()?.id as number;
  protected readonly tip = html`<b>Dica:</b> Você pode atualizar seu calendário mais tarde, sempre que precisar.`;
  /** Not every step before says that it is a first one. */
  protected readonly isSetUp = computed(() => !!this.config() && this.config()?.status !== 'ACTIVE');

  protected readonly days = new OpenDays({
    read: (first, last) => this.reservationService.getReservationAvailability(this.storeId, first, last),
    save: (day, status) => this.reservationService.updateReservationAvailability(this.storeId, day, status),
    unconfigured:
      'Verifique se todas as vagas disponíveis desse dia já não foram ocupadas, ou se este dia da semana possui horários e lugares configurados para a reserva',
    onError: (error) =>
      lacksBusinessHours(error) ? this.offerBusinessHours() : this.treatError(error, 'ReservationAvailabilityCalendar'),
  });

  ngOnInit(): void {
    if (!this.config()?.id) {
      void this.navigator.leave('ReservationConfig');
    }
  }

  protected async finish(): Promise<void> {
    const id = this.config()?.id as number;
    const finished = await this.attempt(
      () => this.reservationService.updateReservationConfigStatus('ACTIVE', id),
      'ReservationAvailabilityCalendar',
    );
    if (finished) {
      await this.moveOn(() => this.navigator.setRoot('ReservationList'));
      this.showToast('Reservas configuradas com sucesso!');
    }
  }
}
