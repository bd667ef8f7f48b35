import { Component, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { Markup } from '../../../core/text/markup';
import { MarkupPipe } from '../../../core/text/texts';
import { FaultText } from '../fault-text';

export interface RadioOption<T> {
  value: T;
  /** A key of the language file, plain text, or markup of our own. */
  text: string | Markup;
}

/** For what is on or off. */
export const ON_OFF: readonly RadioOption<boolean>[] = [
  { value: true, text: 'Ativo' },
  { value: false, text: 'Inativo' },
];

let groups = 0;

/**
 * One of a few values, all of them in view. Its field holds the `value` of the chosen option.
 * @example <radio-field label="Autoatendimento" [options]="onOff" [field]="form.selfService" />
 */
@Component({
  selector: 'radio-field',
  template: `
    @for (option of options(); track option.value) {
      <label>
        <input
          type="radio"
          [name]="name"
          [checked]="option.value === field()().value()"
          [disabled]="field()().disabled()"
          (change)="field()().value.set(option.value)"
        />
        <span [innerHTML]="option.text | markup"></span>
      </label>
      @if (option.value === detailed()) {
        <div class="details"><ng-content /></div>
      }
    }
    @if (fault(); as text) {
      <fault-text [text]="text" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-l);
    }
    label {
      display: flex;
      /* at the first line of a long text */
      align-items: start;
      gap: var(--space-s);
      box-sizing: border-box;
      min-height: 44px;
      padding-block: 12px;
      cursor: pointer;
    }
    input {
      flex: none;
      width: 20px;
      height: 20px;
      margin: 0;
      accent-color: var(--ion-color-primary);
    }
    .details {
      flex-basis: 100%;
      padding: var(--space-s) 0 var(--space-xs) 28px;
    }
    fault-text {
      flex-basis: 100%;
    }
    .details:empty {
      display: none;
    }
  `,
  imports: [FaultText, MarkupPipe],
  host: { role: 'radiogroup', '[attr.aria-label]': 'label()', '[attr.aria-invalid]': '!!fault() || null' },
})
export class RadioField<T> {
  readonly field = input.required<() => FieldState<T>>();
  /** For screen readers: the heading above says what it sets. */
  readonly label = input.required<string>();
  readonly options = input.required<readonly RadioOption<T>[]>();
  /** The option below which the content stands, as a field that belongs to it. */
  readonly detailed = input<T>();
  /** Why the choice can't be saved, as where there is none yet. */
  readonly fault = input<string>();
  protected readonly name = `radio-${groups++}`;
}
