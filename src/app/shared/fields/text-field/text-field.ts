import { booleanAttribute, Component, input, output } from '@angular/core';
import type { InputCustomEvent } from '@ionic/angular';
import { IonInput } from '@ionic/angular/ion-input';
import { choosePattern, mask, MaskSetting } from '../../../core/text/masks';
import { TranslatePipe } from '../../../core/text/texts';
import { CompactField } from './compact-field';
import { Failed } from './failed';
import { findMaskedCaret, replaceTyped } from './form-field';

/**
 * A text of a form: labelled, cut to its greatest length, masked while typing. Its error shows once `submitted` is
 * set; the text of the error is the validator's `message` (none: only the red frame).
 * @example <text-field label="E-mail" type="email" lowerCase [maxlength]="60" [field]="form.email" [submitted]="formSubmit()" />
 */
@Component({
  selector: 'text-field',
  template: `
    <ion-input
      fill="outline"
      [labelPlacement]="compact() ? 'start' : labelAbove() ? 'stacked' : 'floating'"
      [label]="compact() ? undefined : (label() | translate)"
      [attr.aria-label]="compact() ? (label() | translate) : null"
      [placeholder]="placeholder()"
      [type]="type()"
      [inputmode]="inputmode()"
      [maxlength]="maxlength()"
      [autocomplete]="$any(autocomplete())"
      [autocapitalize]="lowerCase() ? 'off' : 'sentences'"
      [required]="state().required()"
      [disabled]="state().disabled()"
      [value]="state().value()"
      [clearOnEdit]="false"
      [failed]="failed()"
      [errorText]="error()"
      [helperText]="hint()"
      (ionInput)="write($event)"
      (ionBlur)="state().markAsTouched()"
      (keydown.enter)="entered.emit()"
    >
      <ng-content select="[slot=start]" ngProjectAs="[slot=start]" />
      <ng-content select="[slot=end]" ngProjectAs="[slot=end]" />
    </ion-input>
  `,
  styleUrls: ['./form-field.css', './compact-field.css'],
  imports: [Failed, IonInput, TranslatePipe],
})
export class TextField extends CompactField<string> {
  readonly type = input<'text' | 'email' | 'password' | 'tel' | 'url' | 'search'>('text');
  readonly inputmode = input<'text' | 'numeric' | 'decimal' | 'email' | 'tel'>();
  readonly autocomplete = input('off');
  /** A narrow field has room for a long label only in small letters. */
  readonly labelAbove = input(false, { transform: booleanAttribute });
  readonly maxlength = input<number>();
  readonly mask = input<MaskSetting>();
  readonly lowerCase = input(false, { transform: (value: boolean | '') => value !== false });
  /** Makes of a typed text what the field takes. */
  readonly clean = input<(typed: string) => string>();
  /** Enter was pressed in the field: letting go counts for nothing, as the press may have closed an alert above. */
  readonly entered = output();

  protected async write(event: InputCustomEvent): Promise<void> {
    const typed = event.detail.value ?? '';
    const text = this.format(typed);
    this.state().value.set(text);
    if (text !== typed) {
      await replaceTyped(event.target, text, (caret) => (this.mask() ? findMaskedCaret(text, typed.slice(0, caret)) : caret));
    }
  }

  private format(typed: string): string {
    const text = this.clean()?.(typed) ?? (this.lowerCase() ? typed.toLowerCase() : typed);
    return this.mask() ? (mask(text, choosePattern(this.mask(), text)) ?? '') : text.slice(0, this.maxlength());
  }
}
