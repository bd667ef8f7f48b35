/*
 * Loads one set of reservation settings, by id when the page was given a special date's and
 * otherwise for the selected store, and offers the changes that apply to it. What was read last
 * sits in `read`, and `isDefault` and `steps` are derived from it. The self-service switch and the
 * day and name of a special date are saved right here, while the other settings are changed on
 * pages that get the last read settings as a parameter.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { BasePage } from '../../../core/base-page';
import { latest } from '../../../core/latest';
import { FormChanges } from '../../../core/saving';
import { TranslatePipe } from '../../../core/text/texts';
import { ReservationSettings } from '../../../services/reservation/reservation-settings';
import { ReservationService } from '../../../services/reservation/reservation.service';
import { RetryHint } from '../../../shared/hint-box/retry-hint';
import { PageHeader } from '../../../shared/page-header/page-header';
import { CardSection } from '../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../shared/page-sheet/page-sheet';
import { StepRow } from '../../../shared/step-row/step-row';
import { listSteps, SettingsPage } from './settings-steps';
import { SpecialDateCard } from './special-dates/special-date-card';
import { readSpecialDate, SpecialDateForm } from './special-dates/special-date-fields';

const FAILED = 'Erro ao carregar as configurações da reserva';

/** Where the settings of reservations begin: their first set-up, and later a list of what can be changed. */
@Component({
  selector: 'reservation-page',
  templateUrl: './reservation-config.html',
  styles: `
    h1 {
      max-width: 420px;
      margin: 0;
      font-size: var(--font-l);
      text-align: center;
      text-wrap: balance;
    }
    img {
      max-width: 100%;
      height: auto;
    }
    ion-toggle {
      font-weight: 700;
    }
    ion-toggle::part(label) {
      white-space: normal;
    }
  `,
  imports: [
    CardSection,
    IonButton,
    IonContent,
    IonToggle,
    PageHeader,
    PageSheet,
    RetryHint,
    SpecialDateCard,
    StepRow,
    TranslatePipe,
  ],
})
export class ReservationConfig extends BasePage {
  private readonly reservationService = inject(ReservationService);
  private readonly storeId = this.userService.estabSelected()?.id as number;
  /** Those of a special date; without them, the store's general ones. */
  readonly config = input<ReservationSettings>();
  private readonly changes = new FormChanges<SpecialDateForm>();

  /**
   * The id alone picks the request: with an id that record is read, without one the settings of
   * `storeId`.
   */
  protected readonly read = latest(
    async (id: number | undefined) =>
      id
        ? this.reservationService.getReservationConfigById(id)
        : this.reservationService.getReservationConfig(this.storeId, true),
    () => this.showToast(FAILED),
  );
  protected readonly isDefault = computed(() => this.read.value()?.configType === 'DEFAULT');
  /**
   * Empty until a read has succeeded, since the steps depend on the type and payment of the
   * settings.
   */
  protected readonly steps = computed(() => {
    const config = this.read.value();
    return config ? listSteps(config) : [];
  });

  ionViewWillEnter(): void {
    // Ionic calls this on each entry, also on coming back from a pushed page, so that what was
    // changed there is read again.
    void this.load();
  }

  protected load(): Promise<unknown> {
    // Only the id of the input is used. Its other values may be older than the record, as the
    // input stays the same while steps are edited.
    return this.busy.read(() => this.read.load(this.config()?.id), this.destroyRef);
  }

  protected configReservations(): void {
    void this.navigator.push('GeneralStep', { firstSetting: true, config: this.read.value() });
  }

  protected configStep(page: SettingsPage): void {
    void this.navigator.push(page, { config: this.read.value() });
  }

  /**
   * Sends `selfService` alone, so the other settings in this copy cannot overwrite newer ones. The
   * local value is a new object, because a signal tells its readers nothing when the same object
   * is set again.
   */
  protected async updateConfig(config: ReservationSettings, selfService: boolean): Promise<void> {
    const id = config.id as number;
    // as the switch stands, also after a failure: the next load then puts it right
    this.read.set(new ReservationSettings({ ...config, selfService }));
    try {
      await this.busy.run(() => this.reservationService.changeReservationConfig(id, { selfService }));
      this.showToast('Configuração atualizada com sucesso');
    } catch {
      this.showToast(FAILED);
    }
  }

  protected async updateSpecialDate(config: ReservationSettings, edited: SpecialDateForm): Promise<void> {
    // Typed as partial, so that it can be called with some of the form's fields.
    const send = (changes: Partial<SpecialDateForm>) =>
      this.reservationService.changeReservationConfig(config.id as number, changes);
    // The reload comes only after a successful save. It brings a new settings object, on which the
    // card ends its editing; after a failure the card stays open with what was typed.
    if (await this.attempt(() => this.changes.save(readSpecialDate(config), edited, send))) {
      await this.load();
      this.showToast('Alterações salvas com sucesso!');
    }
  }
}
