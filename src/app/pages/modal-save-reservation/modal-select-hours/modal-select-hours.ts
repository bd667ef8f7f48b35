/*
 * Offers a day's times in groups and closes with the picked one, or with nothing when dismissed.
 * The groups follow from the two inputs and are rebuilt when either changes. A time without free
 * places needs a confirmation first, so the opener can receive an hour that means an overbooking.
 */
import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { BasePage } from '../../../core/base-page';
import { type DialogLook, requires } from '../../../core/navigation/page-contracts';
import { html } from '../../../core/text/markup';
import {
  buildGroupList,
  ReservationHourAvailability,
  ReservationHourGroup,
} from '../../../services/reservation/reservation-availability';
import { CancelButton } from '../../../shared/page-footer/cancel-button';
import { PageFooter } from '../../../shared/page-footer/page-footer';
import { PageHeader } from '../../../shared/page-header/page-header';

interface ChosenHour {
  item: ReservationHourAvailability;
  /** "HH:mm:ss" */
  hour: string;
}

/** The bookable times of a day by their periods, each with what is free. */
@Component({
  selector: 'page-modal-select-hours',
  templateUrl: './modal-select-hours.html',
  styleUrl: './modal-select-hours.css',
  imports: [CancelButton, IonContent, PageFooter, PageHeader],
})
export class ModalSelectHours extends BasePage<ChosenHour> {
  static readonly dialog: DialogLook = { size: 'tall' };
  static readonly accepts = requires('hoursAvailability');
  readonly hoursAvailability = input<readonly ReservationHourAvailability[]>([]);
  readonly reservationDate = input<Date>();

  /**
   * Without a date the current moment stands in. It is read when the groups are computed, not at
   * each read, so it stays fixed until an input changes.
   */
  protected readonly groups = computed(() => buildGroupList(this.hoursAvailability(), this.reservationDate() ?? new Date()));

  protected async selectHour({ item, available }: ReservationHourGroup, hour: string): Promise<void> {
    const message = html`Nenhum lugar disponível para o horário selecionado. Deseja continuar mesmo assim, e realizar uma reserva com <b>overbooking</b>?`;
    const accept = 'Continuar com overbooking';
    // The question is asked only when nothing is available; a free time closes at once. Declining
    // leaves the dialog open for another pick.
    if (available || (await this.confirm({ title: 'Horário indisponível', message, accept }))) {
      await this.close({ item, hour });
    }
  }

  protected showMoreDetails({ item, moreDetails }: ReservationHourGroup): void {
    void this.showOKAlert(`${item.initialTime} às ${item.endTime}`, moreDetails);
  }

  protected dismiss(): void {
    void this.close();
  }
}
