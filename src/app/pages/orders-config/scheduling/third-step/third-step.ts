/*
 * Lets a store open or close days for scheduled orders and at the end switches its reservation
 * configs on. The calendar reads and writes through the callbacks given to OpenDays, both bound to
 * the same store id. finish() then activates the DELIVERY and TO_GO configs and, only when
 * attempt() reports success, publishes the reload topic, returns to the root page and shows the
 * toast.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../../core/base-page';
import { html } from '../../../../core/text/markup';
import type { OrderReservationConfigType } from '../../../../services/order-reservation/order-reservation-config';
import { OrderReservationService } from '../../../../services/order-reservation/order-reservation.service';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { OpenDays } from '../../../../shared/month-calendar/open-days';
import { OpenDaysCard } from '../../../../shared/month-calendar/open-days-card';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';

/** On which days customers may schedule orders; each tap is saved at once. The last step of the set-up. */
@Component({
  selector: 'order-reservation-third-step-page',
  templateUrl: './third-step.html',
  imports: [HintBox, IonContent, OpenDaysCard, PageHeader, PageSheet, WizardFooter],
})
export class OrderReservationThirdStep extends BasePage {
  private readonly orderReservationService = inject(OrderReservationService);
  readonly firstSetting = input(false);
  protected readonly tip = html`<b>Dica:</b> Você pode atualizar seu calendário mais tarde, sempre que precisar.`;
  /**
   * Read once when the page is created, so a store selected afterwards does not change what this
   * page reads or saves.
   */
  private readonly storeId = this.userService.estabSelected()?.id as number;

  protected readonly days = new OpenDays({
    read: (first, last) => this.orderReservationService.getReservationAvailability(this.storeId, first, last),
    save: (day, status) => this.orderReservationService.updateReservationAvailability(this.storeId, day, status),
    unconfigured: 'Verifique se este dia da semana possui horários e lugares definidos para a reserva',
    onError: (error) => this.treatError(error, 'OrderReservationThirdStep'),
  });

  protected async finish(): Promise<void> {
    const finished = await this.attempt(async () => {
      // One after the other: if DELIVERY throws, TO_GO is not touched. After a failure at TO_GO, a
      // second try finds DELIVERY already ACTIVE, skips it and updates TO_GO alone.
      await this.updateReservationConfigStatus('DELIVERY');
      await this.updateReservationConfigStatus('TO_GO');
    }, 'OrderReservationThirdStep');
    if (finished) {
      this.bus.publish('orders-config:reloadOrderReservationConfig');
      await this.moveOn(() => this.navigator.popToRoot());
      this.showToast('Agendamentos configurados com sucesso!');
    }
  }

  private async updateReservationConfigStatus(type: OrderReservationConfigType): Promise<void> {
    const config = await this.orderReservationService.getReservationConfig(this.storeId, type);
    // A type without a stored config is passed over and does not stop finish() from succeeding.
    if (config?.id && config.status !== 'ACTIVE') {
      await this.orderReservationService.updateOrderReservationConfigStatus({ id: config.id, status: 'ACTIVE' });
    }
  }

  protected back(): void {
    void this.navigator.pop();
  }
}
