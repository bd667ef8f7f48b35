/*
 * Leads the user through hour, sector and table, and records each choice in the `draft` it was
 * given. `chooseHour` asks for a time and, where tables are counted, goes on to `chooseSector`,
 * which goes on to `chooseTable`; leaving a step without a choice ends the chain and keeps the
 * earlier choices. `pick` does the asking for the action sheets. The hours must be loaded before
 * `chooseHour` runs, because it takes them from the draft and doesn't fetch them.
 */
import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { formatDate, toDay } from '../../core/local-date';
import { Navigator } from '../../core/navigation/navigator';
import { ActionSheets } from '../../core/notices/action-sheets';
import { Notices } from '../../core/notices/notices';
import { html } from '../../core/text/markup';
import { HintBox } from '../../shared/hint-box/hint-box';
import { NumberField } from '../../shared/fields/number-field/number-field';
import { PressField } from '../../shared/fields/press-field/press-field';
import { countFreeTables, timeOf } from './free-places';
import { ReservationDraft } from './reservation-draft';

interface Option<T> {
  text: string;
  value: T;
}

/** When, and how many people or which table: each choice leads to the next one. */
@Component({
  selector: 'booking-fields',
  templateUrl: './booking-fields.html',
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [HintBox, NumberField, PressField],
})
export class BookingFields {
  private readonly navigator = inject(Navigator);
  private readonly notices = inject(Notices);
  private readonly sheets = inject(ActionSheets);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  readonly draft = input.required<ReservationDraft>();
  readonly submitted = input(false);
  /** The hours are wanted: they may have to be read first. */
  readonly hoursAsked = output();

  protected readonly dateText = computed(() => formatDate(this.draft().date(), 'ddd, DD [de] MMM [de] YYYY'));
  protected readonly overbookingHint = computed(() => {
    const places = this.draft().byTable() ? 'mesas disponíveis' : 'lugares disponíveis';
    return html`<b>Atenção:</b> Quantidade informada supera a capacidade de ${places}. A reserva será marcada como overbooking.`;
  });

  protected tellWhereDatesAre(): void {
    this.notices.showToast('Selecione uma data no calendário');
  }

  /**
   * Not protected, since the dialog around these fields calls it once the hours of a day are
   * there.
   */
  async chooseHour(): Promise<void> {
    const draft = this.draft();
    const nothing = 'Nenhum horário disponível encontrado para a data selecionada';
    if (draft.hours().length === 0) {
      this.notices.showToast(nothing);
      return;
    }
    const isToday = toDay(draft.date()) === toDay(new Date());
    const time =
      draft.settings().periodType === 'PERIOD'
        ? await this.pickInPeriods()
        : await this.pick(
            'Selecione o horário',
            this.listHours(isToday),
            isToday ? 'Nenhum horário disponível mais para hoje' : nothing,
          );
    if (time) {
      // Keeps the first five characters, so "19:30:00" becomes "19:30", the same form that
      // `timeOf` gives.
      draft.chooseTime(time.slice(0, 5));
      this.showNext();
      if (draft.byTable()) {
        await this.chooseSector();
      }
    }
  }

  private async pickInPeriods(): Promise<string | undefined> {
    const params = { hoursAvailability: this.draft().hours(), reservationDate: this.draft().date() };
    return (await this.navigator.openModal('ModalSelectHours', params))?.hour;
  }

  private listHours(isToday: boolean): Option<string>[] {
    // Times written as "HH:mm" sort as text in the order of the clock: at 18:40, "18:30" drops out
    // and "18:40" stays. On other days `now` is empty, which no text sorts before, so the whole
    // day is listed.
    const now = isToday ? formatDate(new Date(), 'HH:mm') : '';
    return this.draft()
      .hours()
      .filter((hour) => timeOf(hour) >= now)
      .map((hour) => ({ text: hour.buildDescription(this.draft().byTable(), timeOf(hour)), value: hour.hour }));
  }

  protected async chooseSector(): Promise<void> {
    const sectors = this.draft().sectors();
    // Sectors without a list of tables, or with an empty one, are left out. Full sectors stay and
    // can be chosen, which is how an overbooking is made.
    const options = sectors
      .filter(({ tables }) => tables?.length)
      .map(({ id, name, tables }) => {
        // Tables with a false status and negative numbers don't count: two active entries with 2
        // and -1 give 2 + 0, told as "2 mesas", while a sum of 1 is told as "Última mesa".
        const free = countFreeTables(tables);
        const told = free > 1 ? `${free} mesas` : free === 1 ? 'Última mesa' : 'Nenhuma mesa disponível';
        return { text: `${name} (${told})`, value: id };
      });
    const id = await this.pick('Selecione um Setor', options, 'Nenhum setor disponível');
    // Compared with undefined rather than by truthiness, so an id of 0 would still be a choice.
    if (id !== undefined) {
      this.draft().chooseSector(id);
      this.showNext();
      await this.chooseTable();
    }
  }

  protected async chooseTable(): Promise<void> {
    // A size with no table left is marked as unavailable but stays selectable, like a full sector.
    const options = this.draft()
      .tables()
      .map(({ seatQuantity, tableQuantity }) => ({
        text: `Mesa para ${seatQuantity}${tableQuantity > 0 ? '' : ' (Não disponível)'}`,
        value: seatQuantity,
      }));
    const seats = await this.pick('Selecione a Mesa', options, 'Nenhuma mesa disponível');
    if (seats !== undefined) {
      this.draft().chooseTable(seats);
      this.showNext();
    }
  }

  private async pick<T>(title: string, options: readonly Option<T>[], none: string): Promise<T | undefined> {
    if (options.length === 0) {
      this.notices.showToast(none);
      return undefined;
    }
    let picked: T | undefined;
    // The tapped action leaves its value in `picked`, which is read only after the sheet's promise
    // settles. Closing the sheet without a tap leaves it undefined, and the callers take that as
    // no choice.
    const actions = options.map(({ text, value }) => ({ text, run: () => (picked = value) }));
    await this.sheets.open(title, actions, 'GENERAL.CLOSE');
    return picked;
  }

  /** Each choice brings up more fields below. */
  private showNext(): void {
    const content = this.host.nativeElement.closest('ion-content');
    // The delay gives Angular time to render the fields that the choice brings up; scrolling at
    // once would stop at the old bottom. Outside an `ion-content` nothing scrolls.
    setTimeout(() => void content?.scrollToBottom(500), 100);
  }
}
