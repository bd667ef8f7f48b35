import { computed, Directive, inject, input, linkedSignal } from '@angular/core';
import { BasePage } from '../../../../core/base-page';
import { pageList } from '../../../../core/page-list';
import { ReservationSettings } from '../../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../../services/reservation/reservation.service';

/**
 * A step that edits what the server holds in lists: hours, tables. They are read each time the page comes to the front,
 * and only what was read can be saved, as a save replaces them.
 */
@Directive()
export abstract class HoursStep extends BasePage {
  /** The store's general settings, or those of a special date. */
  readonly config = input<ReservationSettings>();
  protected readonly reservationService = inject(ReservationService);
  protected readonly storeId = this.userService.estabSelected()?.id as number;
  protected readonly reservationConfig = linkedSignal(() => new ReservationSettings(this.config()));
  protected readonly byPeriod = computed(() => this.reservationConfig().periodType === 'PERIOD');

  protected readonly source = pageList(
    async () => {
      await this.prepareView();
      return true;
    },
    (error) => this.treatError(error, 'HoursStep'),
  );

  /** Reads all that the page edits, and fills it in once everything is there. */
  protected abstract prepareView(): Promise<void>;

  /** Without settings to work on there is nothing to show. */
  protected isComplete(): boolean {
    return !!this.config()?.id;
  }

  /** Tells the staff what is wrong, where anything is. */
  protected passes(fault: string | undefined): boolean {
    if (fault) {
      void this.showOKAlert('Ops!', fault);
    }
    return !fault;
  }

  protected leave(): Promise<void> {
    return this.navigator.leave('ReservationConfig');
  }

  ionViewWillEnter(): void {
    void (this.isComplete() ? this.source.load() : this.leave());
  }
}
