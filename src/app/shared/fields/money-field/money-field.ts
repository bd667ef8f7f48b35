import { Component, computed, input } from '@angular/core';
import type { InputCustomEvent } from '@ionic/angular';
import { IonInput } from '@ionic/angular/ion-input';
import { formatMoney } from '../../../core/text/plain';
import { TranslatePipe } from '../../../core/text/texts';
import { CompactField } from '../text-field/compact-field';
import { Failed } from '../text-field/failed';
import { replaceTyped } from '../text-field/form-field';
import { findMoneyCaret, MOST_DIGITS, readPasted, readTyped } from './typed-money';

/**
 * An amount in reais, typed from the cents up: 1, 9, 9, 0 is R$ 19,90. Its field holds a number, or null when empty.
 * @example <money-field label="Preço" [field]="form.price" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'money-field',
  templateUrl: '../text-field/digits-field.html',
  styleUrls: ['../text-field/form-field.css', '../text-field/compact-field.css'],
  imports: [Failed, IonInput, TranslatePipe],
  host: { '(paste)': 'paste($event)' },
})
export class MoneyField extends CompactField<number | null> {
  /** Cents included: 9 digits go up to 9.999.999,99. */
  readonly digits = input(MOST_DIGITS);
  protected readonly text = computed(() => {
    const amount = this.state().value();
    return amount === null ? '' : formatMoney(amount);
  });

  protected async write({ target, detail }: InputCustomEvent): Promise<void> {
    const typed = detail.value ?? '';
    const wasZero = this.state().value() === 0;
    const deleting = (detail.event as InputEvent | undefined)?.inputType?.startsWith('delete') ?? false;
    this.state().value.set(readTyped(typed, this.state().value(), deleting, this.digits()));
    const text = this.text();
    await replaceTyped(target, text, (caret) => findMoneyCaret(text, wasZero ? '' : typed.slice(caret)));
  }

  /** Takes the place of what was there. */
  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    const amount = readPasted(event.clipboardData?.getData('text') ?? '', this.digits());
    if (amount !== null) {
      this.state().value.set(amount);
    }
  }
}
