/*
 * Lets the user pick a period and emits it as days with a label when the search button is pressed.
 * The choice and the two picked dates live in one signal, which the form edits and `search` reads.
 * Fixed choices are worked out from today at the moment of the search; a custom one must first
 * pass validation. Nothing is emitted at the start, so the page has to begin with a period of its
 * own.
 */
import { booleanAttribute, Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { search } from 'ionicons/icons';
import { PopoverOption } from '../../core/model/popover-option';
import { Notices } from '../../core/notices/notices';
import { TranslatePipe } from '../../core/text/texts';
import { ChoiceField } from '../fields/choice-field/choice-field';
import { DateField } from '../fields/date-field/date-field';
import { fromTo, lastDays, nextDays, Period, thisMonth } from './period';

/**
 * A number is a count of days and goes into the calculation as it is; the two words have branches
 * of their own in `search`.
 */
type Choice = 7 | 15 | 30 | 'MONTH' | 'CUSTOM';

/**
 * Asks for the period of a list or of statistics; it tells one only when it is searched for. Further fields may lie in it.
 * @example
 * readonly period = signal(lastDays(7)); // what the filter begins with
 * <period-filter (searched)="search($event)" />
 */
@Component({
  selector: 'period-filter',
  template: `
    <ng-content />
    <choice-field label="Período" [field]="form.choice" [options]="options()" />
    @if (isCustom()) {
      <date-field label="Data início" [field]="form.startDate" [submitted]="submitted()" />
      <date-field label="Data fim" [field]="form.endDate" [submitted]="submitted()" />
    }
    <ion-button (click)="search()">
      <ion-icon slot="start" name="search" aria-hidden="true" />
      {{ 'GENERAL.SEARCH' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(220px, 1fr));
      align-items: start;
      gap: 12px;
    }
    :host([hidden]) {
      display: none;
    }
    ion-button {
      justify-self: start;
      min-height: 56px;
      margin: 0;
    }
    @media (--phone) {
      ion-button {
        justify-self: stretch;
        min-height: 48px;
      }
    }
  `,
  imports: [ChoiceField, DateField, IonButton, IonIcon, TranslatePipe],
  host: { role: 'search' },
})
export class PeriodFilter {
  private readonly notices = inject(Notices);
  readonly searched = output<Period>();

  /** Periods that begin today, for what is still to come. */
  readonly futureEvents = input(false, { transform: booleanAttribute });
  /** How many days more than they say the choices reach. */
  readonly extraDays = input(0);

  /**
   * Only the wording depends on the direction; the values stay the same, so the current choice
   * survives a change of `futureEvents`.
   */
  protected readonly options = computed(() => {
    const direction = this.futureEvents() ? 'Próximos' : 'Últimos';
    return [
      new PopoverOption<Choice>(7, `${direction} 7 dias`),
      new PopoverOption<Choice>('MONTH', 'Este mês'),
      new PopoverOption<Choice>(15, `${direction} 15 dias`),
      new PopoverOption<Choice>(30, `${direction} 30 dias`),
      new PopoverOption<Choice>('CUSTOM', 'Personalizado'),
    ];
  });
  /**
   * The dates stay here when another choice is made, and are back when the custom one returns.
   */
  private readonly chosen = signal({ choice: 7 as Choice, startDate: '', endDate: '' });
  /**
   * Both dates are required whatever the choice, so the form is invalid while they are empty even
   * if 7 days are chosen. `search` therefore asks for validity only in the custom case.
   */
  protected readonly form = form(this.chosen, (path) => {
    required(path.startDate, { message: 'GENERAL.MANDATORY_FIELD' });
    required(path.endDate, { message: 'GENERAL.MANDATORY_FIELD' });
  });
  /**
   * A signal of its own, so that typing a date, which changes `chosen` but not the choice, does
   * not reset `submitted`.
   */
  private readonly choice = computed(() => this.chosen().choice);
  protected readonly isCustom = computed(() => this.choice() === 'CUSTOM');
  /** Another choice takes the hints away until the next search. */
  protected readonly submitted = linkedSignal({ source: this.choice, computation: () => false });

  constructor() {
    addIcons({ search });
  }

  protected search(): void {
    // Comes first so that missing dates show their hints even though nothing is emitted.
    this.submitted.set(true);
    const { choice, ...range } = this.chosen();
    if (choice === 'MONTH') {
      this.searched.emit(thisMonth());
    } else if (choice !== 'CUSTOM') {
      // Picks the function only; both count from today.
      const count = this.futureEvents() ? nextDays : lastDays;
      // With a choice of 7 and one extra day this asks for 8 days.
      this.searched.emit(count(choice + this.extraDays()));
    } else if (this.form().valid()) {
      // Days written year first, such as 2024-08-01, sort as text in the order of the calendar.
      // Equal days pass, as a period of one day.
      if (range.startDate > range.endDate) {
        this.notices.showToast('ERRORS.STARTDATE_IS_AFTER_THAN_ENDDATE');
      } else {
        // Picked days carry no `renew`, since they do not move with the present day.
        this.searched.emit({ ...range, label: fromTo(range) });
      }
    }
  }
}
