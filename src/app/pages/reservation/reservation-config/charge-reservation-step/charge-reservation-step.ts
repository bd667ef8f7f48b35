import { Component, computed, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { FormChanges } from '../../../../core/saving';
import { html } from '../../../../core/text/markup';
import { TranslatePipe } from '../../../../core/text/texts';
import { PaymentAccountMigrateHelper } from '../../../../services/payment-account/payment-account-migrate-helper';
import { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { HintBox } from '../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../shared/list-faces/list-faces';
import { NoteField } from '../../../../shared/fields/note-field/note-field';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { CardSection } from '../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../shared/page-sheet/page-sheet';
import { RadioField } from '../../../../shared/fields/radio-field/radio-field';
import { WizardFooter } from '../../../../shared/wizard-footer/wizard-footer';
import { hoursPageOf } from '../settings-steps';
import { WizardStep } from '../wizard-step';

const readCharge = (settings?: ReservationSettings) => ({
  paymentRequired: !!settings?.paymentRequired,
  feeType: settings?.feeType ?? 'TRANSACTION',
  descriptionFee: settings?.descriptionFee ?? '',
});

type Charge = ReturnType<typeof readCharge>;

/** Whether reservations cost a fee, and how it is counted; its amounts belong to the hours and tables. */
@Component({
  selector: 'charge-reservation-step-page',
  templateUrl: './charge-reservation-step.html',
  styles: `
    p {
      margin: 0;
    }
    .soft {
      color: var(--text-soft);
      font-size: var(--font-s);
    }
    radio-field {
      display: grid;
    }
  `,
  imports: [
    CardSection,
    HintBox,
    IonContent,
    ListFaces,
    NoteField,
    PageHeader,
    PageSheet,
    RadioField,
    TranslatePipe,
    WizardFooter,
  ],
})
export class ChargeReservationStep extends WizardStep {
  readonly firstSetting = input(false);
  private readonly migrateHelper = new PaymentAccountMigrateHelper(() => undefined);

  protected readonly form = form(signal(readCharge()));
  private readonly changes = new FormChanges<Charge>();
  protected readonly byPeople = computed(() => this.reservationConfig().reservationType === 'PEOPLE');
  /** Until the payment account is known to be active no fee may be saved. */
  protected readonly checking = signal(false);

  protected readonly choices = [
    { value: false, text: 'Não, meu cliente pode reservar sem nenhum custo' },
    { value: true, text: 'Sim, desejo cobrar' },
  ];
  protected readonly feeTypes = [
    { value: 'TRANSACTION' as const, text: 'Valor único' },
    { value: 'PEOPLE' as const, text: 'Por pessoa' },
  ];
  protected readonly hints = {
    people: html`Por pessoa, será cobrado o valor da reserva X a quantidade de pessoas.<br />Os <b>valores das taxas</b> podem ser definidas por dia e horário, na tela de configuração de quantidade de lugares e pessoas.`,
    table: html`Os <b>valores das taxas</b> podem ser definidas por setor e quantidade de lugares, na tela de configuração de setores.`,
  };

  protected override leave(): Promise<void> {
    void this.showOKAlert('', 'Não foi possível encontrar as configurações');
    return super.leave();
  }

  protected prepareView(): void {
    this.form().value.set(readCharge(this.reservationConfig()));
  }

  protected async checkPreConfigOnlinePayment(): Promise<void> {
    const { paymentRequired } = this.form;
    if (!paymentRequired().value()) {
      return;
    }
    this.checking.set(true);
    const active = await this.migrateHelper.isPaymentAccountActive().catch((error: unknown) => {
      this.treatError(error, 'ChargeReservationStep');
      return false;
    });
    if (!active) {
      // the choice is seen to go back
      await new Promise((resolve) => setTimeout(resolve, 300));
      paymentRequired().value.set(false);
    }
    this.checking.set(false);
  }

  protected async next(): Promise<void> {
    const config = this.reservationConfig();
    if (!(await this.attempt(() => this.save(config), 'ChargeReservationStep'))) {
      return;
    }
    const saved = this.reservationConfig();
    const hours = hoursPageOf(saved);
    if (this.firstSetting()) {
      await this.moveOn(() => this.navigator.push(hours, { config: saved, firstSetting: true }));
    } else if (saved.paymentRequired && !config.paymentRequired) {
      void this.showOKAlert('Taxas de reserva', 'Por favor, revise suas configurações e taxas para reserva');
      await this.moveOn(() => this.navigator.push(hours, { config: saved }));
    } else {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.leave('ReservationConfig'));
    }
  }

  private async save(config: ReservationSettings): Promise<void> {
    const send = (changes: Partial<Charge>) => this.reservationService.changeReservationConfig(config.id as number, changes);
    this.reservationConfig.set(await this.changes.save(readCharge(config), this.form().value(), send));
  }
}
