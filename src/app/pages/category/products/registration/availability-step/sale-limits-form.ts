/*
 * Edits the sale limits inside a signal form that the parent owns. The handlers write straight
 * into the fields of the given tree, so this component emits nothing and stores nothing. Two
 * choices have consequences: switching quantity control off empties the total, and an own
 * consumption period is taken back when orders cannot be reserved.
 */
import { Component, inject, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { toDay } from '../../../../../core/local-date';
import { Notices } from '../../../../../core/notices/notices';
import { UserService } from '../../../../../core/session/user.service';
import { html } from '../../../../../core/text/markup';
import { DateField } from '../../../../../shared/fields/date-field/date-field';
import { HelpButton } from '../../../../../shared/help-button/help-button';
import { TextField } from '../../../../../shared/fields/text-field/text-field';
import type { SaleLimits } from './sale-limits';

const NEEDS_SCHEDULING = html`Para habilitar uma pré-venda, é necessário configurar o agendamento de pedidos. Acesse o menu <b>Pedidos > Configurações > Agendamento</b>.`;

/** The quantity and the days of a product's sale. */
@Component({
  selector: 'sale-limits-form',
  templateUrl: './sale-limits-form.html',
  styleUrl: './sale-limits-form.css',
  imports: [DateField, HelpButton, IonCheckbox, IonRadio, IonRadioGroup, TextField],
})
export class SaleLimitsForm {
  private readonly notices = inject(Notices);
  private readonly users = inject(UserService);
  readonly form = input.required<FieldTree<SaleLimits>>();
  protected readonly today = toDay(new Date());

  protected changeAvailabilityControl(on: boolean): void {
    this.form().availabilityControl().value.set(on);
    if (!on) {
      // Only the total is emptied. The daily quantity keeps its text, yet withSaleLimits stores
      // null for both while the control is off.
      this.form().quota().value.set('');
    }
  }

  /** A consumption period of its own makes the sale a pre-sale, whose orders are scheduled. */
  protected checkOrderReservation(period: SaleLimits['periodToConsume']): void {
    const { value } = this.form().periodToConsume();
    value.set(period);
    // With no establishment selected the chain gives undefined, which counts as not allowed.
    if (period === 'OTHER' && !this.users.estabSelected()?.allowOrderReservation) {
      void this.notices.showOKAlert('Configuração necessária', NEEDS_SCHEDULING);
      // OTHER has already been set and goes back to SAME after half a second, whether or not the
      // alert is closed by then.
      setTimeout(() => value.set('SAME'), 500);
    }
  }
}
