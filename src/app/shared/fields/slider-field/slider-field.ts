import { Component, computed, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { IonRange } from '@ionic/angular/ion-range';

/**
 * A number set with a slider; it stands above the knob, with its unit.
 * @example <slider-field label="Tolerância de atraso" unit="minutos" [max]="60" [step]="5" [field]="form.delayTolerance" />
 */
@Component({
  selector: 'slider-field',
  template: `
    <output aria-hidden="true" [style.--way.%]="way()">{{ field()().value() }} {{ unit() }}</output>
    <ion-range
      [aria-label]="label() + ' (' + unit() + ')'"
      [min]="min()"
      [max]="max()"
      [step]="step()"
      [value]="field()().value()"
      (ionInput)="field()().value.set($any($event.detail.value))"
    />
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--space-s);
    }
    /* as far to the right as the knob, without leaving the line */
    output {
      position: relative;
      left: var(--way);
      display: inline-block;
      translate: calc(-1 * var(--way));
      font-weight: 700;
      white-space: nowrap;
    }
    ion-range {
      --bar-height: 4px;
      --knob-size: 24px;
      padding: 0;
    }
  `,
  imports: [IonRange],
})
export class SliderField {
  readonly field = input.required<() => FieldState<number>>();
  /** For screen readers: the heading above says what it sets. */
  readonly label = input.required<string>();
  readonly unit = input.required<string>();
  readonly min = input(0);
  readonly max = input.required<number>();
  readonly step = input(1);
  protected readonly way = computed(
    () => (100 * (Math.min(Math.max(this.field()().value(), this.min()), this.max()) - this.min())) / (this.max() - this.min()),
  );
}
