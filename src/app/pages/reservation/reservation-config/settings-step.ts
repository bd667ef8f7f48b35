import { Directive, input } from '@angular/core';
import { BasePage } from '../../../core/base-page';
import type { ReservationSettings } from '../../../services/reservation/reservation-settings';

/** A page of the reservation settings: a step of their set-up, and later an editor by itself. */
@Directive()
export abstract class SettingsStep extends BasePage {
  /** The store's general settings, or those of a special date. */
  readonly config = input<ReservationSettings>();
  readonly firstSetting = input(false);

  /** Back to the page that opened it; opened by its address alone, to the settings that it is part of. */
  protected async leave(): Promise<void> {
    await (this.navigator.canGoBack() ? this.navigator.pop() : this.goTo('ReservationConfig'));
  }

  /** Where the hours and places are set for the way in which these settings count. */
  protected async openHours(config: ReservationSettings): Promise<void> {
    const special = config.configType === 'SPECIAL_DATE';
    const byPeople = special ? 'SpecialDateAvailability' : 'AvailableHours';
    const page = config.reservationType === 'TABLE' ? 'TableSeats' : byPeople;
    await this.navigator.push(page, { config, firstSetting: this.firstSetting() });
  }
}
