/*
 * Tells the interval between the times of a period and lets somebody change it in a dialog. The
 * typed number is checked, sent to the server and then put into the two-way bound config, from
 * which the hint's text is computed anew. No separate save by the page is needed for it.
 */
import { Component, computed, inject, model } from '@angular/core';
import { Attempts } from '../../../../core/attempts';
import { Notices } from '../../../../core/notices/notices';
import { html } from '../../../../core/text/markup';
import { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../../services/reservation/reservation.service';
import { HintBox } from '../../../../shared/hint-box/hint-box';

/**
 * How many minutes lie between the times of a period; a change is saved at once.
 * @example <interval-hint [(config)]="reservationConfig" />
 */
@Component({
  selector: 'interval-hint',
  template: `<hint-box button="Alterar" [text]="text()" (pressed)="showAlertChangePeriodInterval()" />`,
  imports: [HintBox],
})
export class IntervalHint {
  private readonly attempts = inject(Attempts);
  private readonly notices = inject(Notices);
  private readonly reservationService = inject(ReservationService);
  /**
   * Updating it also informs the parent, so both go on with the same settings.
   */
  readonly config = model.required<ReservationSettings>();
  protected readonly text = computed(
    () =>
      html`Serão disponibilizados horários a cada <b>${this.config().periodInterval} minutos</b> dentro do período (hora início e fim).`,
  );

  protected async showAlertChangePeriodInterval(): Promise<void> {
    const changed = await this.attempts.ask<{ periodInterval: string }>({
      title: 'Intervalo em minutos',
      accept: 'Alterar',
      inputs: [
        {
          name: 'periodInterval',
          type: 'number',
          min: 1,
          value: this.config().periodInterval,
          placeholder: 'Insira um intervalo em minutos',
          attributes: { 'aria-label': 'Intervalo em minutos' },
        },
      ],
      // The dialog's answer is the result of this method: false for a refused number, true once it
      // is stored.
      action: ({ periodInterval }) => this.updateInterval(periodInterval),
    });
    // Told only after a stored change, not after a refused or abandoned one.
    if (changed) {
      this.notices.showToast('Intervalo atualizado com sucesso');
    }
  }

  private async updateInterval(typed: string): Promise<boolean> {
    const periodInterval = Number(typed);
    // An empty input would become 0 and is tested as text to get its own message. The negated
    // comparison also catches what is no number: "abc" gives NaN, which is not above 0. So "0" and
    // "-5" are refused, and "15" passes.
    if (String(typed) === '' || !(periodInterval > 0)) {
      this.notices.showToast(String(typed) === '' ? 'Insira um novo intervalo em minutos' : 'Insira valor válido em minutos');
      return false;
    }
    // The server comes first: if the request fails, the config and the hint keep the old interval.
    // The settings must have been saved before, since their id is needed here.
    await this.reservationService.changeReservationConfig(this.config().id as number, { periodInterval });
    // A new object makes the signal report the change, and with it the text.
    this.config.update((config) => new ReservationSettings({ ...config, periodInterval }));
    return true;
  }
}
