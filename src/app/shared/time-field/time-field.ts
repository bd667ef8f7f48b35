import { booleanAttribute, Component, input } from '@angular/core';
import type { InputCustomEvent } from '@ionic/angular';
import { IonInput } from '@ionic/angular/ion-input';
import { mask } from '../../core/text/masks';
import { TranslatePipe } from '../../core/text/texts';
import { Failed } from '../text-field/failed';
import { findMaskedCaret, FormField, replaceTyped } from '../text-field/form-field';

/**
 * A time of day, "HH:mm": the digits are typed, the colon comes by itself. Whether it is a time is for the form to
 * say: see `isTime`.
 * @example <time-field label="Hora início" [field]="form.initialTime" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'time-field',
  template: `
    <ion-input
      fill="outline"
      inputmode="numeric"
      autocomplete="off"
      [labelPlacement]="compact() ? 'start' : 'floating'"
      [label]="compact() ? undefined : (label() | translate)"
      [attr.aria-label]="compact() ? (label() | translate) : null"
      [placeholder]="placeholder() ?? 'hh:mm'"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="state().value()"
      [failed]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (ionInput)="write($event)"
      (ionBlur)="state().markAsTouched()"
    />
  `,
  styleUrls: ['../text-field/form-field.css', './time-field.css'],
  host: { '[class.compact]': 'compact()' },
  imports: [Failed, IonInput, TranslatePipe],
})
export class TimeField extends FormField<string | null> {
  /** For rows of times: small, its label only for screen readers. */
  readonly compact = input(false, { transform: booleanAttribute });

  protected async write({ target, detail }: InputCustomEvent): Promise<void> {
    const typed = detail.value ?? '';
    const text = mask(typed.replace(/\D/g, ''), '99:99') ?? '';
    this.state().value.set(text);
    if (text !== typed) {
      await replaceTyped(target, text, (caret) => findMaskedCaret(text, typed.slice(0, caret)));
    }
  }
}
