/*
 * Lets a user set an amount and a unit, each bound to its own field of the form part handed in as
 * `rules`. The two count as one answer: `missing` looks at both values, and its result drives the
 * fault text as well as the `submitted` state of both fields. The values live in the caller's
 * form, so this component keeps no copy and has nothing to hand back.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { PopoverOption } from '../../core/model/popover-option';
import { html } from '../../core/text/markup';
import type { AdvancePeriod } from '../../services/reservation/reservation-settings';
import { ChoiceField } from '../fields/choice-field/choice-field';
import { FaultText } from '../fields/fault-text';
import { HintBox } from '../hint-box/hint-box';
import { NumberField } from '../fields/number-field/number-field';

/**
 * Shared by all instances, so `periods` must never add to this array in place.
 */
const PERIODS = [
  new PopoverOption<AdvancePeriod>('DAYS', 'dias'),
  new PopoverOption<AdvancePeriod>('WEEKS', 'semanas'),
  new PopoverOption<AdvancePeriod>('MONTHS', 'meses'),
];
const YEARS = new PopoverOption<AdvancePeriod>('YEARS', 'anos');

/**
 * How far ahead customers may reserve or schedule: a number of days, weeks or months.
 * @example <booking-ahead withYears [rules]="form" />
 */
@Component({
  selector: 'booking-ahead',
  template: `
    <div>
      <number-field
        label="Tempo"
        placeholder="nº"
        [field]="rules().timeInAdvance"
        [submitted]="!!missing()"
        [invalid]="!rules().timeInAdvance().value()"
      />
      <choice-field
        label="Intervalo"
        placeholder="Intervalo"
        [options]="periods()"
        [field]="rules().advancePeriod"
        [submitted]="!!missing()"
        [invalid]="!rules().advancePeriod().value()"
      />
    </div>
    @if (missing(); as text) {
      <fault-text [text]="text" />
    }
    <hint-box [text]="hint" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    div {
      display: grid;
      grid-template-columns: 96px minmax(0, 200px);
      gap: var(--space-s);
    }
  `,
  imports: [ChoiceField, FaultText, HintBox, NumberField],
})
export class BookingAhead {
  /** The part of a form that holds both. */
  readonly rules = input.required<{
    timeInAdvance: () => FieldState<number | null>;
    advancePeriod: () => FieldState<AdvancePeriod | null>;
  }>();
  readonly withYears = input(false, { transform: booleanAttribute });
  /** What is told where one of both is missing. */
  readonly fault = input<string>();
  /**
   * Gives the fault text while either value is falsy, so an amount of 0 counts as missing just
   * like null. With 3 and null it is the text of `fault`, with 3 and 'DAYS' it is undefined.
   * Without a `fault` it stays undefined in both cases: no text appears and neither field is told
   * that it was submitted.
   */
  protected readonly missing = computed(() => {
    const { timeInAdvance, advancePeriod } = this.rules();
    return timeInAdvance().value() && advancePeriod().value() ? undefined : this.fault();
  });
  protected readonly periods = computed(() => (this.withYears() ? [...PERIODS, YEARS] : PERIODS));
  protected readonly hint = html`<b>Dica:</b> Esse é o período em que a agenda ficará aberta para seus clientes.`;
}
