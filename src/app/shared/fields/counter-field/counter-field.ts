import { Component, computed, input } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addOutline, removeOutline } from 'ionicons/icons';

/**
 * A number from 0 up, one step at a time; 0 may stand for no limit.
 * @example <counter-field label="Quantidade máxima" zero="Sem quantidade máxima" [units]="['lugar', 'lugares']" [field]="form.approvalLimit" />
 */
@Component({
  selector: 'counter-field',
  template: `
    @let value = field()().value();
    @if (value && prefix()) {
      <span>{{ prefix() }}</span>
    }
    <ion-button fill="outline" type="button" [disabled]="!value" [attr.aria-label]="'Diminuir: ' + label()" (click)="change(-1)">
      <ion-icon slot="icon-only" name="remove-outline" aria-hidden="true" />
    </ion-button>
    <output [attr.aria-label]="label()">{{ value || zero() || 0 }}</output>
    <ion-button fill="outline" type="button" [attr.aria-label]="'Aumentar: ' + label()" (click)="change(1)">
      <ion-icon slot="icon-only" name="add-outline" aria-hidden="true" />
    </ion-button>
    <span>{{ unit() }}</span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-s);
    }
    ion-button {
      flex: none;
      margin: 0;
    }
    output {
      min-width: 40px;
      text-align: center;
      font-weight: 700;
    }
  `,
  imports: [IonButton, IonIcon],
})
export class CounterField {
  readonly field = input.required<() => FieldState<number>>();
  /** For screen readers: the text above says what it counts. */
  readonly label = input.required<string>();
  /** Stands in place of 0. */
  readonly zero = input<string>();
  /** Stands before a number above 0. */
  readonly prefix = input<string>();
  /** What is counted, for up to one and for more; nothing follows what stands in place of 0. */
  readonly units = input<readonly [one: string, more: string]>();
  protected readonly unit = computed(() => {
    const value = this.field()().value();
    return value || !this.zero() ? this.units()?.[value > 1 ? 1 : 0] : undefined;
  });

  constructor() {
    addIcons({ addOutline, removeOutline });
  }

  protected change(step: 1 | -1): void {
    this.field()().value.update((value) => Math.max((value || 0) + step, 0));
  }
}
