import { computed, Directive, inject, input, linkedSignal, signal } from '@angular/core';
import { BasePage } from '../../../core/base-page';
import { pageList } from '../../../core/page-list';
import { ReservationSettings } from '../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../services/reservation/reservation.service';
import { faultScroller } from '../../../shared/fields/fault-text';
import type { RowFault } from '../../../shared/fields/field-rows/field-rows';

/**
 * A step of the set-up, and later an editor by itself. What it edits is read each time the page comes to the front, the
 * settings themselves too: a later step or a colleague may have changed them. Only what was read can be saved.
 */
@Directive()
export abstract class WizardStep extends BasePage {
  /** The store's general settings, or those of a special date. */
  readonly config = input<ReservationSettings>();
  protected readonly reservationService = inject(ReservationService);
  protected readonly storeId = this.userService.estabSelected()?.id as number;
  /** As given, until they are read. */
  protected readonly reservationConfig = linkedSignal(() => new ReservationSettings(this.config()));
  protected readonly byPeriod = computed(() => this.reservationConfig().periodType === 'PERIOD');

  /** Of the rows, as the last try to save found it. */
  protected readonly fault = signal<RowFault | undefined>(undefined);
  protected readonly scrollToFault = faultScroller();

  protected readonly source = pageList(
    async () => {
      this.reservationConfig.set(await this.readSettings());
      await this.prepareView();
      return true;
    },
    (error) => this.treatError(error, 'WizardStep'),
  );

  protected readSettings(): Promise<ReservationSettings> {
    return this.reservationService.getReservationConfigById(this.reservationConfig().id as number);
  }

  /** Reads what else the page edits, and fills it in once everything is there. */
  protected abstract prepareView(): void | Promise<void>;

  /** Without settings to work on there is nothing to show. */
  protected isComplete(): boolean {
    return !!this.config()?.id;
  }

  /** Tells the staff what is wrong, where anything is, and marks it. */
  protected passes(fault: RowFault | undefined, title = 'Ops!'): boolean {
    this.fault.set(fault);
    if (fault) {
      void this.showOKAlert(title, fault.text);
      this.scrollToFault();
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
