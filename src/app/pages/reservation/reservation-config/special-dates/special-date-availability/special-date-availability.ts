/*
 * Edits the hours of one special date, which are stored as a single day. `prepareView` reads that
 * day, remembers it in `saved` and fills `hours`, the signal that the form writes to. On saving,
 * the rows are checked first, then `saved` reads the day again, compares and sends it, and
 * settings that are not active yet are activated last. Whether rows count tables or people is
 * decided by `byTable` throughout.
 */
import { Component, computed, input, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { IonContent } from '@ionic/angular/ion-content';
import { toDate } from '../../../../../core/local-date';
import { html, Markup } from '../../../../../core/text/markup';
import { TranslatePipe } from '../../../../../core/text/texts';
import {
  DAYS_OF_WEEK,
  findHourFault,
  ReservationDay,
  ReservationHour,
  ReservationSector,
} from '../../../../../services/reservation/reservation-hours';
import { ReservationSettings } from '../../../../../services/reservation/reservation-settings';
import { FieldRows, RowFault, RowFields } from '../../../../../shared/fields/field-rows/field-rows';
import { HintBox } from '../../../../../shared/hint-box/hint-box';
import { ListFaces } from '../../../../../shared/list-faces/list-faces';
import { PageHeader } from '../../../../../shared/page-header/page-header';
import { CardSection } from '../../../../../shared/page-sheet/card-section';
import { PageSheet } from '../../../../../shared/page-sheet/page-sheet';
import { ReservationHourFields } from '../../../../../shared/week-hours/reservation-hour-fields';
import { WizardFooter } from '../../../../../shared/wizard-footer/wizard-footer';
import { HourLimits } from '../../hours/hour-limits';
import { HourSectors, newTableHour, toTableHour } from '../../hours/hour-sectors';
import { IntervalHint } from '../../hours/interval-hint';
import { isFeeTooSmall, SMALL_FEE } from '../../hours/reservation-week';
import { SavedDays } from '../../hours/saved-days';
import { WizardStep } from '../../wizard-step';

/** At which times of a special date reservations are taken. Saving them makes the date's settings count. */
@Component({
  selector: 'special-date-availability-page',
  templateUrl: './special-date-availability.html',
  styles: `
    p {
      margin: 0;
    }
  `,
  imports: [
    CardSection,
    FieldRows,
    HintBox,
    HourLimits,
    HourSectors,
    IntervalHint,
    IonContent,
    ListFaces,
    PageHeader,
    PageSheet,
    ReservationHourFields,
    RowFields,
    TranslatePipe,
    WizardFooter,
  ],
})
export class SpecialDateAvailability extends WizardStep {
  /** Those that have tables on that date, where tables are counted. */
  readonly sectors = input<readonly ReservationSector[]>([]);
  protected readonly byTable = computed(() => this.reservationConfig().reservationType === 'TABLE');
  /**
   * The rule's text is chosen by the fee type of the settings. It is wrapped as markup because the
   * translation is already HTML.
   */
  protected readonly feeHint = computed(() => {
    const rule = new Markup(this.texts.toHtml(`TABLE_RESERVATION.RESERVATION_FEE_${this.reservationConfig().feeType}`));
    return html`${rule}<br />As taxas, são as que foram definidas na etapa anterior no cadastro de mesas e lugares.`;
  });
  protected readonly hours = signal<ReservationHour[]>([]);
  protected readonly form = form(this.hours);
  /**
   * `getDay` gives 0 for Sunday up to 6 for Saturday, which serves as the index into
   * `DAYS_OF_WEEK`. Settings without a usable date fall back to index 0.
   */
  private readonly dayOfWeek = computed(() => DAYS_OF_WEEK[toDate(this.reservationConfig().specialDate)?.getDay() ?? 0]);
  /**
   * There is just one day here, so it has the same name whatever its weekday.
   */
  private readonly saved = new SavedDays(() => 'data especial');

  /**
   * An arrow function keeps `this` when it is handed on as a value. It reads the settings at each
   * call, so a new row follows their current state.
   */
  protected readonly newRow = (): ReservationHour =>
    this.byTable() ? newTableHour(this.sectors(), !!this.reservationConfig().paymentRequired) : new ReservationHour();

  protected override isComplete(): boolean {
    // Counting by table needs sectors as well, since the rows are built from them.
    return super.isComplete() && (!this.byTable() || this.sectors().length > 0);
  }

  protected async prepareView(): Promise<void> {
    const saved = await this.readDay();
    const hours = saved.at(-1)?.hours ?? [];
    // Remembers the day as it was read, before the rows are adapted to the sectors below; later
    // comparisons start from the stored state.
    this.saved.take(saved);
    // With nothing stored, one row is offered to begin with, and its `charge` is off whatever
    // `newRow` would set.
    this.hours.set(
      hours.length > 0
        ? hours.map((hour) => (this.byTable() ? toTableHour(hour, this.sectors()) : hour))
        : [new ReservationHour({ ...this.newRow(), charge: false })],
    );
  }

  /** None until it is saved. */
  private async readDay(): Promise<ReservationDay[]> {
    // At most one day comes out: the last of several, or an empty list for none. It gets the
    // current weekday because `SavedDays` matches days by it. With an old weekday the stored day
    // would not be found, and the hours would be sent without its id.
    const days = await this.reservationService.getSpecialDateHours(this.reservationConfig().id as number);
    // saved before the date moved, it may name another weekday
    return days.slice(-1).map((day) => new ReservationDay({ ...day, dayOfWeek: this.dayOfWeek() }));
  }

  private findFault(): RowFault | undefined {
    const { periodType, paymentRequired } = this.reservationConfig();
    const hours = this.hours();
    // A quantity is demanded only when people are counted, not for tables.
    const check = { quantityRequired: !this.byTable(), periodType, specialDate: true };
    // The first faulty row ends the search. Within a row a general fault goes before a small fee,
    // and the fee matters only if payment is required.
    for (const row of hours) {
      const smallFee = paymentRequired && isFeeTooSmall(row);
      const text =
        findHourFault(this.texts, { hours }, row, check) ??
        (smallFee ? `Taxa de reserva inválida às ${row.initialTime}. ${SMALL_FEE}` : undefined);
      if (text) {
        return { row, text };
      }
    }
    return undefined;
  }

  protected async save(): Promise<void> {
    // Nothing is sent while a row has a fault, as the second operand is then not evaluated.
    if (this.passes(this.findFault()) && (await this.attempt(() => this.saveDay(), 'SpecialDateAvailability'))) {
      this.showToast('Configurações salvas com sucesso!');
      await this.moveOn(() => this.navigator.popTo('SpecialDates'));
    }
  }

  private async saveDay(): Promise<void> {
    const { id, periodType, reservationType, status } = this.reservationConfig();
    const configId = id as number;
    // One day goes in, so `send` receives exactly one, with the id of the stored day if there is
    // one.
    await this.saved.save(
      [new ReservationDay({ dayOfWeek: this.dayOfWeek(), hours: this.hours() })],
      () => this.readDay(),
      ([day]) => this.reservationService.saveSpecialDateHours(configId, day, periodType, reservationType),
    );
    // Runs only after the hours were saved: if that rejects, this is not reached and a draft does
    // not become active without its hours.
    if (status !== 'ACTIVE') {
      await this.reservationService.updateReservationConfigStatus('ACTIVE', configId);
      // The local copy follows, so that saving again from this page does not repeat the status
      // request.
      this.reservationConfig.update((config) => new ReservationSettings({ ...config, status: 'ACTIVE' }));
    }
  }
}
