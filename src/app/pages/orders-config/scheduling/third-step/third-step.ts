import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { startOfDay, toDay } from '../../../../core/local-date';
import { html } from '../../../../core/text/markup';
import type { OrderReservationConfigType } from '../../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../../services/order-reservation/order-reservation.service';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { CalendarMonth } from '../../../../shared/month-calendar/calendar-month';
import { MonthCalendar, SelectedDay } from '../../../../shared/month-calendar/month-calendar';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';

/** On which days customers may schedule orders; each tap is saved at once. The last step of the set-up. */
@Component({
  selector: 'order-reservation-third-step-page',
  templateUrl: './third-step.html',
  styleUrl: './third-step.css',
  imports: [CardSection, HintBox, IonContent, MonthCalendar, PageHeader, PageSheet, WizardFooter],
})
export class OrderReservationThirdStep extends BasePage {
  private readonly orderReservationService = inject(OrderReservationService);
  readonly firstSetting = input(false);
  protected readonly tip = html`<b>Dica:</b> Você pode atualizar seu calendário mais tarde, sempre que precisar.`;
  private readonly storeId = this.userService.estabSelected()?.id as number;

  protected readonly month = new CalendarMonth({
    read: (first, last) => this.orderReservationService.getReservationAvailability(this.storeId, first, last),
    onError: (error) => this.treatError(error, 'OrderReservationThirdStep'),
  });

  /** Blocks an open day and opens a blocked one. */
  protected async onTimeSelected({ selectedTime, events }: SelectedDay): Promise<void> {
    const status = events.at(0)?.status ?? 'AVAILABLE';
    if (selectedTime < startOfDay(new Date())) {
      this.showToast('A data selecionada é uma data passada. Ação não permitida.');
    } else if (this.month.face() !== 'ready') {
      // unread, a blocked day looks like an open one
      return;
    } else if (status === 'NOT_AVAILABLE') {
      const hint = 'Verifique se este dia da semana possui horários e lugares definidos para a reserva';
      void this.showOKAlert('Data sem configuração', hint);
    } else {
      await this.change(toDay(selectedTime) as string, status === 'AVAILABLE' ? 'BLOCKED' : 'AVAILABLE');
    }
  }

  private async change(day: string, status: 'AVAILABLE' | 'BLOCKED'): Promise<void> {
    try {
      await this.orderReservationService.updateReservationAvailability(this.storeId, day, status);
    } catch (error) {
      this.treatError(error, 'OrderReservationThirdStep');
    }
    // also after a failure: the change may have arrived and only its answer not
    await this.month.reload();
  }

  protected async finish(): Promise<void> {
    const finished = await this.attempt(async () => {
      await this.updateReservationConfigStatus('DELIVERY');
      await this.updateReservationConfigStatus('TO_GO');
    }, 'OrderReservationThirdStep');
    if (finished) {
      this.bus.publish('orders-config:reloadOrderReservationConfig');
      await this.navigator.popToRoot();
      this.showToast('Agendamentos configurados com sucesso!');
    }
  }

  private async updateReservationConfigStatus(type: OrderReservationConfigType): Promise<void> {
    const config = await this.orderReservationService.getReservationConfig(this.storeId, type);
    if (config?.id && config.status !== 'ACTIVE') {
      await this.orderReservationService.updateOrderReservationConfigStatus({ id: config.id, status: 'ACTIVE' });
    }
  }

  protected back(): void {
    void this.navigator.pop();
  }
}
